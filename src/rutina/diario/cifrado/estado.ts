import { guardarLocal, leerLocal, leerLocalJson } from '../../../shell/local.ts'

/**
 * Si este aparato cifra el diario, y si le falta subir algo: mirarlo no carga ni la base ni la llave, que vive en otro
 * sitio. Queda escrito para que lo último que se anotó antes de cerrar se suba al volver.
 */
const CLAVE_ESTADO = 'pradelo.diario.cifrado'
const CLAVE_BORRADAS = 'pradelo.diario.borradas'

export const cifraAqui = () => leerLocal(CLAVE_ESTADO) !== null
export const faltaSubir = () => leerLocal(CLAVE_ESTADO) === 'por-subir'

/** Lo escrito ya no cabe en la copia, que se quedó como estaba. */
export const noCabe = () => leerLocal(CLAVE_ESTADO) === 'no-cabe'

export function ponerEstado(estado: 'al-dia' | 'por-subir' | 'no-cabe' | null) {
  guardarLocal(CLAVE_ESTADO, estado)
}

/** Las que la persona borró y siguen en la copia. */
export function notasBorradas(): string[] {
  const borradas = leerLocalJson<unknown>(CLAVE_BORRADAS, [])
  return Array.isArray(borradas) ? borradas : []
}

export function apuntarBorrada(id: string) {
  if (cifraAqui()) guardarLocal(CLAVE_BORRADAS, JSON.stringify([...notasBorradas(), id]))
}

export function olvidarBorradas(subidas: string[] = notasBorradas()) {
  const quedan = notasBorradas().filter(id => !subidas.includes(id))
  guardarLocal(CLAVE_BORRADAS, quedan.length ? JSON.stringify(quedan) : null)
}
