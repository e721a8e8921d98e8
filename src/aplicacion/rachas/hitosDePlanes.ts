import type { DatosLocales } from '../../documento/tipos.ts'
import { publicarActividad } from '../../personas/actividad/actividad.ts'
import { HITOS_RACHA } from '../../personas/asistencia/reglas.ts'
import { rachaDePlan } from '../../rutina/planes/estado.ts'
import { claveDeFecha } from '../../shell/fechas.ts'

/** Cuenta a los hermanos las rachas redondas de los planes, cada una una vez. */
export function publicarHitosDePlanes(datos: DatosLocales, ahora = new Date()) {
  for (const plan of datos.planes.filter(({ activo }) => activo)) {
    const valor = rachaDePlan(plan, datos, ahora)
    if (HITOS_RACHA.includes(valor))
      publicarActividad('racha', `plan-${plan.id}-${valor}-${claveDeFecha(ahora)}`, { valor, fuente: 'plan' })
  }
}
