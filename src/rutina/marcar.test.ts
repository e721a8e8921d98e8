/*
 * Exercises marking, undoing and meeting attendance against the real document store, and the last
 * achievement as read back from localStorage. Modules are imported inside the tests because one
 * helper resets the module registry to imitate a fresh start. Functions obtained before a reset
 * keep working on their earlier store.
 */
import { renderHook } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import type { SucesoAgenda } from './agenda.ts'

afterEach(() => localStorage.clear())

/**
 * A partial item, cast to the full type; without enReloj, marking it does not try to release an
 * alarm.
 */
const orar = { id: 'orar', nombre: 'Orar', categoria: 'fe' } as SucesoAgenda

/** Lo último que se cumplió ese día, según una aplicación recién abierta. */
async function logroAlAbrir(fecha: string) {
  // The achievement is read from localStorage when its module loads, so without the reset the
  // import would return the store already in memory.
  vi.resetModules()
  const { usarLogro } = await import('./logro.ts')
  return renderHook(() => usarLogro(fecha)).result.current
}

test('la marca va a su día con su frase, y deshacerla la quita sin tocar la de otro día', async () => {
  const { deshacerMarca, marcarSuceso } = await import('./marcar.ts')
  const { leerDocumento } = await import('../documento/usarDocumento.ts')
  const { usarCapas } = await import('../shell/estado/capas.ts')
  // The phrase arrives after the mark, through a dynamic import, so the test has to wait for it.
  const seDice = (frase: object) =>
    vi.waitFor(() => expect(usarCapas.getState().frase).toMatchObject(frase), 60_000)
  marcarSuceso(orar, 'saltado', '2026-03-08', { excusa: 'Enfermo' })
  await seDice({ gloria: false })
  marcarSuceso(orar, 'cumplido', '2026-03-09')
  // The achievement is stored in the same synchronous run that opens this phrase, so it can be
  // checked once the phrase is there.
  await seDice({ gloria: true })
  expect(leerDocumento().registros).toMatchObject({
    '2026-03-08|orar': { estado: 'saltado', excusa: 'Enfermo' },
    '2026-03-09|orar': { estado: 'cumplido' },
  })

  // Both days share the id, so this proves that the date is compared too before the achievement is
  // removed.
  deshacerMarca(orar, '2026-03-08')
  expect(Object.keys(leerDocumento().registros)).toEqual(['2026-03-09|orar'])
  expect(await logroAlAbrir('2026-03-09')).toMatchObject({ id: 'orar', nombre: 'Orar' })
  expect(await logroAlAbrir('2026-03-08')).toBeNull()

  deshacerMarca(orar, '2026-03-09')
  expect(await logroAlAbrir('2026-03-09')).toBeNull()
})

// The meeting is at 05:00, minute 300, and attendance counts from 60 minutes earlier: 04:00 is 240
// and passes, 03:59 is 239 and does not.
test.each([
  ['una hora antes', '04:00', true],
  ['aunque llegue tarde', '05:40', true],
  ['de madrugada, la de la tarde sigue por sonar', '03:59', false],
])('quien está en la sala cumple el bloque de esa reunión: %s', async (_caso, hora, cumplida) => {
  const { cumplirReunion } = await import('./marcar.ts')
  const { cambiarDocumento, leerDocumento } = await import('../documento/usarDocumento.ts')
  const { bloqueNuevo } = await import('./bloques/bloques.ts')
  const bloque = { ...bloqueNuevo(false), id: 'sala-voz', sala: 'voz', hora: '05:00' }
  cambiarDocumento(datos => ({ ...datos, rutina: [bloque], registros: {} }))
  // Another room's channel matches no block of the day, so nothing is recorded.
  cumplirReunion('oracion', new Date(`2026-03-09T${hora}`))
  expect(leerDocumento().registros).toEqual({})
  cumplirReunion('voz', new Date(`2026-03-09T${hora}`))
  expect('2026-03-09|sala-voz' in leerDocumento().registros).toBe(cumplida)
})

test.each([
  ['la encontró cerrada', false, false],
  ['llegó a estar, y después volvió a mirar', true, true],
])('quien contestó la alarma entrando en su reunión: %s', async (_caso, llega, cumplida) => {
  const { cumplirReunion, marcarSuceso, noHuboReunion } = await import('./marcar.ts')
  const { cambiarDocumento, leerDocumento } = await import('../documento/usarDocumento.ts')
  const { agendaDelDia } = await import('./agenda.ts')
  const { bloqueNuevo } = await import('./bloques/bloques.ts')
  const bloque = { ...bloqueNuevo(false), id: 'sala-voz', sala: 'voz', hora: '05:00' }
  cambiarDocumento(datos => ({ ...datos, rutina: [bloque], registros: {} }))
  const [suceso] = agendaDelDia(leerDocumento(), '2026-03-09').filter(({ sala }) => sala)
  // The entrando flag makes this mark provisional: cumplirReunion may replace it, and
  // noHuboReunion may undo it.
  marcarSuceso(suceso, 'cumplido', '2026-03-09', { empezado: true, entrando: true })
  const ahora = new Date('2026-03-09T05:40')
  // Being there writes a new record without entrando, so the later noHuboReunion finds nothing to
  // undo.
  if (llega) cumplirReunion('voz', ahora)
  noHuboReunion('voz', ahora)
  expect('2026-03-09|sala-voz' in leerDocumento().registros).toBe(cumplida)
})

test('quien dijo que hoy no podía, y entró un rato, vino', async () => {
  const { cumplirReunion } = await import('./marcar.ts')
  const { cambiarDocumento, leerDocumento } = await import('../documento/usarDocumento.ts')
  const { bloqueNuevo } = await import('./bloques/bloques.ts')
  const bloque = { ...bloqueNuevo(false), id: 'sala-voz', sala: 'voz', hora: '05:00' }
  // A skipped record does not stop cumplirReunion; only a fulfilled one without entrando does.
  const registros = { '2026-03-09|sala-voz': { estado: 'saltado', momento: 1 } } as const
  cambiarDocumento(datos => ({ ...datos, rutina: [bloque], registros }))
  cumplirReunion('voz', new Date('2026-03-09T05:20'))
  expect(leerDocumento().registros['2026-03-09|sala-voz'].estado).toBe('cumplido')
})

// The filter looks for sant, santa or santo followed by a space, in either case; «San» lacks the t
// and passes.
test.each([
  ['Salmos 23:1', true],
  ['San Agustín', true],
  ['Carta de Santa Teresa', false],
  ['santo Tomás', false],
])('el logro guardado con una frase de «%s» se enseña: %s', async (fuente, seEnseña) => {
  const logro = { id: 'orar', nombre: 'Orar', texto: 'Sigue.', fuente, fecha: '2026-03-09' }
  // Written before the module is imported, since the filter is applied while loading.
  localStorage.setItem('pradelo.logro', JSON.stringify(logro))
  expect((await logroAlAbrir('2026-03-09')) !== null).toBe(seEnseña)
})
