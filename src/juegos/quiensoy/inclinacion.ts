/** Más allá de esto, el teléfono se ha inclinado para contestar. */
const SE_INCLINA = 40
/** Desde aquí el teléfono está de lado, con la parte de arriba a la derecha. */
const DE_LADO = 45

/**
 * Qué contesta el teléfono: hacia abajo, que se adivinó; hacia arriba, que se pasa. El ángulo se repite cada 180 grados, y de
 * lado está justo en el borde: por eso se cuenta el camino más corto. Según de qué lado se sostenga, «abajo» es más o es menos.
 */
export function respuestaDe(gamma: number, alEmpezar: number): 'adivinada' | 'pasada' | undefined {
  const giro = ((((gamma - alEmpezar + 90) % 180) + 180) % 180) - 90
  if (Math.abs(giro) <= SE_INCLINA) return undefined
  return giro < 0 === alEmpezar <= DE_LADO ? 'adivinada' : 'pasada'
}
