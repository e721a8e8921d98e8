import { leerDocumento } from '../../documento/usarDocumento.ts'
import { agendaDelDia, estaContestado } from '../../rutina/agenda.ts'
import { enMarcha } from '../../rutina/fases.ts'
import { usarAbiertos } from '../../shell/capas/atras.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { usarNavegacion } from '../../shell/estado/navegacion.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { minutoDelDia } from '../../shell/minutos.ts'
import { hayPregunta } from './teDespierto.ts'

/** Cuánto después de su hora se viene todavía a contestar una alarma. */
const RECIENTE_MIN = 30

/** La persona tiene algo abierto o por contestar, está haciendo lo que empezó o viene a contestar lo que acaba de sonarle. */
export function hayAlgoDelante(ahora = new Date()): boolean {
  const { sala, cerradura } = usarCapas.getState()
  if (sala || cerradura || usarAbiertos.getState().length > 0) return true
  if (usarNavegacion.getState().pantalla === 'hoy' && hayPregunta()) return true
  const minuto = minutoDelDia(ahora)
  return agendaDelDia(leerDocumento(), claveDeFecha(ahora)).some(
    suceso =>
      enMarcha(suceso, minuto) ||
      (suceso.minuto !== null &&
        !estaContestado(suceso) &&
        suceso.minuto <= minuto &&
        minuto < suceso.minuto + RECIENTE_MIN),
  )
}
