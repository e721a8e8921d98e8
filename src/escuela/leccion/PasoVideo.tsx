/*
 * Builds the opening step of a lesson in one of two layouts: the film filling the page, or the
 * lesson's hook with a candle when there is no video. The social buttons are prepared once and
 * placed in whichever layout applies. The video element's ref is created here and shared, so that
 * Pelicula can attach and play it while CapaSocial reaches the same element.
 */
import BookOpen from 'lucide-react/icons/book-open'
import Play from 'lucide-react/icons/play'
import { type RefObject, useRef, useState } from 'react'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { Vela } from '../../shell/kit/luz.tsx'
import type { LeccionEscuela } from '../contenido/formas.ts'
import { BotonSocial } from '../piezas/BotonSocial.tsx'
import { CapaSocial } from '../social/CapaSocial.tsx'
import { usarCompartirEscuela } from '../social/compartir/usarCompartirEscuela.tsx'
import { textoParaCompartir } from '../social/textos.ts'
import { Paso } from './Clase.tsx'

interface Props {
  leccion: LeccionEscuela
  /** El del índice. */
  titulo: string
  /** El de quien aprende. */
  nombre: string
  direccion?: number
  onPalabra: () => void
}

/** El primer paso: la película, que llena la página; mientras no la haya, una frase y una vela. */
export function PasoVideo({ leccion, titulo, nombre, direccion, onPalabra }: Props) {
  const { id, gancho, video, imagen } = leccion
  // Stays null in the layout without video, so whoever receives it must allow for that.
  const cinta = useRef<HTMLVideoElement>(null)
  const { compartir, hoja } = usarCompartirEscuela()
  const comoSeLlama = `Lección ${id} · ${titulo}`
  // hoja is rendered beside the buttons because it comes from the same hook as compartir; leaving
  // it out would drop whatever that hook wants to show.
  const social = (
    <>
      <CapaSocial
        l={id}
        nombre={nombre}
        titulo={comoSeLlama}
        video={cinta}
        onEnviar={() =>
          compartir(textoParaCompartir({ tipo: 'leccion', id, titulo, gancho, video }), comoSeLlama, video)
        }
      >
        <BotonSocial icono={BookOpen} aria-label="Ir a los versículos" onClick={onPalabra}>
          Palabra
        </BotonSocial>
      </CapaSocial>
      {hoja}
    </>
  )
  const paso = { nombre: 'Vídeo de la lección', direccion }
  if (video) {
    return (
      <Paso {...paso} className="pelicula-clase sobre-pelicula">
        <Pelicula video={video} imagen={imagen} cinta={cinta} />
        {social}
        <p className="frase-clase">
          <b>Lección {id}</b>
          {gancho}
        </p>
      </Paso>
    )
  }
  return (
    <Paso {...paso} className="pagina abre-clase">
      <p className="etiqueta">Lección {id}</p>
      <p className="nombre">{gancho}</p>
      <p className="nota">🎬 Vídeo muy pronto</p>
      <div className="mesa-clase">
        <Vela queda={1} />
        {social}
      </div>
    </Paso>
  )
}

/** Mientras se ve, sólo ella: la frase y la sombra se van. */
function Pelicula({
  video,
  imagen,
  cinta,
}: {
  video: string
  /**
   * With an image there is something to show before playing, so nothing of the film is preloaded;
   * without one, the browser is asked for its metadata.
   */
  imagen?: string
  cinta: RefObject<HTMLVideoElement | null>
}) {
  // Follows the element's own events and not the tap on the disc, because the native controls can
  // also pause the film. Any pause therefore brings back the disc and hides the controls until it
  // plays again.
  const [corre, setCorre] = useState(false)
  return (
    <>
      {/* biome-ignore lint/a11y/useMediaCaption: lo que cuenta se lee en los pasos siguientes. */}
      <video
        ref={cinta}
        className={corre ? 'corre' : undefined}
        src={video}
        poster={imagen}
        preload={imagen ? 'none' : 'metadata'}
        playsInline
        controls={corre}
        onPlay={() => setCorre(true)}
        onPause={() => setCorre(false)}
        onEnded={() => setCorre(false)}
      />
      {!corre && (
        <button
          type="button"
          className="disco-pelicula"
          aria-label="Ver la lección"
          onClick={() =>
            cinta.current?.play().catch(() => mostrarAviso('No se pudo abrir el vídeo. Revisa tu conexión.'))
          }
        >
          <Play />
        </button>
      )}
    </>
  )
}
