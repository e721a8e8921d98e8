/*
 * Draws the bar at the foot: the current section, a shortcut to each other section where something
 * is waiting, and a sheet with the whole of VISTAS_PANEL. Bar and sheet share the same counts and
 * both move through irAVista, so the new section comes back as the vista prop. Only whether the
 * sheet is open is kept here.
 */
import ChevronUp from 'lucide-react/icons/chevron-up'
import { useState } from 'react'
import type { DatosPanel } from '../../mantenimiento/metricas/datosPanel.ts'
import { AlPie } from '../../shell/capas/AlPie.tsx'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { Insignia } from '../../shell/kit/marcas.tsx'
import { apartarSigno } from '../../shell/kit/signo.ts'
import { type IdVista, VISTAS_PANEL } from '../cifras/vistas.ts'
import { reportesNuevos } from '../informe/resumen.ts'
import { irAVista } from './sitio.ts'
import { usarEscribiendo } from './usarEscribiendo.ts'

interface Props {
  vista: IdVista
  datos: DatosPanel
}

/** Al pie, dónde se está y quién espera en otra parte. Se toca y suben las 22, cada una siempre en su sitio. */
export function Rumbo({ vista, datos }: Props) {
  const [abierto, setAbierto] = useState(false)
  // While this is true the bar is hidden by class and stays mounted.
  const escribe = usarEscribiendo()
  const { escuela, ayuda } = usarSesion(({ porAtender }) => porAtender)
  // A section with no entry gives undefined and one with nobody gives 0; both are falsy and show
  // no badge. With ayuda 2, escuela 0 and one new report, someone standing in buzon sees a single
  // shortcut: resumen, with a 2.
  const esperan: Partial<Record<IdVista, number>> = {
    resumen: ayuda,
    escuela,
    buzon: reportesNuevos(datos),
  }
  // Needs every IdVista to have its entry in VISTAS_PANEL; a missing one would break on
  // aqui.titulo.
  const aqui = VISTAS_PANEL.find(({ id }) => id === vista)!

  return (
    <>
      <AlPie nombre="Dónde estás" className={escribe ? 'rumbo hidden' : 'rumbo'}>
        <button
          type="button"
          className="toque"
          aria-haspopup="dialog"
          aria-label={`Secciones del panel: ${aqui.titulo}`}
          onClick={() => setAbierto(true)}
        >
          <Emoji emoji={aqui.emoji} />
          <span>{aqui.titulo}</span>
          <ChevronUp className="text-tenue" />
        </button>
        {VISTAS_PANEL.filter(({ id }) => id !== vista && esperan[id]).map(({ id, titulo, emoji }) => (
          <button
            key={id}
            type="button"
            className="toque espera-en"
            aria-label={`${titulo}: ${esperan[id]}`}
            onClick={() => irAVista({ vista: id })}
          >
            <Emoji emoji={emoji} />
            <Insignia>{esperan[id]}</Insignia>
          </button>
        ))}
      </AlPie>
      {abierto && (
        <Hoja nombre="Secciones del panel" alCerrar={() => setAbierto(false)}>
          <h2 className="nota">Secciones del panel</h2>
          <nav className="vistas-panel" aria-label="Secciones del panel">
            {VISTAS_PANEL.map(({ id, titulo, emoji }) => (
              <button
                key={id}
                type="button"
                className="toque"
                aria-pressed={id === vista}
                onClick={() => {
                  // The sheet has to be closed by hand: Rumbo stays mounted when the view changes,
                  // so abierto would otherwise remain true over the new section.
                  setAbierto(false)
                  irAVista({ vista: id })
                }}
              >
                <Emoji emoji={emoji} />
                <b>{titulo}</b>
                {esperan[id] ? <Insignia>{esperan[id]}</Insignia> : null}
              </button>
            ))}
          </nav>
        </Hoja>
      )}
    </>
  )
}

/** En tinta: sin la marca que le da color. */
const Emoji = ({ emoji }: { emoji: string }) => (
  <span className="signo text-tenue" aria-hidden="true">
    {apartarSigno(emoji)[0]}
  </span>
)
