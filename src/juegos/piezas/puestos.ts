export const MEDALLAS = ['🥇', '🥈', '🥉']

/** El de quien lleva esos puntos, desde 1. Con los mismos puntos, el mismo: detrás de dos primeros va el tercero. */
export const puestoCon = (puntos: number, todos: { puntos: number }[]): number =>
  1 + todos.filter(otro => otro.puntos > puntos).length
