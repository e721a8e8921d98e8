/*
 * Shows the Pradelo videos that match a search text and opens a viewer over them. The text is
 * trimmed first, and that trimmed form both drives the search and appears in the heading. Tapping
 * a row stores its video in `viendo`, which mounts the viewer; closing it clears that state.
 */
import { useState } from 'react'
import { buscarVideos, type VideoDePradelo } from '../salas/videos/dePradelo.ts'
import { FilaVideo } from '../salas/videos/FilaVideo.tsx'
import { usarVideosDePradelo } from '../salas/videos/usarVideosDePradelo.ts'
import { usarSesion } from '../shell/estado/sesion.ts'
import { Etiqueta } from '../shell/kit/Etiqueta.tsx'
import { recortar } from '../shell/textos.ts'
import { VerVideos } from './VerVideos.tsx'

/**
 * Caps the rows only: with 30 hits the heading says 30 and the viewer receives 30, but 24 rows are
 * drawn.
 */
const CABEN = 24
const SE_BUSCAN = 80

/** Los que hablan de lo que se pregunta. */
export function VideosHallados({ buscado }: { buscado: string }) {
  const esDueno = usarSesion(({ esDueno }) => esDueno)
  const { videos } = usarVideosDePradelo(!esDueno)
  const [viendo, setViendo] = useState<VideoDePradelo>()
  const texto = recortar(buscado, SE_BUSCAN)
  const hallados = buscarVideos(videos, texto)
  // An open viewer keeps the section mounted even if the hits drop to none; returning null then
  // would close it mid-playback.
  if (hallados.length === 0 && !viendo) return null
  return (
    <section aria-label="Vídeos encontrados" className="mt-5">
      <Etiqueta>
        {hallados.length === 1 ? '1 vídeo' : `${hallados.length} vídeos`} sobre «{texto}»
      </Etiqueta>
      <ul className="lista videos">
        {hallados.slice(0, CABEN).map(video => (
          <FilaVideo
            key={video.clave}
            imagen={video.portada}
            titulo={video.titulo}
            detalle={video.etiqueta}
            alTocar={() => setViendo(video)}
          />
        ))}
      </ul>
      {viendo && <VerVideos videos={hallados} primero={viendo} alCerrar={() => setViendo(undefined)} />}
    </section>
  )
}
