import { useEffect, useRef, useState } from 'react'

/** True durante `ms` cada vez que los valores cambian de una forma que luce. */
function usarCambio<T extends unknown[]>(valores: T, luce: (antes: T) => boolean, ms: number): boolean {
  const antes = useRef(valores)
  const [encendido, setEncendido] = useState(false)

  // biome-ignore lint/correctness/useExhaustiveDependencies: cuentan los valores, no la lista que los trae.
  useEffect(() => {
    const toca = luce(antes.current)
    antes.current = valores
    setEncendido(toca)
    if (!toca) return
    const reloj = setTimeout(setEncendido, ms, false)
    return () => clearTimeout(reloj)
  }, [...valores, ms])

  return encendido
}

/** True un momento después de que el valor crezca. */
export function usarDestello(valor: number, ms = 1100): boolean {
  return usarCambio([valor], ([antes]) => valor > antes, ms)
}

/** True un momento después de que algo quede hecho. `clave` dice de qué se trata: cambiar de cosa no destella. */
export function usarDestelloHecho(hecho: boolean, clave: unknown, ms = 1200): boolean {
  return usarCambio([hecho, clave], ([estaba, misma]) => hecho && !estaba && Object.is(clave, misma), ms)
}
