/*
 * Feeds lists of sequence numbers to a counter and checks the loss figures it reports, both for a
 * single report and across two. Packets arrive at an even pace, so the cases differ just in gaps,
 * order and wraparound.
 */
import { expect, test } from 'vitest'
import { contarLlegadas } from './llegadas.ts'

/** Paquetes de 20 ms con estas secuencias, puntuales. */
function llegan(llegadas: ReturnType<typeof contarLlegadas>, secuencias: number[]) {
  // At 48 kHz, 20 ms are 960 ticks, so clock and timestamp advance together.
  for (const [i, secuencia] of secuencias.entries())
    llegadas.apuntar({ ssrc: 7, sequenceNumber: secuencia, timestamp: i * 960 }, i * 20)
}

// In 5, 6, 8 four are expected and three arrive: 1 × 256 / 4 = 64. Past 65535 the highest sequence
// keeps growing, to 65537.
test.each([
  ['todo llega', [5, 6, 7, 8], { fractionLost: 0, packetsLost: 0, highestSequence: 8 }],
  ['falta uno de cuatro', [5, 6, 8], { fractionLost: 64, packetsLost: 1, highestSequence: 8 }],
  ['desordenado no es perdido', [5, 7, 6, 8], { fractionLost: 0, packetsLost: 0, highestSequence: 8 }],
  [
    'la secuencia da la vuelta',
    [65534, 65535, 0, 1],
    { fractionLost: 0, packetsLost: 0, highestSequence: 65537 },
  ],
])('%s', (_caso, secuencias, esperado) => {
  const llegadas = contarLlegadas(7)
  llegan(llegadas, secuencias)
  expect(llegadas.informar()).toMatchObject({ ssrc: 7, ...esperado })
})

// The second stretch expects three and gets three, so its fraction is 0, while the missing 3 stays
// in the running total.
test('cada informe cuenta lo perdido desde el anterior', () => {
  const llegadas = contarLlegadas(7)
  llegan(llegadas, [1, 2, 4])
  llegadas.informar()
  llegan(llegadas, [5, 6, 7])
  expect(llegadas.informar()).toMatchObject({ fractionLost: 0, packetsLost: 1 })
})
