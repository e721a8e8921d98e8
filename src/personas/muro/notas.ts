import type { NotaDiario } from '../../rutina/tipos.ts'
import { recortar } from '../../shell/textos.ts'
import { leerPerfil } from '../cuenta/perfil.ts'
import { miUid } from '../cuenta/sesion.ts'
import { nube } from '../nube/nube.ts'

/** Lo más largo que se publica en el muro. */
export const TOPE_TEXTO = 2000

/**
 * Deja en el muro una copia de la nota, en el sitio de la que hubiera. Lo que la nota cuenta de un plan no sale
 * del diario. Falla con «sin-cuenta» o «sin-perfil» a quien le falte uno de los dos.
 */
export async function publicarNota({ id, texto, momento }: Pick<NotaDiario, 'id' | 'texto' | 'momento'>) {
  const uid = await miUid()
  if (!uid) throw new Error('sin-cuenta')
  const perfil = await leerPerfil(uid)
  if (!perfil) throw new Error('sin-perfil')

  const { bd, doc, setDoc } = await nube()
  await setDoc(doc(bd, 'notas', id), {
    uid,
    nombre: recortar(perfil.nombre, 40),
    usuario: recortar(perfil.usuario, 20),
    texto: recortar(texto.trim(), TOPE_TEXTO),
    momento,
  })
}
