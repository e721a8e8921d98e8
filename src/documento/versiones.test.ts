/*
 * Checks how saved documents are brought up to date, using two made-up steps instead of the real
 * list, so the expected results stay the same when real steps are added.
 */
import { expect, test } from 'vitest'
import type { DatosLocales } from './tipos.ts'
import { conFormaDeAhora } from './versiones.ts'

/** Dos cambios de forma de mentira, que dicen por dónde pasó el documento. */
const pasos = ['a la 2', 'a la 3'].map(
  paso => (datos: Partial<DatosLocales>) =>
    ({ ...datos, paso: [...((datos as { paso?: string[] }).paso ?? []), paso] }) as Partial<DatosLocales>,
)

// Two steps make 3 the current version. A document at 2 skips the first step, because slice(1)
// leaves only the second, while 3 and 9 are past the list's length and come back untouched.
test.each([
  ['sin versión es de la primera', {}, { version: 3, paso: ['a la 2', 'a la 3'] }],
  ['da sólo los pasos que le faltan', { version: 2 }, { version: 3, paso: ['a la 3'] }],
  ['el de ahora se queda igual', { version: 3 }, { version: 3 }],
  ['el de una aplicación más nueva, también', { version: 9 }, { version: 9 }],
])('un documento guardado %s', (_caso, guardado, esperado) =>
  expect(conFormaDeAhora(guardado, pasos)).toEqual(esperado),
)
