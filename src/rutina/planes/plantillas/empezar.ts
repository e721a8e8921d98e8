import { idAlAzar } from '../../../documento/documento.ts'
import type { PlanDisciplina } from '../../../documento/tipos.ts'
import { claveDeFecha } from '../../../shell/fechas.ts'
import type { Plantilla } from './plantillas.ts'
import { versiculo } from './versiculos.ts'

/** Un plan nuevo, que empieza hoy. Con `hora`, a ésa. */
export function planDesdePlantilla(
  { plantilla, nombre, proposito, emoji, categoria, cita, compromiso, puntos = [], ...resto }: Plantilla,
  { hora, hoy = new Date() }: { hora?: string; hoy?: Date } = {},
): PlanDisciplina {
  return {
    id: idAlAzar(),
    plantilla,
    nombre,
    proposito,
    ...versiculo(cita),
    emoji,
    categoria,
    compromisos: compromiso
      ? [{ ...compromiso, id: idAlAzar(), clase: 'bloque', hora: hora ?? compromiso.hora }]
      : [],
    puntos: puntos.map(([texto, cita]) => ({ id: idAlAzar(), texto, ...versiculo(cita) })),
    horaExamen: resto.horaExamen ?? '21:30',
    timbreExamen: resto.timbreExamen ?? 'campana',
    modoExamen: resto.modoExamen ?? 'puntoAPunto',
    admiteRestauracion: resto.admiteRestauracion ?? false,
    debilidades: [],
    activo: true,
    desde: claveDeFecha(hoy),
  }
}
