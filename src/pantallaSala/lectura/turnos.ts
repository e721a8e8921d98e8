/*
 * Works out who is shown around the current reader: the one before and up to three after. The set
 * of uids already placed is shared by both searches, so in a list of two the other person appears
 * as next and not also as previous.
 */
import type { EntradaOrden } from '../../devocional/orden.ts'
import { anteriorLector, puestoVivo, siguienteLector } from '../../devocional/rueda.ts'
import type { LecturaViva, ModeloSala } from '../tipos.ts'

const CABEN = 3

export const meToca = ({ sala, lectura }: Pick<ModeloSala, 'sala' | 'lectura'>) =>
  lectura.soyLector && sala.fase === 'dentro'

/** A los lados de quien lee: quien leyó antes y quienes siguen. Nadie sale dos veces. */
export function turnosCerca({ orden, lectura, total, puedeLeer }: LecturaViva): {
  antes?: EntradaOrden
  despues: EntradaOrden[]
} {
  const despues: EntradaOrden[] = []
  if (!orden || !lectura) return { despues }
  const { lista } = orden
  const yaSalen = new Set<string | undefined>([lectura.lectorUid])
  const vale = (entrada: EntradaOrden) => !yaSalen.has(entrada.uid) && puedeLeer(entrada)

  const suyo = puestoVivo(lista, lectura)
  // Passages left after this one cap the queue: at trozo 1 of 3 only one person follows, and on
  // the last passage nobody does.
  const quedan = Math.min(CABEN, total - lectura.trozo - 1)
  let sigue = siguienteLector(lista, suyo, vale)
  while (sigue && despues.length < quedan) {
    despues.push(sigue.lector)
    // vale reads this set on every call, so adding here stops a short list from going round again.
    yaSalen.add(sigue.lector.uid)
    sigue = siguienteLector(lista, sigue.puesto, vale)
  }
  const antes = lectura.trozo > 0 ? anteriorLector(lista, suyo, vale)?.lector : undefined
  return { antes, despues }
}
