/*
 * Shows the notice about the examples, with the hour of the test alarm when that alarm is the next
 * pending thing today. The document and the minute clock both trigger a new calculation, so the
 * hour goes away once another item comes next.
 */
import { ID_ALARMA_PRUEBA } from '../../../documento/documento.ts'
import { usarDocumento } from '../../../documento/usarDocumento.ts'
import { agendaDelDia } from '../../../rutina/agenda.ts'
import { callaDeNoche } from '../../../rutina/alarmas/porSonar.ts'
import { AvisoEjemplos } from '../../../rutina/ejemplos/AvisoEjemplos.tsx'
import { siguientePendiente } from '../../../rutina/fases.ts'
import { abrirCapa } from '../../../shell/estado/capas.ts'
import { usarMinuto } from '../../../shell/estado/reloj.ts'
import { claveDeFecha } from '../../../shell/fechas.ts'
import { minutoDelDia } from '../../../shell/minutos.ts'

export function Ejemplos() {
  const datos = usarDocumento(datos => datos)
  const ahora = usarMinuto(ahora => ahora)
  const siguiente = siguientePendiente(agendaDelDia(datos, claveDeFecha(ahora)), minutoDelDia(ahora))
  // With nothing pending, siguiente is undefined and the comparison fails, so hora is not read.
  // Any false result reaches the notice as undefined.
  const porSonar = siguiente?.id === ID_ALARMA_PRUEBA && !callaDeNoche(siguiente)
  return (
    <AvisoEjemplos
      datos={datos}
      prueba={(porSonar && siguiente.hora) || undefined}
      onVerTutorial={() => abrirCapa('tutorial', 'alarma')}
      onCrear={() => abrirCapa('editor', {})}
    />
  )
}
