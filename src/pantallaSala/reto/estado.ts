import { create } from 'zustand'
import { PARTIDA_RETO } from '../../juegos/reto/documento.ts'
import { ahoraServidor } from '../../nube/reloj.ts'
import { hacerJuntos } from '../../salas/juntos/hacerJuntos.ts'

/** El Reto de la Palabra que juega la sala en que se está. */
export const RETO = hacerJuntos(PARTIDA_RETO, 'retoPalabra')

/** De cuáles, por su `juego`: el que aparté y el que ya no quiero ver. Otro que empiece se ve. */
export const usarApartados = create(() => ({ minimizado: '', cerrado: '' }))

/** El que lleva quieto más que esto se quedó a medias, o se acabó hace rato. */
const VIVO_MS = 10 * 60_000

/** Hay uno que enseñar, entero o minimizado. */
export function usarHayReto(): boolean {
  const cerrado = usarApartados(({ cerrado }) => cerrado)
  return RETO.usar(
    ({ hay }) => hay !== null && hay.juego !== cerrado && Math.abs(ahoraServidor() - hay.inicio) < VIVO_MS,
  )
}
