/** Tocar deprisa: una puerta, o un pie y luego el otro. */
export type Pie = 'izquierdo' | 'derecho'

/** Con qué pie toca. */
export const pieQueToca = (pasos: number): Pie => (pasos % 2 ? 'derecho' : 'izquierdo')

/** Por la parte del tiempo que sobró. */
export function estrellasPorTiempo(sobra: number): number {
  return sobra > 0.4 ? 3 : sobra > 0.2 ? 2 : 1
}
