import type { BloqueRutina } from '../../documento/tipos.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { minutosDeHora } from '../../shell/minutos.ts'
import { conHorarioDe } from '../agenda.ts'

/** A esas horas es cuando los teléfonos congelan las aplicaciones. */
const HASTA = 7 * 60

/** Los bloques que suenan antes de las siete, con la hora que tienen aquí. */
export function deMadrugada(rutina: BloqueRutina[], hoy = claveDeFecha(new Date())): BloqueRutina[] {
  return rutina
    .filter(({ activo, timbre }) => activo && timbre !== 'ninguno')
    .map(bloque => conHorarioDe(bloque, hoy))
    .filter(({ hora }) => minutosDeHora(hora) < HASTA)
}
