import { useEffect, useEffectEvent, useState } from 'react'
import { Hoja } from '../../../shell/capas/Hoja.tsx'
import { preparandoVideo } from '../../../shell/compartir/bajarVideo.ts'
import { Progreso } from '../../../shell/kit/avance.tsx'
import { Fila } from '../../../shell/kit/Fila.tsx'
import { darTacto } from '../../../shell/movimiento/tacto.ts'

/** El vídeo de una lección, o el de la historia de su módulo. */
export interface VideoDeLeccion {
  video: string
  /** Lo que se manda con él. */
  texto: string
  titulo: string
}

interface Props extends VideoDeLeccion {
  /** Comparte sólo el texto, con su enlace. */
  alEnviarEnlace: () => void
  alCerrar: () => void
}

const SE_LEE_MS = 2600
/** Lo que se ve lleno mientras no se sabe cuánto falta. */
const EMPEZADO = 8

/** Entero, para un estado, o su enlace, para un chat. Mientras se prepara, su renglón se llena y no se toca nada más. */
export function HojaVideoLeccion({ video, texto, titulo, alEnviarEnlace, alCerrar }: Props) {
  const [va, setVa] = useState<number | 'empieza'>()
  const [fallo, setFallo] = useState(false)
  const [listo, setListo] = useState(false)
  const preparando = va !== undefined

  const cerrar = useEffectEvent(alCerrar)
  useEffect(() => {
    if (!listo) return
    const reloj = setTimeout(cerrar, SE_LEE_MS)
    return () => clearTimeout(reloj)
  }, [listo])

  async function enviarVideo() {
    darTacto()
    setFallo(false)
    setVa('empieza')
    const envio = await import('../../../shell/compartir/video.ts')
      .then(({ compartirVideo }) => compartirVideo(video, texto, titulo, va => setVa(va ?? 'empieza')))
      .catch(() => 'fallo')
    setVa(undefined)
    setFallo(envio === 'fallo')
    if (envio === 'compartido') setListo(true)
  }

  return (
    <Hoja nombre="Compartir" alCerrar={() => !preparando && alCerrar()}>
      <h2 className="titulo">Compartir</h2>
      <p className="nota truncate">{titulo}</p>
      <div className="lista corta mt-3">
        {preparando ? (
          <Fila
            nombre={`🎬 ${preparandoVideo(va === 'empieza' ? undefined : va)}`}
            detalle={
              <span className="mt-2 block">
                <Progreso nombre="Lo que ha llegado" parte={(va === 'empieza' ? EMPEZADO : va) / 100} />
              </span>
            }
          />
        ) : (
          <Fila
            nombre="🎬 El vídeo"
            detalle="Para tu estado de WhatsApp, Instagram o TikTok"
            onClick={enviarVideo}
          />
        )}
        <Fila
          nombre="🔗 El enlace"
          detalle="Para un chat: se abre en un toque"
          className={preparando ? 'opacity-40' : ''}
          aria-disabled={preparando || undefined}
          onClick={() => !preparando && alEnviarEnlace()}
        />
      </div>
      <p className={fallo ? 'perdido mt-3' : 'nota mt-3'} role="status">
        {fallo && 'No se pudo bajar el vídeo. Revisa la conexión y prueba otra vez, o comparte el enlace.'}
        {listo && '✓ Listo. El texto con la invitación a Pradelo quedó copiado, por si quieres pegarlo.'}
      </p>
    </Hoja>
  )
}
