import { idAlAzar } from '../../../documento/documento.ts'
import type { PlanDisciplina } from '../../../documento/tipos.ts'
import { claveDeFecha, sumarDiasAClave } from '../../../shell/fechas.ts'
import { minutoDelDia, minutosDeHora } from '../../../shell/minutos.ts'
import type { Plantilla } from './plantillas.ts'
import { versiculo } from './versiculos.ts'

/**
 * Un plan nuevo. Con `hora`, a ésa. Empieza hoy o, si lo suyo de hoy ya pasó, mañana: nadie pierde un día ganado por
 * empezar un plan.
 */
export function planDesdePlantilla(
  { plantilla, nombre, proposito, emoji, categoria, cita, compromiso, puntos = [], ...resto }: Plantilla,
  { hora, hoy = new Date() }: { hora?: string; hoy?: Date } = {},
): PlanDisciplina {
  const compromisos: PlanDisciplina['compromisos'] = compromiso
    ? [{ ...compromiso, id: idAlAzar(), clase: 'bloque', hora: hora ?? compromiso.hora }]
    : []
  const llegaTarde = compromisos.some(
    ({ dias, hora, duracionMin }) =>
      dias.includes(hoy.getDay()) && minutosDeHora(hora) + duracionMin <= minutoDelDia(hoy),
  )
  return {
    id: idAlAzar(),
    plantilla,
    nombre,
    proposito,
    ...versiculo(cita),
    emoji,
    categoria,
    compromisos,
    puntos: puntos.map(([texto, cita]) => ({ id: idAlAzar(), texto, ...versiculo(cita) })),
    horaExamen: resto.horaExamen ?? '21:30',
    timbreExamen: resto.timbreExamen ?? 'campana',
    modoExamen: resto.modoExamen ?? 'puntoAPunto',
    admiteRestauracion: resto.admiteRestauracion ?? false,
    debilidades: [],
    activo: true,
    desde: sumarDiasAClave(claveDeFecha(hoy), llegaTarde ? 1 : 0),
  }
}
