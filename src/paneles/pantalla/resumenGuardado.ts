/*
 * Stores the latest panel summary with the time it was saved, so that whoever reads it can tell
 * its age.
 */
import { recordar } from '../../nube/sesion.ts'
import { leerLocalJson } from '../../shell/local.ts'
import type { ResumenPanel } from '../informe/resumen.ts'

const CLAVE_RESUMEN_PANEL = 'pradelo:panel-resumen'

type ResumenGuardado = ResumenPanel & { en: number }

/** Lo que la tarjeta de Más enseña sin esperar a nadie. */
export const guardarResumenPanel = (resumen: ResumenPanel) =>
  recordar(CLAVE_RESUMEN_PANEL, JSON.stringify({ ...resumen, en: Date.now() }))

export function leerResumenPanel(): ResumenGuardado | null {
  // A missing entry, or one without a numeric personas, counts as nothing saved; the other fields
  // are not checked.
  const guardado = leerLocalJson<ResumenGuardado | null>(CLAVE_RESUMEN_PANEL, null)
  return typeof guardado?.personas === 'number' ? guardado : null
}
