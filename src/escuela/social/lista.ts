import type { ComentarioEscuela, MasComentarios } from './tipos.ts'

type Lista = readonly ComentarioEscuela[]

/** La lista con una respuesta más, al final de su hilo. */
export function meterRespuesta(lista: Lista, respuesta: ComentarioEscuela): ComentarioEscuela[] {
  return lista.map(comentario => {
    const { id, resp = [], nresp = resp.length } = comentario
    if (id !== respuesta.padre || resp.some(({ id }) => id === respuesta.id)) return comentario
    return { ...comentario, resp: [...resp, respuesta], nresp: nresp + 1 }
  })
}

/** La lista con las respuestas que llegan a un hilo, cada una en su sitio. Si no hay más, son las que son. */
export function juntarRespuestas(
  lista: Lista,
  hilo: string,
  { lista: llegan, mas }: MasComentarios,
): ComentarioEscuela[] {
  return cambiarComentario(lista, hilo, comentario => {
    const { resp = [] } = comentario
    const nuevas = llegan.filter(({ id }) => !resp.some(suya => suya.id === id))
    const todas = [...resp, ...nuevas].sort((una, otra) => (una.id < otra.id ? -1 : 1))
    return { ...comentario, resp: todas, nresp: mas ? comentario.nresp : todas.length }
  })
}

/** La lista sin ese comentario: con él se va su hilo. */
export function quitarComentario(lista: Lista, id: string): ComentarioEscuela[] {
  return lista
    .filter(comentario => comentario.id !== id)
    .map(comentario => {
      const { resp = [], nresp = resp.length } = comentario
      const quedan = resp.filter(respuesta => respuesta.id !== id)
      if (quedan.length === resp.length) return comentario
      return { ...comentario, resp: quedan, nresp: Math.max(0, nresp - 1) }
    })
}

export function cambiarComentario(
  lista: Lista,
  id: string,
  cambio: (comentario: ComentarioEscuela) => ComentarioEscuela,
): ComentarioEscuela[] {
  return lista.map(comentario => {
    if (comentario.id === id) return cambio(comentario)
    if (!comentario.resp?.some(respuesta => respuesta.id === id)) return comentario
    return { ...comentario, resp: cambiarComentario(comentario.resp, id, cambio) }
  })
}
