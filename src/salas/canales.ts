import { sinTildes } from '../shell/textos.ts'

/** El canal es el id de la sala en la base y su nombre ante el portero. */
export function canalValido(canal: unknown): canal is string {
  return typeof canal === 'string' && /^[\w.~-]{1,64}$/.test(canal)
}

/** Así empiezan los de las salas de juegos. */
export const DE_JUEGOS = 'juego-'

/** «Vigilia de jóvenes» → «vigilia-de-jovenes-2026-10-21» */
export function canalDesdeNombre(nombre: string, fecha = new Date()): string {
  const letras = sinTildes(nombre)
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '')
    .slice(0, 40)
  return `${letras || 'sala'}-${fecha.toISOString().slice(0, 10)}`
}

const comoEmpiezan = (padre: string) => `${padre.slice(0, 50)}~`

/** Cada vez que se parte una sala, sus grupos son otros. */
export function canalDeSubgrupo(padre: string, letra: string, momento: number): string {
  return `${comoEmpiezan(padre)}${letra.toLowerCase()}${momento.toString(36).slice(-6)}`
}

export const esSubgrupoDe = (padre: string, canal: string) => canal.startsWith(comoEmpiezan(padre))

/** Debajo de un grupo de la reunión por invitación, quiénes van en él: su ficha la lee cualquiera, y no lo dice. */
export const REPARTO = 'reparto/gente'
