import { comunidadGuardada } from '../comunidad/comunidades/configuracion.ts'
import { faltanPara, type Reunion, reunionDe } from '../comunidad/comunidades/reuniones.ts'
import { pregunta } from '../shell/cargar/pregunta.ts'
import { DEVOCIONAL } from '../shell/comunidades.ts'
import { usarCierres } from '../shell/estado/cierres.ts'
import { claveDeFecha, claveEnCaracas, fechaDeClave } from '../shell/fechas.ts'
import { type DiaDevocional, leerDia } from './dias.ts'
import { diaDelPlan } from './plan.ts'

/** El que tiene que estar puesto para leer juntos. */
export interface TextoQueToca {
  /** El día del plan. */
  dia: number
  /** Su fecha, en el calendario del grupo. */
  fecha: string
  cuando: 'hoy' | 'mañana'
  /** Null si nadie lo ha puesto. */
  texto: DiaDevocional | null
}

const LA_DE_SIEMPRE: Pick<Reunion, 'hora' | 'zona' | 'dias' | 'duracionMin'> = {
  hora: '05:00',
  zona: 'America/Caracas',
  dias: [],
  duracionMin: 60,
}
const ATARDECE = 18

/**
 * El de la próxima reunión, o el de la que está en marcha. El de hoy, si faltó, todavía lo leerá quien lo lee por su cuenta:
 * se pide hasta el atardecer.
 */
export async function textoQueToca(ahora = new Date()): Promise<TextoQueToca> {
  // La que ya se cerró se leyó: toca la siguiente.
  const reunion: Reunion = {
    ...(reunionDe(DEVOCIONAL, comunidadGuardada().reuniones) ?? (LA_DE_SIEMPRE as Reunion)),
    cerrada: usarCierres.getState()[DEVOCIONAL.canal],
  }
  const proxima = new Date(ahora.getTime() + faltanPara(reunion, ahora) * 60_000)
  const del = async (momento: Date): Promise<TextoQueToca> => {
    const fecha = claveEnCaracas(momento)
    const dia = diaDelPlan(fechaDeClave(fecha))
    const cuando = claveDeFecha(momento) === claveDeFecha(ahora) ? 'hoy' : 'mañana'
    return { dia, fecha, cuando, texto: await leerDia(dia) }
  }
  if (ahora.getHours() < ATARDECE && claveEnCaracas(proxima) !== claveEnCaracas(ahora)) {
    const deHoy = await del(ahora)
    if (!deHoy.texto) return deHoy
  }
  return del(proxima)
}

/** Lo mismo, recordado un rato para quien lo tiene que poner. */
export const elTextoQueToca = pregunta((_yo: string) => textoQueToca(), { dura: 60_000 })
