/** Si quien lleva el reloj calla tanto tiempo después de la hora, lo mueve cualquiera. */
const RELEVO_MS = 9000

interface Reloj {
  director: string
  /** Quienes pueden moverlo, en el mismo orden para todos. */
  juegan: string[]
  /** Quienes están ahora en la sala. */
  presentes: string[]
}

/**
 * Lo que espera un teléfono, pasada la hora, para mover lo que debe el reloj de todos. Lo mueve quien lo lleva; si se fue, el
 * primero de los que siguen. Se puede estar en la lista y sin red: quien espera lo mueve si nadie lo hizo.
 */
export function esperaDe(yo: string, { director, juegan, presentes }: Reloj): number {
  const siguen = juegan.filter(uid => presentes.includes(uid))
  const lleva = siguen.includes(director) ? director : siguen[0]
  return yo === lleva ? 0 : RELEVO_MS
}
