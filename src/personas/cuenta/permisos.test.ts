/*
 * Checks that a moderator's record becomes the right set of permissions, and that this set is
 * matched to the right role. Each case runs permisosDeFicha first, then counts what it grants and
 * names it with rolDe.
 */
import { expect, test } from 'vitest'
import { cuantos, permisosDeFicha } from './permisos.ts'
import { ROLES, rolDe } from './roles.ts'

const deRol = (id: string) => ROLES.find(rol => rol.id === id)!.permisos

// Without a usable list, 10 permissions less 2 leaves 8, which no role matches, hence «personal».
// In the made-to-measure case 'sí' is not true, so only 2 count.
test.each([
  ['la dueña, diga lo que diga su lista', { dueno: true, permisos: { llamar: false } }, 10, 'completo'],
  ['una ficha sin lista', { nombre: 'Ana' }, 8, 'personal'],
  ['una lista estropeada', { permisos: ['llamar'] }, 8, 'personal'],
  ['un papel', { permisos: deRol('chat') }, 1, 'chat'],
  ['unos a medida', { permisos: { borrar: true, peticiones: true, llamar: 'sí' } }, 2, 'personal'],
  ['ninguno', { permisos: {} }, 0, 'basico'],
])('%s', (_caso, ficha, tiene, rol) => {
  const permisos = permisosDeFicha(ficha)!
  expect(cuantos(permisos)).toBe(tiene)
  expect(rolDe(permisos)).toBe(rol)
})
