import { createContext, useContext } from 'react'
import { usarNombre } from '../../personas/cuenta/nombres.ts'
import { usarBloqueados } from '../../personas/muro/convivencia.ts'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import type { Canal, CanalChat } from './canales.ts'
import { mensajeDe } from './chat.ts'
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
  /** Ése, si ya está en el teléfono. */
  traido: (id: string) => MensajeChat | undefined
  /** De quiénes se buscan la foto y la medalla: de cientos serían cientos de lecturas. */
  conCara: (uid: string) => boolean
}

export const Chat = createContext<EnChat | null>(null)

export const usarChat = (): EnChat => useContext(Chat)!

/** Cómo se llama quien lo escribió, igual en el mensaje que donde se cita. */
export function usarAutor({ uid, nombre }: Pick<MensajeChat, 'uid' | 'nombre'>): string {
  const { conCara } = usarChat()
  return usarNombre(uid && conCara(uid) ? uid : undefined, nombre) || 'Hermano'
}

/**
 * El mensaje que alguien cita. Lo que va con la cita lo escribió quien la hace, que pudo inventarlo. Falta si no se puede
 * saber, si ya no está o si es de alguien a quien se bloqueó.
 */
export function usarOriginal(id: string): MensajeChat | undefined {
  const { com, traido } = usarChat()
  const cerca = traido(id)
  const lejos = usarPregunta(mensajeDe, cerca ? undefined : com, id).valor
  const bloqueados = usarBloqueados()
  const original = cerca ?? lejos
  return original && !bloqueados.includes(original.uid) ? original : undefined
}
