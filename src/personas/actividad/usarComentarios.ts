import { pregunta, usarPregunta } from '../../shell/cargar/pregunta.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { sumarComentario } from './comentados.ts'
import { borrarComentario, type ComentarioActividad, comentar, leerComentarios } from './comentarios.ts'
import type { EntradaActividad } from './leer.ts'

const comentariosDe = pregunta(leerComentarios, { dura: 2000 })

/** Los comentarios de una entrada. Lo que se escribe o se borra se ve ya; si no se puede, vuelve a como estaba y falla. */
export function usarComentarios({ id }: EntradaActividad) {
  const { fase, valor: lista = [], repetir } = usarPregunta(comentariosDe, id)

  function mientras<G>(
    guardando: Promise<G>,
    cuantos: 1 | -1,
    cambio: (lista: ComentarioActividad[], guardado?: G) => ComentarioActividad[],
  ) {
    sumarComentario(id, cuantos)
    return comentariosDe.mientras(guardando, cambio, id).catch(fallo => {
      sumarComentario(id, cuantos === 1 ? -1 : 1)
      throw fallo
    })
  }

  return {
    fase,
    lista,
    repetir,
    enviar(texto: string) {
      const deMomento = {
        uid: '',
        nombre: '',
        usuario: '',
        ...usarSesion.getState().yo,
        id: '',
        texto,
        cuando: Date.now(),
      }
      return mientras(comentar(id, texto), 1, (lista, guardado = deMomento) => [
        ...lista.filter(otro => otro.id !== guardado.id),
        guardado,
      ])
    },
    borrar: (comentario: string) =>
      mientras(borrarComentario(id, comentario), -1, lista => lista.filter(otro => otro.id !== comentario)),
  }
}
