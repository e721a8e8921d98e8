import { useEffect } from 'react'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { leerPresencia, type Presente } from '../../salas/presencia.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import type { IdComunidad } from './comunidades.ts'

const CADA_MS = 2 * 60_000

/** Quién hay ahora en la sala de una comunidad, para saber con quién se va a encontrar quien entre. */
export function QuienEstaEnSala({ comunidad }: { comunidad: IdComunidad }) {
  const enSala = usarPresentes(comunidad)
  if (!enSala) return null
  const enLlamada = enSala.filter(({ enLlamada }) => enLlamada)
  const mirando = enSala.filter(({ enLlamada }) => !enLlamada)
  return (
    <>
      {mirando.length > 0 && (
        <p className="nota">
          {mirando.length} en la sala: {unirNombres(mirando)}
        </p>
      )}
      {enLlamada.length > 0 ? (
        <p className="vivo reunidos">
          {enLlamada.length === 1 ? '1 persona' : `${enLlamada.length} personas`} en la llamada:{' '}
          {unirNombres(enLlamada)}
        </p>
      ) : (
        <p className="nota">Nadie en la llamada ahora mismo</p>
      )}
    </>
  )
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
