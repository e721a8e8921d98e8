import { CUMPLES_POR_HERMANO, NUEVOS } from '../../src/comunidad/cumples/cumples.ts'
import type { Datos } from '../tipos.ts'
import { siSale } from './aSuTiempo.ts'
import type { BaseDelPortero } from './base.ts'
import { textoDe } from './cuaderno/lectura.ts'

/**
 * Los cumpleaños que alguien añade salen en el teléfono de todos. Las reglas no saben contar cuántos lleva: el que pasa de los
 * suyos se quita en cuanto llega. A quien modera no se le cuentan. Devuelve cómo dejar de hacerlo.
 */
export function contarCumples(
  base: Pick<BaseDelPortero, 'leer' | 'listar' | 'seguir' | 'escribir'>,
): () => void {
  const coleccion = NUEVOS.join('/')
  const quienLoPuso = new Map<string, string>()
  const quienDice = (datos: Datos) => textoDe(datos.por, 128)

  async function quitar(id: string, quien: string) {
    if (!(await base.leer(`moderadores/${quien}`))) await base.escribir({ [`${coleccion}/${id}`]: undefined })
  }

  void siSale('contar los cumpleaños', async () => {
    for (const { id, datos } of await base.listar(coleccion))
      if (!quienLoPuso.has(id)) quienLoPuso.set(id, quienDice(datos))
  })
  return base.seguir(coleccion, (id, datos) => {
    // Corregir no es añadir.
    const estaba = quienLoPuso.has(id)
    if (!datos) return void quienLoPuso.delete(id)
    const quien = quienDice(datos)
    quienLoPuso.set(id, quien)
    const suyos = [...quienLoPuso.values()].filter(otro => otro === quien).length
    if (!estaba && suyos > CUMPLES_POR_HERMANO)
      void siSale('quitar un cumpleaños de más', () => quitar(id, quien))
  })
}
