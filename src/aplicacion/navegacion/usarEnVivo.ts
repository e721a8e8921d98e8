import { useEffect, useState } from 'react'
import { usarMinuto } from '../../shell/estado/reloj.ts'

/**
 * Si hay una reunión en vivo, según lo que guarda el teléfono. Se mira con cada minuto y sin prisa: abrir la
 * aplicación no espera por esto.
 */
export function usarEnVivo(): boolean {
  const ahora = usarMinuto(ahora => ahora)
  const [enVivo, setEnVivo] = useState(false)

  useEffect(() => {
    let vivo = true
    async function mirar() {
      await new Promise(seguir => (self.requestIdleCallback ?? setTimeout)(seguir))
      const { hayReunionEnVivo } = await import('../../comunidad/comunidades/horarios.ts')
      if (vivo) setEnVivo(hayReunionEnVivo(ahora))
    }
    // Sin red, el código puede no llegar: en un minuto se intenta otra vez.
    mirar().catch(() => {})
    return () => {
      vivo = false
    }
  }, [ahora])

  return enVivo
}
