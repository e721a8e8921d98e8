/*
 * Pins the monthly costs at sizes that fall on different sides of the free allowances, and the
 * choice between measured and estimated use.
 */
import { expect, test } from 'vitest'
import { CONSUMO_POR_PERSONA, consumoPorPersona, costeMensual } from './costes.ts'

// 99.6 rounds to 100 people: 87,500 reads a day, 37,500 over the free ones, cost 0.0225 $ a day
// and 0.675 $ a month.
test.each([
  { personas: 0, total: 0 },
  { personas: 50, total: 0 },
  { personas: 99.6, total: 0.675, bd: 0.675 },
  { personas: 5000, total: 273.24, bd: 92.53, voz: 180.71, portero: 0 },
  { personas: 10_000, portero: 5.39 },
  { personas: 100_000, auth: 275 },
  { personas: 500_000, auth: 2115 },
])('con $personas personas al día', ({ personas, total, ...partidas }) => {
  const coste = costeMensual(personas, CONSUMO_POR_PERSONA)
  for (const [clave, dolares] of Object.entries(partidas))
    expect(coste.partidas.find(partida => partida.clave === clave)!.hoy).toBeCloseTo(dolares, 2)
  if (total !== undefined) expect(coste.totalHoy).toBeCloseTo(total, 2)
  expect(coste.gratisHoy).toBe(coste.totalHoy < 0.5)
  expect(coste.porPersonaHoy).toBe(personas ? coste.totalHoy / coste.personas : 0)
})

test('con 30 personas es gratis, y con Agora no lo sería', () => {
  // 37,800 minutes less 10,000 free, at 0.99 $ per thousand, make 27.52 $, written as 28.
  const voz = costeMensual(30, CONSUMO_POR_PERSONA).partidas[1]
  expect(voz).toMatchObject({ hoy: 0, nota: expect.stringContaining('con Agora serían 28 $') })
})

test('lo medido vale desde que hay lecturas, y lo que falte se estima', () => {
  expect(consumoPorPersona({ lecturas: 0 })).toEqual({ consumo: CONSUMO_POR_PERSONA, medido: false })
  // A measured zero stays zero; only absent fields take the estimate.
  expect(consumoPorPersona({ lecturas: 500, minutosVoz: 0 })).toEqual({
    consumo: { lecturas: 500, escrituras: 35, borrados: 3, minutosVoz: 0 },
    medido: true,
  })
})
