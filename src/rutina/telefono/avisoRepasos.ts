import type { DatosLocales } from '../../documento/tipos.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { claveDeFecha, fechaDeClave, sumarDiasAClave } from '../../shell/fechas.ts'
import { minutosDeHora } from '../../shell/minutos.ts'
import { faltaRepasar } from '../planes/estado.ts'
import { textoDeRecordar } from '../planes/repaso.ts'
import {
  type AvisoLocal,
  CANAL_DE_RUTINA,
  CON_GEMA,
  cancelarAvisos,
  esAppNativa,
  programarAvisos,
} from './avisos.ts'

/** Cada día de la semana tiene diez números: uno por cada hora a la que se repasa algo. */
const PRIMERO = 890_700
const POR_DIA = 10
const TODOS = Array.from({ length: 7 * POR_DIA }, (_, i) => PRIMERO + i)

const NOCHES = [0, 1, 2, 3]

/** Los repasos de esta noche y de las tres siguientes, para quien a su hora no tenga Pradelo abierto. */
export function avisosDeRepasos(datos: DatosLocales, conNombre: boolean, ahora: Date): AvisoLocal[] {
  return NOCHES.flatMap(pasan => {
    const dia = sumarDiasAClave(claveDeFecha(ahora), pasan)
    const planes = datos.planes.filter(plan => faltaRepasar(plan, datos, dia, ahora))
    const horas = new Set(planes.map(({ horaExamen }) => horaExamen))
    return [...horas]
      .sort()
      .slice(0, POR_DIA)
      .map((hora, i) => {
        const noche = fechaDeClave(dia)
        const id = PRIMERO + POR_DIA * noche.getDay() + i
        noche.setHours(0, minutosDeHora(hora))
        const { titulo, cuerpo } = textoDeRecordar(
          conNombre ? planes.filter(({ horaExamen }) => horaExamen === hora) : [],
        )
        return {
          id,
          channelId: CANAL_DE_RUTINA,
          title: titulo,
          body: cuerpo,
          schedule: { at: noche, allowWhileIdle: true as const },
          ...CON_GEMA,
        }
      })
      .filter(({ schedule }) => schedule.at > ahora)
  })
}

/** Los rehace: el de lo que ya se repasó, se dejó o cambió de hora se va. */
export async function programarRepasos(datos: DatosLocales, conNombre: boolean, ahora = new Date()) {
  if (!esAppNativa()) return
  const rehacer = async () => {
    await cancelarAvisos(...TODOS)
    await programarAvisos(avisosDeRepasos(datos, conNombre, ahora))
  }
  await enSilencio(rehacer(), 'avisos')
}
