import type { LecturaDeSala } from '../salas/tipos.ts'

/** Ya se leyeron todos los trozos, y empieza el tiempo de comentar. */
export function terminada(lectura?: LecturaDeSala): boolean {
  return lectura?.total !== undefined && lectura.total > 0 && lectura.trozo >= lectura.total
}

export function enMarcha(lectura?: LecturaDeSala): lectura is LecturaDeSala {
  return lectura !== undefined && !terminada(lectura)
}
