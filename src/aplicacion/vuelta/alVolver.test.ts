/*
 * Checks how a returning person is received and how long a refusal lasts. Both depend on local
 * storage, which is emptied after each test so that one refusal cannot silence the next case.
 */
import { afterEach, expect, test } from 'vitest'
import { completarDatos } from '../../documento/completar.ts'
import type { BloqueRutina, DatosLocales } from '../../documento/tipos.ts'
import { callarHastaElLunes, comoSeRecibe } from './alVolver.ts'

afterEach(() => localStorage.clear())

/**
 * The cast allows a partial block: comoSeRecibe looks only at sala and activo.
 */
const reunion = (activo: boolean) => ({ sala: 'devocional-madrugada', activo }) as BloqueRutina
/** Vino por última vez el domingo 3 de enero. */
const datos = (rutina: BloqueRutina[] = []): DatosLocales => ({
  ...completarDatos({}),
  rutina,
  registros: { '2027-01-03|devocional': { estado: 'cumplido', momento: 1 } },
})

// The last record is from 3 January, so the 6th is three days away and falls short of the four
// required, while the 7th just reaches them.
test.each([
  ['tres días no son una vuelta', '2027-01-06', datos(), true, undefined],
  ['sin alarma, se le pregunta', '2027-01-07', datos(), true, 'pregunta'],
  ['con ella apagada, también', '2027-01-07', datos([reunion(false)]), true, 'pregunta'],
  ['con ella puesta, se le saluda', '2027-01-07', datos([reunion(true)]), true, 'saludo'],
  ['quien no es de la comunidad no tenía sitio', '2027-01-07', datos(), false, undefined],
  ['quien acaba de llegar no vuelve de ningún sitio', '2027-01-07', completarDatos({}), true, undefined],
])('%s', (_caso, hoy, documento, dentro, como) => expect(comoSeRecibe(documento, hoy, dentro)).toBe(como))

test('«Esta semana no» la calla hasta el lunes', () => {
  // 7 January 2027 is a Thursday: (8 - 4) % 7 gives 4 days, hence the 11th. The 10th still sorts
  // before that key, and the 11th equals it, so the question returns.
  callarHastaElLunes('2027-01-07')
  const preguntan = ['07', '10', '11'].map(dia => comoSeRecibe(datos(), `2027-01-${dia}`, true))
  expect(preguntan).toEqual([undefined, undefined, 'pregunta'])
  // On a Monday the remainder is 0 and becomes 7, so the silence runs to the 18th and still covers
  // Sunday the 17th.
  callarHastaElLunes('2027-01-11')
  expect(comoSeRecibe(datos(), '2027-01-17', true)).toBeUndefined()
})
