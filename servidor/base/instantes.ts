/**
 * La hora que ven las reglas y la que llevan los datos, en microsegundos. El momento de una escritura nunca vuelve
 * atrás, así que tras un reloj adelantado va por delante; ésta es la del reloj. Lo que cae en el mismo milisegundo
 * conserva su orden.
 */
export function horaDe(momento: number): number {
  return Math.min(momento, Date.now() * 1000 + 999)
}

/** De microsegundos a como viajan y se guardan: siempre con seis decimales. */
export function aInstante(micros: number): string {
  const segundos = new Date(Math.floor(micros / 1000)).toISOString().slice(0, 19)
  return `${segundos}.${String(micros % 1_000_000).padStart(6, '0')}Z`
}
