import { useEffect, useMemo, useState } from 'react'
import { callarLectura } from '../../bibliaApp/voz/callar.ts'
import { comunidadGuardada } from '../../comunidad/comunidades/configuracion.ts'
import { horaDeInicioLocal, reunionDe } from '../../comunidad/comunidades/reuniones.ts'
import { versiculoDelDia } from '../../devocional/diosContigo/versiculos.ts'
import { ID_ALARMA_PRUEBA } from '../../documento/documento.ts'
import type { RegistroDia } from '../../documento/tipos.ts'
import { cambiarDocumento, usarDocumento } from '../../documento/usarDocumento.ts'
import { huboSesion } from '../../nube/sesion.ts'
import { hayDespertador } from '../../rutina/alarmas/despertador.ts'
import { loQueSuena, usarDisparos } from '../../rutina/alarmas/memoria.ts'
import type { Disparo } from '../../rutina/alarmas/porSonar.ts'
import {
  atenderDespertador,
  cerrarAlarma,
  posponerAlarma,
  revisarAlarmas,
  sonarOtraVez,
} from '../../rutina/alarmas/sonar.ts'
import { finDeItem } from '../../rutina/fases.ts'
import { yaAcabo } from '../../rutina/hoy/cierres.ts'
import { marcarALaVez } from '../../rutina/marcar.ts'
import { PantallaAlarma } from '../../rutina/sonando/PantallaAlarma.tsx'
import { usarAbiertos } from '../../shell/capas/atras.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { usarCierres } from '../../shell/estado/cierres.ts'
import { irAPantalla, volverAHoy } from '../../shell/estado/navegacion.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { horaDeMinutos, minutosDeHora } from '../../shell/minutos.ts'
import { trasPintar } from '../../shell/movimiento/trasPintar.ts'
import { probarSonido } from '../../shell/sonido/audio.ts'
import { alAbrirPuerta } from '../cerradura/puerta.ts'
import { sinLoPrivado } from '../cerradura/sinLoPrivado.ts'
import { entrarYa } from '../primerosPasos/pedirCuenta.ts'

export function AlarmaQueSuena() {
  usarVigilancia()
  const fila = usarDisparos(({ fila }) => fila)
  const suenan = loQueSuena(fila)
  const [disparo, ...otros] = suenan
  const ajustes = usarDocumento(({ ajustes }) => ajustes)
  const motivos = usarDocumento(({ motivos }) => motivos)
  const cerrada = usarCapas(({ cerradura }) => cerradura)

  const clave = fila[0]?.clave
  const esPrueba = fila[0]?.esPrueba
  useEffect(() => {
    if (!clave) return
    callarLectura()
    // Quien la prueba sigue después donde estaba.
    if (esPrueba) return
    // Detrás de la alarma espera la pantalla de hoy, salvo que haya algo más abierto: se perdería lo escrito.
    if (!usarCapas.getState().sala && usarAbiertos.getState().length === 1) volverAHoy()
  }, [clave, esPrueba])

  if (!disparo) return null
  const responder = (
    estado: RegistroDia['estado'],
    detalles: Partial<RegistroDia>,
    contestadas = lasQueSeContestan(suenan),
  ) => {
    // Primero se calla: mientras suena una alarma no se oye ninguna otra cosa.
    cerrarAlarma()
    if (contestadas.length === 0) return
    trasPintar(() => marcarALaVez(contestadas, estado, detalles, () => contestadas.forEach(sonarOtraVez)))
  }
  // De la de prueba no queda nada que hacer después de oírla.
  const empezar = () =>
    responder('cumplido', disparo.suceso.id === ID_ALARMA_PRUEBA ? {} : { empezado: true })
  const loSuyo = { disparo, otros, ajustes, motivos }
  return (
    <PantallaAlarma
      key={clave}
      {...(cerrada ? sinLoPrivado(loSuyo) : loSuyo)}
      verso={versiculoDelDia()}
      onCumplir={empezar}
      onSaltar={() => responder('saltado', { excusa: 'Saltado desde la alarma' })}
      onEntrarEnSala={() => {
        const { sala, nombre } = disparo.suceso
        // Cuenta estar, y no tocar: si ya acabó, o aún no tiene con qué entrar, lo apunta la sala cuando llegue.
        const llega =
          huboSesion() && !yaAcabo(disparo.suceso, disparo.fecha, new Date(), usarCierres.getState())
        if (llega) responder('cumplido', { empezado: true, entrando: true })
        else responder('cumplido', { empezado: true }, lasQueSeContestan(suenan).slice(1))
        const fin = horaDeMinutos(finDeItem(disparo.suceso))
        if (sala) alAbrirPuerta(() => entrarYa(sala, nombre, fin, true))
      }}
      onCompartir={() => {
        empezar()
        alAbrirPuerta(() => irAPantalla('mensaje'))
      }}
      onPosponer={posponerAlarma}
      onCerrar={() => {
        if (disparo.esPrueba) quitarAlarmaDePrueba()
        cerrarAlarma()
      }}
    />
  )
}

/** Un aviso previo sólo se lee, y a la de prueba no se le contesta por otra. */
function lasQueSeContestan(suenan: Disparo[]): Disparo[] {
  return suenan.filter(
    ({ tipo, suceso }, i) => i === 0 || (tipo === 'inicio' && suceso.id !== ID_ALARMA_PRUEBA),
  )
}

/** Mira qué toca con cada minuto y con cada cambio. */
function usarVigilancia() {
  const ahora = usarMinuto(ahora => ahora)
  const datos = usarDocumento(datos => datos)
  const enSala = usarCapas(({ sala }) => sala !== undefined)
  const tecleando = usarTecleo()
  const seReunen = usarReunionRecienEntrada(ahora)

  // biome-ignore lint/correctness/useExhaustiveDependencies: el minuto y el documento sólo dicen cuándo hay que volver a mirar.
  useEffect(
    () => revisarAlarmas(new Date(), { tecleando, enSala, seReunen }),
    [ahora, datos, tecleando, enSala, seReunen],
  )

  useEffect(() => {
    if (!hayDespertador()) {
      // En el navegador ha de sonar la página, y a las cinco de la mañana es tarde para saber si puede.
      const enCalma = self.requestIdleCallback ?? setTimeout
      enCalma(probarSonido)
      return
    }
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
  }, [])
}

/** Quien entró en la sala hace más que esto quizá se durmió esperando: a ésa hay que despertarla. */
const DESPIERTA_MS = 3_600_000

/** A qué minuto empieza la reunión de la sala en la que entró hace poco. */
function usarReunionRecienEntrada(ahora: Date): number | undefined {
  const canal = usarCapas(({ sala }) => sala?.canal)
  const entro = useMemo(() => canal && Date.now(), [canal])
  if (!canal || !entro || ahora.getTime() - entro > DESPIERTA_MS) return undefined
  const reunion = reunionDe({ canal }, comunidadGuardada().reuniones)
  return reunion && minutosDeHora(horaDeInicioLocal(reunion, ahora))
}

/** Quien lleva este rato sin escribir, ya paró. */
const PAUSA_MS = 5000

/** Si hay alguien escribiendo ahora mismo: la alarma le espera a que acabe la palabra, y no a que cierre lo que escribe. */
function usarTecleo(): boolean {
  const [tecleando, setTecleando] = useState(false)
  useEffect(() => {
    let pausa: ReturnType<typeof setTimeout>
    const parar = () => setTecleando(false)
    const alTeclear = () => {
      clearTimeout(pausa)
      pausa = setTimeout(parar, PAUSA_MS)
      setTecleando(true)
    }
    addEventListener('input', alTeclear, { capture: true })
    document.addEventListener('visibilitychange', parar)
    return () => {
      clearTimeout(pausa)
      removeEventListener('input', alTeclear, { capture: true })
      document.removeEventListener('visibilitychange', parar)
    }
  }, [])
  return tecleando
}

/** Ya oyó una: la que traía la aplicación sobra. */
function quitarAlarmaDePrueba() {
  cambiarDocumento(datos => ({
    ...datos,
    tareas: datos.tareas.filter(({ id }) => id !== ID_ALARMA_PRUEBA),
  }))
}
