import type { Cierres } from '../../shell/estado/cierres.ts'
import { claveDeFecha, fechaDeClave } from '../../shell/fechas.ts'
import { minutoDelDia } from '../../shell/minutos.ts'
import type { SucesoAgenda } from '../agenda.ts'

/** La reunión que se cerró antes de su hora dura lo que duró: ya no está en marcha. */
export const hastaSuCierre = (agenda: SucesoAgenda[], dia: string, cierres: Cierres): SucesoAgenda[] =>
  agenda.map(suceso => {
    const duro = loQueDuro(suceso, dia, cierres)
    return duro === undefined ? suceso : { ...suceso, duracionMin: duro, seCerro: true }
  })

/** Si esa cosa, a la que se contesta ahora, ya había acabado; por su hora, o porque se cerró antes. */
export function yaAcabo(suceso: SucesoAgenda, dia: string, ahora: Date, cierres: Cierres): boolean {
  const [{ minuto, duracionMin }] = hastaSuCierre([suceso], dia, cierres)
  return minuto !== null && ahora.getTime() >= fechaDeClave(dia).setMinutes(minuto + duracionMin)
}

function loQueDuro({ sala = '', minuto, duracionMin }: SucesoAgenda, dia: string, cierres: Cierres) {
  if (!(sala in cierres) || minuto === null) return undefined
  const cierre = new Date(cierres[sala])
  const duro = minutoDelDia(cierre) - minuto
  return claveDeFecha(cierre) === dia && duro >= 0 && duro < duracionMin ? duro : undefined
}
