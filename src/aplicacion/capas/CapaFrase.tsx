/*
 * Shows the phrase held in the layer store as a card, and takes it away by time, by a tap or by a
 * change of screen. `queda` and `envio` decide whether the clock runs: a release sets a new
 * `queda`, and an effect turns it into two timers, one for the exit animation and one for closing.
 * Every way out ends in `cerrarCapa('frase')`, which unmounts the card.
 */
import { useEffect, useRef, useState } from 'react'
import { Portal } from '../../shell/capas/Portal.tsx'
import { compartirFrase, type ResultadoCompartir } from '../../shell/compartir/compartir.ts'
import { cerrarCapa, usarCapas } from '../../shell/estado/capas.ts'
import { usarNavegacion } from '../../shell/estado/navegacion.ts'
import { CitaGuardable } from '../../shell/kit/CitaGuardable.tsx'

type Frase = NonNullable<ReturnType<typeof usarCapas.getState>['frase']>

/**
 * Milliseconds of exit, taken from the total and not added to it: a card with 6000 starts leaving
 * at 5780. A tap sets `queda` to this same value, so the exit starts at once (220 − 220 = 0).
 */
const SALIDA = 220

/** Si hay un aviso, le deja el sitio y sube. */
const SITIO =
  'sobre-barra z-40 transition-transform duration-brisel ease-brisel in-[body:has(.aviso)]:-translate-y-[calc(3rem+32px)]'

/** Un versículo se escribe aquí algo más pequeño que en la Biblia, para tapar menos. */
const TARJETA =
  'select-none rounded-boton bg-superficie-alta px-5 pt-4 pb-1 ' +
  'shadow-aviso [--text-escritura:1.1875rem] [--text-escritura--line-height:1.45] [&_figcaption]:min-h-8'

/** La frase que sigue a una marca. */
export function CapaFrase() {
  // The text is the card's key: another phrase gets fresh state, while the same one said again
  // keeps its card and its current `queda`, and only the timers restart. The status region stays
  // mounted while empty so that screen readers notice what is put into it.
  const frase = usarCapas(({ frase }) => frase)
  return (
    <Portal>
      <div role="status" className={SITIO}>
        {frase && <Tarjeta key={frase.texto} frase={frase} />}
      </div>
    </Portal>
  )
}

function Tarjeta({ frase }: { frase: Frase }) {
  const { texto, fuente = '', gloria, que, deshacer } = frase
  // Cuánto sigue a la vista; null mientras un dedo la sujeta.
  const [queda, setQueda] = useState<number | null>(deshacer ? 15_000 : 6000)
  const [envio, setEnvio] = useState<'preparando' | ResultadoCompartir>()
  const [sale, setSale] = useState(false)
  const tocada = useRef(0)
  // Held by a finger or being shared, the card has no timers. When that ends the whole `queda`
  // counts again, not what remained of it.
  const quieta = queda === null || envio === 'preparando'

  // biome-ignore lint/correctness/useExhaustiveDependencies: la misma frase dicha otra vez empieza de nuevo.
  useEffect(() => {
    // Undoes an exit already under way, as when a finger lands in the last 220 ms.
    setSale(false)
    if (quieta) return
    // `setTimeout` hands its extra arguments to the callback: this calls `setSale(true)`, and the
    // next one `cerrarCapa('frase')`.
    const salir = setTimeout(setSale, queda - SALIDA, true)
    const quitar = setTimeout(cerrarCapa, queda, 'frase')
    return () => {
      clearTimeout(salir)
      clearTimeout(quitar)
    }
  }, [frase, queda, quieta])

  usarCierreAlCambiarDePantalla(frase)

  function soltar({ type, target, timeStamp }: React.PointerEvent) {
    // Released at 349 ms it is a tap; at 350 it was a hold.
    const toque = type === 'pointerup' && timeStamp - tocada.current < 350
    // `queda` is null only while the card is held, so a mouse that merely passes over it changes
    // nothing. A tap on a button gets 3000 instead of the quick exit, which leaves time for the
    // button's own click.
    if (queda === null) setQueda(toque && !(target as Element).closest('button') ? SALIDA : 3000)
  }

  return (
    <article
      className={`${TARJETA} ${sale ? 'brindis-sale' : 'brindis-entra'}`}
      onPointerDown={({ timeStamp }) => {
        tocada.current = timeStamp
        setQueda(null)
      }}
      onPointerUp={soltar}
      onPointerCancel={soltar}
      onPointerLeave={soltar}
      onContextMenu={evento => evento.preventDefault()}
    >
      {que && <p className="mb-2 font-medio">{que}</p>}
      <CitaGuardable texto={texto} fuente={fuente} compartible={false} escritura={/\d:\d/.test(fuente)} />
      <div className="flex items-center justify-between gap-3">
        {gloria && <span className="nota py-2">✝ Para la gloria de Dios</span>}
        {deshacer && (
          <button
            type="button"
            className="palabra toque"
            onClick={() => {
              // Closing goes first: if `deshacer` opened a phrase of its own, closing afterwards
              // would take that one away.
              cerrarCapa('frase')
              deshacer()
            }}
          >
            Deshacer
          </button>
        )}
        <button
          type="button"
          className="palabra toque ml-auto shrink-0 whitespace-nowrap"
          disabled={envio === 'preparando'}
          onClick={async () => {
            // This stops the clock and disables the button; the result changes the label and lets
            // the clock run again.
            setEnvio('preparando')
            setEnvio(await compartirFrase({ texto, fuente }))
          }}
        >
          {envio ? ROTULOS[envio] : '📤 Compartir'}
        </button>
      </div>
    </article>
  )
}

const ROTULOS = {
  preparando: 'Preparando…',
  compartido: '📤 Compartir',
  copiado: 'Copiada ✓',
  fallo: 'No se pudo',
}

/** Otra pantalla se la lleva, salvo que acabe de salir: la alarma, al contestarla, abre Hoy. */
function usarCierreAlCambiarDePantalla(frase: Frase) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: cada frase cuenta su tiempo.
  useEffect(() => {
    const puesta = Date.now()
    // The unsubscribe function is returned as the effect's cleanup, so each phrase has one
    // listener with its own starting time.
    return usarNavegacion.subscribe((ahora, antes) => {
      if (ahora.pantalla !== antes.pantalla && Date.now() - puesta >= 500) cerrarCapa('frase')
    })
  }, [frase])
}
