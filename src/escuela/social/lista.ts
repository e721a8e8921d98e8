import {
  type CasoModeracion,
  type ComentarioEscuela,
  MAX_TEXTO,
  type MasComentarios,
  type ModeracionEscuela,
} from './tipos.ts'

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

/** Cuántas respuestas de un hilo no están a la vista. */
export function respuestasSinVer({ resp = [], nresp = 0 }: ComentarioEscuela, plegado: boolean): number {
  return Math.max(nresp, resp.length) - (plegado ? 0 : resp.length)
}

/** Un emoji es una letra. */
export const letrasDe = (texto: string): number => [...texto].length

/** Lo que se contesta a una respuesta empieza por el nombre de quien la escribió, si cabe: en el hilo van todas seguidas. */
export function conMencion(texto: string, a?: ComentarioEscuela): string {
  if (!a?.padre || texto.startsWith(`@${a.nombre}`)) return texto
  const entero = `@${a.nombre} ${texto}`
  return letrasDe(entero) > MAX_TEXTO ? texto : entero
}

/** Lo que queda por mirar cuando ese caso se decide. */
export function sinCaso(datos: ModeracionEscuela, { l, id, estado }: CasoModeracion): ModeracionEscuela {
  const cuenta = estado === 'borrado' ? 'borrados' : 'denunciados'
  return {
    ...datos,
    casos: datos.casos.filter(otro => otro.l !== l || otro.id !== id),
    [cuenta]: datos[cuenta] - 1,
  }
}
