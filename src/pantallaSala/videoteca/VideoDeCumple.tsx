/*
 * On a day with birthdays, shows the pinned birthday video with a way to project it, or a field to
 * paste a link and pin one. Pinning and projecting both run through the same guardar, so they
 * share one busy flag and one error message under the section. Tapping the pinned row switches to
 * the paste field through cambiando.
 */
import { useState } from 'react'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { FilaVideo } from '../../salas/videos/FilaVideo.tsx'
import { anadirAVideoteca, listarVideos } from '../../salas/videos/listas.ts'
import { miniaturaYoutube, tituloDeYoutube } from '../../salas/videos/youtube.ts'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { usarGuardar } from '../../shell/cargar/usarGuardar.ts'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { usarCumplenHoy } from '../cumple/cumplenHoy.ts'
import { PegarEnlace } from './PegarEnlace.tsx'

const ETIQUETA_CUMPLE = 'cumpleaños'

interface Props {
  /** Dice si se pudo. */
  alProyectar: (id: string) => Promise<boolean>
}

/** El día que alguien cumple años, el vídeo con que se le felicita: el último de la lista con esa etiqueta. */
export function VideoDeCumple({ alProyectar }: Props) {
  const cumplen = usarCumplenHoy().length > 0
  // The early return has to wait until the hooks have run, so on a day without birthdays the query
  // hook is still called, with undefined as its key.
  const { fase, valor: videos = [] } = usarPregunta(listarVideos, cumplen ? 'videoteca' : undefined)
  // True for whatever video the room has on, this one included; the Proyectar button then gives
  // way to a note.
  const yaHayOtro = usarEnSala(({ ficha }) => Boolean(ficha?.video))
  const [cambiando, setCambiando] = useState(false)
  const { guardando, fallo, guardar } = usarGuardar()
  if (!cumplen || fase === 'cargando') return null

  // Takes the first match in the order listarVideos gives. The tag need not be exact: «Cumpleaños
  // 2» is lowercased and contains «cumple», so it counts.
  const fijado = videos.find(({ etiquetas }) => etiquetas.some(una => una.toLowerCase().includes('cumple')))
  const fijar = (id: string) =>
    guardar(async () => {
      // An empty title from YouTube falls back to a fixed one, so the row has a name.
      const titulo = (await tituloDeYoutube(id)) || 'Cumpleaños cristiano'
      await anadirAVideoteca({ id, titulo, etiquetas: [ETIQUETA_CUMPLE] })
      // Reached once the video has been added; if an await above rejects, the paste field stays
      // open for another try.
      setCambiando(false)
    }, 'No se pudo fijar. Mira tu conexión.')
  const proyectar = (id: string) =>
    guardar(async () => {
      // alProyectar reports failure as false, so it is turned into a rejection, the form in which
      // guardar's work signals that it failed.
      if (!(await alProyectar(id))) throw new Error('sin-poner')
    }, 'No se pudo poner el video. Mira tu conexión.')

  return (
    <section className="mt-6">
      <Etiqueta como="h3">vídeo de cumpleaños</Etiqueta>
      {fijado && !cambiando ? (
        <>
          <ul className="lista videos">
            <FilaVideo
              imagen={miniaturaYoutube(fijado.id)}
              titulo={fijado.titulo}
              alTocar={() => setCambiando(true)}
              detalle="Cambiar el vídeo fijado"
            >
              {!yaHayOtro && (
                <button type="button" className="palabra toque" onClick={() => proyectar(fijado.id)}>
                  Proyectar<span className="oculto"> {fijado.titulo}</span>
                </button>
              )}
            </FilaVideo>
          </ul>
          {yaHayOtro && <p className="nota">Ya hay un vídeo puesto: quítalo para proyectar este.</p>}
        </>
      ) : (
        <>
          <p className="nota">
            {fijado
              ? 'Pega el enlace nuevo:'
              : 'Aún no hay vídeo de cumpleaños fijado. Pega el enlace de YouTube y queda para siempre:'}
          </p>
          <PegarEnlace accion={guardando ? 'Fijando…' : 'Fijar'} alPegar={fijar} />
        </>
      )}
      {fallo && <Perdido>{fallo}</Perdido>}
    </section>
  )
}
