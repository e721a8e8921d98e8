const LARGO = 70
/** Cuánto más en una dirección que en la otra: un dedo nunca va derecho. */
const DERECHO = 1.3

/** El que se pide al arrastrar: 1, el siguiente, hacia arriba o hacia la izquierda; −1, el anterior. */
export function haciaCual(dx: number, dy: number): 1 | -1 | 0 {
  const [ancho, alto] = [Math.abs(dx), Math.abs(dy)]
  if (alto > LARGO && alto > DERECHO * ancho) return dy < 0 ? 1 : -1
  if (ancho > LARGO && ancho > DERECHO * alto) return dx < 0 ? 1 : -1
  return 0
}
