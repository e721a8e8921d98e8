/*
 * Keeps the rotating list of daily challenges and picks the one for a given day. Each entry pairs
 * a text with a condition on a finished game, and the position in the list decides its day.
 * Entries whose game is not in SE_JUEGAN stay in the list but are passed over when choosing.
 */
import type { IdDeJuego } from './catalogo.ts'
import { type Condicion, de, estrellas, gano, nivel, puntos } from './condiciones.ts'
import { diaDeHoy } from './dias.ts'

export interface RetoDiario {
  id: string
  juego: IdDeJuego
  texto: string
  /** Si un resultado lo cumple. */
  pide: Condicion
}

/**
 * The game is given once and used twice, as the entry's field and inside its condition, so the two
 * cannot disagree.
 */
const reto = (id: string, juego: IdDeJuego, texto: string, ...piden: Condicion[]): RetoDiario => ({
  id,
  juego,
  texto,
  pide: de(juego, ...piden),
})

/** Este pide varias a lo largo del día: las cuenta `alTerminar`. */
export const TRES_PRUEBAS = 'r-peregrina-fin'

/** Uno por día, y vuelta a empezar. */
export const RETOS_DIARIOS: RetoDiario[] = [
  reto('r-reto8', 'reto', 'Haz 8 puntos o más en una partida del Reto de la Palabra', puntos(8)),
  reto(
    'r-peregrina3',
    'peregrina',
    'Supera una prueba de La peregrina a la primera (3 estrellas)',
    estrellas(3),
  ),
  reto('r-dia', 'dia', 'Adivina el Versículo del día', gano),
  reto('r-ejercito', 'ejercito', 'Consigue 300 puntos en Ejército de luz', puntos(300)),
  reto('r-conecta', 'conecta', 'Resuelve el Conecta de hoy', gano),
  reto(
    'r-saga3',
    'peregrino',
    'Supera una estación de El camino del peregrino con 3 estrellas',
    estrellas(3),
  ),
  reto('r-frase15', 'frase', 'Termina La frase escondida con 15 puntos o más', puntos(15)),
  reto('r-santidad3', 'santidad', 'Llega al nivel 3 en Guarda tu santidad', nivel(3)),
  reto(
    'r-arca',
    'arca',
    'Gana el arca de Noé con 3 estrellas (con tus hijos o sobrinos, mejor)',
    gano,
    estrellas(3),
  ),
  reto('r-reto12', 'reto', 'Haz 12 puntos o más en el Reto de la Palabra', puntos(12)),
  reto('r-quiensoy', 'quiensoy', 'Juega ¿Quién soy? en familia y adivina 5 o más', puntos(5)),
  reto('r-ejercito5', 'ejercito', 'Llega al nivel 3 en Ejército de luz', nivel(3)),
  reto('r-david', 'david', 'Derriba a Goliat con la honda de David', gano),
  reto(TRES_PRUEBAS, 'peregrina', 'Supera tres pruebas de La peregrina', estrellas(1)),
]

/** Los que ya se pueden abrir. El reto de otro deja el sitio al siguiente de la lista. */
const SE_JUEGAN = [
  'reto',
  'frase',
  'ejercito',
  'dia',
  'conecta',
  'quiensoy',
  'arca',
  'david',
  'peregrino',
  'peregrina',
] satisfies IdDeJuego[]
/**
 * Taken from the array, so a game added there makes the menu's MODO_DE_JUEGO fail to compile until
 * it has a mode.
 */
export type JuegoAbierto = (typeof SE_JUEGAN)[number]

/**
 * Being a type guard, it lets the result of find carry the narrower juego type.
 */
const seJuega = (reto: RetoDiario): reto is RetoDiario & { juego: JuegoAbierto } =>
  SE_JUEGAN.some(juego => juego === reto.juego)

export function retoDelDia(dia = diaDeHoy()) {
  const total = RETOS_DIARIOS.length
  // In JavaScript % keeps the sign, so the total is added and the remainder taken again: day 0
  // gives −1, then 13, the last entry.
  const puesto = (((dia - 1) % total) + total) % total
  // The full list follows the tail so that the search can wrap round. On day 8 the place is
  // r-santidad3, whose game is not open, so r-arca comes out, the same as on day 9.
  return [...RETOS_DIARIOS.slice(puesto), ...RETOS_DIARIOS].find(seJuega)!
}
