import { borrarDocumentos } from '../nube/borrar.ts'
import { nube } from '../nube/nube.ts'

/** Quita de una sala que abrí otra vez a la gente de la anterior, sus «me gusta» y a quién se calló. */
export async function limpiarSalaReabierta(canal: string, uid: string, desde: number) {
  const [dentro, gustos, callados] = await Promise.all([
    listar(canal, 'dentro'),
    listar(canal, 'gustos'),
    listar(canal, 'callados'),
  ])
  const deAntes = dentro.filter(persona => persona.id !== uid && !(persona.get('entro') >= desde))
  const yaCallados = callados.filter(callado => callado.get('reunion') !== desde)
  await borrarDocumentos([...deAntes, ...gustos, ...yaCallados].map(({ ref }) => ref))
}

export async function listar(canal: string, lista: 'dentro' | 'gustos' | 'callados') {
  const { bd, collection, getDocs } = await nube()
  return (await getDocs(collection(bd, 'salas', canal, lista))).docs
}
