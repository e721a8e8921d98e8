/*
 * Checks the line about armed alarms against four combinations of queue, batch size and confirmed
 * count, plus the muted volume line, which must stay at 0 % when the maximum is 0.
 */
import { expect, test } from 'vitest'
import type { EstadoDespertador } from '../alarmas/despertador.ts'
import { comprobaciones } from './estado.ts'

/**
 * No offset, so it is read as local time and shows 06:00 in whatever zone the tests run.
 */
const proxima = +new Date('2026-03-09T06:00')

test.each<[number, number, number, boolean, string]>([
  [40, 10, 10, true, 'Las 10 siguientes. Quedan 40 en la lista y se van armando solas.'],
  [40, 10, 6, false, 'Android solo guardó 6 de las 10 que tocaban.'],
  [5, 0, 5, true, 'La próxima, a las 06:00.'],
  [0, 0, 0, false, 'Ninguna. Revisa que tu rutina tenga bloques con timbre.'],
])(
  'con %i en la lista, armadas por tandas de %i y %i puestas',
  (enCola, ventana, confirmadas, bien, detalle) => {
    // Only the fields these two lines read; the cast covers the rest, which arrive undefined and
    // count as failed checks.
    const estado = { enCola, ventana, confirmadas, proxima, volumenAlarma: 0, volumenAlarmaMaximo: 0 }
    const lineas = comprobaciones(estado as EstadoDespertador)
    expect(lineas).toContainEqual({ bien, titulo: `${confirmadas} alarmas puestas en el sistema`, detalle })
    expect(lineas).toContainEqual(
      expect.objectContaining({ bien: false, titulo: 'Volumen de alarma al 0 %' }),
    )
  },
)
