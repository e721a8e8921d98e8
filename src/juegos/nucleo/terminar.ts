import type { Jugada, Jugador } from './catalogo.ts'
import { subirLogros, sumarPuntosSemana, traerLogros } from './copia.ts'
import { diaDeHoy } from './dias.ts'
import { type DetalleVictoria, LOGRO, type LogroNuevo, VICTORIA } from './eventos.ts'
import { insignia } from './insignias.ts'
import { conJugada, esUnaParte, guardarLogros, leerLogros } from './logros.ts'
import { nivelDe } from './niveles.ts'

const POR_EL_RETO = 15

/** Quien juega con su cuenta. Sin ella se juega igual, y todo queda en el teléfono. */
let jugadorActual: Jugador | null = null

export function fijarJugador(jugador: Jugador | null) {
  jugadorActual = jugador
  if (jugador) void traerLogros(jugador)
}

/** Todo juego acaba aquí: guarda lo ganado, lo enseña y se lo cuenta a la nube. */
export function alTerminar(jugada: Jugada, yo = jugadorActual): LogroNuevo[] {
  const antes = leerLogros()
  const { logros, nuevos } = conJugada(antes, jugada, diaDeHoy(), Date.now())
  guardarLogros(logros)

  if (yo) {
    const porElReto = nuevos.some(({ tipo }) => tipo === 'reto') ? POR_EL_RETO : 0
    for (const puntos of [jugada.semana ?? 0, porElReto]) void sumarPuntosSemana(yo, puntos)
    if (nuevos.length > 0) void subirLogros(yo)
  }
  if (nuevos.length > 0) dispatchEvent(new CustomEvent<LogroNuevo[]>(LOGRO, { detail: nuevos }))
  if (!esUnaParte(jugada)) {
    const detail = {
      j: jugada,
      xp: logros.xp - antes.xp,
      antes: nivelDe(antes.xp),
      despues: nivelDe(logros.xp),
      yo,
    }
    dispatchEvent(new CustomEvent<DetalleVictoria>(VICTORIA, { detail }))
  }
  return nuevos
}

/** Las que no da un resultado. Dice si es nueva. */
export function ganarInsignia(id: string, yo = jugadorActual): boolean {
  const logros = leerLogros()
  const ganada = insignia(id)
  if (!ganada || logros.insignias[id] !== undefined) return false
  guardarLogros({ ...logros, insignias: { ...logros.insignias, [id]: Date.now() } })
  if (yo) void subirLogros(yo)
  const detail: LogroNuevo[] = [{ tipo: 'insignia', insignia: ganada }]
  dispatchEvent(new CustomEvent(LOGRO, { detail }))
  return true
}
