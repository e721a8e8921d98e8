/*
 * Puts the element in `caja` into full screen and takes it out again. `grande` follows the
 * browser's own event and not the tap, so leaving by a system gesture updates it too.
 */
import { type RefObject, useEffect, useState } from 'react'

/** En los tipos aún no está. */
type Orientacion = ScreenOrientation & { lock?(como: 'landscape'): Promise<void> }

const NO_DEJA = 'Tu teléfono no deja la pantalla completa aquí. Gira el teléfono: el video se adapta.'

/** El vídeo en toda la pantalla y, donde se deja, tumbado. */
export function usarPantallaGrande(caja: RefObject<HTMLElement | null>) {
  const [grande, setGrande] = useState(false)
  const [nota, setNota] = useState('')
  useEffect(() => {
    function mirar() {
      const ahora = document.fullscreenElement !== null && document.fullscreenElement === caja.current
      setGrande(ahora)
      // However full screen was left, the orientation lock is released here, so it doesn't outlive
      // the big video.
      if (!ahora) screen.orientation?.unlock?.()
    }
    document.addEventListener('fullscreenchange', mirar)
    return () => document.removeEventListener('fullscreenchange', mirar)
  }, [caja])

  async function alternar() {
    setNota('')
    if (grande) return document.exitFullscreen()
    try {
      await caja.current!.requestFullscreen()
    } catch {
      return setNota(NO_DEJA)
    }
    // Asked for once full screen is granted, since browsers commonly require that; a refusal is
    // ignored and the video stays big.
    await (screen.orientation as Orientacion).lock?.('landscape').catch(() => {})
  }
  return { grande, nota, alternar }
}
