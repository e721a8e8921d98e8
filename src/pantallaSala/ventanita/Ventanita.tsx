/*
 * Decides what fills the phone's floating window while it is open. If the app is minimized to its
 * room, or the video is playing in view, it draws nothing of its own; in the video case it marks
 * the body instead. Otherwise it covers the page through a portal with the small room or, if one
 * is not following it, a notice.
 */
import './ventanita.css'
import { useEffect } from 'react'
import { type EnSala, estaSiguiendo, usarEnSala } from '../../salas/enSala/estado.ts'
import { seAcabo, seguirVentanita, usarVentanita } from '../../salas/enSala/ventanita.ts'
import { Portal } from '../../shell/capas/Portal.tsx'
import { usarCapas } from '../../shell/estado/capas.ts'
import { usarALaVista } from '../aLaVista.ts'
import { tituloDeSala } from '../nombres.ts'
import { SalaMinimizada } from './SalaMinimizada.tsx'

/** Mientras el teléfono enseña la página en su ventana flotante, lo que cabe en ella: la sala de un vistazo o, si suena, su vídeo. */
export function Ventanita() {
  // Passed directly as the effect, so whatever it returns is its cleanup; the empty list runs it
  // on mounting only.
  useEffect(seguirVentanita, [])
  const abierta = usarVentanita()
  // Con la sala minimizada se ve, en pequeño, la aplicación.
  const minimizada = usarCapas(({ sala }) => sala?.minimizada)
  const seVeElVideo = usarALaVista() === 'video'
  const conVideo = usarEnSala(
    sala => estaSiguiendo(sala) && sala.ficha?.video?.estado === 'play' && seVeElVideo,
  )
  const suya = abierta && !minimizada
  // The mark lives on the body, outside React, so the cleanup must remove it when the window
  // closes, the video stops or this unmounts; otherwise it would stay on the normal page.
  useEffect(() => {
    if (!suya || !conVideo) return
    document.body.dataset.ventanita = 'video'
    return () => void delete document.body.dataset.ventanita
  }, [suya, conVideo])
  if (!suya || conVideo) return null
  return (
    <Portal>
      <section className="ventanita" data-tema="noche" role="status">
        <LoQueHay />
      </section>
    </Portal>
  )
}

/**
 * Following the room wins; the notice is for entering, or for having been left outside.
 */
function LoQueHay() {
  const siguiendo = usarEnSala(estaSiguiendo)
  const titulo = usarEnSala(tituloDelAviso)
  const entrando = usarEnSala(({ fase, canal }) => canal && fase === 'entrando')
  if (siguiendo) return <SalaMinimizada />
  return <AvisoVentanita titulo={titulo} texto={entrando ? 'Entrando…' : 'Toca para volver a Pradelo'} />
}

function AvisoVentanita({ titulo, texto }: { titulo: string; texto: string }) {
  return (
    <>
      <b className="una-linea">{titulo}</b>
      <small>{texto}</small>
    </>
  )
}

/**
 * The order matters: having no canal is settled first, then any phase other than «fuera» gives the
 * room's title, and only once outside is the reason looked for, with the end of the meeting ahead
 * of a lost connection.
 */
function tituloDelAviso(sala: EnSala): string {
  if (!sala.canal) return 'Saliste de la sala'
  if (sala.fase !== 'fuera') return tituloDeSala(sala)
  if (seAcabo(sala)) return 'La reunión terminó'
  return sala.salida === 'se-corto' ? 'Se perdió la conexión' : 'Fuera de la sala'
}
