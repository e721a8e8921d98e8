import { create } from 'zustand'
import { pregunta, usarPregunta } from '../../shell/cargar/pregunta.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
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

/** Lo que he sumado o quitado a la cuenta de cada entrada, y cuándo. */
const usarSumas = create<Record<string, { en: number; cuantos: number }[]>>(() => ({}))

/** Los comentarios de una entrada, con los que he puesto o quitado desde que se leyó, esté donde esté su tarjeta. */
export function usarCuantosComentarios({ id, comentarios, leida }: EntradaActividad): number {
  const sumas = usarSumas(sumas => sumas[id]) ?? []
  const desde = sumas.filter(({ en }) => en >= leida).reduce((total, { cuantos }) => total + cuantos, 0)
  return Math.max(0, comentarios + desde)
}

function sumarComentario(entrada: string, cuantos: 1 | -1) {
  usarSumas.setState(sumas => ({ [entrada]: [...(sumas[entrada] ?? []), { en: Date.now(), cuantos }] }))
}
