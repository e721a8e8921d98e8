import type { Jugada } from './catalogo.ts'

export interface Rango {
  /** El primer nivel que lo tiene. */
  desde: number
  nombre: string
  color: string
}

export const RANGOS: Rango[] = [
  { desde: 1, nombre: 'Aprendiz', color: '#b9c4d8' },
  { desde: 5, nombre: 'Discípulo', color: '#7fe9ff' },
  { desde: 10, nombre: 'Siervo fiel', color: '#4fe0a6' },
  { desde: 15, nombre: 'Guerrero de luz', color: '#f6d27a' },
  { desde: 20, nombre: 'Atalaya', color: '#ffb36b' },
  { desde: 30, nombre: 'Embajador', color: '#c4a6ff' },
  { desde: 40, nombre: 'Leyenda de la fe', color: '#ff8a8a' },
]
const LO_QUE_DURA_EL_ULTIMO = 15
const NIVEL_MAX = 99

export interface NivelJugador {
  nivel: number
  rango: Rango
  /** De 1 a 3, dentro del rango. */
  estrellas: number
  /** Lo andado de este nivel al siguiente, de 0 a 1. */
  parte: number
  xp: number
  /** Lo que falta para el siguiente. */
  falta: number
}

/** La experiencia con que empieza un nivel. */
const empieza = (nivel: number) => 30 * (nivel - 1) ** 2

export function nivelDe(xp: number): NivelJugador {
  const nivel = Math.min(NIVEL_MAX, Math.floor(Math.sqrt(Math.max(0, xp) / 30)) + 1)
  const puesto = RANGOS.findLastIndex(({ desde }) => desde <= nivel)
  const rango = RANGOS[puesto]
  const dura = (RANGOS[puesto + 1]?.desde ?? rango.desde + LO_QUE_DURA_EL_ULTIMO) - rango.desde
  return {
    nivel,
    rango,
    estrellas: Math.min(3, 1 + Math.floor(((nivel - rango.desde) / dura) * 3)),
    parte: (xp - empieza(nivel)) / (empieza(nivel + 1) - empieza(nivel)),
    xp,
    falta: Math.max(0, empieza(nivel + 1) - xp),
  }
}

/** La experiencia que da un resultado: por jugar, algo siempre. */
export function xpDeJugada({ puntos = 0, gano, estrellas = 0, completo, grupo }: Jugada): number {
  return Math.round(
    10 +
      Math.min(Math.max(puntos, 0), 40) +
      (gano ? 15 : 0) +
      5 * estrellas +
      (completo ? 50 : 0) +
      (grupo ? 10 : 0),
  )
}
