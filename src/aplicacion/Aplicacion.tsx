/*
 * Lays out the application: hooks that run for its whole life, the current screen inside one main
 * element, and the layers from CAPAS beside it. The navigation store gives the screen id and the
 * direction; the id is also the key of main, so changing screen mounts a new element and runs
 * alMontar on it. Main waits until the lock has been open once, while the layers render
 * regardless.
 */
import { type CSSProperties, useRef } from 'react'
import { apartarBarraAlLeer } from '../bibliaApp/apartarBarra.ts'
import { usarLecturaBiblica } from '../bibliaApp/lecturaBiblica.ts'
import { usarSellado } from '../rutina/usarSellado.ts'
import { usarSonidoLogro } from '../rutina/usarSonidoLogro.ts'
import { recogerFoco } from '../shell/capas/foco.ts'
import { configuracion } from '../shell/configuracion.ts'
import { usarCapas } from '../shell/estado/capas.ts'
import { usarNavegacion } from '../shell/estado/navegacion.ts'
import { aparte } from '../shell/pantallas/aparte.tsx'
import { CapaProtegida, PantallaProtegida } from '../shell/pantallas/BarreraDeFallo.tsx'
import { usarApariencia } from './apariencia/usarApariencia.ts'
import { usarLecturaDeFondo } from './capas/lecturaDeFondo.ts'
import { CAPAS } from './capas/tabla.tsx'
import { Campana } from './navegacion/Campana.tsx'
import { deslizarEntrePestanas } from './navegacion/deslizar.ts'
import { usarAbrirBiblia } from './navegacion/usarAbrirBiblia.ts'
import { usarBotonAtras } from './navegacion/usarBotonAtras.ts'
import { usarTitulo } from './navegacion/usarTitulo.ts'
import { usarVueltaAHoy } from './navegacion/usarVueltaAHoy.ts'
import { PANTALLAS } from './pantallas/tabla.tsx'
import { usarHayPregunta } from './primerosPasos/teDespierto.ts'

const TarjetaTutorial = aparte(
  async () => (await import('../peliculas/TarjetaTutorial.tsx')).TarjetaTutorial,
  () => null,
)

export function Aplicacion() {
  usarApariencia()
  usarBotonAtras()
  usarVueltaAHoy()
  usarTitulo()
  usarAbrirBiblia()
  usarLecturaBiblica()
  usarSonidoLogro()
  usarSellado()
  usarLecturaDeFondo()
  const yaAbierta = usarYaAbierta()
  const hayPregunta = usarHayPregunta()
  const id = usarNavegacion(({ pantalla }) => pantalla)
  const direccion = usarNavegacion(({ direccion }) => direccion)
  // An id without an entry in the table shows hoy, though the key, the bell and the tutorial card
  // still get the original id.
  const Pantalla = PANTALLAS[id] ?? PANTALLAS.hoy!
  return (
    <div className="pantalla">
      {yaAbierta && (
        <main
          // La primera no llega de ningún sitio: se ve desde el principio.
          className={direccion === undefined ? 'pagina outline-none' : 'pagina llega outline-none'}
          style={{ '--dir': direccion } as CSSProperties}
          key={id}
          ref={alMontar}
        >
          <Campana pantalla={id} />
          <PantallaProtegida>
            {configuracion.tutoriales && !hayPregunta && <TarjetaTutorial seccion={id} />}
            <Pantalla />
          </PantallaProtegida>
        </main>
      )}
      {CAPAS.map(([nombre, Capa]) => (
        <CapaProtegida key={nombre} nombre={nombre}>
          <Capa />
        </CapaProtegida>
      ))}
    </div>
  )
}

/** Cerrada con código, la pantalla no existe hasta que se abre. Después sólo se esconde: espera lo que se dejó a medias. */
function usarYaAbierta(): boolean {
  const cerrada = usarCapas(({ cerradura }) => cerradura)
  const abierta = useRef(!cerrada)
  // This only goes from false to true: locked at the start gives false, unlocking gives true, and
  // locking again leaves it true, so main is not unmounted and keeps its state.
  abierta.current ||= !cerrada
  return abierta.current
}

/**
 * Being defined outside the component, this ref callback keeps its identity and runs once per
 * mounted main; an inline function would run again on each render and could take the focus back.
 */
function alMontar(pagina: HTMLElement) {
  const esLaPrimera = usarNavegacion.getState().direccion === undefined
  if (!esLaPrimera) recogerFoco(pagina)
  apartarBarraAlLeer(pagina)
  return deslizarEntrePestanas(pagina)
}
