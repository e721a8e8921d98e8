/*
 * Tests how the day's screen gains pieces with use, how long someone has been away, and when the
 * day's list is needed. trasDias builds a history of a given length, caminoDe condenses it, and
 * piezasDeHoy picks the pieces from that.
 */
import { expect, test } from 'vitest'
import { completarDatos } from '../../documento/completar.ts'
import type { DatosLocales } from '../../documento/tipos.ts'
import { sumarDiasAClave } from '../../shell/fechas.ts'
import type { SucesoAgenda } from '../agenda.ts'
import { cincoAnos } from '../pruebas/cincoAnos.ts'
import { caminoDe, diasFuera, haceFaltaLista, piezasDeHoy } from './crece.ts'

const EMPEZO = '2027-01-02'

/** Vino todas las mañanas menos la quinta, hasta el día `dia`. */
function trasDias(dia: number): [DatosLocales, string] {
  // Index 4 is the fifth day, 6 January. From day 5 on there is one morning fewer than days: day 7
  // has 6.
  const dias = Array.from({ length: dia }, (_, i) => sumarDiasAClave(EMPEZO, i)).filter((_, i) => i !== 4)
  const registros = Object.fromEntries(
    dias.map(fecha => [`${fecha}|orar`, { estado: 'cumplido', momento: 1 } as const]),
  )
  return [{ ...completarDatos({}), tareas: [], registros }, sumarDiasAClave(EMPEZO, dia - 1)]
}
const piezas = (dia: number, conPorque = false) => [...piezasDeHoy(caminoDe(...trasDias(dia)), conPorque)]

test('Hoy crece poco a poco: como mucho entra una cosa al día, y a las dos semanas está entera', () => {
  expect(piezas(1)).toEqual([])
  // Three fulfilled mornings bring the question in; passing conPorque as true takes it away.
  expect(piezas(3)).toEqual(['porque'])
  expect(piezas(3, true)).toEqual([])
  // On day 7 the week takes the place of the question, as they are branches of one condition.
  expect(piezas(7)).toEqual(['semana'])
  for (let dia = 8; dia <= 15; dia++)
    expect(piezas(dia).filter(pieza => !piezas(dia - 1).includes(pieza)).length).toBeLessThanOrEqual(1)
  // Five years of history are capped at day 15, so both sides must give the same set.
  expect(piezas(15)).toEqual([...piezasDeHoy(caminoDe(cincoAnos(EMPEZO), EMPEZO), false)])
})

test('la primera semana son siete luces, una por mañana', () => {
  const { semana } = caminoDe(...trasDias(7))
  expect(semana.map(({ si }) => si)).toEqual([true, true, true, true, false, true, true])
})

test('quien vuelve es quien no marcó ni leyó nada en varios días', () => {
  const [datos, hoy] = trasDias(3)
  // The last mark is 4 January: 0 days away that same day, 4 on the 8th. Having read on the 7th
  // lowers it to 1, and an empty history gives 0 rather than a huge gap.
  expect([hoy, '2027-01-08'].map(dia => diasFuera(datos, dia))).toEqual([0, 4])
  const leyo = { ...datos, biblia: { marcas: [], leidos: ['2027-01-07'] } }
  expect(diasFuera(leyo, '2027-01-08')).toBe(1)
  expect(diasFuera(completarDatos({}), hoy)).toBe(0)
})

const suceso = (registro: SucesoAgenda['registro'] = null, minuto: number | null = 300) =>
  ({ minuto, registro }) as SucesoAgenda

test.each([
  ['una sola ya la cuenta la tarjeta', [suceso()], false],
  [
    '… también si se contestó en su alarma',
    [suceso({ estado: 'cumplido', momento: 1, empezado: true })],
    false,
  ],
  ['marcada a mano, se puede corregir', [suceso({ estado: 'cumplido', momento: 1 })], true],
  ['sin hora no está en ninguna otra parte', [suceso(null, null)], true],
  ['con dos', [suceso(), suceso()], true],
])('la lista del día: %s', (_caso, sucesos, hace) => expect(haceFaltaLista(sucesos, () => false)).toBe(hace))
