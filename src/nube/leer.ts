import type {
  DocumentData,
  DocumentReference,
  DocumentSnapshot,
  Query,
  QueryDocumentSnapshot,
  QuerySnapshot,
} from 'firebase/firestore'
import * as sdk from 'firebase/firestore'
import { sinPermiso } from '../shell/errores.ts'
import { conPlazo, hayRed, sinConexion, traducirFallo } from './conexion.ts'
import { apuntarLeido, esDeHacePoco } from './hacePoco.ts'
import { llamarYa } from './llamarYa.ts'
import { uso } from './uso.ts'

export interface Vigencia {
  /** Milisegundos en que vale lo que ya se leyó en este aparato, aunque se cerrara la página. */
  vale?: number
  /** También vale que no estuviera. Lo normal es preguntar otra vez por lo que alguien puede haber puesto. */
  aunqueFalte?: boolean
}

export async function getDoc(
  documento: DocumentReference,
  { vale = 0, aunqueFalte = false }: Vigencia = {},
): Promise<DocumentSnapshot> {
  if (vale && esDeHacePoco(documento.path, vale)) {
    const recordado = await sdk.getDocFromCache(documento).catch(() => undefined)
    if (recordado && (recordado.exists() || aunqueFalte)) return recordado
  }
  uso.lecturas++
  const foto = await preguntar(documento, () => sdk.getDoc(documento).catch(traducirFallo))
  if (vale && !foto.metadata.fromCache) apuntarLeido(documento.path)
  return foto
}

interface DeDonde extends Vigencia {
  delServidor?: boolean
  /** Con `vale`: cómo se llama esta lista, que es su colección y, detrás de «?», cuál de las suyas. */
  como?: string
}

/** Sin red vale lo que el aparato recuerde, salvo que se quiera `delServidor`. */
export async function getDocs(
  consulta: Query,
  { delServidor = false, vale = 0, aunqueFalte = false, como = '' }: DeDonde = {},
): Promise<QuerySnapshot> {
  if (vale && esDeHacePoco(como, vale)) {
    const recordada = await sdk.getDocsFromCache(consulta)
    if (!recordada.empty || aunqueFalte) return recordada
  }
  const lista = await preguntar(consulta, async () => {
    const foto = await sdk.getDocs(consulta).catch(traducirFallo)
    if (sinRespuesta(foto) || (delServidor && foto.metadata.fromCache)) throw sinConexion()
    return foto
  })
  uso.lecturas += Math.max(1, lista.size)
  if (vale && !lista.metadata.fromCache) apuntarLeido(como)
  return lista
}

/** Lo que este aparato ya leyó de esa lista, sin preguntar a nadie. Puede faltar algo, o haberse quitado. */
export async function losRecordados(consulta: Query): Promise<QueryDocumentSnapshot[]> {
  return (await sdk.getDocsFromCache(consulta)).docs
}

/** Lo mismo, de un documento; nada, si no lo recuerda. */
export const elRecordado = (documento: DocumentReference): Promise<DocumentData | undefined> =>
  sdk.getDocFromCache(documento).then(
    foto => foto.data(),
    () => undefined,
  )

export async function getCountFromServer(consulta: Query) {
  uso.lecturas++
  return conPlazo(sdk.getCountFromServer(consulta).catch(traducirFallo))
}

type Fuente = DocumentReference | Query
type Foto<F> = F extends DocumentReference ? DocumentSnapshot : QuerySnapshot

/** Calla hasta que haya algo que contar: documentos guardados en el aparato o la respuesta del servidor. */
export function onSnapshot<F extends Fuente>(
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
  return sdk.onSnapshot(fuente as Query, { includeMetadataChanges: true }, recibir, fallo => {
    decirSiSeNiega(fallo, fuente)
    fallar?.(fallo)
  })
}

/** El SDK dice que no hay conexión sin preguntar otra vez, y con un servidor que calla no desiste nunca. */
function preguntar<T>(fuente: Fuente, leer: () => Promise<T>): Promise<T> {
  const llamandoYa = async (error: Error) => {
    if (error.message !== 'sin-conexion' || !hayRed()) throw error
    await llamarYa(fuente.firestore)
    return leer()
  }
  return conPlazo(leer().catch(llamandoYa)).catch(fallo => {
    decirSiSeNiega(fallo, fuente)
    throw fallo
  })
}

/** En pantalla es como si no hubiera nada: quien programa lo lee en la consola. */
function decirSiSeNiega(fallo: unknown, fuente: Fuente) {
  if (import.meta.env?.MODE === 'development' && sinPermiso(fallo))
    console.warn('firestore.rules no deja leer', 'path' in fuente ? fuente.path : fuente)
}

function sinRespuesta(foto: DocumentSnapshot | QuerySnapshot) {
  return foto.metadata.fromCache && ('docs' in foto ? foto.empty : !foto.exists())
}

/** Si no cambiaron los datos, sino sólo que el servidor los confirmó. */
function esLaMisma(anterior: DocumentSnapshot | QuerySnapshot, foto: DocumentSnapshot | QuerySnapshot) {
  if ('docs' in foto) return foto.docChanges().length === 0
  return JSON.stringify((anterior as DocumentSnapshot).data()) === JSON.stringify(foto.data())
}
