import { diaDelPlan } from '../../../devocional/plan.ts'
import { fechaDeClave, sumarDiasAClave } from '../../../shell/fechas.ts'
import { sinTildes } from '../../../shell/textos.ts'
import { fechaLargaDelDia } from '../../cifras/formatos.ts'
import type { DiaPreparado } from './pedir.ts'

const CERCA = { Hoy: 0, Mañana: 1, Ayer: -1 }

/** «Hoy», «Mañana», «Ayer» o «Día 290». `hoy` es la fecha del grupo: el día que sigue al 365 es el 1. */
export function etiquetaDelDia(dia: number, hoy: string): string {
  const cerca = Object.entries(CERCA).find(
    ([, dias]) => diaDelPlan(fechaDeClave(sumarDiasAClave(hoy, dias))) === dia,
  )
  return cerca?.[0] ?? `Día ${dia}`
}

/** A esa hora, la de Caracas, el grupo ya tiene el de hoy. */
const YA_SE_MANDO = '06:00'

/** El que toca mandar a esa hora. */
export const elQueToca = (hora: string) => (hora < YA_SE_MANDO ? 'Hoy' : 'Mañana')

/** Por el que se empieza: el que toca mandar o, si no está, el otro. */
export function elQueSeManda(dias: DiaPreparado[], hoy: string, hora: string): DiaPreparado | undefined {
  const es = (etiqueta: string) => dias.find(({ dia }) => etiquetaDelDia(dia, hoy) === etiqueta)
  return es(elQueToca(hora)) ?? es('Hoy') ?? es('Mañana') ?? dias[0]
}

/** Los que dicen eso en su tema, su fecha o su número. */
export function buscarDias(dias: DiaPreparado[], escrito: string, hoy: string): DiaPreparado[] {
  const busca = sinTildes(escrito.trim())
  return dias.filter(({ dia, tema, fecha = '' }) => {
    const larga = fecha && fechaLargaDelDia(fecha)
    return sinTildes(`día ${dia} ${tema} ${larga} ${fecha} ${etiquetaDelDia(dia, hoy)}`).includes(busca)
  })
}
