/*
 * Checks the sentence built for an activity entry, joining verb and object as a reader would see
 * them after the name.
 */
import { expect, test } from 'vitest'
import { verboDeActividad } from './ListaActividad.tsx'

// Edges covered: 31 of 30 days counts as finished, a plan without total never does, 75 days earn
// the 50-day stone, and 30 days name no stone. An unknown streak source loses only its ending,
// whereas an unknown type gives an empty sentence.
test.each([
  ['un plan acabado', { tipo: 'plan', ref: 'Salmos', valor: 31, total: 30 }, 'terminó el plan Salmos'],
  ['un plan a medias', { tipo: 'plan', ref: 'Salmos', valor: 29, total: 30 }, 'avanzó en el plan Salmos'],
  ['un plan sin final', { tipo: 'plan', ref: 'Salmos', valor: 29 }, 'avanzó en el plan Salmos'],
  ['la piedra que se alcanza', { tipo: 'insignia', valor: 75 }, 'ganó la insignia Jaspe · 50 días'],
  ['antes de la primera piedra', { tipo: 'insignia', valor: 30 }, 'ganó la insignia 30 días'],
  ['una racha', { tipo: 'racha', valor: 60, fuente: 'oracion' }, 'lleva 60 días seguidos en Oración y ayuno'],
  ['una racha de no se sabe qué', { tipo: 'racha', valor: 60, fuente: 'otra' }, 'lleva 60 días seguidos'],
  ['algo de una versión más nueva', { tipo: 'cancion', ref: 'Salmos' }, ''],
])('%s', (_caso, entrada, frase) => {
  // `que` may be undefined; filtering avoids a trailing space.
  const { verbo, que } = verboDeActividad(entrada)
  expect([verbo, que].filter(Boolean).join(' ')).toBe(frase)
})

test('de uno mismo se dice de tú', () => {
  expect(verboDeActividad({ tipo: 'racha', valor: 60 }, true).verbo).toBe('llevas 60 días seguidos')
})
