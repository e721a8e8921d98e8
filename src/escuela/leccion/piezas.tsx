/*
 * Draws the pieces of a lesson's text: a verse to tap, the key idea and a note about churches.
 * Tapping a verse stores how far the page was scrolled in the started lesson and then opens the
 * Bible, so the reader can come back to the same place.
 */
import { textoParaLeer } from '../contenido/cargar.ts'
import type { Versiculo as DatosVersiculo } from '../contenido/formas.ts'
import { abrirCita } from '../pantalla/abrirCita.ts'
import { usarVista } from '../pantalla/vista.ts'

/** Se toca y se abre en la Biblia. `dentro`: entre dos párrafos de la lectura. */
export function Versiculo({ cita, texto, dentro }: DatosVersiculo & { dentro?: boolean }) {
  const escrito = <span className="escritura">«{textoParaLeer(texto)}»</span>
  return (
    <button
      type="button"
      className={dentro ? 'verso-clase dentro toque' : 'verso-clase toque'}
      onClick={({ currentTarget }) => {
        // Goes before opening the Bible: the scroll has to be measured while the lesson's page is
        // still in the document.
        recordarSitio(currentTarget)
        abrirCita(cita)
      }}
    >
      {dentro ? (
        <>
          {escrito}
          <span className="nota">{cita} · RV1909 · tocar para abrir en la Biblia</span>
        </>
      ) : (
        <>
          <span className="etiqueta ahora">{cita}</span>
          {escrito}
          <span className="nota">Tocar para abrirlo en la Biblia ›</span>
        </>
      )}
    </button>
  )
}

function recordarSitio(versiculo: HTMLElement) {
  // Stays undefined when the verse is not inside a `.pagina`.
  const bajado = versiculo.closest('.pagina')?.scrollTop
  // With no started lesson it remains undefined, so a tap never creates a half-filled one.
  usarVista.setState(({ empezada }) => ({ empezada: empezada && { ...empezada, bajado } }))
}

export function IdeaClave({ children }: { children: string }) {
  return (
    <section className="idea-clave">
      <p className="etiqueta ahora">Idea clave</p>
      <p className="titulo">{children}</p>
    </section>
  )
}

/** En qué difieren las iglesias: al final, y en voz baja. */
export function NotaIglesia({ children }: { children?: string }) {
  // A lesson without a note leaves no empty box.
  if (!children) return null
  return (
    <p className="a-tu-iglesia">
      <span className="signo" aria-hidden="true">
        ⛪
      </span>
      <span>{children}</span>
    </p>
  )
}
