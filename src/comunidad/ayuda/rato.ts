/** Lo que tarda en volver a estar sin leer lo de quien insiste: antes, pedirlo otra vez no le llega a nadie. */
export const UN_RATO_MS = 10 * 60_000
