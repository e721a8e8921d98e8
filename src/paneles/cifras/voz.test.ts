/*
 * Checks the voice projection and the choice of its input data against a fixed clock, so results
 * do not depend on the day the tests run. The first test pins the figures of the starting data,
 * the table changes one circumstance per row, and the last covers the house mode, where money
 * plays no part.
 */
import { expect, test } from 'vitest'
import type { DatosVoz } from '../../mantenimiento/metricas/datosPanel.ts'
import { datosDeVoz, proyeccionVoz, VOZ_DE_PARTIDA } from './voz.ts'

/**
 * Noon at -04:00 is 16:00 UTC, so the Caracas day and the UTC day are the same one.
 */
const mediodia = (dia: string) => Date.parse(`${dia}T12:00-04:00`)

// 2635 from the console plus 1517 measured on the 13th make 4152, leaving 5848 free. At 1517 a day
// from the 14th, those run out on the 17th. The month ends at 4152 + 18 × 1517 = 31,458.
test('el día en que se empezó a medir', () => {
  const voz = proyeccionVoz(VOZ_DE_PARTIDA, mediodia('2026-10-13'))
  expect(voz).toMatchObject({
    usadoMes: 4152,
    gratis: 5848,
    sinDesglose: 2635,
    sinDesgloseHasta: '2026-10-12',
    monedero: 20,
    ritmo: 1517,
    ritmoDe: 'lo de hoy (aún no hay un día entero medido)',
    finGratis: '2026-10-17',
    finMonedero: '2026-10-31',
    diasMonedero: 18,
    previstoMes: 31_458,
    recargaFinMes: 1.25,
    tono: 'cuidado',
    frase: 'Gratis hasta el 17 oct',
    detalle: 'Después, el monedero de 20,00 $ alcanza hasta el 31 oct.',
  })
  // 31,458 less the 10,000 free is 21,458 minutes, at 0.99 per thousand. Taking off the 20 in the
  // wallet leaves 1.243, rounded up to the 1.25 above.
  expect(voz.gastoPrevistoMes).toBeCloseTo(21.24, 2)
  // De los días que la consola sólo da en total se dibuja una recta; de hoy, lo medido y lo previsto.
  expect(voz.acumulado.filter(({ dia }) => ['2026-09-30', '2026-10-06', '2026-10-13'].includes(dia))).toEqual(
    [
      { dia: '2026-09-30', valor: 0, tipo: 'estimado' },
      { dia: '2026-10-06', valor: 1317.5, tipo: 'estimado' },
      { dia: '2026-10-13', valor: 4152, tipo: 'medido' },
      { dia: '2026-10-13', valor: 4152, tipo: 'previsto' },
    ],
  )
  // The 12th has no entry of its own and falls within the console reading, so it is flagged
  // instead of passing for a day without calls.
  expect(voz.barras.slice(-2)).toMatchObject([
    { dia: '2026-10-12', total: 0, sinDesglose: true },
    {
      dia: '2026-10-13',
      total: 1517,
      sinDesglose: false,
      salas: [{ clave: 'devocional-madrugada', min: 1517 }],
    },
  ])
})

/**
 * 2000 of these minutes were already paid when the 10 dollars were read, so only later ones are
 * taken from the wallet. Over 20 days they average the 600 of the last row.
 */
const CONSOLA: DatosVoz['calibracion'] = {
  fecha: '2026-12-20T12:00-04:00',
  usadosMes: 12_000,
  restantesGratis: 0,
  monederoUSD: 10,
  nota: '',
}
const dia = (dia: string, min: number) => ({ dia, salas: { 'oracion-ayuno': { min } } })

test.each<[string, DatosVoz, string, object]>([
  [
    'un día entero medido ya da el ritmo',
    VOZ_DE_PARTIDA,
    '2026-10-14',
    { ritmo: 1517, ritmoDe: 'media de 1 día medido', finGratis: '2026-10-17', diasMonedero: 17 },
  ],
  [
    'una semana casi sin salas cabe en lo gratis',
    VOZ_DE_PARTIDA,
    '2026-10-20',
    {
      ritmoDe: 'media de 7 días medidos',
      tono: 'bien',
      detalle: 'Al ritmo de ahora se usarán unos 6.753 de los 10.000 minutos gratis.',
    },
  ],
  [
    'de un monedero que nadie ha leído no se dice cuánto queda',
    { dias: [dia('2026-11-01', 11_000)] },
    '2026-11-02',
    {
      monedero: null,
      recargaFinMes: 0,
      frase: 'Se acabaron los minutos gratis',
      detalle: 'Falta la lectura de la consola.',
    },
  ],
  [
    'en enero los gratis vuelven, y el monedero sigue pagado lo de diciembre',
    { dias: [dia('2026-12-28', 1000), dia('2027-01-02', 500)], calibracion: CONSOLA },
    '2027-01-03',
    { mes: '2027-01', mesSig: '2027-02', usadoMes: 500, gratis: 9500, monedero: 10 - 0.99, sinDesglose: 0 },
  ],
  [
    'el 31 de diciembre el mes que viene es enero',
    { dias: [dia('2026-12-30', 100), dia('2026-12-31', 100)] },
    '2026-12-31',
    { mesSig: '2027-01', ritmo: 100, previstoMes: 200, previstoSiguiente: 3100 },
  ],
  [
    'un saldo de este mes manda sobre lo demás',
    {
      dias: [dia('2026-12-28', 1000)],
      calibracion: CONSOLA,
      saldo: { mes: '2026-12', monedero: 3, usadoMes: 10_500 },
    },
    '2026-12-28',
    { usadoMes: 10_500, monedero: 3 },
  ],
  [
    'y el de otro mes, sobre nada',
    {
      dias: [dia('2026-12-28', 1000)],
      calibracion: CONSOLA,
      saldo: { mes: '2026-11', monedero: 3, usadoMes: 1 },
    },
    '2026-12-28',
    { usadoMes: 13_000, monedero: 10 - 0.99 },
  ],
  [
    'sólo con la consola, el ritmo es el suyo',
    { dias: [], calibracion: CONSOLA },
    '2026-12-20',
    { ritmo: 600, ritmoDe: 'media del mes según la consola' },
  ],
])('%s', (_caso, datos, hoy, esperado) => {
  // Compares just the fields each row lists.
  expect(proyeccionVoz(datos, mediodia(hoy))).toMatchObject(esperado)
})

test('en casa sólo hay minutos, y nunca los de partida', () => {
  const datos = datosDeVoz(undefined, true)
  expect(datos.dias).toEqual([])
  const voz = proyeccionVoz(
    { dias: [dia('2026-12-30', 12_345), dia('2026-12-31', 1)] },
    mediodia('2026-12-31'),
    true,
  )
  // Today already has 1 of its expected 12,345 minutes, so 12,344 are added to 12,346. Passing
  // 10,000 leaves the tone at 'bien'.
  expect(voz).toMatchObject({
    tono: 'bien',
    frase: '12.346 minutos en diciembre',
    detalle: 'Al ritmo de ahora serán unos 24.690. La voz va por este servidor y no cuesta nada.',
  })
  // toBe asks for the very same object, not a copy.
  expect(datosDeVoz({ dias: [] })).toBe(VOZ_DE_PARTIDA)
})
