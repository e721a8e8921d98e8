/*
 * Deletes the signed-in person's activity that the given privacy no longer allows, then clears the
 * remembered readings so the lists are asked for again.
 */
import type { PrivacidadActividad } from '../../documento/tipos.ts'
import { borrarDocumentos } from '../../nube/borrar.ts'
import { nube } from '../../nube/nube.ts'
import { miUid } from '../../nube/sesion.ts'
import { olvidarActividad } from './leer.ts'
import { seComparte, type TipoActividad } from './publicar.ts'

/** Borra lo que ya había contado y con esta privacidad no se comparte. Devuelve cuántas cosas eran. */
export async function borrarMiActividad(privacidad: PrivacidadActividad): Promise<number> {
  const uid = await miUid()
  if (!uid) return 0
  const { bd, collection, getDocs, query, where } = await nube()
  const suyas = query(collection(bd, 'actividad'), where('uid', '==', uid))
  const { docs } = await getDocs(suyas, { delServidor: true })
  // With privada set, every type fails seComparte and everything goes; with only versiculos false,
  // just resalto and gusta do.
  const sobran = docs.filter(entrada => !seComparte(entrada.get('tipo') as TipoActividad, privacidad))
  await borrarDocumentos(sobran.map(({ ref }) => ref))
  olvidarActividad()
  return sobran.length
}
