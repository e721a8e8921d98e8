/*
 * Checks, from sample user agents, which model and brand come out, and that the iPhone steps
 * mention no download size.
 */
import { expect, test } from 'vitest'
import { marcaDe, pasosPara } from './guia.ts'
import { telefonoDelNavegador } from './telefono.ts'

const android = (modelo: string) =>
  `Mozilla/5.0 (Linux; Android 14; ${modelo}) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/130 Mobile Safari/537.36`
const IPHONE =
  'Mozilla/5.0 (iPhone; CPU iPhone OS 18_0 like Mac OS X) AppleWebKit/605.1.15 Version/18.0 Safari/604.1'

test.each([
  [android('SM-A515F'), 'SM-A515F', 'samsung'],
  [android('Redmi Note 12 Build/TKQ1'), 'Redmi Note 12', 'xiaomi'],
  [android('Pixel 7'), 'Pixel 7', 'android'],
  [IPHONE, 'iPhone', 'iphone'],
])('%s', (agente, modelo, marca) => {
  expect(telefonoDelNavegador(agente).modelo).toBe(modelo)
  expect(marcaDe(agente)).toBe(marca)
})

test('en un iPhone no se manda a nadie a descargar nada', () => {
  const { pasos } = pasosPara('iphone', 'https://pradelo.ejemplo/app')
  // The path /app is gone because only the hostname of the address is printed; the last dot just
  // ends the sentence.
  expect(pasos[0]).toContain('abre pradelo.ejemplo.')
  expect(pasos.join()).not.toContain('MB')
})
