const SEGUIDO_MS = 400

/** Quien toca dos veces sin querer no gasta otro intento: un momento, ahí no se puede tocar. */
export function unToqueBasta(donde: Element | null) {
  donde?.animate({ pointerEvents: ['none', 'none'] }, SEGUIDO_MS)
}
