import { usarDeLado } from '../../shell/movimiento/deLado.ts'
import { capituloVecino, pasoDelDedo } from './reglas.ts'

interface Opciones {
  cod: string
  cap: number
  /** Con versículos elegidos el dedo no pasa página. */
  quieta: boolean
  alIr: (cod: string, cap: number) => void
}

/** Lo que devuelve va en lo que se arrastra de lado para cambiar de capítulo. */
export const usarPasarPagina = ({ cod, cap, quieta, alIr }: Opciones) =>
  usarDeLado((dx, dy) => {
    const paso = !quieta && pasoDelDedo(dx, dy)
    const vecino = paso && capituloVecino(cod, cap, paso)
    if (vecino) alIr(vecino.cod, vecino.cap)
  })
