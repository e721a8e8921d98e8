import type { DocumentReference, DocumentSnapshot, Query, QuerySnapshot } from 'firebase/firestore'
import * as sdk from 'firebase/firestore'
import { sinConexion, traducirFallo } from './sinConexion.ts'
import { uso } from './uso.ts'

export async function getDoc(documento: DocumentReference): Promise<DocumentSnapshot> {
  uso.lecturas++
  return sdk.getDoc(documento).catch(traducirFallo)
}

export async function getDocs(consulta: Query): Promise<QuerySnapshot> {
  const foto = await sdk.getDocs(consulta).catch(traducirFallo)
  if (sinRespuesta(foto)) throw sinConexion()
  uso.lecturas += Math.max(1, foto.size)
  return foto
}

export async function getCountFromServer(consulta: Query) {
  uso.lecturas++
  return sdk.getCountFromServer(consulta).catch(traducirFallo)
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

function sinRespuesta(foto: DocumentSnapshot | QuerySnapshot) {
  return foto.metadata.fromCache && ('docs' in foto ? foto.empty : !foto.exists())
}

function esLaMisma(anterior: DocumentSnapshot | QuerySnapshot, foto: DocumentSnapshot | QuerySnapshot) {
  return 'docs' in foto ? foto.docChanges().length === 0 : sdk.snapshotEqual(anterior, foto)
}
