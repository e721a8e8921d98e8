import { guardarLocal, leerLocalJson } from '../../shell/local.ts'

const CLAVE = 'pradelo.juegos.contados'
const CABEN = 100

/**
 * Si aún no se contó en este teléfono, y desde ahora ya. Una partida que se sigue mirando acaba una sola vez, por más que
 * se salga de ella y se vuelva.
 */
export function contarUnaVez(...cual: (string | number)[]): boolean {
  const guardados = leerLocalJson<unknown>(CLAVE, [])
  const contados: unknown[] = Array.isArray(guardados) ? guardados : []
  const este = cual.join(' ')
  if (contados.includes(este)) return false
  guardarLocal(CLAVE, JSON.stringify([...contados, este].slice(-CABEN)))
  return true
}
