import { Portal } from '../../shell/capas/Portal.tsx'
import { enTelefono } from '../../shell/enTelefono.ts'
import { usarSonido } from '../../shell/sonido/audio.ts'
import { timbreDeAqui } from '../../shell/sonido/timbres.ts'
import type { Disparo } from '../alarmas/porSonar.ts'

/**
 * El navegador calla a la página que nadie ha tocado, y a las cinco de la mañana es tarde para saberlo. Vale un toque en
 * cualquier sitio: por eso flota, y al irse no mueve nada de lo que se está tocando.
 */
export function FaltaTocar({ alarma }: { alarma: Disparo | null }) {
  const mudo = usarSonido(({ seOye }) => seOye === false)
  if (!mudo || !alarma || timbreDeAqui(alarma.suceso.timbre) === 'ninguno' || enTelefono()) return null
  return (
    <Portal>
      <div className="sobre-barra z-30">
        <button type="button" className="aviso falta-tocar aparece">
          Toca aquí para que pueda sonar
          <span className="signo" aria-hidden="true">
            🔔
          </span>
        </button>
      </div>
    </Portal>
  )
}
