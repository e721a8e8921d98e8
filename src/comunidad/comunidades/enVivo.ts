import { useEffect } from 'react'
import { create } from 'zustand'
import { usarCuenta } from '../../nube/sesion.ts'
import { CAMBIO_DE_COMUNIDAD } from './membresia.ts'

/** Quien vuelve en este rato a una pantalla no lo pide otra vez. */
const SE_SIGUE_MS = 60_000

/**
 * Algo de la comunidad que se escucha una sola vez para todas las pantallas, mientras alguna lo use:
 * `const usarCumpleanos = enVivo([], escucharCumpleanos)`. Es de quien está en su cuenta: cuando sale se olvida, y
 * cuando entra en una comunidad o la deja se pregunta otra vez.
 */
export function enVivo<T>(vacio: T, escuchar: (avisar: (valor: T) => void) => () => void): () => T {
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
    addEventListener(CAMBIO_DE_COMUNIDAD, () => {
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
