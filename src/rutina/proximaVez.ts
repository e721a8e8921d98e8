import type { Tarea } from '../documento/tipos.ts'
import { claveDeFecha, fechaDeClave, sumarDiasAClave } from '../shell/fechas.ts'
import { minutoDelDia, minutosDeHora } from '../shell/minutos.ts'
import { proximaFechaDeTarea } from './agenda.ts'

/** El día en que tocará; hoy sólo cuenta si su hora no ha pasado. */
export function proximoDia(tarea: Tarea, ahora: Date): string | null {
  const hoy = claveDeFecha(ahora)
  const yaPaso = tarea.hora !== null && minutosDeHora(tarea.hora) <= minutoDelDia(ahora)
  return proximaFechaDeTarea(tarea, yaPaso ? sumarDiasAClave(hoy, 1) : hoy)
}

/** «dentro de 10 h 20 min», «dentro de 3 días». Nada, si ya no suena. */
export function dentroDeCuanto(tarea: Tarea, ahora: Date): string | null {
  const dia = tarea.hora !== null && proximoDia(tarea, ahora)
  if (!dia) return null
  const cuando = fechaDeClave(dia).setHours(0, minutosDeHora(tarea.hora!))
  const minutos = Math.ceil((cuando - ahora.getTime()) / 60_000)
  const horas = Math.floor(minutos / 60)
  if (horas >= 48) return `dentro de ${Math.floor(horas / 24)} días`
  const partes = [horas > 0 && `${horas} h`, minutos % 60 > 0 && `${minutos % 60} min`]
  // No se parte en dos renglones.
  return `dentro de ${partes.filter(Boolean).join(' ').replaceAll(' ', '\u00a0')}`
}
