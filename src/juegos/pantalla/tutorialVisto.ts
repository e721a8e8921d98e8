import { guardarLocal, leerLocal } from '../../shell/local.ts'
import type { JuegoConTutorial } from './diapositivas.ts'

const claveDe = (juego: JuegoConTutorial) => `pradelo.tutorial.${juego}`

export const marcarTutorial = (juego: JuegoConTutorial) => guardarLocal(claveDe(juego), '1')

/** Donde no se puede guardar nada se da por visto: si no, saldría cada vez. */
export const tutorialVisto = (juego: JuegoConTutorial) =>
  leerLocal(claveDe(juego)) === '1' || !guardarLocal('pradelo.tutorial', null)
