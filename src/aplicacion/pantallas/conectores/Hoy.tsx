import { TarjetaBibliaDeHoy } from '../../../bibliaApp/plan/TarjetaBibliaDeHoy.tsx'
import { usarDocumento } from '../../../documento/usarDocumento.ts'
import { abrirCompartidas, alarmaDeTarea } from '../../../personas/compartidas/misAlarmas.ts'
import { TeInvitan } from '../../../personas/compartidas/TeInvitan.tsx'
import { agendaDelDia } from '../../../rutina/agenda.ts'
import { usarDisparos } from '../../../rutina/alarmas/memoria.ts'
import { proximaAlarma } from '../../../rutina/alarmas/porSonar.ts'
import { PantallaHoy } from '../../../rutina/hoy/PantallaHoy.tsx'
import { usarRachas } from '../../../rutina/hoy/usarRachas.ts'
import { usarLogro } from '../../../rutina/logro.ts'
import { deshacerMarca, marcarSuceso } from '../../../rutina/marcar.ts'
import { abrirCapa } from '../../../shell/estado/capas.ts'
import { abrirRutina, cambiarDeDia, irAPantalla, usarNavegacion } from '../../../shell/estado/navegacion.ts'
import { usarMinuto } from '../../../shell/estado/reloj.ts'
import { usarSesion } from '../../../shell/estado/sesion.ts'
import { claveDeFecha, sumarDiasAClave } from '../../../shell/fechas.ts'
import { aparte } from '../../../shell/pantallas/aparte.tsx'

const ChipVersion = aparte(
  async () => (await import('../../../mantenimiento/version/ChipVersion.tsx')).ChipVersion,
  () => <div className="version" />,
)

export function Hoy() {
  const datos = usarDocumento(datos => datos)
  const ahora = usarMinuto(ahora => ahora)
  const desfase = usarNavegacion(({ desfase }) => desfase)
  const pospuestas = usarDisparos(({ pospuestas }) => pospuestas)
  const hoy = claveDeFecha(ahora)
  const fecha = sumarDiasAClave(hoy, desfase)
  return (
    <>
      <ChipVersion />
      <PantallaHoy
        fecha={fecha}
        esHoy={desfase === 0}
        ahora={ahora}
        sucesos={agendaDelDia(datos, fecha)}
        ajustes={datos.ajustes}
        motivos={datos.motivos}
        {...usarRachas(datos, hoy)}
        alarma={proximaAlarma(datos, ahora, pospuestas)}
        logro={usarLogro(fecha)}
        yoInvitado={usarSesion(({ yo }) => yo)}
        onCumplir={suceso => marcarSuceso(suceso, 'cumplido', fecha)}
        onSaltar={(suceso, excusa) => marcarSuceso(suceso, 'saltado', fecha, excusa ? { excusa } : {})}
        onDeshacer={suceso => deshacerMarca(suceso, fecha)}
        onCambiarDia={cambiarDeDia}
        onNuevaTarea={() => abrirCapa('editor', {})}
        onEditarTarea={({ id, origen }) => {
          const compartida = alarmaDeTarea(id)
          if (compartida) abrirCompartidas(compartida)
          else if (origen === 'tarea') abrirCapa('editor', { tarea: id })
          else abrirRutina(id)
        }}
        arriba={<TeInvitan />}
        onRutina={() => abrirRutina()}
        onVerPorque={() => irAPantalla('porque')}
      >
        {desfase === 0 && <TarjetaBibliaDeHoy plan={datos.biblia?.plan} hoy={fecha} />}
      </PantallaHoy>
    </>
  )
}
