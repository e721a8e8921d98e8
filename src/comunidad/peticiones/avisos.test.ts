/*
 * Tests that a delicate request stays noted in local storage until someone has it or it no longer
 * needs attention, with the server call, account and clock faked.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { avisarDeDelicada, avisarDeLasQueFaltan } from './avisos.ts'

/**
 * vi.mock is lifted above ordinary declarations, so the mock it uses has to be made with
 * vi.hoisted.
 */
const pedirAlPortero = vi.hoisted(() => vi.fn())
vi.mock('../../nube/portero.ts', () => ({ pedirAlPortero }))
vi.mock('../../nube/sesion.ts', () => ({
  alCambiarDeCuenta() {},
  miUid: async () => 'ana',
  recordar: (clave: string, valor: string | null) =>
    valor === null ? localStorage.removeItem(clave) : localStorage.setItem(clave, valor),
}))
const faltan = () => JSON.parse(localStorage.getItem('pradelo.peticiones.porAvisar') ?? '[]')

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  localStorage.clear()
  pedirAlPortero.mockReset()
})

test.each([
  ['alguien lo tiene en su buzón', { avisados: 1 }, true, []],
  ['no hay quien la atienda', { avisados: 0 }, false, ['p1']],
  ['ya la atendieron', { avisados: 0, yaNo: true }, false, []],
])('si %s', async (_caso, respuesta, avisada, quedan) => {
  pedirAlPortero.mockResolvedValue(respuesta)
  expect(await avisarDeDelicada('p1')).toBe(avisada)
  expect(faltan()).toEqual(quedan)
})

test('sin respuesta no se dice que lo sabe nadie, y se avisa la próxima vez que se abre', async () => {
  pedirAlPortero.mockRejectedValue(new Error('sin red'))
  const avisada = avisarDeDelicada('p1')
  // The faked clock has to be moved by hand for the retries to run out before the promise is
  // awaited.
  await vi.advanceTimersByTimeAsync(20_000)
  expect(await avisada).toBe(false)
  expect(pedirAlPortero.mock.calls.length).toBeGreaterThan(1)
  expect(faltan()).toEqual(['p1'])

  // avisarDeLasQueFaltan returns nothing to await, so the test polls the storage.
  pedirAlPortero.mockResolvedValue({ avisados: 1 })
  avisarDeLasQueFaltan()
  await vi.waitFor(() => expect(faltan()).toEqual([]))
})
