/*
 * Plays one tutorial over the whole screen, with buttons to close, download and share it. The
 * close button, the page's own closing and the end of the video all lead to the same `onCerrar`,
 * so whoever opened it must unmount it there.
 */
import Download from 'lucide-react/icons/download'
import Share from 'lucide-react/icons/share'
import X from 'lucide-react/icons/x'
import { PaginaEncima } from '../shell/capas/PaginaEncima.tsx'
import type { VideoTutorial } from '../shell/tutoriales.ts'
import { Cinta } from './Cinta.tsx'
import { descargarVideo } from './tutoriales.ts'
import { usarMandarTutorial } from './usarMandarTutorial.ts'

/** Un tutorial, a pantalla completa. Al acabar se cierra solo. */
export function ReproductorVideo({ video, onCerrar }: { video: VideoTutorial; onCerrar: () => void }) {
  // This sharing state belongs to the player alone: its progress shows in the line under the
  // header, apart from that of any list beneath.
  const { preparando, mandar } = usarMandarTutorial()
  const { titulo } = video
  // The browser's own `controls` are used here, so no element has to be handed to separate ones.
  return (
    <PaginaEncima nombre={titulo} className="cine" deNoche alCerrar={onCerrar}>
      <header className="cine-cabeza">
        <button type="button" className="solo toque" aria-label="Cerrar el vídeo" onClick={onCerrar}>
          <X />
        </button>
        <h1 className="nota">{titulo}</h1>
        <button
          type="button"
          className="solo toque"
          aria-label={`Descargar el vídeo: ${titulo}`}
          onClick={() => descargarVideo(video)}
        >
          <Download />
        </button>
        <button
          type="button"
          className="solo toque"
          aria-label={`Compartir el vídeo: ${titulo}`}
          onClick={() => mandar(video)}
        >
          <Share />
        </button>
      </header>
      <p className="nota cine-dice" role="status">
        {preparando}
      </p>
      <Cinta mp4={video.mp4} portada={video.portada} controls onEnded={onCerrar} />
    </PaginaEncima>
  )
}
