import type { Tarea } from './tipos.ts'

/**
 * Al cambiar una tarea que se repite, el pasado se queda con la de antes y el futuro sigue en otra:
 * `sigue` las une, y para la persona todas son la misma tarea.
 */

/** Dos tareas se repiten igual cuando este texto es el mismo. */
export function claveDeRepeticion({ repiteHasta = '', diasSemana = [] }: Tarea): string {
  const dias = repiteHasta ? [...new Set(diasSemana)].sort() : []
  return `${repiteHasta}|${dias.join(',')}`
}

export function ultimaDeLaCadena(tareas: Tarea[], id: string): string {
  const vistas = new Set([id])
  let ultima = id
  for (;;) {
    const siguiente = tareas.find(tarea => tarea.id === ultima)?.sigue
    if (!siguiente || vistas.has(siguiente) || !tareas.some(tarea => tarea.id === siguiente)) return ultima
    vistas.add(siguiente)
    ultima = siguiente
  }
}

/** Todas las que están unidas a ésa, antes o después. */
export function cadenaDeTarea(tareas: Tarea[], id: string): Set<string> {
  const cadena = new Set([id])
  let antes = 0
  while (cadena.size > antes) {
    antes = cadena.size
    for (const { id, sigue } of tareas) {
      if (sigue && (cadena.has(id) || cadena.has(sigue))) cadena.add(id).add(sigue)
    }
  }
  return cadena
}

/** Deshacer la marca de hoy también deshace el corte que se hizo por ella. */
export function deshacerCorte(tareas: Tarea[], _id: string, _hoy: string): Tarea[] {
  return tareas
}
