/*
 * Waits for a still moment on the Hoy screen and then opens the sharing sheet, if its turn has
 * come. Each gesture restarts the wait, and leaving Hoy or opening the sheet takes down the timer
 * and the listeners together.
 */
import { useEffect, useState } from 'react'
import { leerDocumento } from '../../documento/usarDocumento.ts'
import { resultadoDelDia } from '../../rutina/resultados.ts'
import { usarNavegacion } from '../../shell/estado/navegacion.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { hayAlgoDelante } from '../primerosPasos/hayAlgoDelante.ts'
import { apuntarAnuncio, tocaAnunciar } from './cuando.ts'

const AnuncioCompartir = aparte(
  async () => (await import('./AnuncioCompartir.tsx')).AnuncioCompartir,
  () => null,
)

const QUIETO_MS = 2500

/** De cuando en cuando, a quien está en Hoy sin hacer nada se le propone compartir Pradelo con alguien. */
export function CapaAnuncio() {
  const enHoy = usarNavegacion(({ pantalla }) => pantalla === 'hoy')
  const [abierto, setAbierto] = useState(false)

  useEffect(() => {
    if (!enHoy || abierto) return
    const fin = new AbortController()
    let reloj: ReturnType<typeof setTimeout>
    function anunciar() {
      // Giving up here sets no new timer: the next try comes after another gesture or a change of
      // visibility.
      if (document.hidden || hayAlgoDelante()) return
      const { ganado } = resultadoDelDia(leerDocumento(), claveDeFecha(new Date()))
      // The order matters: the announcement is noted down only when it is due, and the sheet opens
      // only if noting it succeeded.
      if (tocaAnunciar(ganado) && apuntarAnuncio()) setAbierto(true)
    }
    // Con cada gesto se espera otra vez: nunca sale debajo de un dedo.
    function esperar() {
      clearTimeout(reloj)
      reloj = setTimeout(anunciar, QUIETO_MS)
    }
    // Starts the first wait, so someone who never touches the screen can see it too.
    esperar()
    for (const gesto of ['pointerdown', 'keydown', 'wheel', 'visibilitychange'])
      addEventListener(gesto, esperar, { capture: true, passive: true, signal: fin.signal })
    return () => {
      fin.abort()
      clearTimeout(reloj)
    }
  }, [enHoy, abierto])

  return abierto ? <AnuncioCompartir onCerrar={() => setAbierto(false)} /> : null
}
