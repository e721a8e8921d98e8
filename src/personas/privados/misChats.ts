import { useEffect } from 'react'
import { create } from 'zustand'
import { usarCuenta } from '../../nube/sesion.ts'
import { usarBloqueados } from '../muro/convivencia.ts'
import { escucharMisChats } from './privados.ts'
import type { ResumenChat } from './registros.ts'

interface MisChats {
  /** Con quiénes se escribe, lo más nuevo primero. Falta mientras no se sabe. */
  chats?: ResumenChat[]
  /** No se pudo saber, y el aparato no recuerda ninguno. */
  fallo?: boolean
}

/** Los mensajes privados de quien usa la aplicación: los tiene al día `usarMisChatsAlDia`. */
export const usarMisChats = create<MisChats>(() => ({}))

/** De cuántos hay algo por leer. De quien no se quiere saber nada, no cuenta. */
export function usarSinLeer(): number {
  const bloqueados = usarBloqueados()
  return usarMisChats(
    ({ chats = [] }) => chats.filter(({ sinLeer, otro }) => sinLeer && !bloqueados.includes(otro)).length,
  )
}

export function usarMisChatsAlDia() {
  const yo = usarCuenta(cuenta => cuenta?.uid)
  useEffect(() => {
    if (!yo) return
    const soltar = escucharMisChats(
      yo,
      chats => usarMisChats.setState({ chats, fallo: false }),
      () => usarMisChats.setState({ fallo: true }),
    )
    return () => {
      soltar()
      usarMisChats.setState({}, true)
    }
  }, [yo])
}
