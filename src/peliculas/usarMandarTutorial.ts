import { useRef, useState } from 'react'
import { mostrarAviso } from '../shell/avisos/avisos.ts'
import { preparandoVideo } from '../shell/compartir/bajarVideo.ts'
import { COMO_FUE } from '../shell/compartir/compartir.ts'
import type { VideoTutorial } from '../shell/tutoriales.ts'
import { compartirTutorial } from './tutoriales.ts'

/** Manda un tutorial a alguien. `preparando` es lo que se dice mientras tanto; al final se cuenta cómo fue. */
export function usarMandarTutorial() {
  const [preparando, setPreparando] = useState('')
  const ocupado = useRef(false)

  async function mandar(video: VideoTutorial) {
    if (ocupado.current) return
    ocupado.current = true
    setPreparando(preparandoVideo())
    const como = await compartirTutorial(video, va => setPreparando(preparandoVideo(va))).catch(
      () => 'fallo' as const,
    )
    ocupado.current = false
    setPreparando('')
    const dicho = { ...COMO_FUE, copiado: 'Copiado: pégalo en WhatsApp.' }[como]
    if (dicho) mostrarAviso(dicho)
  }
  return { preparando, mandar }
}
