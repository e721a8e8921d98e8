import type { DatosLocales, SucesoAgenda } from '../documento/tipos.ts'
import { fechaDeClave } from '../shell/fechas.ts'
import { tocaEnFecha } from './agenda.ts'

export type CosaDelDia = Pick<SucesoAgenda, 'id' | 'hora' | 'categoria'>

/**
 * Lo mismo que hay en `agendaDelDia`, sin orden y con lo justo para contar. Una racha mira cientos de días, y
 * buscar en cada uno entre miles de tareas viejas se nota: aquí se reparten una sola vez.
 */
export function cosasDeCadaDia({ planes, rutina, tareas }: DatosLocales): (dia: string) => CosaDelDia[] {
  const repetidas = tareas.filter(tarea => tarea.repiteHasta)
  const sueltas = new Map<string, CosaDelDia[]>()
  for (const tarea of tareas) {
    if (!tarea.repiteHasta) sueltas.set(tarea.fecha, [...(sueltas.get(tarea.fecha) ?? []), tarea])
  }
  const bloques = rutina.filter(({ activo }) => activo)
  const compromisos = planes
    .filter(({ activo }) => activo)
    .flatMap(({ desde, categoria, compromisos }) =>
      compromisos.map(compromiso => ({ ...compromiso, desde, categoria })),
    )
  return dia => {
    const semana = fechaDeClave(dia).getDay()
    return [
      ...compromisos.filter(({ desde, dias }) => desde <= dia && dias.includes(semana)),
      ...bloques.filter(({ dias }) => dias.includes(semana)),
      ...repetidas.filter(tarea => tocaEnFecha(tarea, dia)),
      ...(sueltas.get(dia) ?? []),
    ]
  }
}
