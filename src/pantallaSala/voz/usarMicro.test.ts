/*
 * Runs the microphone hook against a mocked motor and gatekeeper under fake timers, and compares
 * what the screen shows, what `seMeOye` says is really heard and what the room was told. `entrar`
 * mounts the hook in a room whose fields each test then changes, and `tocar` presses the button
 * and lets pending promises settle. Time moves only through `pasan`, so each wait can be checked
 * just before its limit and right at it.
 */
import { act, cleanup } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { apuntarMiMicro } from '../../salas/gente.ts'
import { alPerderElMicro, callarme, miMicro, porElAltavoz } from '../../salas/motor/motorSala.ts'
import { cambiarDePapel } from '../../salas/sesion.ts'
import { sonarLogroSiempre } from '../../shell/sonido/efectos.ts'
import { LECTURA } from '../pruebas/lecturaDePrueba.ts'
import { enLaSala, SALA } from '../pruebas/salaDePrueba.ts'
import type { SalaViva } from '../tipos.ts'
import { usarMicro } from './usarMicro.ts'

vi.mock('../../shell/sonido/efectos.ts', () => ({ sonarLogroSiempre: vi.fn() }))
vi.mock('../../salas/gente.ts', () => ({ apuntarMiMicro: vi.fn(async () => {}), mano: vi.fn() }))
// Leaving the room calls whatever `alPerderElMicro` returned, so its mock has to hand back a
// function.
vi.mock('../../salas/motor/motorSala.ts', () => ({
  miMicro: vi.fn(),
  callarme: vi.fn(),
  porElAltavoz: vi.fn(),
  alPerderElMicro: vi.fn(() => () => {}),
}))
vi.mock('../../salas/sesion.ts', () => ({ cambiarDePapel: vi.fn() }))

/** Si a esta persona se la oye de verdad, diga lo que diga la pantalla. */
let seMeOye = false

beforeEach(() => {
  vi.useFakeTimers()
  seMeOye = false
  // Installed again for each test: `clearAllMocks` empties the recorded calls but does not undo
  // the rejecting or slow versions that some tests leave in place.
  vi.mocked(miMicro).mockImplementation(async abierto => {
    seMeOye = abierto
  })
  vi.mocked(callarme).mockImplementation(async () => {
    seMeOye = false
  })
  vi.mocked(cambiarDePapel).mockResolvedValue(true)
})
afterEach(() => {
  cleanup()
  vi.useRealTimers()
  vi.clearAllMocks()
})

/**
 * The async advance also settles promises, so `pasan(0)` is enough to finish a motor call, and
 * `act` applies the renders and effects that follow.
 */
const pasan = (ms: number) => act(async () => void (await vi.advanceTimersByTimeAsync(ms)))
const FALLO = new Error('el motor no quiso')

/** Preguntas al portero que contestan cuando la prueba quiere. */
function porteroLento() {
  const preguntas: { quiere?: () => boolean; contestar: (habla: boolean) => Promise<void> }[] = []
  vi.mocked(cambiarDePapel).mockImplementation((_canal, quiere) => {
    const { promise, resolve } = Promise.withResolvers<boolean>()
    preguntas.push({
      quiere,
      contestar(habla) {
        resolve(habla)
        return pasan(0)
      },
    })
    return promise
  })
  return preguntas
}

async function entrar(inicial: Partial<SalaViva> = {}) {
  const sala = enLaSala(usarMicro, inicial)
  await pasan(0)
  const tocar = () => {
    sala.ver().alternar()
    return pasan(0)
  }
  return { ...sala, tocar }
}

test('se entra con el micrófono cerrado, y cada toque lo abre o lo cierra y lo cuenta a los demás', async () => {
  const { ver, tocar, cambiarme } = await entrar()
  expect([ver().abierto, seMeOye]).toEqual([false, false])

  await tocar()
  expect([ver().abierto, seMeOye]).toEqual([true, true])
  await pasan(0)
  expect(apuntarMiMicro).toHaveBeenLastCalledWith('amanecer', true)

  // The mocked call writes nothing into the room, so `micro` is set by hand. Without it, closing
  // would match the missing value, read as false, and nothing would be noted.
  cambiarme({ micro: true })
  await tocar()
  expect([ver().abierto, seMeOye]).toEqual([false, false])
  // Closing is noted after 600 ms, so 500 is too soon and the next 100 complete the wait.
  await pasan(500)
  expect(apuntarMiMicro).toHaveBeenCalledOnce()
  await pasan(100)
  expect(apuntarMiMicro).toHaveBeenLastCalledWith('amanecer', false)
})

test('si no se abre, lo dice, y el motor no se queda con el encargo', async () => {
  const { ver, tocar, sala } = await entrar()
  // The motor fails and yet leaves the sound on. Only this first call does so: the close that
  // follows a failed opening reaches the normal mock and silences it.
  vi.mocked(miMicro).mockImplementationOnce(async () => {
    seMeOye = true
    throw FALLO
  })
  await tocar()
  expect([ver().abierto, seMeOye]).toEqual([false, false])
  expect(sala().decirError).toHaveBeenLastCalledWith('No se pudo abrir el micrófono. Vuelve a tocarlo.')
})

test('si no se puede cerrar, pasa a oyente', async () => {
  const { tocar, sala } = await entrar()
  await tocar()
  // Every motor call now fails, so closing falls through to `callarme`, which still works and is
  // what turns `seMeOye` off.
  vi.mocked(miMicro).mockRejectedValue(FALLO)
  await tocar()
  expect([sala().habla, seMeOye]).toEqual([false, false])
  expect(sala().decirError).toHaveBeenLastCalledWith(
    'No se pudo cerrar el micrófono: te pasé a oyente para que no se te oiga.',
  )
})

test.each([
  ['si tampoco puede ser oyente, sale de la sala', FALLO, 1],
  ['si el motor ya estaba fuera, no hay nada que cerrar', new Error('no-estas-dentro'), 0],
])('%s', async (_caso, fallo, salidas) => {
  const { tocar, sala } = await entrar()
  await tocar()
  // Both ways of going silent fail here. With 'no-estas-dentro' closing returns at the first
  // failure, before trying to become a listener, so nobody is put out of the room.
  vi.mocked(miMicro).mockRejectedValue(fallo)
  vi.mocked(callarme).mockRejectedValue(fallo)
  await tocar()
  expect(sala().quedarFuera).toHaveBeenCalledTimes(salidas)
})

test('quien recibe la voz empieza cerrado, aunque el motor estrene micrófono abierto', async () => {
  const { ver, sala, cambiarme } = await entrar({ habla: false })
  // Granting the voice switches the sound on while the screen has it closed, so the hook must send
  // its own close once the answer arrives.
  vi.mocked(cambiarDePapel).mockImplementation(async () => {
    seMeOye = true
    return true
  })
  cambiarme({ palabra: true })
  await pasan(0)
  expect([sala().habla, ver().abierto, seMeOye]).toEqual([true, false, false])
})

test('un fallo que llega tarde no cierra en la pantalla lo que luego se abrió', async () => {
  const { ver, tocar } = await entrar()
  const primera = Promise.withResolvers<void>()
  vi.mocked(miMicro).mockReturnValueOnce(primera.promise)
  await tocar()
  await tocar()
  await tocar()
  // This failure belongs to the first of three touches. The counter already stands at 3, so it is
  // swallowed and does not start the closing path.
  primera.reject(FALLO)
  await pasan(0)
  expect([ver().abierto, seMeOye]).toEqual([true, true])
})

test('dos cambios a la vez preguntan de uno en uno, y vale la última respuesta', async () => {
  const preguntas = porteroLento()
  const { ver, sala, cambiarme, cambiarFicha } = await entrar()
  cambiarme({ palabra: true })
  cambiarFicha({ micLibre: false })
  cambiarme({ palabra: false })
  await pasan(0)
  // One question is out because each task waits for the one before, yet the voice already shows as
  // gone: becoming a listener changes the screen first and queues only the motor's part.
  expect([preguntas.length, sala().habla]).toEqual([1, false])

  // Two late answers still grant the voice. The queued `callarme` takes it away again, and the
  // third answer is the one that stands.
  await preguntas[0].contestar(true)
  await preguntas[1].contestar(true)
  expect(callarme).toHaveBeenCalledOnce()
  await preguntas[2].contestar(false)
  expect([sala().habla, ver().abierto, preguntas.length]).toEqual([false, false, 3])
})

test('cerrar no espera a que conteste el portero, que tampoco lo vuelve a abrir', async () => {
  const preguntas = porteroLento()
  const { tocar, cambiarFicha } = await entrar()
  await tocar()
  cambiarFicha({ lectura: LECTURA })
  await pasan(0)
  expect(preguntas[0].quiere?.()).toBe(true)
  // Closing goes straight to the motor, outside the queue that is still waiting. `quiere` reads
  // the state when it is called, so the pending question now gets false.
  await tocar()
  expect([seMeOye, preguntas[0].quiere?.()]).toEqual([false, false])
})

test('lo que quedaba a medias al salir no toca la sala siguiente', async () => {
  const preguntas = porteroLento()
  const { tocar, sala, cambiar, cambiarme, ver } = await entrar()
  cambiarme({ palabra: true })
  cambiarme({ palabra: false })
  await tocar()
  // Leaving releases the first controller and coming back creates another, with its own queue and
  // its own idea of whether the microphone is open.
  cambiar({ fase: 'fuera' })
  cambiar({ fase: 'dentro' })
  await tocar()
  vi.mocked(miMicro).mockClear()
  // This question belongs to the first stay, whose state was set to closed on leaving, whatever
  // the second stay has opened since.
  expect(preguntas[0].quiere?.()).toBe(false)
  // The answer would take the voice away, but its stay is over, so it is dropped and what was
  // queued behind it is skipped. Hence still one question.
  await preguntas[0].contestar(false)
  expect([ver().abierto, sala().habla, preguntas.length]).toEqual([true, true, 1])
  expect([sala().ponerHabla, miMicro].map(f => vi.mocked(f).mock.calls)).toEqual([[], []])
})

test.each([
  ['sin-microfono', /^Sin permiso del micrófono/, 1, false],
  ['red', 'No se pudo cambiar tu turno. Sal y vuelve a entrar.', 0, true],
])('si el papel no cambia por «%s», dice qué hacer', async (mensaje, frase, avisos, seArregla) => {
  const { sala, cambiarme } = await entrar({ habla: false, ficha: { ...SALA, micLibre: false } })
  // Only the first request fails; the default mock grants the next one.
  vi.mocked(cambiarDePapel).mockRejectedValueOnce(new Error(mensaje))
  cambiarme({ palabra: true })
  await pasan(0)
  expect(sala().decirError).toHaveBeenLastCalledWith(expect.stringMatching(frase))
  expect(sala().ponerSinMicrofono).toHaveBeenCalledTimes(avisos)
  // Ten seconds is the wait before asking again. A missing microphone sets no such timer, so that
  // row stays without voice and its error is not withdrawn.
  await pasan(10_000)
  expect(sala().habla).toBe(seArregla)
  expect(sala().callarError).toHaveBeenCalledTimes(seArregla ? 1 : 0)
})

test('quien dirige lo cierra: se dice seis segundos, y silenciado no se abre', async () => {
  const { ver, tocar, sala, cambiarme } = await entrar()
  await tocar()
  cambiarme({ callar: 7 })
  await pasan(5900)
  expect([ver().abierto, seMeOye]).toEqual([false, false])
  expect(ver().aviso).toMatch('Quien dirige cerró tu micrófono')
  await pasan(100)
  expect(ver().aviso).toBe('')

  cambiarme({ silenciado: true })
  await tocar()
  expect([ver().abierto, ver().cerrado, seMeOye]).toEqual([false, true, false])
  expect(sala().decirError).toHaveBeenLastCalledWith(expect.stringMatching('Levanta la mano'))
})

test('a quien le toca leer se lo recuerda en cada trozo hasta que abre', async () => {
  const { ver, tocar, cambiarFicha } = await entrar()
  const lectura = { ...LECTURA, lectorUid: 'ana' }
  await tocar()
  cambiarFicha({ lectura })
  await pasan(0)
  expect([ver().abierto, ver().aviso]).toEqual([false, '🔔 Te toca leer: abre tu micrófono 🎙️'])
  // The first call sounds at 400 ms and its echo 900 later, at 1300: two sounds. The next 15
  // seconds take in 15 000 and 15 900, making four.
  await pasan(1300)
  expect(sonarLogroSiempre).toHaveBeenCalledTimes(2)
  await pasan(15_000)
  expect(sonarLogroSiempre).toHaveBeenCalledTimes(4)

  // A new passage drops the pending 30-second call and starts the count again. Its first call is
  // the fifth sound; opening the microphone then mutes the rest.
  cambiarFicha({ lectura: { ...lectura, trozo: 2 } })
  await pasan(400)
  await tocar()
  await pasan(60_000)
  expect([sonarLogroSiempre, apuntarMiMicro].map(f => vi.mocked(f).mock.calls.length)).toEqual([5, 0])
  expect(ver().aviso).toBe('')
})

test('el micrófono que se cierra al tocarle leer no sigue apuntado como abierto', async () => {
  const { tocar, cambiarme, cambiarFicha } = await entrar()
  await tocar()
  await pasan(600)
  cambiarme({ micro: true })
  // Being the reader exempts only an open microphone from being noted. Once closed it is reported
  // like anyone else's, after the same 600 ms.
  cambiarFicha({ lectura: { ...LECTURA, lectorUid: 'ana' } })
  await pasan(500)
  expect(apuntarMiMicro).toHaveBeenCalledOnce()
  await pasan(100)
  expect(apuntarMiMicro).toHaveBeenLastCalledWith('amanecer', false)
})

test('cada dos minutos se repasa si aún puedo hablar', async () => {
  const { ver, tocar, sala } = await entrar()
  await tocar()
  vi.mocked(cambiarDePapel).mockResolvedValue(false)
  await pasan(120_000)
  expect([sala().habla, ver().abierto]).toEqual([false, false])
  // Two more periods would fit in this stretch, but losing the voice has stopped the interval.
  await pasan(240_000)
  expect(cambiarDePapel).toHaveBeenCalledOnce()
})

test('si el aparato quita el micrófono, deja de verse abierto y se dice qué hacer', async () => {
  const { ver, tocar, sala } = await entrar()
  await tocar()
  // Calls the listener the hook registered, as the motor would on losing the device.
  vi.mocked(alPerderElMicro).mock.lastCall![0]()
  await pasan(0)
  expect(ver().abierto).toBe(false)
  expect(sala().ponerSinMicrofono).toHaveBeenCalledWith(true)
})

test('el altavoz sólo vuelve atrás si la aplicación del teléfono es vieja', async () => {
  const { ver } = await entrar()
  vi.mocked(porElAltavoz).mockRejectedValueOnce(FALLO).mockRejectedValueOnce(new Error('altavoz-sin-apk'))
  ver().ponerAltavoz(false)
  await pasan(0)
  expect(ver().altavoz).toBe(false)
  ver().ponerAltavoz(true)
  await pasan(0)
  // False again, for another reason: the first choice was kept despite an unrelated failure, while
  // this one asked for true and was put back.
  expect(ver().altavoz).toBe(false)
})
