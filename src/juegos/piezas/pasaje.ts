import { cargarLibroCompleto } from '../../bibliaApp/texto/cargar.ts'
import { sinCorchetes } from '../../bibliaApp/texto/versos.ts'
import { VERSIONES, versionServida } from '../../bibliaApp/versiones.ts'

interface Pasaje {
  libro: string
  cap: number
  v: number
  hasta?: number
}

/** De qué traducción son las palabras que da `leerPasaje`. */
export const TRADUCCION = VERSIONES[versionServida('nbv')].corto

/** Sus palabras. Si la Biblia no llega, ninguna: queda la cita. */
export async function leerPasaje({ libro, cap, v, hasta = v }: Pasaje): Promise<string> {
  try {
    const { c } = await cargarLibroCompleto(libro, 'nbv')
    return c[cap - 1]
      .slice(v - 1, hasta)
      .filter(Boolean)
      .map(sinCorchetes)
      .join(' ')
  } catch {
    return ''
  }
}
