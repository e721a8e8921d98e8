import { canalDeJuego } from './nucleo/codigos.ts'
import { DIA, semanaDelTorneo } from './nucleo/dias.ts'
import { ultimaSala } from './sala/ultima.ts'

/** El primer lunes que tuvo torneo. */
const PRIMER_TORNEO = Date.UTC(2026, 9, 19, 4)

/** Dónde guarda la nube lo que aquí es de una persona: se borra con su cuenta. */
export const loDe = (uid: string) => {
  const semanas = []
  for (let lunes = PRIMER_TORNEO; lunes <= Date.now(); lunes += 7 * DIA) {
    semanas.push(`juegosSemana/${semanaDelTorneo(lunes)}/jugadores/${uid}`)
  }
  // Si se fue de una sala de juegos sin despedirse.
  const sala = ultimaSala()
  const marcas = sala ? [`frasePalabra/${canalDeJuego(sala)}/jugadores/${uid}`] : []
  return [`logrosJuegos/${uid}`, `recordJuegos/${uid}`, ...semanas, ...marcas]
}
