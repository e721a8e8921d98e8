import { celebrarDia } from '../../rutina/frases/celebrar.ts'
import type { Jugada } from '../nucleo/catalogo.ts'
import { alTerminar } from '../nucleo/terminar.ts'

/** Antes de contar lo ganado se ve cómo cae el gigante, o cómo sale el arcoíris. */
const SE_VE_MS = 3500

let porContar: (() => void) | undefined

/** Lo que gana un niño se celebra en su juego, y después se cuenta. */
export function ganarNivel(jugada: Jugada) {
  celebrarDia()
  const reloj = setTimeout(contarYa, SE_VE_MS)
  porContar = () => {
    clearTimeout(reloj)
    porContar = undefined
    alTerminar(jugada)
  }
}

/** Quien sale, o empieza otro nivel, antes de que acabe la fiesta también lo ganó. */
export const contarYa = () => porContar?.()
