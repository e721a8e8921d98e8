import type { DatosLocales } from '../../documento/tipos.ts'
import { diasFuera } from '../../rutina/hoy/crece.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { fechaDeClave, sumarDiasAClave } from '../../shell/fechas.ts'
import { guardarLocal, leerLocal } from '../../shell/local.ts'

const DIAS_FUERA = 4
/** El lunes desde el que se le vuelve a preguntar. */
const CALLADA = 'pradelo.vuelta.callada'

/**
 * Cómo se recibe a quien hace días que no viene. Con su alarma puesta basta un saludo; sin ella se le pregunta lo del principio,
 * si es de la comunidad: su sitio sigue ahí.
 */
export function comoSeRecibe(
  datos: DatosLocales,
  hoy: string,
  esDeLaComunidad: boolean,
): 'saludo' | 'pregunta' | undefined {
  if (diasFuera(datos, hoy) < DIAS_FUERA) return
  const leSuena = datos.rutina.some(({ sala, activo }) => sala === DEVOCIONAL.canal && activo)
  if (leSuena) return 'saludo'
  return esDeLaComunidad && hoy >= (leerLocal(CALLADA) ?? '') ? 'pregunta' : undefined
}

/** «Esta semana no»: calla hasta el lunes. */
export function callarHastaElLunes(hoy: string) {
  const hastaElLunes = (8 - fechaDeClave(hoy).getDay()) % 7 || 7
  guardarLocal(CALLADA, sumarDiasAClave(hoy, hastaElLunes))
}
