import { useEffect } from 'react'
import { versiculoDelDia } from '../../devocional/diosContigo/versiculos.ts'
import { ID_ALARMA_PRUEBA } from '../../documento/documento.ts'
import { cambiarDocumento, usarDocumento } from '../../documento/usarDocumento.ts'
import { hayDespertador } from '../../rutina/alarmas/despertador.ts'
import { atenderDespertador, revisarAlarmas, usarDisparos } from '../../rutina/alarmas/usarDisparos.ts'
import { finDeItem } from '../../rutina/fases.ts'
import { marcarSuceso } from '../../rutina/marcar.ts'
import { PantallaAlarma } from '../../rutina/timbre/PantallaAlarma.tsx'
import { usarAbiertos } from '../../shell/capas/atras.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { volverAHoy } from '../../shell/estado/navegacion.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { horaDeMinutos } from '../../shell/minutos.ts'
import { trasPintar } from '../../shell/movimiento/trasPintar.ts'
import { abrirPantallaSala } from '../acciones/salas.ts'
import { callarLectura } from './usarVoz.ts'

export function Timbre() {
  usarVigilancia()
  const disparo = usarDisparos(({ disparo }) => disparo)
  const ajustes = usarDocumento(({ ajustes }) => ajustes)
  const motivos = usarDocumento(({ motivos }) => motivos)

  useEffect(() => {
    if (!disparo) return
    callarLectura()
    // Detrás de la alarma espera la pantalla de hoy, salvo que haya algo más abierto: se perdería lo escrito.
    if (usarAbiertos.getState().length === 1) volverAHoy()
  }, [disparo])

  if (!disparo) return null
  const { cerrar, posponer } = usarDisparos.getState()
  const responder = (estado: 'cumplido' | 'saltado', excusa?: string) => {
    // Primero se calla: mientras suena una alarma no se oye ninguna otra cosa.
    cerrar()
    trasPintar(() => marcarSuceso(disparo.suceso, estado, disparo.fecha, excusa))
  }
  return (
    <PantallaAlarma
      key={disparo.clave}
      disparo={disparo}
      ajustes={ajustes}
      motivos={motivos}
      verso={versiculoDelDia()}
      onCumplir={() => responder('cumplido')}
      onSaltar={() => responder('saltado', 'Saltado desde la alarma')}
      onEntrarEnSala={() => {
        const { sala, nombre } = disparo.suceso
        responder('cumplido')
        if (sala) abrirPantallaSala(sala, nombre, horaDeMinutos(finDeItem(disparo.suceso)), true)
      }}
      onPosponer={posponer}
      onCerrar={() => {
        if (disparo.esPrueba) quitarAlarmaDePrueba()
        cerrar()
      }}
    />
  )
}

/** Mira qué toca con cada minuto y con cada cambio. */
function usarVigilancia() {
  const ahora = usarMinuto(ahora => ahora)
  const datos = usarDocumento(datos => datos)
  const editando = usarCapas(({ editor }) => editor !== undefined)

  // biome-ignore lint/correctness/useExhaustiveDependencies: el documento sólo dice cuándo hay que volver a mirar.
  useEffect(() => {
    revisarAlarmas(new Date(), editando && !document.hidden)
  }, [ahora, datos, editando])

  useEffect(() => {
    if (editando || !hayDespertador()) return
    let espera: ReturnType<typeof setTimeout>
    const atender = () => enSilencio(atenderDespertador(), 'despertador')
    const alVolver = () => {
      clearTimeout(espera)
      espera = setTimeout(atender, 400)
    }
    atender()
    document.addEventListener('visibilitychange', alVolver)
    return () => {
      clearTimeout(espera)
      document.removeEventListener('visibilitychange', alVolver)
    }
  }, [editando])
}

/** Ya oyó una: la que traía la aplicación sobra. */
function quitarAlarmaDePrueba() {
  cambiarDocumento(datos => ({
    ...datos,
    tareas: datos.tareas.filter(({ id }) => id !== ID_ALARMA_PRUEBA),
  }))
}
