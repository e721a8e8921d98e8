/*
 * Draws the card that opens the panel, with a verdict, how many people connected and the new
 * reports. It paints at once from the saved summary and, if that is missing or old, loads the
 * panel code in the background and reads the summary again. What is waiting comes from
 * `usarLoQueEspera`, fed with the reports in that summary, and `veredicto` joins both into one
 * sentence. When someone is asking for help, the way to talk to them appears under the card.
 */
import './acceso.css'
import ChevronRight from 'lucide-react/icons/chevron-right'
import { useEffect, useState } from 'react'
import { HablarleYa } from '../../mantenimiento/buzon/PidenAyuda.tsx'
import { claveEnCaracas } from '../../shell/fechas.ts'
import { Insignia } from '../../shell/kit/marcas.tsx'
import { diaCorto } from '../cifras/formatos.ts'
import { enOrden, veredicto } from '../informe/veredicto.ts'
import { Marca } from './bloques/Marca.tsx'
import { MiniSerie } from './bloques/MiniSerie.tsx'
import { usarLoQueEspera } from './queEspera.ts'
import { leerResumenPanel } from './resumenGuardado.ts'
import { abrirPanel } from './sitio.ts'

/**
 * Two minutes: a summary saved less than that ago is used without loading anything.
 */
const VALE_MS = 120_000
/**
 * Stands in for consumption when there is no summary. Its 'bien' tone matters: any other would
 * make `veredicto` add this text to the things that come after.
 */
const SIN_LEER = { texto: 'Consumo, personas y gastos', tono: 'bien' } as const

/** En Más, para quien lleva la aplicación: una frase, cuánta gente y lo que espera. Sale de lo guardado, sin esperar a la red. */
export function AccesoPanel() {
  const [resumen, setResumen] = useState(leerResumenPanel)

  // Runs once per mount. A failed load is swallowed on purpose of display: whatever was saved
  // stays on the card.
  useEffect(() => {
    const guardado = leerResumenPanel()
    if (guardado && Date.now() - guardado.en < VALE_MS) return
    let sigue = true
    // Leerlo lo guarda.
    import('./elPanel.ts')
      .then(({ elPanel }) => elPanel())
      .then(() => sigue && setResumen(leerResumenPanel()))
      .catch(() => {})
    // After unmounting, a load still under way finishes but no longer touches the state.
    return () => {
      sigue = false
    }
  }, [])

  const { esperan, pide } = usarLoQueEspera(resumen?.reportesNuevos ?? 0)
  // With neither a summary nor anything waiting, `veredicto` isn't asked and the card keeps its
  // general text.
  const hay = enOrden(esperan).length > 0
  const dice = resumen || hay ? veredicto(resumen ?? SIN_LEER, esperan, pide) : undefined

  // Sin red, lo guardado puede ser de ayer.
  const suDia = resumen ? claveEnCaracas(new Date(resumen.en)) : ''
  // Without a summary `suDia` is '' and never equals today. For an older day the card gives the
  // date and leaves out the comparison.
  const deHoy = suDia === claveEnCaracas(new Date())

  const tarjeta = (
    <button type="button" className="acceso-panel toque" onClick={() => abrirPanel()}>
      <span>
        <span className="etiqueta">Panel de control</span>
        <b>
          {dice && <Marca tono={dice.tono} />}
          {dice?.texto ?? SIN_LEER.texto}
        </b>
        <span className="nota block">
          {resumen ? (
            <>
              <span className="text-texto">{resumen.personas}</span>{' '}
              {resumen.personas === 1 ? 'conectada' : 'conectadas'} {deHoy ? 'hoy' : `el ${diaCorto(suDia)}`}
              {deHoy && resumen.comparado && ` · ${resumen.comparado}`}
            </>
          ) : (
            'Todo medido, en vivo'
          )}
        </span>
      </span>
      <span className="derecha">
        {resumen && resumen.reportesNuevos > 0 && (
          <span className="flex items-center gap-1.5">
            <span className="signo text-tenue" aria-hidden="true">
              📬
            </span>
            <Insignia>
              {resumen.reportesNuevos}
              <span className="oculto"> por decidir en el buzón</span>
            </Insignia>
          </span>
        )}
        {resumen && <MiniSerie serie={resumen.serie} />}
        <span className="acto">
          Abrir <ChevronRight className="flecha" />
        </span>
      </span>
    </button>
  )
  // Help goes beside the card, not within it, because the whole card is a single button.
  if (!pide) return tarjeta
  return (
    <>
      {tarjeta}
      <div className="mb-8">
        <HablarleYa />
      </div>
    </>
  )
}
