import type { RachaDeHoy } from '../../rutina/hoy/TiraRachas.tsx'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { usarRachaDevocional } from './usarRachaDevocional.ts'

/** La del devocional y las de las reuniones de cada semana a las que ya ha ido. Llegan después de verse Hoy. */
export function usarRachasDeComunidad(hoy: string): RachaDeHoy[] {
  const devocional = usarRachaDevocional()
  const sabida = devocional !== undefined
  // biome-ignore lint/correctness/useExhaustiveDependencies: cada día se vuelve a preguntar.
  const { valor: semanales = [] } = usarCarga(
    async () => (sabida ? (await import('./semanales.ts')).rachasSemanales() : []),
    [hoy, sabida],
  )
  if (!devocional?.dias) return semanales
  return [
    { id: DEVOCIONAL.id, titulo: 'Racha del devocional', nombre: 'Devocional', ...devocional },
    ...semanales,
  ]
}
