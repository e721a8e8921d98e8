/*
 * Checks when llevarOrden saves the reading order and what it saves, with guardarOrden mocked and
 * the clock faked. Each test enters through abrir as an owner, with luz as host, and reads what
 * guardar received: first the order to store, then the order it was based on. The function abrir
 * returns swaps the order and the people present, as when news arrives during a save or a wait.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { guardarOrden, type OrdenLectura } from '../../devocional/orden.ts'
import { claveEnCaracas } from '../../shell/fechas.ts'
import { SIN_DERECHOS } from '../enSala/estado.ts'
import { ORDEN } from '../pruebas/lecturaDePrueba.ts'
import { enLaSala, pasan, persona, SALA } from '../pruebas/salaDePrueba.ts'
import { llevarOrden } from './orden.ts'

vi.mock('../../devocional/orden.ts', () => ({ guardarOrden: vi.fn() }))
const guardar = vi.mocked(guardarOrden)

beforeEach(() => {
  vi.useFakeTimers()
  guardar.mockReset().mockResolvedValue()
})
afterEach(() => {
  vi.useRealTimers()
})

const MIEMBROS = new Set(['ana', 'eva'])
const gente = (...uids: string[]) => uids.map(uid => persona(uid))

function abrir(orden: OrdenLectura | null | undefined, presentes: string[], miembros?: Set<string>) {
  const ficha = { ...SALA, anfitrion: 'luz' }
  const derechos = { ...SIN_DERECHOS, dueno: true }
  const { cambiar } = enLaSala(llevarOrden, { derechos, ficha, orden, gente: gente(...presentes), miembros })
  return (orden: OrdenLectura | null, ...presentes: string[]) =>
    cambiar({ orden, gente: gente(...presentes) })
}

test('si aún no hay orden, empieza hoy con los miembros que están y quien dirige', () => {
  abrir(null, ['ana', 'luz', 'visita'], MIEMBROS)
  // The visitor is neither in MIEMBROS nor the host, so esDeCasa drops them; luz is no member
  // either, but enters as host.
  const [{ lista, ancla }, leido] = guardar.mock.lastCall!
  expect(lista.map(({ uid }) => uid)).toEqual(['ana', 'luz'])
  expect([ancla, leido]).toEqual([{ fecha: claveEnCaracas(new Date()), puesto: 0 }, null])
})

// An undefined order has not arrived yet, while null means there is none and would start one if
// the members were known.
test.each([
  ['mientras no llega el orden', undefined, MIEMBROS],
  ['sin saber quién es de la comunidad', null, undefined],
  ['si todos tienen ya su sitio', ORDEN, new Set(['ana'])],
])('%s no se guarda nada', (_caso, orden, miembros) => {
  abrir(orden, ['ana'], miembros)
  expect(guardar).not.toHaveBeenCalled()
})

test('quien llega mientras se guarda entra después, a partir del orden nuevo', async () => {
  const guardado = Promise.withResolvers<void>()
  guardar.mockReturnValueOnce(guardado.promise)
  const poner = abrir(ORDEN, ['eva'], MIEMBROS)
  // luz arrives while ocupado is set, so this change saves nothing. Three seconds after the save
  // ponerAlDia runs again, but the state still holds ORDEN, already replaced, and it stops there.
  poner(ORDEN, 'eva', 'luz')
  guardado.resolve()
  await pasan(3000)
  expect(guardar).toHaveBeenCalledTimes(1)

  const conEva = guardar.mock.lastCall![0]
  poner(conEva, 'eva', 'luz')
  expect(guardar).toHaveBeenCalledTimes(2)
  expect(guardar.mock.lastCall![1]).toBe(conEva)
})

test('si no se pudo guardar, se vuelve a intentar a los dos minutos', async () => {
  guardar.mockRejectedValueOnce(new Error('sin-conexion'))
  const poner = abrir(ORDEN, ['eva'], MIEMBROS)
  await pasan(0)
  // These 119 seconds and the last one make up the 120 of TRAS_FALLAR_MS. A failed save does not
  // mark ORDEN as replaced, so it can be tried again.
  await pasan(119_000)
  poner(ORDEN, 'eva', 'luz')
  expect(guardar).toHaveBeenCalledTimes(1)
  await pasan(1000)
  expect(guardar).toHaveBeenCalledTimes(2)
})
