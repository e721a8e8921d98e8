import { RELOJ } from '../salas/juntos/reloj.ts'
import { type Campo, type De, forma, numero, texto } from '../shell/forma.ts'
import { entero, oNinguno, registroSiHay } from '../shell/formaDeDentro.ts'

/** La última; la 0 es la bienvenida. */
export const ULTIMA = 6
const actividad: Campo<number> = {
  ...entero,
  leer(valor) {
    const cual = entero.leer(valor)
    return cual >= 0 && cual <= ULTIMA ? cual : 0
  },
  lleno: ULTIMA,
}

/** Por dónde va el taller de una sala, `tallerSala/{canal}`. Si no existe, no hay taller. */
export const TALLER_SALA = forma({
  actividad,
  /** Cuándo se puso esta actividad, según el servidor. Cada paso estrena uno, aunque sea a la misma. */
  desde: numero,
  quien: texto(128),
  reloj: oNinguno(registroSiHay(RELOJ)),
})
export type TallerSala = De<typeof TALLER_SALA>
