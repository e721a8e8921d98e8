import type { IdDeJuego, Jugada } from './catalogo.ts'

/** Lo que se pide a un resultado, para una insignia o para el reto del día: `de('reto', puntos(8))`. */
export type Condicion = (jugada: Jugada) => unknown

export const de =
  (juego: IdDeJuego, ...piden: Condicion[]): Condicion =>
  jugada =>
    jugada.juego === juego && piden.every(pide => pide(jugada))

export const puntos =
  (cuantos: number): Condicion =>
  ({ puntos = 0 }) =>
    puntos >= cuantos
export const nivel =
  (cual: number): Condicion =>
  ({ nivel = 0 }) =>
    nivel >= cual
export const estrellas =
  (cuantas: number): Condicion =>
  ({ estrellas = 0 }) =>
    estrellas >= cuantas
export const gano: Condicion = ({ gano }) => gano
export const completo: Condicion = ({ completo }) => completo
export const perfecto: Condicion = ({ perfecto }) => perfecto
export const dibujo: Condicion = ({ sinDibujar }) => !sinDibujar
export const grupo: Condicion = ({ grupo }) => grupo
