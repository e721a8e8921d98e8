import { useState } from 'react'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { sumarComentario } from './comentados.ts'
import { borrarComentario, type ComentarioActividad, comentar, leerComentarios } from './comentarios.ts'
import type { EntradaActividad } from './leer.ts'

/** Los comentarios de una entrada. Lo que se escribe o se borra se ve ya; si no se puede, vuelve a como estaba y falla. */
export function usarComentarios({ id }: EntradaActividad) {
  const { fase, valor: leidos = [], repetir } = usarCarga(() => leerComentarios(id), [id])
  const [mios, setMios] = useState<ComentarioActividad[]>([])
  const [borrados, setBorrados] = useState<string[]>([])

  async function enviar(texto: string) {
    const { yo } = usarSesion.getState()
    const deMomento = { uid: '', nombre: '', usuario: '', ...yo, id: '', texto, cuando: Date.now() }
    setMios(mios => [...mios, deMomento])
    sumarComentario(id, 1)
    try {
      const guardado = await comentar(id, texto)
      setMios(mios => mios.map(mio => (mio === deMomento ? guardado : mio)))
      return guardado
    } catch (fallo) {
      setMios(mios => mios.filter(mio => mio !== deMomento))
      sumarComentario(id, -1)
      throw fallo
    }
  }

  async function borrar(comentario: string) {
    setBorrados(borrados => [...borrados, comentario])
    sumarComentario(id, -1)
    try {
      await borrarComentario(id, comentario)
    } catch (fallo) {
      setBorrados(borrados => borrados.filter(otro => otro !== comentario))
      sumarComentario(id, 1)
      throw fallo
    }
  }

  const yaLeidos = new Set(leidos.map(({ id }) => id))
  const lista = [...leidos, ...mios.filter(({ id }) => !yaLeidos.has(id))]
  return { fase, repetir, enviar, borrar, lista: lista.filter(({ id }) => !borrados.includes(id)) }
}
