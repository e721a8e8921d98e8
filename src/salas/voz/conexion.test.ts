/*
 * Plays the motor's part to check how its events become the state of the call: who speaks, which
 * notices show, how good my signal is and whose voice dropped. The mocked motor keeps each
 * callback by name, «decir» fires one and lets pending promises run, and the test then reads the
 * state through «ver». Fake timers drive the pauses and retries, so the milliseconds add up from
 * step to step.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { apuntarSenal } from '../gente.ts'
import type { VozActiva } from '../motor/contrato.ts'
import { enLaSala, pasan, persona, SALA } from '../pruebas/salaDePrueba.ts'
import { renovarToken } from '../sesion.ts'
import { llevarVoz, oidoEn } from './conexion.ts'

/** El motor, por el lado de sus avisos: lo que la prueba dice aquí es lo que la sala oye. */
const motor = vi.hoisted(() => {
  // The callbacks now subscribed, by event name. Releasing one deletes its key, so an empty object
  // means that nothing is still listening.
  const avisos: Record<string, (...dicho: never[]) => void> = {}
  const seguir = (que: string) => (avisar: (...dicho: never[]) => void) => {
    avisos[que] = avisar
    return () => delete avisos[que]
  }
  return { avisos, seguir }
})
vi.mock('../motor/motorSala.ts', () => ({
  SENAL_MALA: 4,
  verQuienHabla: motor.seguir('hablan'),
  alCaducarElToken: motor.seguir('token'),
  alCambiarLaRed: motor.seguir('red'),
  alCambiarLaCalidad: motor.seguir('calidad'),
  verLlegadasYSalidas: (avisos: { alEntrar: () => void; alSalir: () => void }) => {
    const soltarEntradas = motor.seguir('entra')(avisos.alEntrar)
    const soltarSalidas = motor.seguir('sale')(avisos.alSalir)
    // Deleting a key gives true, so the second release runs too.
    return () => soltarEntradas() && soltarSalidas()
  },
}))
vi.mock('../gente.ts', () => ({ apuntarSenal: vi.fn(async () => {}) }))
vi.mock('../sesion.ts', () => ({ renovarToken: vi.fn() }))
const llamarYa = vi.hoisted(() => vi.fn())
vi.mock('../../nube/nube.ts', () => ({ nube: async () => ({ bd: 'base', llamarYa }) }))

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  vi.clearAllMocks()
})

const GENTE = ['luis', 'ana', 'eva'].map(uid => persona(uid))
const entrar = (quiereMicro = false, inicial = {}) =>
  enLaSala(llevarVoz, { gente: GENTE, quiereMicro, ...inicial })
const decir = async (que: string, ...dicho: unknown[]) => {
  motor.avisos[que](...(dicho as never[]))
  await pasan(0)
}
const voz = (cuenta: string, volumen = 90): VozActiva => ({ yo: cuenta === '', cuenta, volumen })

test('hablan, en el orden de la lista, quienes se oyen; la lista no cambia si no cambian, ni en una pausa', async () => {
  const { ver, cambiar } = entrar()
  // A volume of 15 is not above the threshold, so luis is left out. My own voice comes with an
  // empty account and is turned into my uid, ana.
  await decir('hablan', [voz('eva'), voz(''), voz('luis', 15)])
  expect(ver().hablan).toEqual(['ana', 'eva'])

  await pasan(300)
  await decir('hablan', [voz('', 40), voz('eva', 30)])
  expect(ver().hablan).toEqual(['ana', 'eva'])
  // The list did not change, but the time each voice was last heard is still updated.
  expect(oidoEn('eva')).toBe(Date.now())

  // Silence empties the list after 2000 ms; at 1900 both are still shown.
  await decir('hablan', [])
  await pasan(1900)
  expect(ver().hablan).toEqual(['ana', 'eva'])
  // A new voice does not wait for the pause: it replaces the list at once.
  await decir('hablan', [voz('luis')])
  expect(ver().hablan).toEqual(['luis'])
  await decir('hablan', [])
  await pasan(1000)
  // Otro levanta la mano: quien calló no sigue encendido por eso.
  cambiar({ gente: GENTE.map(uno => (uno.uid === 'eva' ? { ...uno, mano: true } : uno)) })
  // 1000 + 1000 completes the pause. The raised hand did not restart it, because what is watched
  // is the uids and not the whole of each person.
  await pasan(1000)
  expect(ver().hablan).toEqual([])
})

test('la red se corta, vuelve y con ella la base, o se rinde; y el permiso se pide hasta que llega', async () => {
  const { ver, cambiar } = entrar()
  const consola = vi.spyOn(console, 'error').mockReturnValue()
  // Connecting without a cut before it must not wake the database; the same state after a 4 does,
  // once.
  await decir('red', 3, 0)
  await decir('red', 4, 0)
  expect(ver().avisos).toEqual(['reconectando'])
  expect(llamarYa).not.toHaveBeenCalled()
  await decir('red', 3, 0)
  expect(ver().avisos).toEqual([])
  expect(llamarYa).toHaveBeenCalledExactlyOnceWith('base')
  await decir('red', 5, 7)
  expect(ver()).toMatchObject({ fase: 'fuera', salida: 'se-corto' })
  expect(consola).toHaveBeenCalledWith(
    '[sala-red]',
    expect.objectContaining({ message: expect.stringMatching('motivo=7') }),
  )

  cambiar({ fase: 'dentro' })
  await decir('red', 4, 0)
  await decir('red', 6, 0)
  // With «voz-sin-paso» showing, a reconnection attempt adds no second notice: there was no voice
  // to get back.
  await decir('red', 4, 0)
  expect(ver().avisos).toEqual(['voz-sin-paso'])
  await decir('red', 3, 0)
  expect(ver().avisos).toEqual([])
  // The first renewal fails and the second, 10 seconds later, works and removes the notice.
  vi.mocked(renovarToken).mockRejectedValueOnce(new Error('red')).mockResolvedValue()
  await decir('token')
  expect(ver().avisos).toEqual(['sin-permiso'])
  await pasan(10_000)
  expect(ver().avisos).toEqual([])
  cambiar({ fase: 'fuera' })
  // Leaving the call has to release every subscription to the motor.
  expect(motor.avisos).toEqual({})
})

test('mi señal se juzga por lo que subo si hablo, y se apunta sólo cuando cambia de lado', async () => {
  const { ver } = entrar(true)
  const apuntadas = () => vi.mocked(apuntarSenal).mock.calls.map(([, senal]) => senal)
  const medir = async (...subidas: number[]) => {
    for (const subida of subidas) await decir('calidad', subida, 1)
    await pasan(0)
  }
  await medir(5)
  expect([ver().senalMala, apuntadas()]).toEqual([true, []])
  await medir(5, 6, 0)
  expect(apuntadas()).toEqual([5])
  // The screen improves at once; the new value is not written until the 30 seconds have run.
  await medir(2, 2, 2)
  expect([ver().senalMala, apuntadas()]).toEqual([false, [5]])
  vi.mocked(apuntarSenal).mockRejectedValueOnce(new Error('red'))
  await pasan(30_000)
  // The rejected write counts as a call but not as written, so the same 2 is tried again with the
  // next measure.
  expect(apuntadas()).toEqual([5, 2])
  await medir(2)
  await pasan(30_000)
  expect(apuntadas()).toEqual([5, 2, 2])
})

test('con el micrófono cerrado cuenta lo que me llega, y no se apunta nada', async () => {
  const { ver } = entrar(false)
  // The upload of 6 is ignored while the microphone is closed; the download of 1 decides.
  for (const _ of [1, 2, 3]) await decir('calidad', 6, 1)
  await pasan(30_000)
  expect([ver().senalMala, vi.mocked(apuntarSenal).mock.calls]).toEqual([false, []])
  for (const _ of [1, 2, 3]) await decir('calidad', 1, 5)
  expect(ver().senalMala).toBe(true)
})

test('quien dirige sabe a quién se le cortó la voz hasta que vuelve', async () => {
  const { ver, cambiar } = entrar(false, { ficha: { ...SALA, anfitrion: 'ana' } })
  for (const uid of ['luis', 'eva', 'otra']) await decir('sale', uid)
  // Each one is kept with the moment they joined, or -1 when they are not in the list of people,
  // as with «otra».
  expect([...ver().cortados]).toEqual([
    ['luis', 1],
    ['eva', 1],
    ['otra', -1],
  ])
  await decir('entra', 'eva')
  expect([...ver().cortados.keys()]).toEqual(['luis', 'otra'])
  cambiar({ ficha: SALA })
  expect(ver().cortados.size).toBe(0)
})
