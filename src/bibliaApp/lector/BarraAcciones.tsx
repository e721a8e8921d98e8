/*
 * Shows the actions for the chosen verses in a bar and swaps its buttons for a colour or sending
 * panel when one is asked for. Actions that run from here go through hacer, which releases the
 * selection unless they report failure; writing a note is left to the parent through alAnotar.
 * Because a touched button can disappear with its panel, usarFocoDeBarra moves the focus to the
 * new content, and back to the text when the bar goes away.
 */
import ChevronLeft from 'lucide-react/icons/chevron-left'
import Copy from 'lucide-react/icons/copy'
import Heart from 'lucide-react/icons/heart'
import Highlighter from 'lucide-react/icons/highlighter'
import Image from 'lucide-react/icons/image'
import NotebookPen from 'lucide-react/icons/notebook-pen'
import Play from 'lucide-react/icons/play'
import Send from 'lucide-react/icons/send'
import Type from 'lucide-react/icons/type'
import X from 'lucide-react/icons/x'
import { type ComponentType, type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { AlPie } from '../../shell/capas/AlPie.tsx'
import { usarAtras } from '../../shell/capas/atras.ts'
import { ElegirSubrayado } from '../marcas/ElegirSubrayado.tsx'
import { gustan, usarGustados } from '../marcas/gustados.ts'
import { usarSePuedeOir } from '../voz/usarSePuedeOir.ts'
import {
  copiarEleccion,
  darMeGusta,
  enviarComoImagen,
  enviarComoTexto,
  oirDesde,
  quitarElColor,
  quitarMeGusta,
  subrayarEleccion,
} from './acciones.ts'
import type { Eleccion } from './reglas.ts'

interface Props {
  eleccion: Eleccion
  /** Alguno de los elegidos tiene color. */
  conColor: boolean
  alAnotar: () => void
  /** Deja de haber versículos elegidos. */
  alQuitar: () => void
}

/** Lo que se puede hacer con los versículos elegidos. */
export function BarraAcciones({ eleccion, conColor, alAnotar, alQuitar }: Props) {
  // Undefined stands for the main row of actions; the two panels exclude each other.
  const [eligiendo, setEligiendo] = useState<'color' | 'envio'>()
  const barra = usarFocoDeBarra(eligiendo)
  usarAtras(true, alQuitar)
  const sePuedeOir = usarSePuedeOir()
  const gusta = usarGustados(({ claves }) => gustan(claves, eleccion))

  /** Lo elegido se suelta cuando ya está hecho; si falla, sigue ahí para intentarlo otra vez. */
  const hacer = (accion: (eleccion: Eleccion) => unknown) => async () => {
    // Only a strict false keeps the selection: an action that returns undefined counts as done. A
    // rejected promise does not reach alQuitar either. The await lets synchronous and asynchronous
    // actions share this path.
    if ((await accion(eleccion)) !== false) alQuitar()
  }

  return (
    <AlPie nombre={eleccion.ref}>
      <div className="acciones-verso" ref={barra}>
        <header className="cabeza">
          <h2>{eleccion.ref}</h2>
          <button type="button" className="solo toque" aria-label="Quitar la selección" onClick={alQuitar}>
            <X />
          </button>
        </header>
        {eligiendo === 'color' && (
          <ElegirSubrayado
            etiqueta="Color del subrayado"
            onElegir={color => hacer(eleccion => subrayarEleccion(eleccion, color))()}
            onQuitar={conColor ? hacer(quitarElColor) : undefined}
          />
        )}
        {eligiendo === 'envio' && (
          <Acciones nombre="Cómo enviarlo">
            <Accion Icono={ChevronLeft} alTocar={() => setEligiendo(undefined)}>
              Atrás
            </Accion>
            <Accion Icono={Type} alTocar={hacer(enviarComoTexto)}>
              Como texto
            </Accion>
            <EnviarImagen alTocar={hacer(enviarComoImagen)} />
          </Acciones>
        )}
        {!eligiendo && (
          <Acciones>
            {sePuedeOir && (
              <Accion Icono={Play} alTocar={hacer(oirDesde)}>
                Oír
              </Accion>
            )}
            <Accion Icono={Heart} puesta={gusta} alTocar={hacer(gusta ? quitarMeGusta : darMeGusta)}>
              Me gusta
            </Accion>
            <Accion Icono={Highlighter} alTocar={() => setEligiendo('color')}>
              Subrayar
            </Accion>
            <Accion Icono={NotebookPen} alTocar={alAnotar}>
              Nota
            </Accion>
            <Accion Icono={Copy} alTocar={hacer(copiarEleccion)}>
              Copiar
            </Accion>
            <Accion Icono={Send} fuerte alTocar={() => setEligiendo('envio')}>
              Enviar
            </Accion>
          </Acciones>
        )}
      </div>
    </AlPie>
  )
}

function EnviarImagen({ alTocar }: { alTocar: () => Promise<void> }) {
  const [creando, setCreando] = useState(false)
  async function enviar() {
    setCreando(true)
    await alTocar()
    // The promise from hacer also resolves when the action returned false and the bar is still
    // there, so the button has to become usable again for another try.
    setCreando(false)
  }
  return (
    <Accion Icono={Image} fuerte ocupada={creando} alTocar={enviar}>
      {creando ? 'Creando…' : 'Como imagen'}
    </Accion>
  )
}

export function Acciones({ nombre, children }: { nombre?: string; children: ReactNode }) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: un `fieldset` no se deja repartir en columnas en todos los teléfonos.
    <div role="group" aria-label={nombre} className="acciones">
      {children}
    </div>
  )
}

interface PropsAccion {
  Icono: ComponentType
  fuerte?: boolean
  ocupada?: boolean
  /** Ya está hecho, y tocarla lo deshace. */
  puesta?: boolean
  alTocar: () => void
  children: ReactNode
}

/**
 * With puesta undefined the aria-pressed attribute is left out, so a plain action is not announced
 * as a toggle; false does write it.
 */
export function Accion({ Icono, fuerte, ocupada, puesta, alTocar, children }: PropsAccion) {
  return (
    <button
      type="button"
      className={`palabra toque ${fuerte ? 'ahora' : ''}`}
      disabled={ocupada}
      aria-pressed={puesta}
      onClick={alTocar}
    >
      <Icono /> {children}
    </button>
  )
}

/** La barra está al final de la página: el tabulador salta a ella desde el texto. */
export function enfocarAcciones() {
  // Takes the first button found after the header, which leaves out the X that drops the
  // selection. In the main row that is Oír, or Me gusta if there is no voice; in the sending
  // panel, Atrás.
  document.querySelector<HTMLElement>('.acciones-verso header ~ * button')?.focus()
}

/** Lo que se toca en la barra desaparece al tocarlo: el teclado sigue en ella y, cuando se va, en el texto. */
function usarFocoDeBarra(contenido: unknown) {
  const barra = useRef<HTMLDivElement>(null)
  const anterior = useRef(contenido)

  useEffect(() => {
    // On the first run both values are equal, so opening the bar does not take the focus away from
    // the text. It moves only when the panel changes.
    if (anterior.current !== contenido) enfocarAcciones()
    anterior.current = contenido
  }, [contenido])

  useLayoutEffect(() => {
    // The element is kept in a variable because barra.current may already be null when the cleanup
    // runs.
    const esta = barra.current
    return () => {
      // A layout cleanup runs before the bar leaves the document, while the focused button can
      // still be found inside it. If the focus was elsewhere, it is left there.
      if (!esta?.contains(document.activeElement)) return
      document.querySelector<HTMLElement>('.verso[tabindex="0"]')?.focus({ preventScroll: true })
    }
  }, [])

  return barra
}
