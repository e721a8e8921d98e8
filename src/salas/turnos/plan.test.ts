/*
 * Checks who is foreseen to read each trozo and in how many seconds, counting from a fixed T0 so
 * that the figures come out exact. leidos builds the starts that conInicio gathers as a reading
 * advances, and planDeTurnos learns the rhythm from them.
 */
import { expect, test } from 'vitest'
import type { TrozoDeLectura } from '../../devocional/dias.ts'
import { LECTURA, LISTA } from '../pruebas/lecturaDePrueba.ts'
import { conInicio, type Inicios, planDeTurnos } from './plan.ts'

const S = 1000
const T0 = 1_800_000_000_000
/** A 14 letras por segundo y con el relevo, 50 segundos cada uno. */
const trozos: TrozoDeLectura[] = Array.from({ length: 6 }, () => ({
  tipo: 'reflexion',
  ref: '',
  texto: 'a'.repeat(14 * 44),
}))
const lectura = (trozo: number, desde: number) => ({
  ...LECTURA,
  trozo,
  total: 6,
  desde,
  puesto: trozo % LISTA.length,
  lector: LISTA[trozo % LISTA.length].id,
})

/** Se van leyendo los trozos, y cada uno dura `s`. */
function leidos(cuantos: number, s: number, desde = T0, antes?: Inicios) {
  let inicios = antes
  // The end is included: `cuantos` trozos read to the end plus the start of the next, so leidos(2,
  // 100) gives three starts and two durations.
  for (let k = 0; k <= cuantos; k++) {
    const ahora = desde + k * s * S
    inicios = conInicio(inicios, lectura(k, ahora), ahora)
  }
  return inicios
}
const plan = (trozo: number, desde: number, mas: Partial<Parameters<typeof planDeTurnos>[0]> = {}) =>
  planDeTurnos({
    lista: LISTA,
    lectura: lectura(trozo, desde),
    total: 6,
    puede: () => true,
    trozos,
    ahora: desde,
    ...mas,
  })
const cuando = (turnos: ReturnType<typeof planDeTurnos>) => turnos.map(({ empiezaEn }) => empiezaEn)

test('quien lee, y después cada uno de los que pueden, dando la vuelta a la lista', () => {
  const puede = ({ uid }: { uid?: string }) => uid !== 'celia'
  const quienes = plan(1, T0, { puede }).map(({ trozo, lector }) => `${trozo} ${lector?.nombre}`)
  expect(quienes).toEqual(['1 berta', '2 dora', '3 ana', '4 berta', '5 dora'])
  // With nobody able to follow, the plan stops after whoever is reading now; and trozo 6 of 6 is
  // already past the end, so nothing is planned.
  expect(plan(1, T0, { puede: () => false })).toHaveLength(1)
  expect(plan(6, T0)).toEqual([])
})

// Two trozos of 50 s expected: read in 200 s, the rhythm is 200 / 100 = 2 and each turn lasts 100
// s; read in 1100 s it would be 11, but it is held at 2.5, hence 125 s.
test.each([
  ['sin haber visto ninguno', undefined, [0, 50, 100, 150]],
  ['el doble de despacio', leidos(2, 100), [0, 100, 200, 300]],
  ['muy despacio, con un tope', leidos(2, 550), [0, 125, 250, 375]],
])('el ritmo se aprende de lo leído: %s', (_caso, inicios, esperado) => {
  // The present trozo has to start exactly now, or the time already spent on it would be taken off
  // the first wait.
  const desde = inicios?.trozos[2]?.en ?? T0
  expect(cuando(plan(2, desde, { inicios }))).toEqual(esperado)
})

test('quien se pasa de su tiempo aún tiene que acabar', () => {
  expect(cuando(plan(4, T0, { ahora: T0 + 20 * S }))).toEqual([0, 30])
  // After 20 of its 50 seconds, 30 are left; after 300 the remainder would be -250, and the
  // minimum of 10 applies.
  expect(cuando(plan(4, T0, { ahora: T0 + 300 * S }))).toEqual([0, 10])
})

test('una lectura quitada y empezada otra vez se estima como la primera; y al volver atrás se mide de nuevo', () => {
  const primera = leidos(1, 50)
  const masTarde = T0 + 1200 * S
  const segunda = leidos(1, 50, masTarde, conInicio(primera, undefined, masTarde))
  expect(cuando(plan(1, masTarde + 50 * S, { inicios: segunda }))).toEqual(
    cuando(plan(1, T0 + 50 * S, { inicios: primera })),
  )

  // Going back from trozo 3 to 1 keeps only the start of trozo 0; the new start of 1 replaces the
  // old one, and those of 2 and 3 are dropped.
  const atras = conInicio(leidos(3, 50), lectura(1, masTarde), masTarde)
  expect(atras?.trozos.map(trozo => trozo?.en)).toEqual([T0, masTarde])
})
