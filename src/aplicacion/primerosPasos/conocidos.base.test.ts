/*
 * Asks `aQuienConozco` as three different people against a small seeded base. The answer has to be
 * an accepted friend whose last day is no earlier than yesterday and whose figures can be read.
 */
import { expect, test } from 'vitest'
import { conBase, conPerfil } from '../../nube/pruebas/conBase.ts'
import { claveDeFecha, sumarDiasAClave } from '../../shell/fechas.ts'
import { aQuienConozco } from './conocidos.ts'

const hace = (dias: number) => {
  const dia = sumarDiasAClave(claveDeFecha(new Date()), -dias)
  return { dias: [dia], ultimo: dia }
}
const amigo = (uid: string) => ({ nombre: uid, usuario: uid, estado: 'aceptada' })
const sonHermanas = (una: string, otra: string) => ({
  [`usuarios/${una}/amigos/${otra}`]: amigo(otra),
  [`usuarios/${otra}/amigos/${una}`]: amigo(una),
})

/**
 * `usuarios/luz` goes after `conPerfil` because, of two equal keys in a literal, the later one
 * wins.
 */
const { como } = await conBase({
  ...conPerfil('ana', 'eva', 'leo', 'luz', 'rut'),
  ...sonHermanas('ana', 'eva'),
  ...sonHermanas('ana', 'leo'),
  ...sonHermanas('rut', 'luz'),
  'comunidad/voz/asistencia/leo': hace(1),
  'comunidad/voz/asistencia/eva': hace(9),
  'comunidad/voz/asistencia/luz': hace(1),
  'usuarios/luz': { nombre: 'luz', usuario: 'luz', muestraRachas: false },
})

test.each([
  ['una hermana que viene, y no la que hace días que no', 'ana', 'Leo'],
  ['nadie, si su hermana no deja ver sus cifras', 'rut', undefined],
  ['nadie, si su hermana no viene', 'luz', undefined],
])('se nombra a quien conoce: %s', async (_caso, quien, nombre) => {
  // An answer is kept for 15 minutes, so without this a case could be given an earlier one's.
  aQuienConozco.olvidar()
  expect((await como(quien, () => aQuienConozco()))?.nombre).toBe(nombre)
})
