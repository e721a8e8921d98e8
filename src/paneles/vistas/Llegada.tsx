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
  const { estado } = Object(cause) as { estado?: number }
  // Que este servidor no lo haga no es un fallo, y pedirlo otra vez no cambia nada.
  if (estado === 501) return <p>{message}</p>
  return <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>{message}</Perdido>
}

const SIN_CONEXION = new Error('No se pudo leer otra vez. Mira tu conexión.')
