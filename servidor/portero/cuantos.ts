import { DEVOCIONAL } from '../../src/shell/comunidades.ts'
import { claveEnCaracas, sumarDiasAClave } from '../../src/shell/fechas.ts'
import type { Atiende } from './atender.ts'
import type { BaseDelPortero } from './base.ts'

/** Lo pregunta cualquiera que abre la página, y contar a los que vienen es leerlos a todos. */
const VIENEN_MS = 15 * 60_000
const REUNIDOS_MS = 10_000
/** De quien lleva más sin dar señales no se sabe si sigue en la llamada. */
const SENAL_MS = 6 * 60_000

/**
 * Cuántos vinieron al devocional, los de hoy o, si aún no han venido todos, los de ayer; y cuántos hay ahora en su llamada, que
 * puede no ser a su hora.
 */
export function peticionDeCuantos(
  base: Pick<BaseDelPortero, 'leer' | 'listar'>,
): Atiende<'/comunidad/cuantos'> {
  const vienen = recordando(VIENEN_MS, async () => {
    const hoy = claveEnCaracas(new Date())
    const fichas = await base.listar(`comunidad/${DEVOCIONAL.id}/asistencia`)
    const vinieron = (dia: string) => fichas.filter(({ datos }) => [datos.dias].flat().includes(dia)).length
    return Math.max(vinieron(hoy), vinieron(sumarDiasAClave(hoy, -1)))
  })
  const reunidos = recordando(REUNIDOS_MS, async () => {
    const presencia = await base.leer(`comunidad/${DEVOCIONAL.id}/presencia/sala`)
    return Object.values(presencia ?? {}).filter(entrada => {
      const { l, t } = Object(entrada)
      return l === true && Math.abs(Date.now() - t) < SENAL_MS
    }).length
  })
  return {
    async '/comunidad/cuantos'() {
      return { vienen: await vienen(), reunidos: await reunidos() }
    },
  }
}

/** Lo que contó vale un rato. Si no se pudo, nadie, y en seguida se cuenta otra vez. */
function recordando(ms: number, contar: () => Promise<number>): () => Promise<number> {
  let hasta = 0
  let cuantos = Promise.resolve(0)
  return () => {
    if (hasta < Date.now()) {
      hasta = Date.now() + ms
      cuantos = contar().catch(error => {
        console.error('No se pudo contar cuántos vienen:', error)
        hasta = Date.now() + REUNIDOS_MS
        return 0
      })
    }
    return cuantos
  }
}
