/*
 * Checks that region codes match in either case, that unknown ones come back unchanged, and that
 * speeds use a decimal comma.
 */
import { expect, test } from 'vitest'
import { regionDeVoz, textoVelocidad } from './textos.ts'

test.each([
  ['es-419', 'Latinoamérica'],
  ['es-mx', 'México'],
  ['es-ES', 'España'],
  ['es-GQ', 'es-GQ'],
  ['es', 'es'],
])('una voz «%s» es de: %s', (idioma, region) => expect(regionDeVoz(idioma)).toBe(region))

test('la velocidad se escribe con coma', () => {
  expect([0.75, 1, 1.5].map(textoVelocidad)).toEqual(['0,75×', '1×', '1,5×'])
})
