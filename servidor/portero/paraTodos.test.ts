/*
 * Checks over HTTP that only the dueño changes the list of approved keys and that it can be read
 * without an account.
 */
import { expect, test } from 'vitest'
import { servirPortero } from './porteroDePrueba.ts'

test('qué vídeos son para todos lo decide el dueño, y lo sabe cualquiera', async () => {
  const portero = await servirPortero({
    'moderadores/duena': { dueno: true },
    'moderadores/luz': { permisos: { sala: true } },
  })
  const pedir = (cambio: object) => portero.pedir('/escuela-social/para-todos', cambio)
  // The last two are not valid keys and must be dropped without failing the whole request.
  const claves = ['escuela:1.1', 'escuela:1.2', '../base', 7]
  expect(await pedir({ token: 'luz', claves, si: true })).toMatchObject({ estado: 403 })
  expect(await pedir({ claves, si: true })).toMatchObject({ estado: 403 })
  await pedir({ token: 'duena', claves, si: true })
  await pedir({ token: 'duena', claves: ['escuela:1.1'], si: false })
  expect(await pedir({})).toMatchObject({ claves: ['escuela:1.2'] })
  await portero.cerrar()
})
