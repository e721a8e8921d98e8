/*
 * Lays the videos out in a sideways scrolling list and keeps the parent's index in step with it.
 * The parent owns `sitio`: a scroll works out which item is nearest and reports it through
 * `alMover`. The previous and next buttons only scroll the list, so the index reaches the parent
 * by that same path.
 */
import Play from 'lucide-react/icons/play'
import { type ReactNode, useRef } from 'react'
import type { VideoDePradelo } from '../salas/videos/dePradelo.ts'
import { movimientoReducido } from '../shell/movimiento/curvas.ts'
import { Posicion } from './VerVideos.tsx'

interface Props {
  nombre: string
  videos: VideoDePradelo[]
  /** El que está delante. */
  sitio: number
  alMover: (sitio: number) => void
  alAbrir: (video: VideoDePradelo) => void
  /** Lo que además se dice o se hace con cada uno. */
  conCada?: (video: VideoDePradelo) => ReactNode
}

/** Los vídeos de lado, uno delante y el siguiente asomando. */
export function Carrusel({ nombre, videos, sitio, alMover, alAbrir, conCada }: Props) {
  const lista = useRef<HTMLUListElement>(null)
  /** De uno al siguiente. */
  const paso = () => {
    // Measured from the first two items, so the gap between them is included. With fewer than two
    // it is Infinity, and scrollLeft / Infinity gives 0, the only possible place.
    const [uno, otro] = lista.current?.children ?? []
    return otro ? (otro as HTMLElement).offsetLeft - (uno as HTMLElement).offsetLeft : Infinity
  }
  return (
    <section aria-label={nombre}>
      <ul
        className="carrusel"
        ref={lista}
        onScroll={({ currentTarget }) => {
          // With a step of 300, a scroll of 460 gives 1.53 and rounds to 2; with two videos it is
          // held at 1. Scroll events come in bursts, so the parent hears only of a change.
          const nuevo = Math.min(Math.round(currentTarget.scrollLeft / paso()), videos.length - 1)
          if (nuevo !== sitio) alMover(nuevo)
        }}
      >
        {videos.map(video => (
          <li key={video.clave}>
            <button
              type="button"
              className="caratula toque"
              aria-label={`Ver el vídeo: ${video.titulo}`}
              onClick={() => alAbrir(video)}
            >
              <Play />
              {video.portada && <img src={video.portada} alt="" loading="lazy" decoding="async" />}
            </button>
            <div>
              <p className="nota">{video.etiqueta}</p>
              <p>{video.titulo}</p>
              {conCada?.(video)}
            </div>
          </li>
        ))}
      </ul>
      {videos.length > 1 && (
        <div className="-ml-3">
          <Posicion
            sitio={sitio}
            total={videos.length}
            alMover={pasos =>
              lista.current?.scrollTo({
                left: (sitio + pasos) * paso(),
                behavior: movimientoReducido() ? 'auto' : 'smooth',
              })
            }
          />
        </div>
      )}
    </section>
  )
}
