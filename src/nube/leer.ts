import type { DocumentReference, DocumentSnapshot, Firestore, Query, QuerySnapshot } from 'firebase/firestore'
import * as sdk from 'firebase/firestore'
import { conPlazo, hayRed, sinConexion, traducirFallo } from './conexion.ts'
import { llamarYa } from './llamarYa.ts'
import { uso } from './uso.ts'

export function getDoc(documento: DocumentReference): Promise<DocumentSnapshot> {
  uso.lecturas++
  return preguntar(documento.firestore, () => sdk.getDoc(documento).catch(traducirFallo))
}

/** Sin red vale lo que el aparato recuerde, salvo que se quiera `delServidor`. */
export async function getDocs(consulta: Query, { delServidor = false } = {}): Promise<QuerySnapshot> {
  const lista = await preguntar(consulta.firestore, async () => {
    const foto = await sdk.getDocs(consulta).catch(traducirFallo)
    if (sinRespuesta(foto) || (delServidor && foto.metadata.fromCache)) throw sinConexion()
    return foto
  })
  uso.lecturas += Math.max(1, lista.size)
  return lista
}

export async function getCountFromServer(consulta: Query) {
  uso.lecturas++
  return conPlazo(sdk.getCountFromServer(consulta).catch(traducirFallo))
}

type Foto<F> = F extends DocumentReference ? DocumentSnapshot : QuerySnapshot

/** Calla hasta que haya algo que contar: documentos guardados en el aparato o la respuesta del servidor. */
export function onSnapshot<F extends DocumentReference | Query>(
  fuente: F,
  avisar: (foto: Foto<F>) => void,
  fallar?: (error: Error) => void,
  { includeMetadataChanges = false } = {},
): () => void {
  uso.escuchas++
  let anterior: DocumentSnapshot | QuerySnapshot | undefined
  const recibir = (foto: DocumentSnapshot | QuerySnapshot) => {
    if (!anterior && sinRespuesta(foto)) return
    if (anterior && !includeMetadataChanges && esLaMisma(anterior, foto)) return
    anterior = foto
    if (!foto.metadata.fromCache) uso.lecturas += 'docs' in foto ? foto.docChanges().length : 1
    avisar(foto as Foto<F>)
  }
  // Cuando el servidor confirma un vacío sólo cambian los metadatos: sin pedirlos, esa respuesta no llegaría.
  return sdk.onSnapshot(fuente as Query, { includeMetadataChanges: true }, recibir, fallar)
}

/** El SDK dice que no hay conexión sin preguntar otra vez, y con un servidor que calla no desiste nunca. */
function preguntar<T>(bd: Firestore, leer: () => Promise<T>): Promise<T> {
  const llamandoYa = async (error: Error) => {
    if (error.message !== 'sin-conexion' || !hayRed()) throw error
    await llamarYa(bd)
    return leer()
  }
  return conPlazo(leer().catch(llamandoYa))
}

function sinRespuesta(foto: DocumentSnapshot | QuerySnapshot) {
  return foto.metadata.fromCache && ('docs' in foto ? foto.empty : !foto.exists())
}

/** Si no cambiaron los datos, sino sólo que el servidor los confirmó. */
function esLaMisma(anterior: DocumentSnapshot | QuerySnapshot, foto: DocumentSnapshot | QuerySnapshot) {
  if ('docs' in foto) return foto.docChanges().length === 0
  return JSON.stringify((anterior as DocumentSnapshot).data()) === JSON.stringify(foto.data())
}
