import { esNombreDeMujer } from '../../personas/avatar/nombreDeMujer.ts'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import type { Jugador } from '../nucleo/catalogo.ts'

const CLAVE_HEROE_MUJER = 'pradelo.heroe.mujer'

/** Quien juega sin cuenta se ve como se vio la última persona que entró en la suya. */
export function imagenHeroe(yo: Jugador | null): string {
  const mujer = yo ? esNombreDeMujer(yo.nombre) : leerLocal(CLAVE_HEROE_MUJER) === '1'
  if (yo) guardarLocal(CLAVE_HEROE_MUJER, mujer ? '1' : '0')
  return `/juegos/heroe-${mujer ? 'm' : 'h'}.webp`
}
