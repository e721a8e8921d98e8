/** El número siguiente, de 0 a 1 sin llegar a él, como `Math.random`. */
export type Azar = () => number

/** Mulberry32: con la misma semilla, todos los teléfonos sacan los mismos números. */
export function azarConSemilla(semilla: number): Azar {
  let estado = semilla | 0
  return () => {
    estado = (estado + 0x6d2b79f5) | 0
    let t = Math.imul(estado ^ (estado >>> 15), estado | 1)
    t ^= t + Math.imul(t ^ (t >>> 7), t | 61)
    return ((t ^ (t >>> 14)) >>> 0) / 2 ** 32
  }
}

/** Una copia en otro orden. */
export function barajar<T>(lista: readonly T[], azar: Azar): T[] {
  const barajada = [...lista]
  for (let i = barajada.length - 1; i > 0; i--) {
    const j = Math.floor(azar() * (i + 1))
    ;[barajada[i], barajada[j]] = [barajada[j], barajada[i]]
  }
  return barajada
}

export const unoDe = <T>(lista: readonly T[], azar: Azar): T => lista[Math.floor(azar() * lista.length)]
