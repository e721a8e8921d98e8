/*
 * Plays a list of videos full screen, one at a time, with swipes and arrows to move and actions to
 * save, share and approve. The video in view is local state and its place is looked up by `clave`,
 * so the caller only gives the starting one and may follow through `alMover`. Sending pauses the
 * film, prepares the share and reports `alEnviar`; saying it was really published is a separate
 * step, which records it and closes. The page also exports the position control that the carousel
 * uses.
 */
import ChevronLeft from 'lucide-react/icons/chevron-left'
import ChevronRight from 'lucide-react/icons/chevron-right'
import Play from 'lucide-react/icons/play'
import Star from 'lucide-react/icons/star'
import X from 'lucide-react/icons/x'
import { useState } from 'react'
import { usarDocumento } from '../documento/usarDocumento.ts'
import { BotonSocial } from '../escuela/piezas/BotonSocial.tsx'
import { CapaSocial } from '../escuela/social/CapaSocial.tsx'
import type { VideoDePradelo } from '../salas/videos/dePradelo.ts'
import { aprobar, usarVideosDePradelo } from '../salas/videos/usarVideosDePradelo.ts'
import { mostrarAviso } from '../shell/avisos/avisos.ts'
import { PaginaEncima } from '../shell/capas/PaginaEncima.tsx'
import { preparandoVideo } from '../shell/compartir/bajarVideo.ts'
import { usarSesion } from '../shell/estado/sesion.ts'
import { Boton } from '../shell/kit/Boton.tsx'
import { usarDeLado } from '../shell/movimiento/deLado.ts'
import { darTacto } from '../shell/movimiento/tacto.ts'
import { Cinta } from './Cinta.tsx'
import { haciaCual } from './deslizar.ts'
import { Mandos } from './Mandos.tsx'
import { ponerFavorito, usarMemoria } from './memoria.ts'
import { apuntarCompartido, textoDelVideo } from './publicar.ts'

interface Props {
  videos: VideoDePradelo[]
  /** Con cuál se empieza. */
  primero: VideoDePradelo
  alMover?: (video: VideoDePradelo) => void
  /** Salió hacia otra aplicación: si de verdad lo publicó, sólo lo sabe la persona. */
  alEnviar?: () => void
  /** Lo dijo. */
  alPublicar?: () => void
  alCerrar: () => void
}

/** Los vídeos, uno tras otro, a pantalla completa: para verlos, guardarlos y publicarlos en un estado. */
export function VerVideos({ videos, primero, alMover, alEnviar, alPublicar, alCerrar }: Props) {
  const [video, setVideo] = useState(primero)
  // Held in state instead of a ref because `Cinta` makes a new element for each video: storing it
  // renders again, and the controls receive the current one.
  const [cinta, setCinta] = useState<HTMLVideoElement | null>(null)
  const [enMarcha, setEnMarcha] = useState(false)
  // Doubles as the busy flag: while it has text, moving, sending and confirming are blocked, and
  // the main button shows it.
  const [preparando, setPreparando] = useState('')
  const [fallo, setFallo] = useState('')
  const esDueno = usarSesion(({ esDueno }) => esDueno)
  const nombre = usarDocumento(({ ajustes }) => ajustes.nombre)
  const { clave, titulo, etiqueta } = video
  const aprobado = usarVideosDePradelo(false).aprobados.includes(clave)
  const guardado = usarMemoria(({ favoritos }) => favoritos.includes(clave))
  // It is -1 if the video is no longer in the list, for instance after leaving the favourites
  // while open. It goes on playing, but without arrows.
  const sitio = videos.findIndex(otro => otro.clave === clave)

  function mover(pasos: number) {
    const otro = videos[sitio + pasos]
    // Past either end `otro` is undefined. The check on `sitio` is needed too: from -1, one step
    // forward would give index 0 and jump to the first video. Zero steps means the gesture chose
    // no direction.
    if (!otro || preparando || sitio < 0 || pasos === 0) return
    darTacto()
    setVideo(otro)
    setFallo('')
    alMover?.(otro)
  }
  // Swipes and arrows end in the same `mover`, so the limits and the busy lock hold for both.
  const deLado = usarDeLado((dx, dy) => mover(haciaCual(dx, dy)))

  function alternar() {
    // The browser may refuse to play, and that promise is rejected; the button's look follows the
    // play and pause events, so nothing needs correcting here.
    if (cinta?.paused) void cinta.play().catch(() => {})
    else cinta?.pause()
  }

  async function enviar() {
    // The main button is disabled while busy, but the social layer calls this too, so the function
    // keeps its own guard.
    if (preparando) return
    cinta?.pause()
    darTacto()
    setFallo('')
    setPreparando(preparandoVideo())
    // The sharing code is loaded on the first use. A failed load and a rejected share both end up
    // as 'fallo', and the callback renews the progress text meanwhile.
    const envio = await import('../shell/compartir/video.ts')
      .then(({ compartirVideo }) =>
        compartirVideo(video.mp4, textoDelVideo(video), titulo, va => setPreparando(preparandoVideo(va))),
      )
      .catch(() => 'fallo')
    // Cleared before looking at the result, so a failure also leaves the button ready for another
    // try.
    setPreparando('')
    // Only 'fallo' stops here; any other result goes on as sent.
    if (envio === 'fallo') return setFallo('No se pudo bajar el vídeo. Mira tu conexión y vuelve a tocar.')
    // What the owner sends is approved for everyone as well. It isn't awaited, so the caller hears
    // of the sending without delay.
    if (esDueno && !aprobado) void aprobar(clave, true)
    alEnviar?.()
  }

  function yaLoComparti() {
    // Recorded before closing, with the same second argument the card uses: the owner is sharing
    // something not approved yet.
    apuntarCompartido(clave, esDueno && !aprobado)
    alPublicar?.()
    alCerrar()
  }

  return (
    <PaginaEncima nombre={titulo} className="cine" deNoche alCerrar={alCerrar}>
      <header className="cine-cabeza">
        <button type="button" className="solo toque" aria-label="Cerrar el vídeo" onClick={alCerrar}>
          <X />
        </button>
        <h1 className="nota">{etiqueta}</h1>
        {sitio >= 0 && videos.length > 1 && <Posicion sitio={sitio} total={videos.length} alMover={mover} />}
      </header>
      <div className={`cine-escena sobre-pelicula ${enMarcha ? 'en-marcha' : ''}`} {...deLado}>
        <Cinta
          mp4={video.mp4}
          portada={video.portada}
          ref={setCinta}
          onPlay={() => setEnMarcha(true)}
          onPause={() => setEnMarcha(false)}
        />
        {cinta && (
          <button
            type="button"
            className="disco-pelicula"
            aria-label={enMarcha ? 'Pausar' : 'Ver el vídeo'}
            onClick={alternar}
          >
            <Play />
          </button>
        )}
        <CapaSocial
          l={claveSocial(clave)}
          nombre={nombre}
          titulo={`${etiqueta} · ${titulo}`}
          video={{ current: cinta }}
          onEnviar={enviar}
        >
          <BotonSocial
            icono={Star}
            aria-label={guardado ? 'Quitar de favoritos' : 'Guardar en favoritos'}
            aria-pressed={guardado}
            onClick={() => {
              // `guardado` is the value of this render, from before the touch, so the haptics, the
              // change and the notice agree on what was done.
              darTacto(guardado ? 'suave' : 'exito')
              ponerFavorito(clave, !guardado)
              mostrarAviso(guardado ? 'Quitado de tus favoritos' : 'Guardado en tus favoritos')
            }}
          >
            {guardado ? 'Guardado' : 'Guardar'}
          </BotonSocial>
        </CapaSocial>
        <p className="cine-dicho">{titulo}</p>
      </div>
      <footer className="pie">
        {cinta && <Mandos cinta={cinta} />}
        <p className="perdido" role="alert">
          {fallo}
        </p>
        <Boton variante="fuerte" ancho deshabilitado={!!preparando} onClick={enviar}>
          {preparando || 'Publicar en mi Estado'}
        </Boton>
        <div className="flex flex-wrap justify-between gap-x-4">
          <button type="button" className="palabra toque" disabled={!!preparando} onClick={yaLoComparti}>
            Ya lo compartí
          </button>
          {esDueno && (
            <button
              type="button"
              className={`palabra toque ${aprobado ? 'vivo' : ''}`}
              aria-pressed={aprobado}
              onClick={() => aprobar(clave, !aprobado)}
            >
              {aprobado ? '✓ Lo ven todos' : 'Que lo vean todos'}
            </button>
          )}
        </div>
      </footer>
    </PaginaEncima>
  )
}

/** Lo que se dice de una película es lo mismo aquí que en su lección: «escuela:3.2» es «3.2», y «tutorial:hoy», «t-hoy». */
const claveSocial = (clave: string) => clave.replace('escuela:', '').replace('tutorial:', 't-')

/**
 * `sitio` counts from 0 and is shown from 1: 1 of 5 reads «2 / 5». `alMover` receives a step, not
 * a destination, which lets the viewer change video and the carousel scroll with the same control.
 */
interface PropsPosicion {
  sitio: number
  total: number
  alMover: (pasos: 1 | -1) => void
}

/** «2 / 5», entre el anterior y el siguiente. */
export const Posicion = ({ sitio, total, alMover }: PropsPosicion) => (
  <div className="flex items-center">
    <button
      type="button"
      className="solo toque"
      aria-label="Vídeo anterior"
      disabled={sitio === 0}
      onClick={() => alMover(-1)}
    >
      <ChevronLeft />
    </button>
    <span className="nota">
      {sitio + 1} <span aria-hidden="true">/</span>
      <span className="oculto">de</span> {total}
    </span>
    <button
      type="button"
      className="solo toque"
      aria-label="Vídeo siguiente"
      disabled={sitio === total - 1}
      onClick={() => alMover(1)}
    >
      <ChevronRight />
    </button>
  </div>
)
