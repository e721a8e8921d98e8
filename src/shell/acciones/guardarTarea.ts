import type { Tarea } from '../../rutina/tipos.ts'

/** Guarda la tarea del editor, lo cierra y dice cuándo sonará. */
export function guardarTarea(_tarea: Tarea) {}

/** Borra la tarea con todo su pasado, y cierra el editor. */
export function borrarTarea(_id: string) {}
