import { useEffect } from 'react'
import { usarCarga } from '../cargar/usarCarga.ts'

/**
 * La alarma que suena, delante de todo. Su código llega cuando la pantalla ya está pintada, y llega entero: nada
 * suena sin que se pueda contestar.
 */
export function CapaTimbre() {
  const { fase, valor: Timbre, repetir } = usarCarga(async () => (await import('./Timbre.tsx')).Timbre, [])

  // biome-ignore lint/correctness/useExhaustiveDependencies: `repetir` es otra en cada pintada.
  useEffect(() => {
    if (fase !== 'fallo') return
    const otraVez = setTimeout(repetir, 5000)
    return () => clearTimeout(otraVez)
  }, [fase])

  return Timbre ? <Timbre /> : null
}
