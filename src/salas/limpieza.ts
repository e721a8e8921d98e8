import { borrarDocumentos } from '../nube/borrar.ts'
import { nube } from '../nube/nube.ts'

/** Quita de una sala que abrí otra vez a la gente y los «me gusta» de la anterior. */
export async function limpiarSalaReabierta(canal: string, uid: string, desde: number) {
  const [dentro, gustos] = await Promise.all([listar(canal, 'dentro'), listar(canal, 'gustos')])
  const deAntes = dentro.filter(persona => persona.id !== uid && !(persona.get('entro') >= desde))
  await borrarDocumentos([...deAntes, ...gustos].map(({ ref }) => ref))
}

export async function listar(canal: string, lista: 'dentro' | 'gustos') {
  const { bd, collection, getDocs } = await nube()
  return (await getDocs(collection(bd, 'salas', canal, lista))).docs
}
