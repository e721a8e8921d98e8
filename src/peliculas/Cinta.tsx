/*
 * Plays one video from the site's own paths, starting by itself, and swaps it for a retry notice
 * when it fails to load.
 */
import './peliculas.css'
import { type ComponentProps, useEffect, useState } from 'react'
import { callarLectura } from '../bibliaApp/voz/callar.ts'
import { configuracion } from '../shell/configuracion.ts'
import { Perdido } from '../shell/kit/estados.tsx'

interface Props extends Omit<ComponentProps<'video'>, 'src' | 'poster' | 'onError'> {
  /** Los caminos, en nuestro sitio. */
  mp4: string
  portada?: string
}

/**
 * A missing path stays undefined, so a video without a cover simply gets no `poster`.
 */
const enSitio = (camino?: string) => camino && new URL(camino, configuracion.sitio).href

/** Un vídeo que empieza solo. Si se escuchaba la Biblia, calla. */
export function Cinta({ mp4, portada, ...resto }: Props) {
  // Keeps the path that failed, not a yes or no: when `mp4` changes they no longer match, and the
  // new video is tried without any reset.
  const [perdida, setPerdida] = useState<string>()
  useEffect(callarLectura, [])
  if (perdida === mp4)
    return (
      <div className="cinta-perdida">
        <Perdido accion={{ texto: 'Reintentar', hacer: () => setPerdida(undefined) }}>
          No se pudo cargar el vídeo. Hace falta internet para verlo.
        </Perdido>
      </div>
    )
  // The caller's props are spread first, so the ones set here win. The key makes a new element for
  // each path.
  return (
    <video
      {...resto}
      key={mp4}
      className="cinta"
      src={enSitio(mp4)}
      poster={enSitio(portada)}
      autoPlay
      playsInline
      preload="auto"
      onError={() => setPerdida(mp4)}
    />
  )
}
