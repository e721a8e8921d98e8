import { horaEnZona } from '../../shell/zonas.ts'

/** A quién se despierta. Lo cumple el portero al llamar, y de aquí lo lee quien lleva la comunidad. */

interface LoQueEligio {
  llamada5?: string
  /** Quien lleva la comunidad le quitó la llamada de madrugada. */
  excluido: boolean
}

/** No se le despierta. Quien no ha contestado, sí: se apuntó para eso. */
export const sinLlamada5 = ({ llamada5, excluido }: LoQueEligio) => excluido || llamada5 === 'no'

/** A cuántos se llama de una vez por su nombre: les suena a cualquier hora. */
export const POR_SU_NOMBRE_MAX = 30

/** Entre las tres y las nueve de Caracas vale lo que cada uno eligió; a otras horas se llama a todos. */
export function esDeMadrugada(momento: number): boolean {
  const hora = horaEnZona(momento, 'America/Caracas')
  return hora >= '03:00' && hora < '09:00'
}
