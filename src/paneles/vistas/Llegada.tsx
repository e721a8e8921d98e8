import type { Carga } from '../../shell/cargar/carga.ts'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'

interface Props {
  /** Lo que contestó `usarPregunta`. */
  de: Carga<unknown> & { perdida: boolean; repetir: () => void }
}

/** Mientras llega lo que se pidió al portero, y por qué no llega. Lo que ya se veía sigue debajo. */
export function Llegada({ de }: Props) {
  const { fase, perdida, repetir } = de
  if (fase === 'cargando') return <Espera />
  if (!perdida) return null
  const { message, cause } = fase === 'fallo' ? (de.error as Error) : SIN_CONEXION
  // A quien no es suyo, o donde el servidor no lo hace, pedirlo otra vez no cambia nada.
  const enVano = [403, 501].includes(Object(cause).estado)
  return <Perdido accion={enVano ? undefined : { texto: 'Reintentar', hacer: repetir }}>{message}</Perdido>
}

const SIN_CONEXION = new Error('No se pudo leer otra vez. Mira tu conexión.')
