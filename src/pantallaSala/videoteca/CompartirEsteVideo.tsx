/*
 * Sends the room's video, or its link, through the phone's sharing. `compartir` allows one send at
 * a time and writes to the status line what `mandar` reports, both while it prepares and when it
 * ends. The server's clock decides whether the video has been seen whole, which swaps the plain
 * row for an invitation with a button.
 */
import Share from 'lucide-react/icons/share'
import { useState } from 'react'
import { seVioEntero } from '../../salas/enSala/video.ts'
import type { VideoDeSala } from '../../salas/tipos.ts'
import { enlaceCorto } from '../../salas/videos/youtube.ts'
import { preparandoVideo } from '../../shell/compartir/bajarVideo.ts'
import { COMO_FUE, compartirTexto } from '../../shell/compartir/compartir.ts'
import { SITIO_DESCARGA } from '../../shell/compartir/firma.ts'
import { compartirVideo } from '../../shell/compartir/video.ts'
import { configuracion } from '../../shell/configuracion.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { usarSegundoDelServidor } from '../usarSegundoDelServidor.ts'

const INVITACION = `🙏 Lo vimos juntos en el devocional de Pradelo, la app para vivir la ${configuracion.lema} en comunidad. Gratis.\n📲 ${SITIO_DESCARGA}`

/** El vídeo de la sala, para mandárselo a quien no está en ella. Al acabar es lo que toca. */
export function CompartirEsteVideo({ video }: { video: VideoDeSala }) {
  const acabado = seVioEntero(video, usarSegundoDelServidor())
  const [como, setComo] = useState('')
  const [preparando, setPreparando] = useState(false)

  async function compartir() {
    // The button isn't disabled while a send is being prepared, so a second tap is dropped here.
    if (preparando) return
    setPreparando(true)
    // `setComo` goes in so that progress shows during the wait; the text returned then replaces
    // the last progress message.
    setComo(await mandar(video, setComo))
    setPreparando(false)
  }
  return (
    <div className="corta">
      {acabado ? (
        <>
          <p className="mt-5">¿Te bendijo? Compártelo</p>
          <Boton ancho className="mt-3" onClick={compartir}>
            Compartir
          </Boton>
        </>
      ) : (
        <Fila margen={<Share />} nombre="Compartir este vídeo" onClick={compartir} />
      )}
      <p className="nota" role="status">
        {como}
      </p>
    </div>
  )
}

/** Lo que se dice después; vacío si ya se ve. Uno de la aplicación va entero; de uno de YouTube, su enlace. */
async function mandar({ id, mp4, titulo }: VideoDeSala, decir: (como: string) => void): Promise<string> {
  const cual = `🎬 ${titulo || 'Un vídeo del devocional'}`
  if (mp4) {
    decir(preparandoVideo())
    const envio = await compartirVideo(mp4, `${cual}\n\n${INVITACION}`, titulo ?? 'Compartir el vídeo', va =>
      decir(preparandoVideo(va)),
    )
    // Any result but 'fallo' gives the empty text, which wipes the progress message.
    return envio === 'fallo' ? 'No se pudo preparar el vídeo. Mira tu conexión.' : ''
  }
  const texto = `${cual}\n▶️ ${enlaceCorto(id)}\n\n${INVITACION}`
  const envio = await compartirTexto(texto, 'Compartir el vídeo', false)
  // The spread goes first so that 'copiado' gets its own wording here; the other outcomes keep the
  // shared one.
  return { ...COMO_FUE, copiado: 'Copiado: pégalo en WhatsApp.' }[envio]
}
