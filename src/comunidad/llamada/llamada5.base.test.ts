/*
 * Runs the 5 a.m. choice and the vigil sign-up against a test database, switching user with `como`
 * to check what each may read or write.
 */
import { expect, test } from 'vitest'
import { conBase, conPerfil } from '../../nube/pruebas/conBase.ts'
import { inscribirme, leerInscritos } from '../vigilias/inscritos.ts'
import { guardarMiLlamada5, listarLlamada5, miLlamada5, quitarLlamada5 } from './llamada5.ts'

const miembro = (nombre: string) => ({ nombre, usuario: nombre, desde: 1 })
/**
 * Eva has a profile but no membership, while leo is a member without a profile; each gap drives a
 * refusal below.
 */
const { como } = await conBase({
  ...conPerfil('ana', 'eva', 'marta'),
  'moderadores/marta': { permisos: { llamar: true } },
  'comunidad/voz/miembros/ana': miembro('ana'),
  'comunidad/voz/miembros/leo': miembro('leo'),
})

test('quien no quiere que le llamen lo dice, con motivo o sin él, y sólo lo ve quien llama', async () => {
  expect(await como('eva', () => miLlamada5())).toBeNull()
  await como('ana', async () => {
    expect(await miLlamada5()).toMatchObject({ respondida: false })
    // The repeated text is 540 characters plus a leading space; trimming leaves 539, and the cut
    // leaves 300.
    await guardarMiLlamada5('no', ` ${'Trabajo de noche. '.repeat(30)}`)
    expect((await miLlamada5())?.motivo).toHaveLength(300)
    await guardarMiLlamada5('no')
    // The refusal comes from reading the members: `listarLlamada5` turns a failed read of the
    // exclusions into an empty set.
    await expect(listarLlamada5()).rejects.toMatchObject({ code: 'permission-denied' })
  })
  await como('marta', async () => {
    // The exclusion is a separate document, so leo's own `llamada5` stays undefined.
    await quitarLlamada5('leo', 'leo', true)
    expect(await listarLlamada5()).toMatchObject([
      { uid: 'ana', llamada5: 'no', motivo5: undefined, excluido: false },
      { uid: 'leo', llamada5: undefined, excluido: true },
    ])
  })
})

test('a una vigilia cada uno se inscribe a sí mismo, y se quita', async () => {
  const dia = '2026-10-30'
  await como('ana', () => inscribirme(dia, true))
  await como('eva', async () => {
    await inscribirme(dia, true)
    expect(await leerInscritos(dia)).toEqual({ ana: 'Ana', eva: 'Eva' })
    await inscribirme(dia, false)
    // Drops the remembered list so that the next read shows the removal.
    leerInscritos.olvidar()
    expect(await leerInscritos(dia)).toEqual({ ana: 'Ana' })
  })
  await expect(como('leo', () => inscribirme(dia, true))).rejects.toThrow('sin-perfil')
})
