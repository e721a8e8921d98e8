import { idAlAzar } from '../../../documento/documento.ts'
import type { PlanDisciplina } from '../../../documento/tipos.ts'
import { claveDeFecha, sumarDiasAClave } from '../../../shell/fechas.ts'
import { horaDe } from '../../../shell/minutos.ts'
import type { Plantilla } from './plantillas.ts'
import { versiculo } from './versiculos.ts'

/** Un plan nuevo. Con `hora`, a ésa. Como un bloque suelto, cuenta desde la primera vez que suena: hoy o mañana. */
export function planDesdePlantilla(
  { plantilla, nombre, proposito, emoji, categoria, cita, compromiso, puntos = [], ...resto }: Plantilla,
  { hora, hoy = new Date() }: { hora?: string; hoy?: Date } = {},
): PlanDisciplina {
  const bloque = compromiso && {
    ...compromiso,
    id: idAlAzar(),
    clase: 'bloque' as const,
    hora: hora ?? compromiso.hora,
  }
  const llegaTarde = bloque?.dias.includes(hoy.getDay()) && bloque.hora <= horaDe(hoy)
  return {
    id: idAlAzar(),
    plantilla,
    nombre,
    proposito,
    ...versiculo(cita),
    emoji,
    categoria,
    compromisos: bloque ? [bloque] : [],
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

/** Acaba su pausa. Lo que hoy ya pasó de hora no se le pide: nadie pudo hacerlo. */
export function retomar(plan: PlanDisciplina, ahora: Date): PlanDisciplina {
  return { ...plan, activo: true, retomado: { dia: claveDeFecha(ahora), hora: horaDe(ahora) } }
}
