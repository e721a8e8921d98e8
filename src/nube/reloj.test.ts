/*
 * Checks how the offset from the server's clock is worked out, which sample is kept, and when a
 * refused write is tried again. Time is faked, so a trip lasts exactly what the test says and
 * offsets come out exact. The offset lives in the module and outlasts each test, which is why it
 * is set back before every one.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { ahoraServidor, ajustarReloj, conHora, medirReloj } from './reloj.ts'

const AHORA = 1_800_000_000_000
const desfase = () => ahoraServidor() - Date.now()

beforeEach(() => {
  vi.useFakeTimers({ now: AHORA })
  // Three equal times give an offset of 0 and also mark the clock as measured, so `conHora` makes
  // its first attempt without asking the time.
  ajustarReloj(AHORA, AHORA, AHORA)
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

// With both server times the offset is the mean of the two legs: (6050 - 1000 + 6150 - 1200) / 2 =
// 5000. With one, the middle of the trip is used: 11100 - 1100 = 10000.
test.each([
  ['con las dos horas del servidor', [1000, 1200, 6150, 6050], 5000],
  ['sólo con la de la respuesta', [1000, 1200, 11_100], 10_000],
  ['sin la de la respuesta no se aprende nada', [1000, 1200, undefined, 6050], 0],
  ['sin la hora de salida, tampoco', [0, 1200, 6150, 6050], 0],
] as const)('%s', (_caso, [t0, t3, ahora, llegada], esperado) => {
  ajustarReloj(t0, t3, ahora, llegada)
  expect(desfase()).toBe(esperado)
})

/** Cada respuesta tarda su viaje y trae la hora de un servidor que va `adelanto` por delante. */
function servidor(respuestas: { viaje: number; adelanto: number; ahora?: unknown }[]) {
  vi.stubGlobal('fetch', async () => {
    // Once the list runs out, `ahora` is null and the sample is discarded, so a test may give
    // fewer than three answers.
    const { viaje, adelanto, ...resto } = respuestas.shift() ?? { viaje: 0, adelanto: 0, ahora: null }
    const llegada = Date.now() + viaje / 2 + adelanto
    vi.setSystemTime(Date.now() + viaje)
    return Response.json({ llegada, ahora: llegada, ...resto })
  })
}

test('de tres preguntas vale la que menos tardó', async () => {
  servidor([
    { viaje: 120, adelanto: 1 },
    { viaje: 80, adelanto: 2 },
    { viaje: 80, adelanto: 3 },
  ])
  await medirReloj()
  // The two trips of 80 tie, and only a strictly shorter one replaces the best, so the first of
  // them stays.
  expect(desfase()).toBe(2)
})

test('una respuesta sin hora no cuenta, y sin ninguna el reloj se queda como estaba', async () => {
  servidor([{ viaje: 10, adelanto: 7, ahora: '7' }])
  await medirReloj()
  expect(desfase()).toBe(0)
})

test('si el servidor calla, quien recibe una llamada no espera su hora para que le suene', async () => {
  vi.stubGlobal('fetch', () => new Promise(() => {}))
  const medido = medirReloj()
  await vi.advanceTimersByTimeAsync(5000)
  expect(await medido).toBeUndefined()
})

// The first attempt carries `AHORA`. Two hours of difference exceed the 50-second margin and bring
// a second attempt at the corrected time; with a difference of 0 the refusal had another cause and
// is passed on.
test.each([
  ['adelantado', -7_200_000, 2],
  ['atrasado', 7_200_000, 2],
  ['bien puesto', 0, 1],
])(
  'con el reloj %s, lo que no se admitió se escribe otra vez sólo si fue por la hora',
  async (_caso, adelanto, veces) => {
    servidor([{ viaje: 0, adelanto }])
    const horas: number[] = []
    const escrito = conHora(async cuando => {
      horas.push(cuando)
      if (veces === 1 || cuando !== AHORA + adelanto)
        throw Object.assign(new Error(), { code: 'permission-denied' })
    })
    await (veces === 1 ? expect(escrito).rejects.toThrow() : escrito)
    expect(horas).toHaveLength(veces)
  },
)
