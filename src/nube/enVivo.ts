import { useEffect } from 'react'
import { create } from 'zustand'
import { usarCuenta } from './sesion.ts'

/** Quien vuelve en este rato a una pantalla no lo pide otra vez. */
const SE_SIGUE_MS = 60_000

/**
 * Algo que se escucha una sola vez para todas las pantallas, mientras alguna lo use:
 * `const usarCumpleanos = enVivo([], escucharCumpleanos, CAMBIO_DE_COMUNIDAD)`. Es de quien está en su cuenta: cuando sale
 * se olvida. Con lo que se avisa así en la página puede ver más, o menos, y se pregunta otra vez.
 */
export function enVivo<T>(
  vacio: T,
  escuchar: (avisar: (valor: T) => void) => () => void,
  cambiaCon?: keyof WindowEventMap,
): () => T {
  const usarValor = create(() => ({ valor: vacio }))
  let de: string | undefined
  let soltar: (() => void) | undefined
  let loUsan = 0
  let empezado = false

  function dejar() {
    soltar?.()
    soltar = undefined
  }
  function seguir() {
    const uid = usarCuenta.getState()?.uid
    if (uid !== de) {
      dejar()
      de = uid
      usarValor.setState({ valor: vacio })
    }
    if (uid && loUsan > 0) soltar ??= escuchar(valor => uid === de && usarValor.setState({ valor }))
  }
  function empezar() {
    if (empezado) return
    empezado = true
    usarCuenta.subscribe(seguir)
    if (!cambiaCon) return
    addEventListener(cambiaCon, () => {
      de = undefined
      seguir()
    })
  }
  function usar() {
    loUsan++
    empezar()
    seguir()
    return () => {
      loUsan--
      setTimeout(() => loUsan === 0 && dejar(), SE_SIGUE_MS)
    }
  }

  return () => {
    useEffect(usar, [])
    return usarValor(({ valor }) => valor)
  }
}
