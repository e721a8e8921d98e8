/*
 * Follows a request for help from decirselo through a mocked portero to the store and
 * localStorage, and checks what the person who asked is told. The clock is fake, so deadlines and
 * waiting times pass when a test advances them. A request counts as delivered once the portero
 * names who holds it; until then it stays pending and avisarSiFalta sends it again. The last table
 * feeds queRespondio plain data, without the portero.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import {
  avisarSiFalta,
  decirselo,
  esReciente,
  queRespondio,
  saberQuienLleva,
  usarDecirselo,
} from './decirselo.ts'

/**
 * Vitest lifts vi.mock above the imports, so the function its factory uses has to be lifted too.
 */
const pedirAlPortero = vi.hoisted(() => vi.fn())
vi.mock('../../nube/portero.ts', () => ({ pedirAlPortero }))
vi.mock('../../nube/sesion.ts', () => {
  const guardar = (clave: string, valor: string) => {
    localStorage.setItem(clave, valor)
    return true
  }
  return {
    huboSesion: () => true,
    // Must match the uid in usarCuenta: entregar drops the result when the account changed while
    // it waited.
    miUid: async () => 'ana',
    usarCuenta: { getState: () => ({ uid: 'ana' }) },
    alCambiarDeCuenta() {},
    guardarHastaSalir: guardar,
    recordar: guardar,
  }
})
const MARTA = { uid: 'marta', nombre: 'Marta Rivas' }
const guardado = () => JSON.parse(localStorage.getItem('pradelo.ayuda.recado')!)

beforeEach(() => {
  vi.useFakeTimers()
  // Passing true replaces the state instead of merging, otherwise a pending recado from one test
  // would lend its old time to the next.
  usarDecirselo.setState({}, true)
})
afterEach(() => {
  vi.useRealTimers()
  pedirAlPortero.mockReset()
})

test('consta sólo cuando el portero dice quién lo tiene, y al rato se puede pedir otra vez', async () => {
  pedirAlPortero.mockResolvedValue({ quien: MARTA })
  await decirselo()
  const recado = usarDecirselo.getState().recado!
  expect(recado.llego?.quien).toEqual(MARTA)
  expect([esReciente(recado), esReciente(recado, Date.now() + 3_600_000)]).toEqual([true, false])
  expect(guardado()).toEqual(recado)
})

test.each([
  ['sin red', () => Promise.reject(new Error('sin red'))],
  ['si el portero no contesta', () => new Promise(() => {})],
  ['si no hay quien lo reciba', async () => ({})],
])('%s no consta, queda apuntado y sale después con la hora a la que se pidió', async (_caso, responde) => {
  pedirAlPortero.mockImplementation(responde)
  const pedido = decirselo()
  // Advance before awaiting: with a portero that stays silent, pedido settles when its deadline
  // passes, and the fake clock does not move alone.
  await vi.advanceTimersByTimeAsync(20_000)
  await pedido
  expect(usarDecirselo.getState()).toMatchObject({ avisando: false, recado: { en: expect.any(Number) } })
  expect(guardado()).not.toHaveProperty('llego')

  await vi.advanceTimersByTimeAsync(3_600_000)
  pedirAlPortero.mockReset().mockResolvedValue({ quien: MARTA })
  await avisarSiFalta()
  expect(guardado().llego.quien).toEqual(MARTA)
  // The wait is counted from the first request, so an hour later hace is at least 3,600,000.
  expect(pedirAlPortero.mock.calls[0][1].hace).toBeGreaterThanOrEqual(3_600_000)
  await avisarSiFalta()
  expect(pedirAlPortero).toHaveBeenCalledTimes(1)
})

test('si nadie lleva la aplicación se sabe, y no se promete un aviso', async () => {
  // Returning to MARTA proves that nadie goes back to false.
  for (const quien of [MARTA, undefined, MARTA]) {
    pedirAlPortero.mockResolvedValue({ quien })
    await saberQuienLleva()
    expect(usarDecirselo.getState()).toMatchObject({ quien, nadie: !quien })
  }
})

const MINUTO_MS = 60_000
// Request and delivery are both at minute 0. At 11 the ten-minute wait is over, so otraVez turns
// true unless she wrote. At 300 the half hour for hablan has passed, yet an unread message still
// counts as escribio and keeps otraVez false.
test.each([
  ['recién avisada', 1, undefined, {}],
  ['no ha escrito, y otro aviso ya le llega', 11, undefined, { otraVez: true }],
  ['escribió', 11, { uid: 'marta', min: 5 }, { hablan: true, escribio: true }],
  ['lo que escribió ayer, y ya se leyó, no responde a esto', 1, { uid: 'marta', min: -900 }, {}],
  ['quien pidió fue quien escribió la última vez', 2, { uid: 'ana', min: 1 }, { hablan: true }],
  ['sigue sin leerse horas después', 300, { uid: 'marta', min: 5, sinLeer: true }, { escribio: true }],
])('a quien pidió ayuda se le dice qué hay: %s', (_caso, pasan, mensaje, dice) => {
  const chats = mensaje && [
    {
      otro: 'marta',
      ultimo: { uid: mensaje.uid, texto: '', cuando: mensaje.min * MINUTO_MS },
      sinLeer: 'sinLeer' in mensaje,
    },
  ]
  const recado = { en: 0, llego: { en: 0, quien: MARTA } }
  expect(queRespondio({ recado }, chats, pasan * MINUTO_MS)).toEqual({
    ...{ aQuien: MARTA, hablan: false, escribio: false, otraVez: false },
    ...dice,
  })
})
