import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import type { Presente } from '../../shell/estado/presentes.ts'
import { Cara } from '../../shell/kit/Cara.tsx'

const CABEN = 5

/** Quién hay ahora en la llamada de una comunidad, para saber con quién se va a encontrar quien entre. */
export function QuienEstaEnSala({ enSala }: { enSala: Presente[] }) {
  const enLlamada = enSala.filter(({ enLlamada }) => enLlamada)
  const mirando = enSala.filter(({ enLlamada }) => !enLlamada)
  return (
    <div className="quien-esta">
      <div className="caras">
        {enLlamada.slice(0, CABEN).map(persona => (
          <Cara key={persona.uid} {...persona} />
        ))}
      </div>
      <p className="nota">
        {enLlamada.length === 1 ? '1 persona' : `${enLlamada.length} personas`} en la llamada:{' '}
        {unirNombres(enLlamada)}
      </p>
      {mirando.length > 0 && (
        <p className="nota">
          {mirando.length} en la sala: {unirNombres(mirando)}
        </p>
      )}
    </div>
  )
}

/** «Ana», «Ana y Luis», «Ana, Luis y Eva», «Ana, Luis y 4 más» */
export function unirNombres(personas: Pick<Presente, 'nombre'>[]): string {
  const nombres = personas.map(({ nombre }) => primerNombre(nombre) || 'Alguien')
  const ultimo = nombres.length > 3 ? `${nombres.length - 2} más` : nombres.pop()
  const primeros = nombres.slice(0, 2).join(', ')
  return primeros ? `${primeros} y ${ultimo}` : `${ultimo}`
}
