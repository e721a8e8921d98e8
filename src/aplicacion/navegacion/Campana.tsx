import type { IdPantalla } from '../../shell/estado/navegacion.ts'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { CapaProtegida } from '../../shell/pantallas/BarreraDeFallo.tsx'
import { CON_CAMPANA } from './conCampana.ts'

const Buzon = aparte(
  async () => (await import('../pantallas/conectores/Buzon.tsx')).Buzon,
  () => null,
)

/** En la esquina de las pantallas principales. Su sitio está desde el principio: al llegar no mueve nada. */
export function Campana({ pantalla }: { pantalla: IdPantalla }) {
  if (!CON_CAMPANA.includes(pantalla)) return null
  return (
    <div className="rincon">
      <CapaProtegida nombre="campana">
        <Buzon />
      </CapaProtegida>
    </div>
  )
}
