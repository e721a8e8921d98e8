import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { estaDentro } from '../enSala/estado.ts'
import { mientras } from '../enSala/mientras.ts'
import { meLaPiden } from './quien.ts'

/** A quien puede dar la palabra, el teléfono le avisa de cada mano nueva. */
export function avisarDeLasManos() {
  let antes: string[] = []
  mientras(
    sala => estaDentro(sala) && meLaPiden(sala).map(({ uid }) => uid),
    piden => {
      if (piden.some(uid => !antes.includes(uid))) hacerVibrar([60, 40, 60])
      antes = piden
    },
  )
}
