/*
 * Puts a row with a section's tutorial on its screen, if it has one and it wasn't hidden before.
 * Touching the row opens the player, and the cross hides the row.
 */
import './peliculas.css'
import Play from 'lucide-react/icons/play'
import X from 'lucide-react/icons/x'
import { useState } from 'react'
import { Fila } from '../shell/kit/Fila.tsx'
import { ReproductorVideo } from './ReproductorVideo.tsx'
import { cerrarVideo, videoCerrado, videoDeSeccion } from './tutoriales.ts'

/** Arriba de cada pantalla que tiene su vídeo, hasta que se esconde. */
export function TarjetaTutorial({ seccion }: { seccion: string }) {
  // Decided once, on mount: a later change of `seccion` alone wouldn't look up another video.
  const [video, setVideo] = useState(() => {
    const suyo = videoDeSeccion(seccion)
    return suyo && !videoCerrado(suyo) ? suyo : undefined
  })
  const [viendo, setViendo] = useState(false)
  if (!video) return null
  return (
    <div className="tutorial-de-aqui corta">
      <Fila
        margen={<Play />}
        nombre="Tutorial de esta pantalla"
        detalle={`Vídeo · ${video.dura}`}
        aria-label={`Ver el vídeo tutorial: ${video.titulo}, ${video.dura}`}
        onClick={() => setViendo(true)}
      />
      <button
        type="button"
        className="solo toque"
        aria-label="Esconder el vídeo de esta sección"
        onClick={() => {
          // `cerrarVideo` records the choice that `videoCerrado` consults on the next mount;
          // clearing the state removes the row now.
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
