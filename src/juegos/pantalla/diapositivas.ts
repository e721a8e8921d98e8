/*
 * Holds the slides that teach each game, as plain data keyed by game id. The tutorial screen
 * receives one of these ids, both from the games page before a first round and from the hook that
 * lets a game open its own help. The same id forms the local key that remembers a tutorial as
 * seen, so renaming one makes its tutorial appear again for people who had already finished it.
 */
import type { IdDeJuego } from '../nucleo/catalogo.ts'

/**
 * All three fields are plain strings, so a slide can't carry markup or values computed by a game.
 */
export interface Diapositiva {
  icono: string
  titulo: string
  texto: string
}

/** Los juegos que se explican antes de la primera partida. */
export type JuegoConTutorial = Extract<IdDeJuego, 'reto' | 'frase' | 'ejercito' | 'peregrina' | 'santidad'>

/**
 * The record type demands an entry for each id, so adding a game to the type without its slides
 * fails to compile; an empty list would still pass. `Extract` silently drops an id that is missing
 * from `IdDeJuego`, and then its entry here is rejected as an extra key. The order of each list is
 * the order of the lesson. Times, points and card counts are written out in the texts, so a change
 * to a game's rules has to be copied here by hand.
 */
export const DIAPOSITIVAS_TUTORIAL: Record<JuegoConTutorial, Diapositiva[]> = {
  reto: [
    {
      icono: '📖',
      titulo: 'Preguntas de la Biblia',
      texto:
        'Son 15, de la más fácil a la más difícil, y cambian cada vez: hay más de 400. Cada respuesta está en la Biblia, y la lees al contestar.',
    },
    {
      icono: '👆',
      titulo: 'Toca tu respuesta',
      texto:
        'Tienes 10 segundos, o 15 si hay un versículo que leer. Con otros, responde el primero que toca, sin micrófono.',
    },
    {
      icono: '⭐',
      titulo: 'Suma puntos',
      texto: 'Si aciertas, +1; si fallas, −1. Con tu cuenta, los puntos cuentan para el torneo de la semana.',
    },
  ],
  frase: [
    {
      icono: '🔤',
      titulo: 'Una frase escondida',
      texto: 'Es una frase de la Biblia. Cada raya es una letra, y las palabras van separadas.',
    },
    {
      icono: '👆',
      titulo: 'Di una letra',
      texto:
        'Si está, ganas 1 punto por cada vez que sale y sigues tú. Si no, pasa el turno; a solas, pierdes un corazón.',
    },
    {
      icono: '✍️',
      titulo: '¿Ya la sabes?',
      texto:
        'Toca «¡Sé la frase!» y escríbela entera: +5, y +2 por cada letra que faltaba. La pista dice en qué libro está y cuesta 2 puntos.',
    },
  ],
  ejercito: [
    {
      icono: '👆',
      titulo: 'Desliza para guiar',
      texto: 'Tu ejército corre solo. Desliza el dedo a izquierda o derecha para elegir por dónde va.',
    },
    {
      icono: '➕',
      titulo: 'Suma evangelistas',
      texto:
        'Las puertas verdes te dan más gente; las rojas te la quitan: esquívalas. Con las gemas de luz compras mejoras.',
    },
    {
      icono: '💖',
      titulo: 'Corazones de luz',
      texto:
        'Tu ejército los dispara solo, y deshacen las sombras antes de que lleguen. Al final espera Apolión, el enemigo que cierra el paso.',
    },
  ],
  peregrina: [
    {
      icono: '👣',
      titulo: 'Un viaje en equipo',
      texto:
        'Vas con Gracia y los suyos a la Ciudad Celestial. En cada estación hay una prueba. Nadie gana a nadie: se llega juntos.',
    },
    {
      icono: '🎯',
      titulo: 'Mira lo que pide la prueba',
      texto: 'Arriba ves lo que falta, por ejemplo «Te falta: 2 🛡️ Fe».',
    },
    {
      icono: '✨',
      titulo: 'Toca las cartas que brillan',
      texto:
        'Cada personaje da hasta 2 cartas, o 3 si sólo van dos. La que lleva ×2 vale doble, y la Promesa vale por la que falte.',
    },
    {
      icono: '✅',
      titulo: 'Ponlo a prueba',
      texto:
        'Cuando leas «¡Alcanza!», toca el botón dorado; entre varios, lo toca cada uno. Si falta algo, la lámpara pierde luz y se intenta otra vez. «Consejo» te ayuda a elegir.',
    },
  ],
  santidad: [
    {
      icono: '🏃',
      titulo: 'Corre con tu personaje',
      texto: 'Tu personaje corre solo por un camino de luz con tres carriles.',
    },
    {
      icono: '👈👉',
      titulo: 'Cambia de carril',
      texto: 'Toca el lado izquierdo o el derecho, o desliza, para esquivar las tentaciones rojas.',
    },
    {
      icono: '✨',
      titulo: 'Recoge verdades',
      texto:
        'Las gemas doradas son verdades de Dios y dan puntos. Tienes 3 corazones, y cada nivel trae un versículo.',
    },
  ],
}
