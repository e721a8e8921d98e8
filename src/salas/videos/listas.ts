import { nube } from '../../nube/nube.ts'
import { miUid } from '../../nube/sesion.ts'
import { pregunta } from '../../shell/cargar/pregunta.ts'
import { type De, forma, numero, texto, textos } from '../../shell/forma.ts'
import { ETIQUETA_LARGO, ETIQUETAS_MAX, limpiarEtiquetas } from './etiquetas.ts'
import { TITULO_MAX } from './youtube.ts'

/**
 * Las dos listas de vídeos de YouTube, que llevan su id: la que comparten quienes dirigen, para proyectarlos en las salas, y la
 * de cada uno, con los que guardó para verlos luego.
 */

const GUARDADO = { titulo: texto(TITULO_MAX), cuando: numero }

/** `usuarios/{uid}/verLuego/{id}` */
export const VIDEO_GUARDADO = forma(GUARDADO)
export type VideoGuardado = De<typeof VIDEO_GUARDADO> & { id: string }

/** `videoteca/{id}` */
export const VIDEO_DE_VIDEOTECA = forma({ ...GUARDADO, etiquetas: textos(ETIQUETAS_MAX, ETIQUETA_LARGO) })
export type VideoDeVideoteca = De<typeof VIDEO_DE_VIDEOTECA> & { id: string }

type Lista = 'videoteca' | 'verLuego'

interface Nuevo {
  id: string
  titulo: string
  /** Sólo en la videoteca. */
  etiquetas?: readonly string[]
}

async function coleccionDeVideos(lista: Lista) {
  const uid = await miUid()
  if (!uid) throw new Error('sin-cuenta')
  const { bd, collection } = await nube()
  return collection(bd, lista === 'videoteca' ? lista : `usuarios/${uid}/${lista}`)
}

/** Los de una lista, desde el que se guardó el último. */
export const listarVideos = pregunta(
  async (lista: Lista): Promise<VideoDeVideoteca[]> => {
    const { getDocs } = await nube()
    const { docs } = await getDocs(await coleccionDeVideos(lista))
    return docs
      .map(foto => ({ id: foto.id, ...VIDEO_DE_VIDEOTECA.leer(foto.data()) }))
      .sort((uno, otro) => otro.cuando - uno.cuando)
  },
  // Otros la cambian: se pregunta cada vez que se abre.
  { dura: 2000 },
)

function documentoDe(lista: Lista, { titulo, etiquetas = [] }: Nuevo) {
  const comun = { titulo: titulo.trim() || 'Video', cuando: Date.now() }
  return lista === 'verLuego'
    ? VIDEO_GUARDADO.escribir(comun)
    : VIDEO_DE_VIDEOTECA.escribir({ ...comun, etiquetas: limpiarEtiquetas(etiquetas) })
}

/** Lo deja tal como se dice, esté ya o no. */
export async function guardarVideo(lista: Lista, video: Nuevo) {
  const { doc, setDoc } = await nube()
  await setDoc(doc(await coleccionDeVideos(lista), video.id), documentoDe(lista, video))
  listarVideos.olvidar(lista)
}

/** Al que ya está en la videoteca no se le quitan sus etiquetas, ni su título si no se trae otro. */
export const anadirAVideoteca = (video: Nuevo) =>
  ponerEnVideoteca(video.id, guardado => ({
    ...video,
    titulo: video.titulo.trim() || guardado?.titulo || '',
    // Las nuevas van delante: son las que no pueden quedarse sin sitio.
    etiquetas: [...(video.etiquetas ?? []), ...(guardado?.etiquetas ?? [])],
  }))

/** Lo que se pone en una sala se guarda solo; lo que ya está se queda como está. */
export const asegurarEnVideoteca = (video: Nuevo) =>
  ponerEnVideoteca(video.id, guardado => (guardado ? undefined : video))

async function ponerEnVideoteca(id: string, decidir: (guardado?: VideoDeVideoteca) => Nuevo | undefined) {
  const { bd, doc, runTransaction } = await nube()
  const documento = doc(await coleccionDeVideos('videoteca'), id)
  await runTransaction(bd, async transaccion => {
    const datos = (await transaccion.get(documento)).data()
    const nuevo = decidir(datos && { id, ...VIDEO_DE_VIDEOTECA.leer(datos) })
    if (nuevo) transaccion.set(documento, documentoDe('videoteca', nuevo))
  })
  listarVideos.olvidar('videoteca')
}

/** Se va de la vista al momento; si no se pudo quitar, vuelve. */
export function quitarVideo(lista: Lista, id: string) {
  const quitar = async () => {
    const { deleteDoc, doc } = await nube()
    await deleteDoc(doc(await coleccionDeVideos(lista), id))
  }
  return listarVideos.mientras(quitar(), videos => videos.filter(video => video.id !== id), lista)
}
