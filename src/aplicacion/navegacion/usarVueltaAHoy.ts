import { useEffect } from 'react'
import { usarAbiertos } from '../../shell/capas/atras.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { volverAHoy } from '../../shell/estado/navegacion.ts'

const AUSENCIA_MS = 120_000

/** Quien vuelve después de un buen rato viene a ver qué toca ahora, salvo que dejara algo a medio escribir. */
export function usarVueltaAHoy() {
  useEffect(() => {
    let desde = Number.POSITIVE_INFINITY
    const alCambiar = () => {
      if (document.visibilityState === 'hidden') {
        desde = Date.now()
        return
      }
      const ocupado = usarCapas.getState().sala || usarAbiertos.getState().length > 0
      if (Date.now() - desde > AUSENCIA_MS && !ocupado) volverAHoy()
      desde = Number.POSITIVE_INFINITY
    }
    document.addEventListener('visibilitychange', alCambiar)
    return () => document.removeEventListener('visibilitychange', alCambiar)
  }, [])
}
