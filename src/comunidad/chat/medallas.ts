import { nube } from '../../nube/nube.ts'
import { pregunta } from '../../shell/cargar/pregunta.ts'
import { canalDe } from './canales.ts'

export const PUNTOS_POR_COMENTARIO = 10

/** Lo que se gana con los comentarios en el chat de una comunidad. */
const MEDALLAS = [
  { desde: 1, emoji: '🌱', nombre: 'Semilla' },
  { desde: 5, emoji: '🥉', nombre: 'Bronce' },
  { desde: 15, emoji: '🥈', nombre: 'Plata' },
  { desde: 30, emoji: '🥇', nombre: 'Oro' },
  { desde: 60, emoji: '💎', nombre: 'Diamante' },
  { desde: 100, emoji: '👑', nombre: 'Corona de vida' },
]
export type Medalla = (typeof MEDALLAS)[number]

export const medallaDe = (comentarios: number): Medalla | null =>
  MEDALLAS.findLast(({ desde }) => desde <= comentarios) ?? null

export const siguienteMedalla = (comentarios: number): Medalla | null =>
  MEDALLAS.find(({ desde }) => desde > comentarios) ?? null

/** Cuántos mensajes ha escrito alguien en un chat. Los cuenta el servidor, y vale una hora. */
export const comentariosDe = pregunta(
  async (com: string, uid: string) => {
    const { bd, collection, getCountFromServer, query, where } = await nube()
    const suyos = query(collection(bd, canalDe(com).ruta), where('uid', '==', uid))
    return (await getCountFromServer(suyos)).data().count
  },
  { dura: 3_600_000 },
)

/** Uno más, sin volver a preguntar. */
export function sumarComentario(com: string, uid: string) {
  const { valor } = comentariosDe.sabida(com, uid).carga
  if (valor !== undefined) comentariosDe.poner(valor + 1, com, uid)
}
