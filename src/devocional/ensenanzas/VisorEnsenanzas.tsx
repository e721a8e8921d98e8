/*
 * Shows the day's teachings as a row of cards to swipe through, and sends the centred one as an
 * image or as text. `usarEnsenanzas` brings the cards and `usarFila` works out from the scroll
 * position which one is in the centre; that position feeds the counter, the arrows and `Mandar`.
 * The chosen `tono` colours both the cards on the page and the image that is drawn, which is not
 * made until someone shares. `VisorEnsenanzas` puts all this on a full page, while `Ensenanzas`
 * can also be placed elsewhere on its own.
 */
import './ensenanzas.css'
import ChevronLeft from 'lucide-react/icons/chevron-left'
import ChevronRight from 'lucide-react/icons/chevron-right'
import Copy from 'lucide-react/icons/copy'
import X from 'lucide-react/icons/x'
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { copiar } from '../../shell/compartir/compartir.ts'
import { compartirImagen } from '../../shell/compartir/imagen.ts'
import { usarUnRato } from '../../shell/estado/usarUnRato.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Espera, Vacio } from '../../shell/kit/estados.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { movimientoReducido } from '../../shell/movimiento/curvas.ts'
import { usarFuncion } from '../../shell/uso.ts'
import type { DiaDevocional } from '../dias.ts'
import { dibujarEnsenanza, guardarTono, type Tono, tonoGuardado } from './dibujarEnsenanza.ts'
import { pedirEnsenanzas } from './pedirEnsenanzas.ts'
import type { TarjetaEnsenanza } from './tarjetas.ts'
import { textoParaCompartir } from './textoParaCompartir.ts'
import { VistaEnsenanza } from './VistaEnsenanza.tsx'

/**
 * `dev` may arrive after the first render; a change in its `subido` asks for the cards again.
 */
interface Props {
  /** El día del plan. */
  dia: number
  /** Su texto, si ya se tiene. */
  dev?: DiaDevocional | null
}

interface PropsVisor extends Props {
  /** Lo que pasa mientras tanto: se lee arriba. */
  cabecera?: ReactNode
  /** Lo que se quiere tener a mano, junto al botón. */
  micro?: ReactNode
  onCerrar: () => void
}

/** Lo que vale la pena mandar del devocional de hoy, a pantalla entera sobre la sala. */
export function VisorEnsenanzas({ dia, dev, cabecera, micro, onCerrar }: PropsVisor) {
  // The header falls back to the title when `cabecera` is null or undefined.
  return (
    <PaginaEncima nombre="Enseñanzas del día" deNoche alCerrar={onCerrar}>
      <div className="pagina">
        <header className="cabeza">
          <p>{cabecera ?? 'Enseñanzas del día'}</p>
          <span />
          <button type="button" className="solo toque -mr-3" aria-label="Volver a la sala" onClick={onCerrar}>
            <X />
          </button>
        </header>
        <Ensenanzas dia={dia} dev={dev} micro={micro} />
      </div>
    </PaginaEncima>
  )
}

/**
 * How long the waiting message may last before the empty notice takes its place.
 */
const LIMITE_MS = 20_000

/** Undefined mientras llegan. Si tardan demasiado, ninguna; y si al final llegan, ahí están. */
function usarEnsenanzas(dia: number, dev?: DiaDevocional | null): TarjetaEnsenanza[] | undefined {
  // Undefined means still waiting and an empty list means there are none to show; `Ensenanzas`
  // draws a different screen for each, so they must not be merged.
  const [tarjetas, setTarjetas] = useState<TarjetaEnsenanza[]>()
  // biome-ignore lint/correctness/useExhaustiveDependencies: el mismo texto puede venir en otro objeto.
  useEffect(() => {
    // Belongs to this run of the effect. If the day changes or the page closes, a late answer
    // finds it false and cannot replace the newer cards.
    let sigue = true
    // Goes back to waiting, so the previous day's cards are not shown under the new one.
    setTarjetas(undefined)
    // The last argument is what `setTarjetas` receives: an empty list. `sigue` stays true after
    // that, so cards that come in later still replace the notice.
    const limite = setTimeout(setTarjetas, LIMITE_MS, [])
    void pedirEnsenanzas(dia, dev).then(({ tarjetas }) => {
      if (!sigue) return
      clearTimeout(limite)
      setTarjetas(tarjetas)
    })
    return () => {
      sigue = false
      clearTimeout(limite)
    }
  }, [dia, dev?.subido])
  return tarjetas
}

/** Las del día, de una en una: se elige cómo es la imagen y se manda. */
export function Ensenanzas({ dia, dev, micro }: Props & { micro?: ReactNode }) {
  // The hooks go before the early returns, because React needs them in the same order on every
  // render.
  const tarjetas = usarEnsenanzas(dia, dev)
  const [tono, setTono] = useState(tonoGuardado)
  const { fila, actual, pasar, alMover } = usarFila()
  if (!tarjetas) return <Espera>Preparando las enseñanzas más poderosas de hoy…</Espera>
  if (tarjetas.length === 0) {
    return (
      <Vacio>
        Todavía no hay enseñanzas del devocional de hoy (puede ser la conexión). Ábrelas otra vez en un
        momento.
      </Vacio>
    )
  }
  // `actual` outlives a change of cards: if it was 5 and the new list has 3, this gives 2 and
  // `tarjetas[puesto]` still exists. With an empty list it would be -1, which is why that case
  // returns earlier.
  const puesto = Math.min(actual, tarjetas.length - 1)
  return (
    <section className="ensenanzas" aria-label="Enseñanzas del día">
      <ul ref={fila} onScroll={alMover}>
        {tarjetas.map(tarjeta => (
          <VistaEnsenanza key={tarjeta.texto} tarjeta={tarjeta} tono={tono} />
        ))}
      </ul>
      <p className="pasar">
        <Pasar nombre="Anterior" quedan={puesto > 0} alTocar={() => pasar(puesto - 1)}>
          <ChevronLeft />
        </Pasar>
        <span className="nota" aria-live="polite">
          {puesto + 1} de {tarjetas.length}
        </span>
        <Pasar nombre="Siguiente" quedan={puesto < tarjetas.length - 1} alTocar={() => pasar(puesto + 1)}>
          <ChevronRight />
        </Pasar>
      </p>
      <Opciones<Tono>
        nombre="Fondo de la imagen"
        valor={tono}
        opciones={[
          { valor: 'oscuro', texto: 'Oscuro' },
          { valor: 'claro', texto: 'Claro' },
        ]}
        alElegir={tono => {
          setTono(tono)
          // Stored as well, since the next opening starts from `tonoGuardado`.
          guardarTono(tono)
        }}
      />
      <Mandar tarjeta={tarjetas[puesto]} tono={tono} nombre={`${dia}-${puesto + 1}`} micro={micro} />
    </section>
  )
}

/** Cuál está en el centro de la fila, y cómo llevar otra. */
function usarFila() {
  // The scroll position is the source of truth. `pasar` moves the row without touching `actual`;
  // the scroll events that follow reach `alMover`, which updates it, so swiping and arrows share
  // one path.
  const fila = useRef<HTMLUListElement>(null)
  const [actual, setActual] = useState(0)
  const centroDe = ({ left, width }: DOMRect) => left + width / 2
  // Signed distance from the centre of the row to the centre of a card. With a row from 0 to 360
  // and a card starting at 340 and 300 wide, 490 - 180 = 310: that is how far to scroll right.
  // Negative means the card lies to the left.
  const lejos = (tarjeta: Element) =>
    centroDe(tarjeta.getBoundingClientRect()) - centroDe(fila.current!.getBoundingClientRect())
  return {
    fila,
    actual,
    alMover() {
      const distancias = [...fila.current!.children].map(tarjeta => Math.abs(lejos(tarjeta)))
      // The nearest card wins, and on a tie the first one. Positions match those in `tarjetas`
      // because the list's children are the cards, in the same order.
      setActual(distancias.indexOf(Math.min(...distancias)))
    },
    pasar(a: number) {
      const behavior = movimientoReducido() ? 'auto' : 'smooth'
      // `a` must be the position of an existing card; the arrows ensure it by being disabled at
      // both ends.
      fila.current?.scrollBy({ left: lejos(fila.current.children[a]), behavior })
    },
  }
}

interface PropsPasar {
  nombre: string
  quedan: boolean
  alTocar: () => void
  children: ReactNode
}

/**
 * Disabled rather than removed at the ends, so the other arrow and the counter keep their places.
 */
function Pasar({ nombre, quedan, alTocar, children }: PropsPasar) {
  return (
    <button type="button" className="solo toque" aria-label={nombre} disabled={!quedan} onClick={alTocar}>
      {children}
    </button>
  )
}

interface PropsMandar {
  tarjeta: TarjetaEnsenanza
  tono: Tono
  /** Lo que la distingue en el nombre de su archivo. */
  nombre: string
  micro?: ReactNode
}

function Mandar({ tarjeta, tono, nombre, micro }: PropsMandar) {
  // Disables the share button while an image is being made, so a second tap does not start another
  // one.
  const [haciendo, setHaciendo] = useState(false)
  const [dicho, setDicho] = usarUnRato('', 4000)

  async function compartir() {
    setHaciendo(true)
    // Clears the previous result, so that an old message is not read as the answer to this
    // attempt.
    setDicho('')
    try {
      const imagen = await dibujarEnsenanza(tarjeta, tono)
      const archivo = `pradelo-ensenanza-${nombre}.jpg`
      // Gets the same text that the copy button uses, so the two ways of sending say the same
      // thing.
      const como = await compartirImagen(
        imagen,
        archivo,
        'Compartir la enseñanza',
        textoParaCompartir(tarjeta),
      )
      usarFuncion('sala:ensenanza-compartida')
      setDicho(COMO_FUE[como])
    } catch {
      // Reached when something throws, such as the drawing. A share that ends in 'fallo' without
      // throwing takes its message from `COMO_FUE`.
      setDicho('No se pudo crear la imagen.')
    }
    // After the `try`, so the button comes back on success and on failure alike.
    setHaciendo(false)
  }

  async function copiarTexto() {
    const como = await copiar(textoParaCompartir(tarjeta))
    setDicho(
      como === 'copiado' ? 'Texto copiado, con el enlace para descargar Pradelo.' : 'No se pudo copiar.',
    )
  }

  return (
    <>
      <p className="nota text-center" role="status">
        {dicho || 'Del devocional de hoy. Los versículos van tal cual del texto.'}
      </p>
      <div className="con-la-ensenanza">
        {micro}
        <Boton variante="fuerte" deshabilitado={haciendo} onClick={compartir}>
          {haciendo ? 'Preparando la imagen…' : 'Compartir'}
        </Boton>
        <button type="button" className="solo toque" aria-label="Copiar texto" onClick={copiarTexto}>
          <Copy />
        </button>
      </div>
    </>
  )
}

/**
 * Keyed by the result of `compartirImagen`. The empty text for 'compartido' makes the status line
 * fall back to its usual note.
 */
const COMO_FUE = {
  compartido: '',
  descarga: 'Imagen descargada. El texto con el enlace quedó copiado.',
  fallo: 'No se pudo compartir la imagen. Prueba otra vez.',
}
