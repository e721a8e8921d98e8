import { guardarLocal, leerLocalMapa } from '../../shell/local.ts'
import { PARTIDA_PEREGRINA, type PartidaPeregrina } from './partida.ts'

const CLAVE = 'pradelo.peregrina.partida'

/** Terminada, o sin ninguna, no queda nada guardado. */
export function guardarPartida(partida: PartidaPeregrina | null) {
  const sigue = partida && partida.fase !== 'fin'
  guardarLocal(CLAVE, sigue ? JSON.stringify(PARTIDA_PEREGRINA.escribir(partida)) : null)
}

/** La que se dejó a medias. */
export function leerPartida(): PartidaPeregrina | null {
  const partida = PARTIDA_PEREGRINA.leer(leerLocalMapa(CLAVE))
  return partida.camino.length > 0 && partida.grupo.length > 0 ? partida : null
}
