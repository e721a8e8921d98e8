import { Insignia } from '../../shell/kit/marcas.tsx'
import type { CanalChat } from './canales.ts'
import { MUCHOS } from './nuevos.ts'
import { usarNovedades } from './usarNovedades.ts'

/** «3 nuevos», «20+ nuevos» */
export function cuantosNuevos(nuevos: number): string {
  if (nuevos === 1) return '1 nuevo'
  return `${nuevos < MUCHOS ? nuevos : `${MUCHOS}+`} nuevos`
}

/** Los mensajes que faltan por ver, en una insignia; si no hay, nada. */
export function Nuevos({ nuevos }: { nuevos: number }) {
  if (nuevos === 0) return null
  const [cuantos, palabra] = cuantosNuevos(nuevos).split(' ')
  return (
    <Insignia>
      {cuantos}
      <span className="oculto"> {palabra}</span>
    </Insignia>
  )
}

export const NuevosDe = ({ com }: { com: CanalChat }) => <Nuevos nuevos={usarNovedades(com).nuevos} />
