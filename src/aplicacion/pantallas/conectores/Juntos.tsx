/*
 * Builds the community screen from its separate parts: open rooms, today's devotional, recordings,
 * brothers, saved videos and the doors to other screens. It holds two things of its own: whether
 * there are open rooms, which the list of rooms reports and the screen receives, and a counter
 * used as key to start the screen afresh when an account is left.
 */
import AlarmClock from 'lucide-react/icons/alarm-clock'
import Gamepad2 from 'lucide-react/icons/gamepad-2'
import { useState } from 'react'
import { PantallaComunidad, type Puerta } from '../../../comunidad/juntos/PantallaComunidad.tsx'
import { leerDiaGuardado } from '../../../devocional/diasGuardados.ts'
import { abrirDia } from '../../../devocional/lector/sitio.ts'
import { TarjetaDevocionalDeHoy } from '../../../devocional/lector/TarjetaDevocionalDeHoy.tsx'
import { diaDelPlan } from '../../../devocional/plan.ts'
import { SeccionGrabaciones } from '../../../grabaciones/oir/SeccionGrabaciones.tsx'
import { VersionDeHermano } from '../../../mantenimiento/miembros/Versiones.tsx'
import { DevocionalesAbiertos } from '../../../pantallaSala/abiertas/DevocionalesAbiertos.tsx'
import { abrirCompartidas } from '../../../personas/compartidas/misAlarmas.ts'
import { abrirCapa } from '../../../shell/estado/capas.ts'
import { irAPantalla } from '../../../shell/estado/navegacion.ts'
import { usarMinuto } from '../../../shell/estado/reloj.ts'
import { usarSesion } from '../../../shell/estado/sesion.ts'
import { Desplegable } from '../../../shell/kit/Desplegable.tsx'
import { Espera } from '../../../shell/kit/estados.tsx'
import { aparte } from '../../../shell/pantallas/aparte.tsx'
import { salaDeCelula } from '../../acciones/salaDeCelula.ts'
import { abrirPantallaSala, ponerReunionEnRutina } from '../../acciones/salas.ts'
import { Cuidar } from './Cuidar.tsx'
import { HermanosDeLasCinco } from './HermanosDeLasCinco.tsx'

const VideosGuardados = aparte(
  async () => (await import('../../../salas/videos/VideosGuardados.tsx')).VideosGuardados,
  () => <Espera />,
)

/** Lo que se abre desde Juntos y tiene su propia pantalla: una nueva es un renglón. */
const PUERTAS: Puerta[] = [
  {
    nombre: 'Alarmas compartidas',
    texto: 'Alarmas',
    dibujo: <AlarmClock />,
    // Called with no arguments on purpose: abrirCompartidas takes an alarm id, and whatever the
    // caller passes must not be taken for one.
    alAbrir: () => abrirCompartidas(),
  },
  {
    nombre: 'Juegos de la Palabra',
    texto: 'Juegos',
    dibujo: <Gamepad2 />,
    alAbrir: () => abrirCapa('juegos', {}),
  },
]

/**
 * The third argument of abrirPantallaSala is the end hour. An open room has none here, so
 * undefined holds its place and conVoz lands fourth.
 */
const entrarEnAbierta = (canal: string, nombre: string, conVoz: boolean) =>
  abrirPantallaSala(canal, nombre, undefined, conVoz)

export function Juntos() {
  const uid = usarSesion(({ yo }) => yo?.uid)
  // Remembers whose screen this is. Going from nobody to «a» keeps vez at 0, so signing in loses
  // nothing; from «a» to nobody, or to «b», it becomes 1 and the new key discards all state below.
  // The change is made during render, so React repeats this component before drawing the old
  // content, and it stops there because uid now matches.
  const [de, setDe] = useState({ uid, vez: 0 })
  // Lives outside the keyed screen, so it outlasts a restart until DevocionalesAbiertos reports
  // again.
  const [haySalas, setHaySalas] = useState(false)
  // Looked up again with the minute clock, which also covers the change of day. Without a saved
  // text, onLeer is undefined and there is nothing to open.
  const hayTexto = usarMinuto(() => leerDiaGuardado(diaDelPlan()) !== null)
  // Si alguien salió de su cuenta en otra pestaña, lo que aquí se veía era suyo: se empieza de nuevo.
  if (de.uid !== uid) setDe({ uid, vez: de.uid ? de.vez + 1 : de.vez })

  return (
    <PantallaComunidad
      key={de.vez}
      ahora={usarMinuto(ahora => ahora)}
      onIrACuenta={() => irAPantalla('cuenta')}
      onPonerEnRutina={ponerReunionEnRutina}
      onEntrarEnSala={abrirPantallaSala}
      onLeer={hayTexto ? () => abrirDia() : undefined}
      puertas={PUERTAS}
      salaDeCelula={salaDeCelula}
      haySalas={haySalas}
      enReuniones={
        <>
          <DevocionalesAbiertos onEntrar={entrarEnAbierta} onHayAlgo={setHaySalas} />
          <TarjetaDevocionalDeHoy />
          <SeccionGrabaciones />
        </>
      }
      alModerar={<Cuidar />}
      enHermanos={
        <>
          <HermanosDeLasCinco enPerfil={VersionDeHermano} />
          <Desplegable
            id="videos-guardados"
            titulo="Videos guardados"
            resumen="Los que guardaste de las salas para ver luego"
          >
            <VideosGuardados />
          </Desplegable>
        </>
      }
      enPerfil={VersionDeHermano}
    />
  )
}
