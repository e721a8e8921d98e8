/*
 * Checks what usarPresencia tells others about this user and what it works out about them. A
 * mocked presence store returns the same four people and two heartbeats on each read, while abrir
 * supplies the live call list; the results come from crossing both. The fake clock triggers the
 * periodic marks and reads.
 */
import { act, cleanup, renderHook } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { leerPresencia, marcarEnSala, quitarmeDeLaSala } from '../../comunidad/comunidades/presencia.ts'
import type { FichaSala, PersonaEnSala } from '../../salas/tipos.ts'
import type { SalaViva } from '../tipos.ts'
import { usarPresencia } from './usarPresencia.ts'

vi.mock('../../comunidad/comunidades/presencia.ts', () => ({
  AVISO_PRESENCIA_MS: 300_000,
  LEER_PRESENCIA_MS: 180_000,
  marcarEnSala: vi.fn(async () => {}),
  quitarmeDeLaSala: vi.fn(async () => {}),
  leerPresencia: vi.fn(),
}))

const AHORA = new Date(2026, 2, 9, 5).getTime()
const HACE_UN_DIA = AHORA - 86_400_000

beforeEach(() => {
  vi.useFakeTimers({ now: AHORA })
  // eva says she is watching, seFue claims to be in the call but is missing from gente, and ana's
  // heartbeat is a day old.
  vi.mocked(leerPresencia).mockResolvedValue({
    enSala: [
      { uid: 'luz', nombre: 'Luz Marina', enLlamada: true },
      { uid: 'ana', nombre: 'Ana', enLlamada: true },
      { uid: 'eva', nombre: 'Eva', enLlamada: false },
      { uid: 'seFue', nombre: 'Sara', enLlamada: true },
    ],
    latidos: new Map([
      ['luz', AHORA],
      ['ana', HACE_UN_DIA],
    ]),
  })
})
afterEach(async () => {
  await act(cleanup)
  vi.clearAllMocks()
  vi.useRealTimers()
})

const persona = (uid: string, entro: number) => ({ uid, entro }) as PersonaEnSala

function abrir(cambios: Partial<SalaViva> = {}) {
  const sala = {
    comunidad: { id: 'voz' },
    yo: { uid: 'luz', nombre: '', usuario: 'luz.marina' },
    fase: 'dentro',
    siguiendo: true,
    ficha: { tipo: 'devocional' },
    gente: [persona('luz', 1), persona('ana', 1)],
    listaCargada: true,
    listaAlDia: true,
    ...cambios,
  } as SalaViva
  const { result, rerender, unmount } = renderHook(props => usarPresencia({ ...sala, ...props }), {
    initialProps: {} as Partial<SalaViva>,
  })
  return {
    presencia: () => result.current,
    cambia: (cambios: Partial<SalaViva>) => rerender(cambios),
    cerrar: () => act(() => void unmount()),
    pasan: (ms: number) =>
      act(async () => {
        await vi.advanceTimersByTimeAsync(ms)
      }),
  }
}

test('los demás ven que estoy, y si estoy en la llamada, hasta que cierro', async () => {
  const { cambia, cerrar, pasan } = abrir({ fase: 'mirando' })
  await pasan(300_000)
  // So far there is one mark from mounting and one at 300 s. Changing fase restarts that effect,
  // which marks at once with true; the removal effect does not depend on fase, so the user is not
  // removed in between.
  cambia({ fase: 'dentro' })
  await pasan(0)
  const marcas = vi.mocked(marcarEnSala).mock.calls.map(([, , nombre, enLlamada]) => [nombre, enLlamada])
  expect(marcas).toEqual([
    ['luz.marina', false],
    ['luz.marina', false],
    ['luz.marina', true],
  ])
  expect(quitarmeDeLaSala).not.toHaveBeenCalled()
  await cerrar()
  expect(quitarmeDeLaSala).toHaveBeenCalledExactlyOnceWith('voz', 'luz')
})

test('una llamada de célula no deja rastro en la comunidad', async () => {
  // With no ficha and fase 'entrando' the kind of room is still unknown, so nothing may be written
  // until it is read.
  const { cambia, pasan } = abrir({ fase: 'entrando', ficha: null })
  cambia({ fase: 'dentro', ficha: { tipo: 'llamada' } as FichaSala })
  await pasan(300_000)
  expect(marcarEnSala).not.toHaveBeenCalled()
  expect(leerPresencia).not.toHaveBeenCalled()
})

test('dice cuántos hay en la llamada y cuántos sólo miran', async () => {
  const { presencia, pasan } = abrir()
  await pasan(1500)
  // Eva is the one watching: luz and ana are in gente, and Sara said she was in the call. The
  // resumen still counts all four.
  expect(presencia()).toMatchObject({
    mirando: 1,
    linea: '📞 2 en la llamada · 👀 1',
    resumen: '👀 En la sala: 4 · tú, Ana, Eva, Sara',
  })
})

test('quien vuelve tras un corte da señales desde ya, y quien ya estaba, las que se leyeron', async () => {
  const { presencia, cambia, pasan } = abrir()
  await pasan(1500)
  expect(presencia().latidos.get('ana')).toBe(HACE_UN_DIA)
  // A different entro for the same uid counts as a new arrival, seen at AHORA + 1500.
  cambia({ gente: [persona('luz', 1), persona('ana', 2)] })
  expect(presencia().latidos.get('ana')).toBe(AHORA + 1500)
  await pasan(180_000)
  // The second read brings the day-old heartbeat again, and the more recent of the two wins.
  expect(presencia().latidos.get('ana')).toBe(AHORA + 1500)
})
