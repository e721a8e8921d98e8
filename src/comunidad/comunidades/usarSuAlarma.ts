import { usarDocumento } from '../../documento/usarDocumento.ts'
import { conHorarioDe } from '../../rutina/agenda.ts'
import type { DefinicionComunidad } from '../../shell/comunidades.ts'
import { claveDeFecha } from '../../shell/fechas.ts'

/** La hora a la que suena en este teléfono la reunión de una comunidad, si está en la rutina. */
export function usarSuAlarma({ canal }: DefinicionComunidad, ahora: Date): string | undefined {
  const bloque = usarDocumento(({ rutina }) => rutina.find(({ sala, activo }) => sala === canal && activo))
  return bloque && conHorarioDe(bloque, claveDeFecha(ahora)).hora
}
