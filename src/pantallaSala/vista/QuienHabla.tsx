import { lectorAparte } from '../../salas/direccion/quien.ts'
import { estaDentro, losQueHablan, usarEnSala } from '../../salas/enSala/estado.ts'
import { CaraConFoto } from '../CaraConFoto.tsx'
import { nombreCorto } from '../nombres.ts'
import { SeOyeA } from '../paneles/VozTapada.tsx'

const CABEN = 3

/** A quién se oye, además de a quien lee. */
export function QuienHabla() {
  const hablan = usarEnSala(sala =>
    estaDentro(sala)
      ? losQueHablan(sala)
          .filter(({ uid }) => uid !== lectorAparte(sala))
          .slice(0, CABEN)
      : [],
  )
  const yo = usarEnSala(({ yo }) => yo.uid)
  if (hablan.length === 0) return null
  return (
    <SeOyeA className="quien-habla">
      {hablan.map(persona => (
        <CaraConFoto key={persona.uid} {...persona} />
      ))}
      <span>Habla: {hablan.map(persona => nombreCorto(persona, yo) || 'alguien').join(', ')}</span>
    </SeOyeA>
  )
}
