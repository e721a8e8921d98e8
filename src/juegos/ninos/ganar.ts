import { celebrarDia } from '../../rutina/frases/celebrar.ts'
import type { Jugada } from '../nucleo/catalogo.ts'
import { alTerminar } from '../nucleo/terminar.ts'

/** Antes de contar lo ganado se ve cómo cae el gigante, o cómo zarpa el barco. */
const SE_VE_MS = 1300

/** Quien sale antes de que acabe la fiesta también lo ganó. */
export function ganarNivel(jugada: Jugada) {
  celebrarDia()
  setTimeout(alTerminar, SE_VE_MS, jugada)
}
