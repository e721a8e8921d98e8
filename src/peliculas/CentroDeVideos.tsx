/*
 * Lists the sections of the app with the tutorial of each, to watch, download or share. The rows
 * come from `SECCIONES`, and `videoDeSeccion` decides whether each one is playable or only
 * announced. Touching a playable row puts its video in `viendo`, which mounts the player inside
 * this page; closing the player clears it and leaves the list as it was.
 */
import { useState } from 'react'
import { FilaVideo } from '../salas/videos/FilaVideo.tsx'
import { PaginaEncima } from '../shell/capas/PaginaEncima.tsx'
import { Fila } from '../shell/kit/Fila.tsx'
import type { VideoTutorial } from '../shell/tutoriales.ts'
import { ReproductorVideo } from './ReproductorVideo.tsx'
import { descargarVideo, SECCIONES, videoDeSeccion } from './tutoriales.ts'
import { usarMandarTutorial } from './usarMandarTutorial.ts'

/** Un vídeo por cada parte de la aplicación, para verlo o para mandárselo a quien no sabe hacer algo. */
export function CentroDeVideos({ onCerrar }: { onCerrar: () => void }) {
  // Undefined means no player is open; the video itself serves as the flag, so there is no second
  // state to keep in agreement.
  const [viendo, setViendo] = useState<VideoTutorial>()
  // One sharing state serves the whole list: whichever row is shared, its progress text appears in
  // the single status line at the bottom.
  const { preparando, mandar } = usarMandarTutorial()
  return (
    <PaginaEncima nombre="Vídeos tutoriales" alCerrar={onCerrar}>
      <div className="pagina">
        <header className="flex items-center">
          <h1 className="titulo flex-1">Vídeos tutoriales</h1>
          <button type="button" className="palabra toque" onClick={onCerrar}>
            Cerrar
          </button>
        </header>
        <p className="nota">
          Uno por cada parte de la app, de dos o tres minutos. Míralos cuando quieras, y si un hermano no sabe
          hacer algo, mándale el suyo con «Compartir».
        </p>
        <ul className="lista videos arriba">
          {SECCIONES.map(({ seccion, nombre }) => {
            // A section may have no video yet. It keeps its place in the list, dimmed and without
            // any action, instead of disappearing.
            const video = videoDeSeccion(seccion)
            if (!video)
              return (
                <li key={seccion} className="opacity-60">
                  <Fila margen="" nombre={nombre} detalle="Muy pronto" />
                </li>
              )
            // From here `video` is defined, which the handlers below rely on. The row is titled
            // with the section's name, not with the video's own title.
            return (
              <FilaVideo
                key={seccion}
                imagen={video.portada}
                titulo={nombre}
                detalle={`Vídeo de ${video.dura}`}
                alTocar={() => setViendo(video)}
              >
                <div className="flex gap-4">
                  <button type="button" className="palabra toque" onClick={() => descargarVideo(video)}>
                    Descargar
                  </button>
                  <button type="button" className="palabra toque" onClick={() => mandar(video)}>
                    Compartir
                  </button>
                </div>
              </FilaVideo>
            )
          })}
        </ul>
        <p className="nota" role="status">
          {preparando}
        </p>
      </div>
      {viendo && <ReproductorVideo video={viendo} onCerrar={() => setViendo(undefined)} />}
    </PaginaEncima>
  )
}
