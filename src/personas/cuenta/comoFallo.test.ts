/*
 * Pins the phrase for each kind of failure: coded objects, plain errors, a bare string and nothing
 * at all. The expected texts are written out here, so rewording one in `comoFallo` breaks its row.
 */
import { expect, test } from 'vitest'
import { comoFallo } from './comoFallo.ts'

const SIN_CONEXION = 'Sin conexión. La cuenta necesita internet; el resto de la app no.'

// A 200-letter message must come out cut to 90.
test.each([
  [{ code: 'auth/network-request-failed', message: 'Firebase: Error' }, SIN_CONEXION],
  [new Error('sin-conexion'), SIN_CONEXION],
  [new Error('nombre-ocupado'), 'Ese nombre de usuario ya lo tiene alguien.'],
  [{ code: 'auth/popup-closed-by-user', message: 'Firebase: Error' }, ''],
  [{ code: 'permission-denied', message: '' }, 'El servidor rechazó la operación (permission-denied).'],
  [
    { code: 'permission-denied', message: 'x'.repeat(200) },
    `El servidor rechazó la operación (permission-denied). Detalle: ${'x'.repeat(90)}`,
  ],
  ['algo raro', 'No se pudo entrar. Enséñale esto a quien lleve la app: algo raro'],
  [undefined, 'No se pudo entrar, y no se pudo averiguar por qué.'],
])('%o → %s', (fallo, frase) => expect(comoFallo(fallo)).toBe(frase))
