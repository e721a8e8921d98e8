import { cerrarCapa, usarCapas } from '../../shell/estado/capas.ts'
import { aparte } from '../../shell/pantallas/aparte.tsx'

const Sala = aparte<{ onCerrar: () => void }>(async () => (await import('./Sala.tsx')).Sala)

export function CapaSala() {
  const hay = usarCapas(({ sala }) => sala !== undefined)
  if (!hay) return null
  return (
    // Sólo se ve mientras llega el código de la sala, que tiene su propia página.
    <div className="pantalla fixed inset-0 z-hoja empty:hidden">
      <Sala onCerrar={() => cerrarCapa('sala')} />
    </div>
  )
}
