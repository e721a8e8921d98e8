import { useEffect } from 'react'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { leerPresencia, type Presente } from '../../salas/presencia.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { Cara } from '../../shell/kit/Cara.tsx'
import type { IdComunidad } from './comunidades.ts'

const CADA_MS = 2 * 60_000

const CABEN = 5

interface Props {
  comunidad: IdComunidad
  /** Es la hora: el sitio de las caras se guarda, y el botón no se mueve cuando ya se va a tocar. */
  enVivo: boolean
}

/** Quién hay ahora en la sala de una comunidad, para saber con quién se va a encontrar quien entre. */
export function QuienEstaEnSala({ comunidad, enVivo }: Props) {
  const yo = usarSesion(({ yo }) => yo)
  const enSala = usarPresentes(comunidad)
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

/** Se mira al enseñarse, al volver a la página y cada dos minutos. */
function usarPresentes(comunidad: IdComunidad): Presente[] | undefined {
  const { fase, valor, repetir } = usarCarga(() => leerPresencia(comunidad), [comunidad])

  // biome-ignore lint/correctness/useExhaustiveDependencies: `repetir` hace lo mismo cada vez que se pinta.
  useEffect(() => {
    const mirar = () => document.hidden || repetir()
    const reloj = setInterval(mirar, CADA_MS)
    document.addEventListener('visibilitychange', mirar)
    return () => {
      clearInterval(reloj)
      document.removeEventListener('visibilitychange', mirar)
    }
  }, [])

  return fase === 'lista' ? valor.enSala : undefined
}

/** «Ana», «Ana y Luis», «Ana, Luis y Eva», «Ana, Luis y 4 más» */
export function unirNombres(personas: Pick<Presente, 'nombre'>[]): string {
  const nombres = personas.map(({ nombre }) => primerNombre(nombre) || 'Alguien')
  const ultimo = nombres.length > 3 ? `${nombres.length - 2} más` : nombres.pop()
  const primeros = nombres.slice(0, 2).join(', ')
  return primeros ? `${primeros} y ${ultimo}` : `${ultimo}`
}
