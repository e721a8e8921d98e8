import { guardarLocal, leerLocal, leerLocalJson } from '../../../shell/local.ts'

/**
 * Si este aparato cifra el diario, y si le falta subir algo: mirarlo no carga ni la base ni la llave, que vive en otro
 * sitio. Queda escrito para que lo último que se anotó antes de cerrar se suba al volver.
 */
const CLAVE_ESTADO = 'pradelo.diario.cifrado'
const CLAVE_BORRADAS = 'pradelo.diario.borradas'

export const cifraAqui = () => leerLocal(CLAVE_ESTADO) !== null
/** «no-cabe» lo dejó la versión que no apretaba las notas: ahora quizá quepan. */
export const faltaSubir = () => ['por-subir', 'no-cabe'].includes(leerLocal(CLAVE_ESTADO) ?? '')

export function ponerEstado(estado: 'al-dia' | 'por-subir' | 'llena' | null) {
  guardarLocal(CLAVE_ESTADO, estado)
}

const CLAVE_OCUPADO = 'pradelo.diario.ocupado'
const CASI = 0.9

/** Qué parte de la copia ocupa lo escrito, si ya es casi toda. Con más de 1 no cupo, y se quedó como estaba. */
export const ocupado = () => Number(leerLocal(CLAVE_OCUPADO))
export const noCabe = () => ocupado() > 1

export function apuntarOcupado(parte: number) {
  guardarLocal(CLAVE_OCUPADO, parte < CASI ? null : `${parte}`)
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
