/*
 * Shows a button with the story's cover that opens its video in a layer above the page. The button
 * appears only if the session marks the user as esDueno and configuracion.videos has a value;
 * otherwise nothing is drawn. One state flag, abierto, links the two halves: the button sets it,
 * and the layer's own close, the ✕ and the end of the video all clear it.
 */
import './juegos.css'
import Play from 'lucide-react/icons/play'
import X from 'lucide-react/icons/x'
import { type CSSProperties, useState } from 'react'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { configuracion } from '../../shell/configuracion.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'

interface Props {
  /** Cómo se llaman el vídeo y su portada, sin apellido. */
  archivo: string
  titulo: string
  color: string
  rotulo?: string
  detalle?: string
}

/** La historia, en vídeo. Por ahora sólo la ve quien lleva la aplicación. */
export function VideoHistoria(props: Props) {
  const { archivo, titulo, color, rotulo = 'Ver la historia', detalle = 'en vídeo · con voz' } = props
  const esDueno = usarSesion(({ esDueno }) => esDueno)
  const [abierto, setAbierto] = useState(false)
  // Stays below the hooks: returning before them would change how many hooks run when the session
  // changes.
  if (!esDueno || !configuracion.videos) return null

  // Cover and video share this base and differ only in extension: archivo 'noe' gives /noe.jpg and
  // /noe.mp4.
  const direccion = `${configuracion.videos}/${archivo}`
  const portada = `${direccion}.jpg`
  const cerrar = () => setAbierto(false)
  return (
    <>
      <button
        type="button"
        className="ver-historia toque"
        style={{ '--color': color, '--portada': `url("${portada}")` } as CSSProperties}
        aria-label={`Ver la historia en vídeo: ${titulo}`}
        onClick={() => {
          hacerVibrar(10)
          setAbierto(true)
        }}
      >
        <Play className="fill-current" />
        <span className="cosa">
          <b>{rotulo}</b>
          <small>{detalle}</small>
        </span>
      </button>
      {abierto && (
        <PaginaEncima
          nombre={`La historia: ${titulo}`}
          className="historia-en-video"
          deNoche
          alCerrar={cerrar}
        >
          {/* biome-ignore lint/a11y/useMediaCaption: lo que se oye es lo que se acaba de leer. */}
          <video
            src={`${direccion}.mp4`}
            poster={portada}
            autoPlay
            playsInline
            controls
            controlsList="nodownload"
            onEnded={() => {
              // Reaching the end closes the layer, which unmounts the player; reopening mounts a
              // new one.
              hacerVibrar(12)
              cerrar()
            }}
          />
          <button type="button" className="solo toque" aria-label="Cerrar el vídeo" onClick={cerrar}>
            <X />
          </button>
        </PaginaEncima>
      )}
    </>
  )
}
