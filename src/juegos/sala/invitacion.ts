import type { ResumenChat } from '../../personas/privados/registros.ts'
import { codigoEnTexto } from '../../shell/compartir/salaDeJuegos.ts'
import { guardarLocal, leerLocalJson } from '../../shell/local.ts'
import { type JuegoDeSala, juegoEnTexto } from '../nucleo/codigos.ts'

export interface Invitacion {
  chat: ResumenChat
  /** De qué mensaje es: cerrada, no vuelve. */
  clave: string
  codigo: string
  juego?: JuegoDeSala
}

/** Después, quien invitó ya estará jugando o se habrá ido. */
const VENTANA_MS = 30 * 60_000

/** La última que alguien me mandó en privado y no he contestado. */
export function invitacionEntre(
  chats: ResumenChat[],
  yo: string,
  cerradas: string[],
  ahora: number,
): Invitacion | undefined {
  for (const chat of chats) {
    const { par, ultimo, sinLeer } = chat
    if (!ultimo || !sinLeer || ultimo.uid === yo || ahora - ultimo.cuando > VENTANA_MS) continue
    const codigo = codigoEnTexto(ultimo.texto)
    const clave = `${par}:${ultimo.cuando}`
    if (codigo && !cerradas.includes(clave)) return { chat, clave, codigo, juego: juegoEnTexto(ultimo.texto) }
  }
  return undefined
}

const CLAVE = 'pradelo.invitaciones.cerradas'
const CABEN = 50

export function invitacionesCerradas(): string[] {
  const guardadas = leerLocalJson<unknown>(CLAVE, [])
  return Array.isArray(guardadas) ? guardadas.filter(una => typeof una === 'string') : []
}

export function cerrarInvitacion(clave: string): string[] {
  const cerradas = [...invitacionesCerradas(), clave].slice(-CABEN)
  guardarLocal(CLAVE, JSON.stringify(cerradas))
  return cerradas
}
