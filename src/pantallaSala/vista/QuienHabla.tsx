import { lectorAparte, ordenaMicros } from '../../salas/direccion/quien.ts'
import { estaDentro, usarEnSala } from '../../salas/enSala/estado.ts'
import { CaraConFoto } from '../CaraConFoto.tsx'
import { abrirHoja } from '../hojas/hojas.ts'
import { nombreCorto } from '../nombres.ts'

const CABEN = 3

/** A quién se oye, además de a quien lee. Quien ordena los micrófonos lo toca, y encuentra arriba a quién cerrárselo. */
export function QuienHabla() {
  const hablan = usarEnSala(sala =>
    estaDentro(sala)
      ? sala.gente
          .filter(({ uid }) => sala.hablan.includes(uid) && uid !== lectorAparte(sala))
          .slice(0, CABEN)
      : [],
  )
  const yo = usarEnSala(({ yo }) => yo.uid)
  const ordeno = usarEnSala(ordenaMicros)
  if (hablan.length === 0) return null
  const quienes = (
    <>
      {hablan.map(persona => (
        <CaraConFoto key={persona.uid} {...persona} />
      ))}
      <span>Habla: {hablan.map(persona => nombreCorto(persona, yo) || 'alguien').join(', ')}</span>
    </>
  )
  if (!ordeno) return <div className="quien-habla">{quienes}</div>
  return (
    <button type="button" className="quien-habla" onClick={() => abrirHoja('gente')}>
      {quienes}
      <span className="oculto">. Toca para cerrarle el micrófono</span>
    </button>
  )
}
