import { useEffect } from 'react'
import { create } from 'zustand'
import { usarCuenta } from '../../nube/sesion.ts'
import { CAMBIO_DE_COMUNIDAD } from './membresia.ts'

/**
 * Algo de la comunidad que se escucha una sola vez para todas las pantallas, desde que una lo usa:
 * `const usarCumpleanos = enVivo([], escucharCumpleanos)`. Es de quien está en su cuenta: cuando sale se olvida, y
 * cuando entra en una comunidad o la deja se pregunta otra vez.
 */
export function enVivo<T>(vacio: T, escuchar: (avisar: (valor: T) => void) => () => void): () => T {
  const usarValor = create(() => ({ valor: vacio }))
  let de: string | undefined
  let soltar = () => {}
  let empezado = false

  function seguir() {
    const uid = usarCuenta.getState()?.uid
    if (uid === de) return
    de = uid
    soltar()
    usarValor.setState({ valor: vacio })
    soltar = uid ? escuchar(valor => uid === de && usarValor.setState({ valor })) : () => {}
  }
  function empezar() {
    if (empezado) return
    empezado = true
    usarCuenta.subscribe(seguir)
    addEventListener(CAMBIO_DE_COMUNIDAD, () => {
      de = undefined
      seguir()
    })
    seguir()
  }

  return () => {
    useEffect(empezar, [])
    return usarValor(({ valor }) => valor)
  }
}
