/*
 * Pins down which emergency number wins when the phone's zone and the profile's country disagree,
 * or when one is absent.
 */
import { expect, test } from 'vitest'
import { emergenciasDe } from './emergencias.ts'

// Lisbon names a place, so the profile is ignored and 112 comes without a country; «constructor»
// checks that inherited object keys are not taken for countries.
test.each([
  ['America/Bogota', 'Colombia', '123', 'Colombia'],
  ['America/Argentina/Buenos_Aires', undefined, '911', 'Argentina'],
  ['America/Buenos_Aires', undefined, '911', 'Argentina'],
  // Emigró, y su perfil dice aún de dónde salió.
  ['America/Santiago', 'Venezuela', '131', 'Chile'],
  ['Europe/Madrid', 'Venezuela', '112', 'España'],
  ['Europe/Lisbon', 'Venezuela', '112', undefined],
  // El navegador calla dónde está.
  ['UTC', 'Perú', '105', 'Perú'],
  ['Etc/GMT', 'Angola', '112', undefined],
  [undefined, 'constructor', '112', undefined],
])('en %s, con «%s» en el perfil, se llama al %s', (zona, delPerfil, numero, pais) =>
  expect(emergenciasDe(zona, delPerfil)).toEqual({ numero, ...(pais && { pais }) }),
)
