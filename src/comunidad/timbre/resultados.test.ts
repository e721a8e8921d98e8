import { expect, test } from 'vitest'
import { claseDelResultado, iconoDelResultado } from './InformeDeLlamada.tsx'
import { comoFue, ESPERA_ACUSE_MS, resumenDeLlamada } from './resultados.ts'

test.each([
  ['sin teléfono apuntado no le suena', 'sin-token', true, 0, 'app-vieja'],
  ['se espera a que su teléfono conteste', 'enviado', true, ESPERA_ACUSE_MS - 1, 'esperando'],
  ['al minuto ya no se espera', 'enviado', true, ESPERA_ACUSE_MS, 'sin-respuesta'],
  ['si nadie va a contestar, no se espera', 'enviado', false, 0, 'sin-confirmar'],
  ['el aviso general no dice a quién llegó', 'solo-tema', true, 0, 'sin-confirmar'],
])('%s', (_caso, estado, vuelta, pasado, como) =>
  expect(comoFue({ estado }, { vuelta, en: 1000 }, 1000 + pasado)).toBe(como),
)

test('de una llamada que no le sonó a nadie no se dice que se envió', () => {
  expect(resumenDeLlamada(['app-vieja', 'fallo'])).toMatch(/^No le sonó a nadie/)
  expect(resumenDeLlamada(['app-vieja', 'sono'])).toBe('Llamada enviada. A 1 de 2 no les suena.')
  // Lo que no se conoce se cuenta entre lo que falló.
  expect([iconoDelResultado('otra'), claseDelResultado('otra')]).toEqual(['✕', 'text-fallo'])
})
