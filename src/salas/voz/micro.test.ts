/*
 * Follows my microphone through a stay in the call: taps, role changes, being silenced, reading
 * turns and failures. Most checks compare two things that can drift apart, what the screen shows
 * and whether the person is really heard, which the mocked motor keeps in «seMeOye». Role
 * questions go to a mocked «cambiarDePapel», answered at once or held back to force late replies.
 * Time is fake, so delays are counted from the steps before.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { sonarLogroSiempre } from '../../shell/sonido/efectos.ts'
import type { EnSala } from '../enSala/estado.ts'
import { apuntarMiMicro } from '../gente.ts'
import { alPerderElMicro, callarme, miMicro, porElAltavoz } from '../motor/motorSala.ts'
import { LECTURA } from '../pruebas/lecturaDePrueba.ts'
import { enLaSala, pasan, SALA } from '../pruebas/salaDePrueba.ts'
import { cambiarDePapel } from '../sesion.ts'
import { alternarMicro, faltaAbrirMicro, llevarMicro, ponerAltavoz, porAltavoz } from './micro.ts'
import { microAbierto } from './reglasMicro.ts'

vi.mock('../../shell/sonido/efectos.ts', () => ({ sonarLogroSiempre: vi.fn() }))
vi.mock('../gente.ts', () => ({ apuntarMiMicro: vi.fn(async () => {}), mano: vi.fn() }))
vi.mock('../motor/motorSala.ts', () => ({
  miMicro: vi.fn(),
  callarme: vi.fn(),
  porElAltavoz: vi.fn(),
  alPerderElMicro: vi.fn(() => () => {}),
}))
vi.mock('../sesion.ts', () => ({ cambiarDePapel: vi.fn() }))

/** Si a esta persona se la oye de verdad, diga lo que diga la pantalla. */
let seMeOye = false

// Clearing the mocks forgets their calls but not their behaviour, so it is set again here;
// otherwise a rejection from one test would last into the next.
beforeEach(() => {
  vi.useFakeTimers()
  seMeOye = false
  vi.mocked(miMicro).mockImplementation(async abierto => {
    seMeOye = abierto
  })
  vi.mocked(callarme).mockImplementation(async () => {
    seMeOye = false
  })
  vi.mocked(cambiarDePapel).mockResolvedValue(true)
})
afterEach(() => {
  vi.useRealTimers()
  vi.clearAllMocks()
})

const FALLO = new Error('el motor no quiso')

/** Preguntas al portero que contestan cuando la prueba quiere. */
function porteroLento() {
  // Each question stays open until «contestar» is called, which also lets what follows from the
  // answer run. «quiere» is kept so a test can ask, while the question waits, whether the
  // microphone is still wanted open.
  const preguntas: { quiere?: () => boolean; contestar: (habla: boolean) => Promise<void> }[] = []
  vi.mocked(cambiarDePapel).mockImplementation((_canal, quiere) => {
    const { promise, resolve } = Promise.withResolvers<boolean>()
    preguntas.push({
      quiere,
      async contestar(habla) {
        resolve(habla)
        await pasan(0)
      },
    })
    return promise
  })
  return preguntas
}

async function entrar(inicial: Partial<EnSala> = {}) {
  const sala = enLaSala(llevarMicro, inicial)
  // Lets the work started on entering finish, so that tests begin from a settled state.
  await pasan(0)
  const tocar = () => {
    alternarMicro()
    return pasan(0)
  }
  const abierto = () => microAbierto(sala.ver())
  return { ...sala, tocar, abierto }
}

test('se entra con el micrófono cerrado, y cada toque lo abre o lo cierra y lo cuenta a los demás', async () => {
  const { abierto, tocar, cambiarme } = await entrar()
  expect([abierto(), seMeOye]).toEqual([false, false])

  await tocar()
  expect([abierto(), seMeOye]).toEqual([true, true])
  await pasan(0)
  expect(apuntarMiMicro).toHaveBeenLastCalledWith('amanecer', true)

  // The others now see it as open, so closing it is a change that has to be written. That happens
  // 600 ms after the first write: at 500 there is still one call.
  cambiarme({ micro: true })
  await tocar()
  expect([abierto(), seMeOye]).toEqual([false, false])
  await pasan(500)
  expect(apuntarMiMicro).toHaveBeenCalledOnce()
  await pasan(100)
  expect(apuntarMiMicro).toHaveBeenLastCalledWith('amanecer', false)
})

test('si no se abre, lo dice, y el motor no se queda con el encargo', async () => {
  const { ver, abierto, tocar } = await entrar()
  // The motor opens the microphone and then fails. Closing after a failed opening is what brings
  // «seMeOye» back to false.
  vi.mocked(miMicro).mockImplementationOnce(async () => {
    seMeOye = true
    throw FALLO
  })
  await tocar()
  expect([abierto(), seMeOye]).toEqual([false, false])
  expect(ver().avisos).toEqual(['micro-sin-abrir'])
})

test('si no se puede cerrar, pasa a oyente', async () => {
  const { ver, tocar } = await entrar()
  await tocar()
  // Every call to «miMicro» fails from here, so closing falls back to «callarme», which takes the
  // voice away as well.
  vi.mocked(miMicro).mockRejectedValue(FALLO)
  await tocar()
  expect([ver().habla, seMeOye]).toEqual([false, false])
  expect(ver().avisos).toEqual(['micro-sin-cerrar'])
})

// With an ordinary failure both closing and becoming a listener fail, and the way out is to leave
// the call. «no-estas-dentro» ends the closing earlier, so the phase does not change.
test.each([
  ['si tampoco puede ser oyente, sale de la sala', FALLO, 'fuera'],
  ['si el motor ya estaba fuera, no hay nada que cerrar', new Error('no-estas-dentro'), 'dentro'],
])('%s', async (_caso, fallo, queda) => {
  const { ver, tocar } = await entrar()
  await tocar()
  vi.mocked(miMicro).mockRejectedValue(fallo)
  vi.mocked(callarme).mockRejectedValue(fallo)
  await tocar()
  expect(ver().fase).toBe(queda)
})

test('quien recibe la voz empieza cerrado, aunque el motor estrene micrófono abierto', async () => {
  const { ver, abierto, cambiarme } = await entrar({ habla: false })
  // Gaining the voice opens the motor's microphone without a tap. As the screen has it closed, it
  // must be closed again after the yes.
  vi.mocked(cambiarDePapel).mockImplementation(async () => {
    seMeOye = true
    return true
  })
  cambiarme({ palabra: true })
  await pasan(0)
  expect([ver().habla, abierto(), seMeOye]).toEqual([true, false, false])
})

test('un fallo que llega tarde no cierra en la pantalla lo que luego se abrió', async () => {
  const { abierto, tocar } = await entrar()
  // The first opening hangs while two more taps close and open. Its failure belongs to attempt 1
  // when the latest is 3, so it is swallowed; otherwise it would close what the third tap opened.
  const primera = Promise.withResolvers<void>()
  vi.mocked(miMicro).mockReturnValueOnce(primera.promise)
  await tocar()
  await tocar()
  await tocar()
  primera.reject(FALLO)
  await pasan(0)
  expect([abierto(), seMeOye]).toEqual([true, true])
})

test('dos cambios a la vez preguntan de uno en uno, y vale la última respuesta', async () => {
  const preguntas = porteroLento()
  const { ver, abierto, cambiarme, cambiarFicha } = await entrar()
  cambiarme({ palabra: true })
  cambiarFicha({ micLibre: false })
  cambiarme({ palabra: false })
  await pasan(0)
  // One question is out and the rest wait in the queue, yet «habla» is already false: losing the
  // voice shows on screen without waiting for a turn.
  expect([preguntas.length, ver().habla]).toEqual([1, false])

  await preguntas[0].contestar(true)
  // A yes to an older question can set «habla» again, so what counts is the state after the last
  // answer.
  await preguntas[1].contestar(true)
  expect(callarme).toHaveBeenCalledOnce()
  await preguntas[2].contestar(false)
  expect([ver().habla, abierto(), preguntas.length]).toEqual([false, false, 3])
})

test('cerrar no espera a que conteste el portero, que tampoco lo vuelve a abrir', async () => {
  const preguntas = porteroLento()
  const { tocar, cambiarFicha } = await entrar()
  await tocar()
  cambiarFicha({ lectura: LECTURA })
  await pasan(0)
  // «quiere» reads the current state each time it is called and not the one at the time of asking,
  // so closing during the wait turns it to false.
  expect(preguntas[0].quiere?.()).toBe(true)
  await tocar()
  expect([seMeOye, preguntas[0].quiere?.()]).toEqual([false, false])
})

test('lo que quedaba a medias al salir no toca la sala siguiente', async () => {
  const preguntas = porteroLento()
  const { ver, abierto, tocar, cambiar, cambiarme } = await entrar()
  cambiarme({ palabra: true })
  cambiarme({ palabra: false })
  await tocar()
  // Leaving ends the first stay and coming back starts another with its own state. The old
  // question now answers that the microphone is not wanted, its late reply is ignored, and the
  // change still queued is never asked.
  cambiar({ fase: 'fuera' })
  cambiar({ fase: 'dentro' })
  await tocar()
  // Forgets the tap above, so any call counted later could come only from the old answer.
  vi.mocked(miMicro).mockClear()
  expect(preguntas[0].quiere?.()).toBe(false)
  await preguntas[0].contestar(false)
  expect([abierto(), ver().habla, preguntas.length]).toEqual([true, true, 1])
  expect(miMicro).not.toHaveBeenCalled()
})

// Without a microphone, trying again would not help, so the notice stays. A network failure is
// retried after 10 seconds, when the mock says yes.
test.each([
  ['sin-microfono', 'sin-microfono', false],
  ['red', 'papel-sin-cambiar', true],
] as const)('si el papel no cambia por «%s», se dice', async (mensaje, aviso, seArregla) => {
  const { ver, cambiarme } = await entrar({ habla: false, ficha: { ...SALA, micLibre: false } })
  vi.mocked(cambiarDePapel).mockRejectedValueOnce(new Error(mensaje))
  cambiarme({ palabra: true })
  await pasan(0)
  expect(ver().avisos).toEqual([aviso])
  await pasan(10_000)
  expect([ver().habla, ver().avisos]).toEqual([seArregla, seArregla ? [] : [aviso]])
})

test('quien dirige lo cierra: se dice seis segundos, y silenciado no se abre', async () => {
  const { ver, abierto, tocar, cambiarme } = await entrar()
  await tocar()
  cambiarme({ callar: 7 })
  // The notice lasts 6000 ms: at 5900 it is still there and the tap below does nothing; 100 more
  // remove it.
  await pasan(5900)
  expect([abierto(), seMeOye]).toEqual([false, false])
  expect(ver().avisos).toEqual(['te-callaron'])
  // Mientras lee que espere su turno, no lo abre otra vez.
  await tocar()
  expect(abierto()).toBe(false)
  await pasan(100)
  expect(ver().avisos).toEqual([])

  cambiarme({ silenciado: true })
  await tocar()
  expect([abierto(), seMeOye]).toEqual([false, false])
  expect(ver().avisos).toEqual(['silenciado'])
  // Lifting the silence also removes its notice, with no tap.
  cambiarme({ silenciado: undefined })
  expect(ver().avisos).toEqual([])
})

test('a quien callan cuando le toca leer, o le dan la palabra, lo abre en seguida', async () => {
  const { abierto, tocar, cambiarme, cambiarFicha } = await entrar()
  cambiarme({ callar: 7 })
  // No time passes after being silenced: the reading turn alone lifts the wait, and further down
  // the granted word does the same.
  cambiarFicha({ lectura: { ...LECTURA, lectorUid: 'ana' } })
  await tocar()
  expect(abierto()).toBe(true)

  cambiarFicha({ lectura: undefined })
  cambiarme({ callar: 8 })
  await pasan(0)
  cambiarme({ palabra: true })
  await tocar()
  expect(abierto()).toBe(true)
})

test('a quien le toca leer se lo recuerda en cada trozo hasta que abre', async () => {
  const { ver, abierto, tocar, cambiarFicha } = await entrar()
  const lectura = { ...LECTURA, lectorUid: 'ana' }
  await tocar()
  // Leaves out the opening tap, so the final count of zero covers the reading turn alone.
  vi.mocked(apuntarMiMicro).mockClear()
  cambiarFicha({ lectura })
  await pasan(0)
  expect([abierto(), faltaAbrirMicro(ver())]).toEqual([false, true])
  await pasan(1300)
  expect(sonarLogroSiempre).toHaveBeenCalledTimes(2)
  await pasan(15_000)
  // Two reminders in the first 1300 ms and two more in the next 15 seconds.
  expect(sonarLogroSiempre).toHaveBeenCalledTimes(4)

  // A new piece starts the reminders again with a fifth sound. Opening stops them, so another
  // minute adds none.
  cambiarFicha({ lectura: { ...lectura, trozo: 2 } })
  await pasan(400)
  await tocar()
  await pasan(60_000)
  expect([sonarLogroSiempre, apuntarMiMicro].map(f => vi.mocked(f).mock.calls.length)).toEqual([5, 0])
  expect(faltaAbrirMicro(ver())).toBe(false)
})

test('el micrófono que se cierra al tocarle leer no sigue apuntado como abierto', async () => {
  const { tocar, cambiarme, cambiarFicha } = await entrar()
  await tocar()
  await pasan(600)
  cambiarme({ micro: true })
  // The turn to read closes the microphone by itself, and that closing must reach the others just
  // like one made by a tap.
  cambiarFicha({ lectura: { ...LECTURA, lectorUid: 'ana' } })
  await pasan(500)
  expect(apuntarMiMicro).toHaveBeenCalledOnce()
  await pasan(100)
  expect(apuntarMiMicro).toHaveBeenLastCalledWith('amanecer', false)
})

test('cada dos minutos se repasa si aún puedo hablar', async () => {
  const { ver, abierto, tocar } = await entrar()
  await tocar()
  vi.mocked(cambiarDePapel).mockResolvedValue(false)
  await pasan(120_000)
  expect([ver().habla, abierto()]).toEqual([false, false])
  // One question at two minutes takes the voice away. After that there is nothing to check again,
  // so four more minutes add no question.
  await pasan(240_000)
  expect(cambiarDePapel).toHaveBeenCalledOnce()
})

test('si el aparato quita el micrófono, deja de verse abierto y se dice qué hacer', async () => {
  const { ver, abierto, tocar } = await entrar()
  await tocar()
  // Calls the handler last given to the motor, as happens when the device takes the microphone
  // away.
  vi.mocked(alPerderElMicro).mock.lastCall![0]()
  await pasan(0)
  expect(abierto()).toBe(false)
  expect(ver().avisos).toEqual(['sin-microfono'])
})

test('el altavoz sólo vuelve atrás si la aplicación del teléfono es vieja', async () => {
  const { ver } = await entrar()
  // The first failure leaves the choice as the person made it, false. «altavoz-sin-apk» undoes the
  // second choice, so it goes back from true to false.
  vi.mocked(porElAltavoz).mockRejectedValueOnce(FALLO).mockRejectedValueOnce(new Error('altavoz-sin-apk'))
  ponerAltavoz(false)
  await pasan(0)
  expect(porAltavoz(ver())).toBe(false)
  ponerAltavoz(true)
  await pasan(0)
  expect(porAltavoz(ver())).toBe(false)
})
