/*
 * Shows the control panel from one reading of elPanel, with the choices kept in usarSitio (view,
 * day, period, filter, person) deciding what is drawn from it. PantallaConsumo keeps that reading
 * fresh on a timer, when the network returns and when another day is chosen, then hands it to
 * Vista. Vista mounts the component VISTAS has for the view or, when there is none, draws the
 * section built by informeDeVista. Exports go through paraLlevar, which calls the same builder
 * with its own options.
 */
import './panel.css'
import RefreshCw from 'lucide-react/icons/refresh-cw'
import { useCallback, useEffect, useMemo, useState } from 'react'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { claveEnCaracas } from '../../shell/fechas.ts'
import { Desplegable } from '../../shell/kit/Desplegable.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { Volver } from '../../shell/pantallas/Subpantalla.tsx'
import { usarCadaRato } from '../cadaRato.ts'
import { enCasa } from '../casa.ts'
import { diaCorto, horaDe } from '../cifras/formatos.ts'
import { type IdVista, VISTAS_PANEL } from '../cifras/vistas.ts'
import { BotonesExportar } from '../informe/BotonesExportar.tsx'
import { informeDeVista } from '../informe/informeDeVista.ts'
import { reportesNuevos, ultimosDias } from '../informe/resumen.ts'
import { decidirReporte, elegirDia, elPanel, type Leido, porQueNoSeLee } from './elPanel.ts'
import { Informe } from './Informe.tsx'
import { type Pendiente, usarLoQueEspera } from './queEspera.ts'
import { Rumbo } from './Rumbo.tsx'
import { salirDelPanel, usarSitio } from './sitio.ts'
import { usarPorMirarEnLaEscuela } from './usarPorMirarEnLaEscuela.ts'
import { DEBAJO, VISTAS } from './vistas.tsx'

/**
 * The import() sits inside a function, so the module is requested only when aparte calls it, and
 * the named export is picked out of the result.
 */
const PerfilDeHermano = aparte(
  async () => (await import('../../personas/actividad/PerfilDeHermano.tsx')).PerfilDeHermano,
  () => null,
)
const Respaldo = aparte(
  async () => (await import('../vistas/respaldo/TarjetaRespaldo.tsx')).TarjetaRespaldo,
  () => null,
)

/**
 * One minute. A tick that finds the focus in an input or textarea is skipped, not queued: the next
 * one tries again.
 */
const CADA_MS = 60_000

/** El panel de quien lleva la aplicación. Lo que alguien esté escribiendo en él sigue ahí aunque una lectura falle. */
export function PantallaConsumo({ onVolver }: { onVolver: () => void }) {
  // leido can be present while perdida is true. In that case the content below is hidden rather
  // than unmounted, which is what keeps half-written text alive until a later reading works.
  const { fase, valor: leido, trayendo, perdida, repetir } = usarPregunta(elPanel)
  const persona = usarSitio(({ persona }) => persona)
  const elegida = usarSitio(({ vista }) => vista)
  // Zero until the first reading arrives, so the default view can still move from resumen to buzon
  // at that moment.
  const nuevos = leido ? reportesNuevos(leido.datos) : 0
  const pendiente = usarLoQueEspera(nuevos)
  // Se abre por quien pide ayuda; si llega después, lo que se tenía delante no cambia.
  const [pedian] = useState(pendiente.pide !== undefined)
  // A view chosen by hand wins. Otherwise two new reports open buzon, unless somebody was already
  // asking for help on the first render: then it is resumen, however many reports there are.
  const vista = elegida ?? (nuevos > 0 && !pedian ? 'buzon' : 'resumen')
  const noSeLee = fase === 'fallo' || perdida
  // Compares the day of the reading with the chosen one, where undefined stands for today. With no
  // reading yet it is false, so the effect below does not add a second request to the first load.
  const deOtroDia = usarSitio(({ dia }) => leido !== undefined && leido.dia !== dia)
  usarCadaRato(
    // A quien escribe no se le tapa el campo porque una lectura falle.
    useCallback(() => {
      if (!document.activeElement?.matches('input, textarea')) repetir()
    }, [repetir]),
    CADA_MS,
  )
  // Reads again as soon as the connection returns instead of waiting for the next tick. The
  // cleanup removes the same function it added, so a new repetir leaves no old listener behind.
  useEffect(() => {
    addEventListener('online', repetir)
    return () => removeEventListener('online', repetir)
  }, [repetir])
  usarPorMirarEnLaEscuela(vista)
  // salirDelPanel is returned, not called: with empty dependencies it runs as the cleanup when the
  // panel unmounts.
  useEffect(() => salirDelPanel, [])
  // biome-ignore lint/correctness/useExhaustiveDependencies: si se está trayendo hay que mirarlo ahora: puede acabar de empezar.
  useEffect(() => {
    // A failed reading stops here, or the effect would retry without pause; the button, the timer
    // or the network take over. The state in flight is asked of elPanel itself because the
    // rendered trayendo may be behind. When a reading for the old day ends, the change in trayendo
    // runs this again and the new day is requested.
    if (deOtroDia && !perdida && !elPanel.sabida().trayendo) repetir()
  }, [deOtroDia, trayendo, perdida, repetir])

  return (
    <>
      <header className="cabeza-panel">
        <Volver onVolver={onVolver} />
        {leido && !noSeLee && (
          <>
            <button
              type="button"
              className="solo toque"
              aria-label="Actualizar el panel"
              aria-disabled={trayendo}
              onClick={() => !trayendo && repetir()}
            >
              <RefreshCw className={trayendo ? 'animate-spin' : undefined} />
            </button>
            <BotonesExportar
              compacto
              nombre="informe-completo"
              titulo="Informe completo"
              informes={() => DEL_INFORME.map(vista => paraLlevar(vista, leido, pendiente))}
            />
          </>
        )}
      </header>
      {noSeLee && (
        <div className="arriba">
          <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>{porQueNoSeLee()}</Perdido>
        </div>
      )}
      {fase === 'cargando' && (
        <div className="arriba">
          <Espera>Leyendo el panel</Espera>
        </div>
      )}
      {leido && (
        <div hidden={noSeLee}>
          <div className="al-dia nota">
            <h1>
              Panel de control
              <span className="block">{trayendo ? 'Actualizando…' : `En vivo · ${horaDe(leido.en)}`}</span>
            </h1>
            {/* Quien pide ayuda va delante de todo. */}
            {!(vista === 'resumen' && pendiente.pide) && <Respaldo />}
          </div>
          <div key={vista} className="asoma">
            <Vista vista={vista} leido={leido} pendiente={pendiente} />
          </div>
        </div>
      )}
      {leido && !noSeLee && <Rumbo vista={vista} datos={leido.datos} />}
      {persona && (
        <PerfilDeHermano uid={persona} onCerrar={() => usarSitio.setState({ persona: undefined })} />
      )}
    </>
  )
}

interface PropsVista {
  vista: IdVista
  leido: Leido
  pendiente: Pendiente
}

/**
 * The wrapper around it is keyed by vista, so changing view mounts everything here afresh and
 * local state, such as an unfolded list, starts over. A new reading of the same view keeps it.
 */
function Vista({ vista, leido, pendiente }: PropsVista) {
  const { datos } = leido
  const dia = usarSitio(({ dia }) => dia)
  const periodoFunciones = usarSitio(({ periodo }) => periodo)
  const filtroEvento = usarSitio(({ filtro }) => filtro)
  const porAtender = usarSesion(({ porAtender }) => porAtender)
  const { esperan, pide } = pendiente
  // Built even when a Panel draws the view, because its titulo names the export block at the foot.
  const seccion = useMemo(
    () => informeDeVista(vista, datos, { periodoFunciones, filtroEvento, enCasa, esperan, pide }),
    [vista, datos, periodoFunciones, filtroEvento, esperan, pide],
  )
  // Views without an entry fall to Informe. For dia there is a wait in between: until the reading
  // matches the chosen day, the previous day's figures must not appear under the new choice.
  const Panel = VISTAS[vista]
  return (
    <>
      {vista === 'dia' && <ElegirDia dia={dia} />}
      {Panel ? (
        <Panel datos={datos} decidirReporte={decidirReporte} />
      ) : vista === 'dia' && leido.dia !== dia ? (
        <div className="arriba">
          <Espera>Leyendo ese día</Espera>
        </div>
      ) : (
        <Informe seccion={seccion} datos={datos} />
      )}
      {DEBAJO[vista] && (
        <div className="grupo">
          {DEBAJO[vista].map(({ titulo, espera, Panel }) => (
            <Desplegable
              key={titulo}
              id={`panel-${espera}`}
              titulo={titulo}
              resumen={porAtender[espera] > 0 && `${porAtender[espera]} por revisar`}
            >
              <Panel datos={datos} decidirReporte={decidirReporte} />
            </Desplegable>
          ))}
        </div>
      )}
      {!SIN_LLEVAR.includes(vista) && (
        <section className="llevarse">
          <h2 className="nota">Llevarse «{seccion.titulo}»</h2>
          <BotonesExportar
            nombre={vista}
            titulo={seccion.titulo}
            informes={() => [paraLlevar(vista, leido, pendiente)]}
          />
        </section>
      )}
    </>
  )
}

/** Los que no dicen nada fuera de la pantalla. */
const SIN_LLEVAR: IdVista[] = [
  'versiones',
  'compartidas',
  'devocionales',
  'motivos',
  'llamada',
  'respuestas',
  'escuela',
]
/**
 * Worked out once, when the module loads, in the order of VISTAS_PANEL. biblioteca and moderadores
 * stay out of the full report but can still be exported one by one, since Vista only looks at
 * SIN_LLEVAR.
 */
const DEL_INFORME = VISTAS_PANEL.map(({ id }) => id).filter(
  id => ![...SIN_LLEVAR, 'biblioteca', 'moderadores'].includes(id),
)

/**
 * Runs from the informes callbacks, outside rendering, so it takes period and filter with
 * getState() instead of the hook: the export uses what is chosen at the moment of the call.
 */
function paraLlevar(vista: IdVista, { datos }: Leido, { esperan }: Pendiente) {
  const { periodo, filtro } = usarSitio.getState()
  return informeDeVista(vista, datos, {
    periodoFunciones: periodo,
    filtroEvento: filtro,
    todos: true,
    enCasa,
    esperan,
  })
}

/**
 * The labels go by position: after reverse() the first day has to be today and the second
 * yesterday; the rest use diaCorto. Choosing today stores undefined instead of its key, so a panel
 * left open past midnight in Caracas moves on to the new day rather than staying on the old one.
 */
function ElegirDia({ dia }: { dia?: string }) {
  const hoy = claveEnCaracas(new Date())
  const dias = ultimosDias().reverse()
  return (
    <div className="dias-panel">
      <Opciones
        nombre="Día del reporte"
        valor={dia ?? hoy}
        alElegir={elegido => elegirDia(elegido === hoy ? undefined : elegido)}
        opciones={dias.map((valor, i) => ({ valor, texto: ['Hoy', 'Ayer'][i] ?? diaCorto(valor) }))}
      />
    </div>
  )
}
