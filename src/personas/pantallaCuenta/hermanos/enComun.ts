import type { Amigo } from '../../cuenta/amigos.ts'
import { primerNombre } from '../../cuenta/nombreBonito.ts'

/** «Rosa en común», «Rosa y Samuel en común», «Rosa, Samuel y 3 más en común»; nada si no hay nadie. */
export function textoEnComun(personas: Pick<Amigo, 'nombre'>[]): string {
  const [uno, dos] = personas.map(({ nombre }) => primerNombre(nombre))
  if (personas.length > 2) return `${uno}, ${dos} y ${personas.length - 2} más en común`
  return uno ? `${personas.length === 2 ? `${uno} y ${dos}` : uno} en común` : ''
}
