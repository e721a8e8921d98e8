/*
 * Follows one favourite through publishing, being read by another person and being dropped, which
 * must clear both the local list and the public profile.
 */
import { expect, test } from 'vitest'
import { conBase, conPerfil } from '../../nube/pruebas/conBase.ts'
import { alternarFavorita, leerFavoritas } from '../../shell/compartir/favoritas.ts'
import { dejarDeGuardar, leerFrasesDe, publicarFrase } from './frases.ts'

const { como } = await conBase(conPerfil('ana', 'eva'))

test('la frase que alguien enseña se va de su perfil cuando deja de guardarla', async () => {
  alternarFavorita(' El Señor es mi pastor ')
  const [frase] = leerFavoritas()
  await como('ana', () => publicarFrase(frase))
  // The public id joins the owner's uid, a dot and the favourite's id.
  expect(await como('eva', () => leerFrasesDe('ana'))).toMatchObject([
    { id: `ana.${frase.id}`, texto: 'El Señor es mi pastor', nombre: 'Ana' },
  ])
  await como('ana', () => dejarDeGuardar(frase.id))
  expect(leerFavoritas()).toEqual([])
  expect(await como('eva', () => leerFrasesDe('ana'))).toEqual([])
})
