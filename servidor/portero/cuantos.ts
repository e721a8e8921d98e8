import { DEVOCIONAL } from '../../src/shell/comunidades.ts'
import { claveEnCaracas, sumarDiasAClave } from '../../src/shell/fechas.ts'
import type { Atiende } from './atender.ts'
import type { BaseDelPortero } from './base.ts'

/** Lo pregunta cualquiera que abre la página, y contarlos es leerlos a todos. */
const VIGENCIA_MS = 15 * 60_000

/** Cuántos vinieron al devocional: los de hoy o, si aún no han venido todos, los de ayer. */
export function peticionDeCuantos(base: Pick<BaseDelPortero, 'listar'>): Atiende<'/comunidad/cuantos'> {
  let cuenta: { hasta: number; vienen: Promise<number> } | undefined

  async function contar(): Promise<number> {
    const hoy = claveEnCaracas(new Date())
    const fichas = await base.listar(`comunidad/${DEVOCIONAL.id}/asistencia`)
    const vinieron = (dia: string) => fichas.filter(({ datos }) => [datos.dias].flat().includes(dia)).length
    return Math.max(vinieron(hoy), vinieron(sumarDiasAClave(hoy, -1)))
  }

  return {
    async '/comunidad/cuantos'() {
      if (!cuenta || cuenta.hasta < Date.now())
        cuenta = { hasta: Date.now() + VIGENCIA_MS, vienen: contar().catch(() => 0) }
      return { vienen: await cuenta.vienen }
    },
  }
}
