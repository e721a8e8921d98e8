import type { DatosLocales, Tarea } from '../documento/tipos.ts'
import { sumarDiasAClave } from '../shell/fechas.ts'
import { tocaEnFecha } from './agenda.ts'

/**
 * Al cambiar una tarea que se repite, el pasado se queda con la de antes y el futuro sigue en otra:
 * `sigue` las une, y para la persona todas son la misma tarea.
 */

/** Dos tareas se repiten igual cuando este texto es el mismo. */
export function claveDeRepeticion({ repiteHasta, diasSemana = [], cada }: Tarea): string {
  if (!repiteHasta) return ''
  return `${repiteHasta}|${cada ?? [...new Set(diasSemana)].sort()}`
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

/** Si la tarea y la que ella continúa caen las dos en ese día, el día y su registro son de la tarea. */
export function fundirConAnterior(
  tareas: Tarea[],
  registros: DatosLocales['registros'],
  tarea: Tarea,
  dia: string,
): Pick<DatosLocales, 'tareas' | 'registros'> {
  const anterior = tareas.find(({ sigue }) => sigue === tarea.id)
  if (!anterior || !tocaEnFecha(anterior, dia) || !tocaEnFecha(tarea, dia)) return { tareas, registros }

  const { [`${dia}|${anterior.id}`]: registro, ...otros } = registros
  return {
    tareas: terminar(tareas, anterior, sumarDiasAClave(tarea.fecha, -1)),
    registros: registro ? { [`${dia}|${tarea.id}`]: registro, ...otros } : registros,
  }
}

/** Al borrar lo de hoy: si la tarea sólo llegaba hasta hoy por eso, termina ayer y queda la que la sigue. */
export function deshacerCorte(tareas: Tarea[], id: string, hoy: string): Tarea[] {
  const tarea = tareas.find(tarea => tarea.id === id)
  const siguiente = tareas.find(({ id }) => id === tarea?.sigue)
  if (!tarea || !siguiente || tocaEnFecha(siguiente, hoy)) return tareas
  if ((tarea.repiteHasta ?? tarea.fecha) !== hoy) return tareas
  return terminar(tareas, tarea, sumarDiasAClave(hoy, -1))
}

/** Si con ese final no le queda ningún día, la tarea se va, y la que llevaba a ella lleva a la siguiente. */
function terminar(tareas: Tarea[], tarea: Tarea, fin: string): Tarea[] {
  if (tarea.repiteHasta && fin >= tarea.fecha)
    return tareas.map(otra => (otra === tarea ? { ...tarea, repiteHasta: fin } : otra))
  return tareas
    .filter(otra => otra !== tarea)
    .map(otra => (otra.sigue === tarea.id ? { ...otra, sigue: tarea.sigue } : otra))
}
