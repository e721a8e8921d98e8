/*
 * Tries writes on the diary copy as different accounts, against a database seeded with a copy at v
 * 2.
 */
import { expect, test } from 'vitest'
import { nube } from '../../../nube/nube.ts'
import { conBase, conPerfil } from '../../../nube/pruebas/conBase.ts'

const { como } = await conBase({ ...conPerfil('ana', 'eva'), 'usuarios/ana/diarioCifrado/copia': { v: 2 } })

/**
 * A refused write resolves to its error code instead of throwing, so all three outcomes can be
 * compared in one list, in order.
 */
const guardar = (quien: string, v: number) =>
  como(quien, async () => {
    const { bd, doc, setDoc } = await nube()
    const copia = doc(bd, 'usuarios', 'ana', 'diarioCifrado', 'copia')
    return setDoc(copia, { v }).then(
      () => 'guardada',
      ({ code }) => code,
    )
  })

test('una aplicación vieja no pone su copia del diario sobre una que no sabe leer', async () => {
  const respuestas = [await guardar('ana', 1), await guardar('eva', 3), await guardar('ana', 2)]
  expect(respuestas).toEqual(['permission-denied', 'permission-denied', 'guardada'])
})
