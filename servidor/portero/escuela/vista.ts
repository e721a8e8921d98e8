import type { ComentarioEscuela, MasComentarios } from '../../../src/escuela/social/tipos.ts'
import type { Comentario, Huella, Video } from './videos.ts'

/** Quién mira, y lo que no quiere ver. */
export interface Ojos {
  uid: string
  huella: Huella
  bloqueados: ReadonlySet<string>
  /** La dirección de la foto de alguien. */
  fotoDe: (uid: string) => string
}

/** Lo que se enseña de una vez: hilos, las respuestas que ya trae cada uno, y las que se piden después. */
const [HILOS, PRIMERAS, RESPUESTAS] = [20, 2, 20]

/** Un hilo va y vuelve con el comentario que lo abrió. */
const losDosDe = ({ comentarios }: Video, comentario: Comentario) => [
  comentario,
  comentario.padre === undefined ? comentario : comentarios.get(comentario.padre),
]

/** Lo ve cualquiera. */
export const esPublico = (video: Video, comentario: Comentario) =>
  losDosDe(video, comentario).every(uno => uno && !uno.estado)

export const totalDe = (video: Video) =>
  [...video.comentarios.values()].filter(comentario => esPublico(video, comentario)).length

/** Un comentario oculto lo sigue viendo quien lo escribió; el que alguien denunció, esa persona no. */
export const loVe = (video: Video, comentario: Comentario, { uid, huella, bloqueados }: Ojos) =>
  losDosDe(video, comentario).every(
    uno =>
      uno &&
      (!uno.estado || (uno.estado === 'oculto' && uno.uid === uid)) &&
      !huella.denuncio?.includes(idDe(uno)) &&
      !bloqueados.has(uno.uid),
  )

/** Se llaman por su momento, que no se repite en un vídeo: van por orden, y ninguno usa el nombre de otro. */
export const idDe = ({ en }: Comentario) => String(en)

export function pintar(comentario: Comentario, { uid, huella, fotoDe }: Ojos): ComentarioEscuela {
  const { nombre, foto, texto, en, padre, dueno, estado, mg = 0 } = comentario
  const id = idDe(comentario)
  return {
    id,
    nombre,
    foto: foto ? fotoDe(comentario.uid) : undefined,
    texto,
    en,
    padre,
    dueno: dueno === true,
    mio: comentario.uid === uid,
    oculto: estado === 'oculto',
    yo: huella.gustan?.includes(id) === true,
    mg,
  }
}

/** Los hilos que van antes de ése, desde el más nuevo. */
export function hilosDe(video: Video, ojos: Ojos, antes?: string): MasComentarios {
  const hilos: Comentario[] = []
  const respuestas = new Map<string, Comentario[]>()
  for (const comentario of video.comentarios.values()) {
    if (!loVe(video, comentario, ojos)) continue
    const { padre } = comentario
    if (padre !== undefined) {
      const suyas = respuestas.get(padre) ?? []
      suyas.push(comentario)
      respuestas.set(padre, suyas)
    } else if (antes === undefined || idDe(comentario) < antes) hilos.push(comentario)
  }
  const lista = hilos
    .slice(-HILOS)
    .reverse()
    .map(hilo => {
      const suyas = respuestas.get(idDe(hilo)) ?? []
      const resp = suyas.slice(0, PRIMERAS).map(respuesta => pintar(respuesta, ojos))
      return { ...pintar(hilo, ojos), resp, nresp: suyas.length }
    })
  return { lista, mas: hilos.length > HILOS }
}

/** Las respuestas de un hilo que van después de ésa, desde la más vieja. */
export function respuestasDe(video: Video, ojos: Ojos, hilo: string, despues: string): MasComentarios {
  const suyas = [...video.comentarios.values()].filter(
    comentario => comentario.padre === hilo && idDe(comentario) > despues && loVe(video, comentario, ojos),
  )
  const lista = suyas.slice(0, RESPUESTAS).map(respuesta => pintar(respuesta, ojos))
  return { lista, mas: suyas.length > RESPUESTAS }
}
