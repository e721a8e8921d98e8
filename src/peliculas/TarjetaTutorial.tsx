import './peliculas.css'
import Play from 'lucide-react/icons/play'
import Share from 'lucide-react/icons/share'
import X from 'lucide-react/icons/x'
import { useState } from 'react'
import { Fila } from '../shell/kit/Fila.tsx'
import { ReproductorVideo } from './ReproductorVideo.tsx'
import { cerrarVideo, videoCerrado, videoDeSeccion } from './tutoriales.ts'
import { usarMandarTutorial } from './usarMandarTutorial.ts'

/** Arriba de cada pantalla que tiene su vídeo, hasta que se esconde. */
export function TarjetaTutorial({ seccion }: { seccion: string }) {
  const [video, setVideo] = useState(() => {
    const suyo = videoDeSeccion(seccion)
    return suyo && !videoCerrado(suyo) ? suyo : undefined
  })
  const [viendo, setViendo] = useState(false)
  const { preparando, mandar } = usarMandarTutorial()
  if (!video) return null
  return (
    <div className="tutorial-de-aqui corta">
      <Fila
        margen={<Play />}
        nombre="Tutorial de esta pantalla"
        detalle={preparando || `Vídeo · ${video.dura}`}
        aria-label={`Ver el vídeo tutorial: ${video.titulo}, ${video.dura}`}
        onClick={() => setViendo(true)}
      />
      <button
        type="button"
        className="solo toque"
        aria-label={`Compartir el vídeo: ${video.titulo}`}
        onClick={() => mandar(video)}
      >
        <Share />
      </button>
      <button
        type="button"
        className="solo toque"
        aria-label="Esconder el vídeo de esta sección"
        onClick={() => {
          cerrarVideo(video)
          setVideo(undefined)
        }}
      >
        <X />
      </button>
      {viendo && <ReproductorVideo video={video} onCerrar={() => setViendo(false)} />}
    </div>
  )
}
