import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { Cara } from '../../shell/kit/Cara.tsx'
import type { Presente } from './presencia.ts'

const CABEN = 5

interface Props {
  /** Falta mientras no se sabe. */
  enSala?: Presente[]
  /** Es la hora: el sitio de las caras se guarda, y el botón no se mueve cuando ya se va a tocar. */
  enVivo: boolean
}

/** Quién hay ahora en la sala de una comunidad, para saber con quién se va a encontrar quien entre. */
export function QuienEstaEnSala({ enSala, enVivo }: Props) {
  const yo = usarSesion(({ yo }) => yo)
  const enLlamada = enSala?.filter(({ enLlamada }) => enLlamada) ?? []
  const mirando = enSala?.filter(({ enLlamada }) => !enLlamada) ?? []
  return (
    <div className={enVivo ? 'quien-esta con-caras' : 'quien-esta'}>
      {enSala && (
        <>
          <div className="caras">
            {enLlamada.slice(0, CABEN).map(persona => (
              <Cara key={persona.uid} {...persona} />
            ))}
            {enVivo && yo && enLlamada.length === 0 && <Cara {...yo} apagada />}
          </div>
          <p className="nota">{quienesEstan(enLlamada)}</p>
          {mirando.length > 0 && (
            <p className="nota">
              {mirando.length} en la sala: {unirNombres(mirando)}
            </p>
          )}
        </>
      )}
    </div>
  )
}

function quienesEstan(enLlamada: Presente[]): string {
  if (enLlamada.length === 0) return 'Nadie en la llamada ahora mismo'
  const cuantas = enLlamada.length === 1 ? '1 persona' : `${enLlamada.length} personas`
  return `${cuantas} en la llamada: ${unirNombres(enLlamada)}`
}

/** «Ana», «Ana y Luis», «Ana, Luis y Eva», «Ana, Luis y 4 más» */
export function unirNombres(personas: Pick<Presente, 'nombre'>[]): string {
  const nombres = personas.map(({ nombre }) => primerNombre(nombre) || 'Alguien')
  const ultimo = nombres.length > 3 ? `${nombres.length - 2} más` : nombres.pop()
  const primeros = nombres.slice(0, 2).join(', ')
  return primeros ? `${primeros} y ${ultimo}` : `${ultimo}`
}
