/*
 * Connects the day screen to the shell's stores. The document, the minute clock and the day offset
 * come in through hooks, the props are worked out from them on each render, and the callbacks go
 * out to actions and navigation. No state is kept here, so a mark shows up once a store has
 * changed.
 */
import { agendaDelDia } from '../../../rutina/agenda.ts'
import { proximaAlarma } from '../../../rutina/alarmas.ts'
import { PantallaHoy } from '../../../rutina/hoy/PantallaHoy.tsx'
import { usarRachas } from '../../../rutina/hoy/usarRachas.ts'
import { usarLogro } from '../../../rutina/logro.ts'
import { usarPospuestas } from '../../../rutina/pospuestas.ts'
import { deshacerMarca, marcarSuceso } from '../../acciones/marcar.ts'
import { abrirCapa } from '../../estado/capas.ts'
import { usarDocumento } from '../../estado/documento.ts'
import { abrirRutina, cambiarDeDia, irAPantalla, usarNavegacion } from '../../estado/navegacion.ts'
import { usarMinuto } from '../../estado/reloj.ts'
import { usarSesion } from '../../estado/sesion.ts'
import { claveDeFecha, sumarDiasAClave } from '../../fechas.ts'

/**
 * Some hooks are called inside the JSX props, usarPospuestas even as an argument. They still have
 * to run on every render in the same order, so none can move behind a condition.
 */
export function Hoy() {
  const datos = usarDocumento(datos => datos)
  const ahora = usarMinuto(ahora => ahora)
  const desfase = usarNavegacion(({ desfase }) => desfase)
  const hoy = claveDeFecha(ahora)
  // With desfase at -1, fecha is the day before hoy. Agenda, marks and logro follow fecha;
  // usarRachas takes hoy, so changing the day on view doesn't alter what it counts from.
  const fecha = sumarDiasAClave(hoy, desfase)
  return (
    <PantallaHoy
      fecha={fecha}
      esHoy={desfase === 0}
      ahora={ahora}
      sucesos={agendaDelDia(datos, fecha)}
      ajustes={datos.ajustes}
      motivos={datos.motivos}
      {...usarRachas(datos, hoy)}
      planBiblia={datos.biblia?.plan}
      alarma={proximaAlarma(datos, ahora, usarPospuestas())}
      logro={usarLogro(fecha)}
      yoInvitado={usarSesion(({ yo }) => yo)}
      onCumplir={suceso => marcarSuceso(suceso, 'cumplido', fecha)}
      onSaltar={(suceso, excusa) => marcarSuceso(suceso, 'saltado', fecha, excusa)}
      onDeshacer={suceso => deshacerMarca(suceso, fecha)}
      onCambiarDia={cambiarDeDia}
      onNuevaTarea={() => abrirCapa('editor', {})}
      onEditarTarea={({ id, origen }) =>
        origen === 'tarea' ? abrirCapa('editor', { tarea: id }) : abrirRutina(id)
      }
      onRutina={() => abrirRutina()}
      onVerPorque={() => irAPantalla('porque')}
    />
  )
}
