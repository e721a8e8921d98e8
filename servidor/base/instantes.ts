/** De microsegundos a como viajan y se guardan: siempre con seis decimales. */
export function aInstante(micros: number): string {
  const segundos = new Date(Math.floor(micros / 1000)).toISOString().slice(0, 19)
  return `${segundos}.${String(micros % 1_000_000).padStart(6, '0')}Z`
}
