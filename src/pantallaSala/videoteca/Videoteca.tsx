/*
 * Lists the shared videos with a text search and a tag filter, and lets one be projected in the
 * room. The abierto state decides which of three sheets is rendered: the list, the form for a new
 * video, or the sheet of one video. Search text and chosen tag live in Videoteca itself, so they
 * are still there on coming back from another sheet. Videos come from the query keyed 'videoteca',
 * and the tags on offer are derived from them at each render.
 */
import Share from 'lucide-react/icons/share'
import Trash from 'lucide-react/icons/trash'
import { useState } from 'react'
import { etiquetasPorUso } from '../../salas/videos/etiquetas.ts'
import { FilaVideo } from '../../salas/videos/FilaVideo.tsx'
import { listarVideos, quitarVideo, type VideoDeVideoteca } from '../../salas/videos/listas.ts'
import { enlaceCorto, miniaturaYoutube } from '../../salas/videos/youtube.ts'
import { mostrarAviso, pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { COMO_FUE, compartirTexto } from '../../shell/compartir/compartir.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Entrada } from '../../shell/kit/campos.tsx'
import { Espera, Perdido, Vacio } from '../../shell/kit/estados.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { HojaSala } from '../hojas/HojaSala.tsx'
import { EditorDeVideo } from './EditorDeVideo.tsx'

interface Props {
  /**
   * Gets the id of the video to project; the list does not close itself afterwards.
   */
  onElegir: (id: string) => void
  onCerrar: () => void
}

const TODAS = ''

/** Los vídeos que comparten quienes dirigen, para ponerlos en la sala. */
export function Videoteca({ onElegir, onCerrar }: Props) {
  // With no value yet, videos is an empty list, so the filtering and tag code below runs the same
  // while loading or after a failure.
  const { fase, valor: videos = [], repetir } = usarPregunta(listarVideos, 'videoteca')
  const [buscado, setBuscado] = useState('')
  const [elegida, setElegida] = useState(TODAS)
  // Undefined shows the list, 'nuevo' the form to add, and a video its own sheet.
  const [abierto, setAbierto] = useState<VideoDeVideoteca | 'nuevo'>()
  const etiquetas = etiquetasPorUso(videos)
  // A chosen tag can vanish when its last video is removed or retagged. The filter then falls back
  // to TODAS instead of leaving an empty list under a tag that is no longer offered. The choice
  // itself is kept in elegida, so it applies again if the tag returns.
  const etiqueta = etiquetas.includes(elegida) ? elegida : TODAS
  const cerrar = () => setAbierto(undefined)

  // These returns come after the hooks above, which must run in the same order at each render
  // whichever sheet is open.
  if (abierto === 'nuevo')
    return (
      <HojaSala nombre="Añadir un vídeo" alCerrar={cerrar}>
        <h2 className="titulo">Añadir un vídeo</h2>
        <EditorDeVideo sugeridas={etiquetas} onListo={cerrar} />
      </HojaSala>
    )
  // The sheet works on the video as it was when tapped; it is not looked up again in videos.
  if (abierto) return <UnVideo video={abierto} etiquetas={etiquetas} onCerrar={cerrar} />

  // casa expects the search text already trimmed and in lowercase, and that is done here: « Salmo
  // » arrives as «salmo». Tag and text must both match, so with the tag «fe» chosen, a video
  // titled «Salmo 23» without that tag stays out. A blank search matches every title and leaves
  // just the tag filter.
  const aLaVista = videos.filter(video => casa(video, buscado.trim().toLowerCase(), etiqueta))
  return (
    <HojaSala nombre="Mi lista de videos" alCerrar={onCerrar}>
      <h2 className="titulo">Mi lista de videos</h2>
      <p className="nota mt-3">
        La comparten tú y los moderadores. Toca «Proyectar» y todos lo verán en la sala.
      </p>
      {fase === 'cargando' && (
        <div className="mt-4">
          <Espera />
        </div>
      )}
      {fase === 'fallo' && (
        <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>
          No se pudo abrir la lista. Mira tu conexión.
        </Perdido>
      )}
      {videos.length > 0 && (
        <Entrada
          className="mt-3"
          aria-label="Buscar por título o etiqueta"
          placeholder="Buscar por título o etiqueta"
          enterKeyHint="search"
          autoComplete="off"
          value={buscado}
          onChange={({ currentTarget }) => setBuscado(currentTarget.value)}
        />
      )}
      {etiquetas.length > 0 && (
        <div className="etiquetas-de-videos">
          <Opciones
            nombre="Etiquetas"
            valor={etiqueta}
            alElegir={una => setElegida(una === etiqueta ? TODAS : una)}
            opciones={[
              { valor: TODAS, texto: 'Todas' },
              ...etiquetas.map(valor => ({ valor, texto: `#${valor}` })),
            ]}
          />
        </div>
      )}
      <ul className="lista videos">
        {aLaVista.map(video => (
          <FilaVideo
            key={video.id}
            imagen={miniaturaYoutube(video.id)}
            titulo={video.titulo}
            detalle={video.etiquetas.map(una => `#${una}`).join(' ')}
            alTocar={() => setAbierto(video)}
          >
            <button type="button" className="palabra toque" onClick={() => onElegir(video.id)}>
              Proyectar<span className="oculto"> {video.titulo}</span>
            </button>
          </FilaVideo>
        ))}
      </ul>
      {fase === 'lista' && aLaVista.length === 0 && (
        <Vacio>
          {videos.length === 0
            ? 'Todavía no hay vídeos. Añade uno, o ponlo en la sala: se guarda aquí solo.'
            : 'Ningún video con eso.'}
        </Vacio>
      )}
      <Boton ancho className="arriba" onClick={() => setAbierto('nuevo')}>
        Añadir un vídeo
      </Boton>
    </HojaSala>
  )
}

/** Busca tal como se escribe, con sus tildes. */
const casa = ({ titulo, etiquetas }: VideoDeVideoteca, buscado: string, etiqueta: string) =>
  (!etiqueta || etiquetas.includes(etiqueta)) &&
  (titulo.toLowerCase().includes(buscado) || etiquetas.some(una => una.includes(buscado)))

/**
 * Here onCerrar goes back to the list; it does not close the whole videoteca.
 */
interface PropsUno {
  video: VideoDeVideoteca
  etiquetas: string[]
  onCerrar: () => void
}

/** Uno de la lista: con qué se encuentra, y lo que se hace pocas veces con él. */
function UnVideo({ video, etiquetas, onCerrar }: PropsUno) {
  const { id, titulo } = video
  // Sends the title and the short link on separate lines. COMO_FUE translates the outcome into a
  // message, and an outcome without one shows nothing.
  async function compartir() {
    const como = COMO_FUE[await compartirTexto(`🎬 ${titulo}\n${enlaceCorto(id)}`, titulo)]
    if (como) mostrarAviso(como)
  }
  async function quitar() {
    // Saying no leaves the sheet open and the video untouched.
    if (!(await pedirConfirmacion(`¿Quitar «${titulo}» de la lista?`, { si: 'Quitar' }))) return
    // The sheet closes before the removal is finished, so there is no waiting on the network. That
    // is why a failure is told through mostrarAviso: this sheet is no longer there to show it.
    onCerrar()
    await quitarVideo('videoteca', id).catch(() => mostrarAviso('No se pudo quitar. Mira tu conexión.'))
  }
  return (
    <HojaSala nombre={titulo} alCerrar={onCerrar}>
      <h2 className="titulo">Etiquetas</h2>
      <EditorDeVideo inicial={video} sugeridas={etiquetas} onListo={onCerrar} />
      <div className="lista corta arriba">
        <Fila margen={<Share />} nombre="Compartir este vídeo" onClick={compartir} />
        <Fila className="peligro" margen={<Trash />} nombre="Quitar de la lista" onClick={quitar} />
      </div>
    </HojaSala>
  )
}
