/*
 * Shows the page where a tutorial is chosen: the recorded videos first, if there are any, and then
 * the drawn lessons in the order of TUTORIALES. Choosing a lesson only hands its id to the caller,
 * while a video plays within this page from state that Grabados keeps for itself.
 */
import { useState } from 'react'
import { ReproductorVideo } from '../../peliculas/ReproductorVideo.tsx'
import { videosTutoriales } from '../../peliculas/tutoriales.ts'
import { FilaVideo } from '../../salas/videos/FilaVideo.tsx'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import type { VideoTutorial } from '../../shell/tutoriales.ts'
import { TUTORIALES } from './tutoriales.ts'
import { tutorialesVistos } from './vistos.ts'

interface Props {
  /**
   * Receives the id of an entry in TUTORIALES; what opening means is up to the caller.
   */
  onAbrir: (id: string) => void
  onCerrar: () => void
}

export function CentroDeTutoriales({ onAbrir, onCerrar }: Props) {
  // The function itself is passed, so it runs once on mounting and not on each render. The ticks
  // therefore stay as they were on entering; coming back from a lesson mounts the page again and
  // reads them anew.
  const [vistos] = useState(tutorialesVistos)
  return (
    <PaginaEncima nombre="Tutoriales" alCerrar={onCerrar}>
      <div className="pagina">
        <header className="flex items-center">
          <h1 className="titulo flex-1">Tutoriales</h1>
          <button type="button" className="palabra toque" onClick={onCerrar}>
            Cerrar
          </button>
        </header>
        <Grabados />
        <p className="nota">Cortos y con dibujos: un minuto cada uno. Vuelve cuando quieras.</p>
        <div className="lista corta arriba">
          {TUTORIALES.map(({ id, icono, titulo, resumen, pasos }) => (
            <Fila
              key={id}
              nombre={`${icono} ${titulo}`}
              detalle={`${resumen} · ${pasos.length} pasos`}
              acto={vistos.has(id) ? <span className="vivo">✓ visto</span> : '›'}
              onClick={() => onAbrir(id)}
            />
          ))}
        </div>
      </div>
    </PaginaEncima>
  )
}

/** Los que además están en vídeo. */
function Grabados() {
  // Undefined while no video is chosen. Tapping a row mounts the player, and closing it clears the
  // choice and leaves the list as it was.
  const [viendo, setViendo] = useState<VideoTutorial>()
  const videos = videosTutoriales()
  // Without videos the second heading goes too, since it only serves to separate them from the
  // drawn lessons.
  if (videos.length === 0) return null
  return (
    <section className="arriba">
      <Etiqueta>vídeos de cada sección</Etiqueta>
      <ul className="lista videos">
        {videos.map(video => (
          <FilaVideo
            key={video.seccion}
            imagen={video.portada}
            titulo={video.titulo}
            detalle={`Vídeo de ${video.dura}`}
            alTocar={() => setViendo(video)}
          />
        ))}
      </ul>
      {viendo && <ReproductorVideo video={viendo} onCerrar={() => setViendo(undefined)} />}
      <div className="arriba">
        <Etiqueta>paso a paso, con dibujos</Etiqueta>
      </div>
    </section>
  )
}
