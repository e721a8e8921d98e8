import type { DocumentReference, DocumentSnapshot, Firestore, Query, QuerySnapshot } from 'firebase/firestore'
import * as sdk from 'firebase/firestore'
import { hayRed, sinConexion, traducirFallo } from './conexion.ts'
import { uso } from './uso.ts'

export function getDoc(documento: DocumentReference): Promise<DocumentSnapshot> {
  uso.lecturas++
  return preguntar(documento.firestore, () => sdk.getDoc(documento).catch(traducirFallo))
}

export async function getDocs(consulta: Query): Promise<QuerySnapshot> {
  const lista = await preguntar(consulta.firestore, async () => {
    const foto = await sdk.getDocs(consulta).catch(traducirFallo)
    if (sinRespuesta(foto)) throw sinConexion()
    return foto
  })
  uso.lecturas += Math.max(1, lista.size)
  return lista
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

/**
 * Tras un corte largo, el SDK tarda hasta un minuto en volver a llamar al servidor, y mientras responde que no
 * hay conexión. Antes de darlo por cierto, se le hace llamar.
 */
async function preguntar<T>(bd: Firestore, leer: () => Promise<T>): Promise<T> {
  try {
    return await leer()
  } catch (error) {
    if ((error as Error).message !== 'sin-conexion' || !hayRed()) throw error
    await llamarYa(bd)
    return leer()
  }
}

let llamada: Promise<void> | undefined

/** Una llamada vale para todas las preguntas que coinciden. */
function llamarYa(bd: Firestore) {
  llamada ??= sdk
    .disableNetwork(bd)
    .then(() => sdk.enableNetwork(bd))
    .finally(() => setTimeout(() => (llamada = undefined), 2000))
  return llamada
}

function sinRespuesta(foto: DocumentSnapshot | QuerySnapshot) {
  return foto.metadata.fromCache && ('docs' in foto ? foto.empty : !foto.exists())
}

function esLaMisma(anterior: DocumentSnapshot | QuerySnapshot, foto: DocumentSnapshot | QuerySnapshot) {
  return 'docs' in foto ? foto.docChanges().length === 0 : sdk.snapshotEqual(anterior, foto)
}
