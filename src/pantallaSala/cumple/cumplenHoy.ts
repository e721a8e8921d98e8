import { type Cumpleanos, cumplenEl } from '../../comunidad/cumples/cumples.ts'
import { usarCumpleanos } from '../../comunidad/cumples/usarCumples.ts'
import { comunidadDe, type EnSala } from '../../salas/enSala/estado.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveDeFecha, fechaDeClave } from '../../shell/fechas.ts'

/** La única comunidad que sabe los cumpleaños de los suyos. */
export const enLaMadrugada = (sala: EnSala) => comunidadDe(sala).id === DEVOCIONAL.id

/** Quiénes de la comunidad cumplen hoy, también los que añadieron los hermanos. */
export function usarCumplenHoy(): Cumpleanos[] {
  const hoy = usarMinuto(claveDeFecha)
  return cumplenEl(usarCumpleanos(), fechaDeClave(hoy))
}
