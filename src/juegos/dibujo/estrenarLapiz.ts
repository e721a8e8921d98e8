import { contarUnaVez } from '../nucleo/contarUnaVez.ts'
import type { PartidaDibujo } from './partida.ts'

/** Si este teléfono aún no había pintado nada en esa partida. Desde ahora, ya. */
export const estrenarLapiz = (canal: string, { juego }: PartidaDibujo) => contarUnaVez('lapiz', canal, juego)
