/*
 * Checks the grading of a connection, first from bare figures and then from successive reports
 * whose packet counts are cumulative, so each call depends on the one before.
 */
import { expect, test } from 'vitest'
import { gradoDeCalidad, seguirCalidad } from './calidad.ts'

test.each([
  [0.005, 0.1, 1],
  [0.005, 0.35, 2],
  [0.03, 0, 3],
  [0.1, 0, 4],
  [0.15, 0, 5],
  [0.3, 0, 6],
])('perder %d con %d s de ida y vuelta es un %i', (perdida, idaYVuelta, grado) =>
  expect(gradoDeCalidad(perdida, idaYVuelta)).toBe(grado),
)

const informe = (...datos: object[]) =>
  new Map(datos.map((dato, i) => [i, { kind: 'audio', ...dato }])) as unknown as RTCStatsReport
const bajan = (packetsReceived: number, packetsLost: number) => ({
  type: 'inbound-rtp',
  packetsReceived,
  packetsLost,
})
const suben = { type: 'remote-inbound-rtp', fractionLost: 0.02, roundTripTime: 0.1 }

test('la bajada se mide por lo llegado desde la última vez, y la subida sólo si hablo', () => {
  const calificar = seguirCalidad()
  // The first sample is measured against zero. Upload loss of 0.02 misses grade 1, which needs
  // less than 0.01, but stays under 0.03, hence 2.
  expect(calificar(informe(bajan(1000, 0), suben), true)).toEqual({ subida: 2, bajada: 1 })
  // De los cien últimos se perdieron diez, aunque del total sean pocos.
  expect(calificar(informe(bajan(1090, 10), suben), false)).toEqual({ subida: 0, bajada: 4 })
  // Only 20 new packets arrived, and the sample must exceed 20.
  expect(calificar(informe(bajan(1110, 10)), true)).toEqual({ subida: 0, bajada: 0 })
  // Una conexión nueva empieza de cero.
  expect(calificar(informe(bajan(50, 0)), true).bajada).toBe(0)
  expect(calificar(informe(bajan(150, 0)), true).bajada).toBe(1)
})
