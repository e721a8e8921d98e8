import { recortar } from '../../shell/textos.ts'
import { leerPerfil } from '../cuenta/perfil.ts'
import { miUid } from '../cuenta/sesion.ts'

/** Quién firma lo que publico. Falla con «sin-cuenta» o «sin-perfil» a quien le falte uno de los dos. */
export async function firmaDeMuro(): Promise<{ uid: string; nombre: string; usuario: string }> {
  const uid = await miUid()
  if (!uid) throw new Error('sin-cuenta')
  const perfil = await leerPerfil(uid)
  if (!perfil?.usuario) throw new Error('sin-perfil')
  return { uid, nombre: recortar(perfil.nombre, 40), usuario: recortar(perfil.usuario, 20) }
}
