import { RELOJ, type RelojDeTodos } from '../salas/juntos/reloj.ts'
import { type Campo, type De, forma, numero, texto } from '../shell/forma.ts'
import { entero, registroSiHay } from '../shell/formaDeDentro.ts'

const siHay = registroSiHay(RELOJ)
const relojONinguno: Campo<RelojDeTodos | null> = {
  leer: valor => siHay.leer(valor) ?? null,
  escribir: valor => valor && RELOJ.escribir(valor),
  lleno: RELOJ.lleno,
}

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
  reloj: relojONinguno,
})
export type TallerSala = De<typeof TALLER_SALA>
