import { nube } from '../nube/nube.ts'
import { miUid } from './sesion.ts'

/** Si la cuenta es la de quien lleva la aplicación. Falla si no se pudo preguntar: sin red no deja de serlo. */
export async function soyDueno(): Promise<boolean> {
  const uid = await miUid()
  if (!uid) return false
  const { bd, doc, getDoc } = await nube()
  return (await getDoc(doc(bd, 'moderadores', uid))).get('dueno') === true
}
