import { createContext, useContext } from 'react'
import type { Canal, CanalChat } from './canales.ts'
import type { Cita, MensajeChat } from './mensaje.ts'

/** Lo que cada mensaje necesita saber del chat en que está. */
export interface EnChat {
  com: CanalChat
  canal: Canal
  yo?: string
  /** Borra también lo que escribieron otros. */
  modera: boolean
  /** Lo que se puede hacer con él. */
  abrir: (mensaje: MensajeChat) => void
  reaccionar: (mensaje: MensajeChat, emoji: string) => void
  /** Sube hasta él, si está a la vista o más arriba. */
  irA: (cita: Cita) => void
  /** De quiénes se buscan la foto y la medalla: de cientos serían cientos de lecturas. */
  conCara: (uid: string) => boolean
}

export const Chat = createContext<EnChat | null>(null)

export const usarChat = (): EnChat => useContext(Chat)!
