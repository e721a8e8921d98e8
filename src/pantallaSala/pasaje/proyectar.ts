import { type Cita, leerCita, nombreDeCita } from '../../bibliaApp/citas/citas.ts'
import { textoDeCita } from '../../bibliaApp/citas/texto.ts'
import { ahoraServidor } from '../../nube/reloj.ts'
import { proyectarPasaje } from '../../salas/ficha.ts'
import { recortar } from '../../shell/textos.ts'

/** Lo enseña en todos los teléfonos de la sala, con las mismas palabras para todos. */
export async function proyectarCita(canal: string, cita: Cita, quien: string) {
  const texto = await textoDeCita(cita)
  if (!texto) throw new Error('vacio')
  await proyectarPasaje(canal, {
    ref: nombreDeCita(cita),
    texto,
    desde: ahoraServidor(),
    quien: recortar(quien, 40),
  })
}

/**
 * El pasaje igual de largo que va antes (-1) o después (1), en el mismo capítulo. El último puede ser más corto; si no hay,
 * dice por qué.
 */
export function citaVecina(ref: string, hacia: -1 | 1): Cita | string | undefined {
  const cita = leerCita(ref)
  if (!cita) return undefined
  const { libro, cap, versos } = cita
  const primero = versos[0] + hacia * versos.length
  const total = libro.versos[cap - 1]
  if (primero < 1) return 'Es el principio del capítulo.'
  if (primero > total) return 'Es el final del capítulo.'
  const cuantos = Math.min(versos.length, total - primero + 1)
  return { libro, cap, versos: Array.from({ length: cuantos }, (_, i) => primero + i) }
}
