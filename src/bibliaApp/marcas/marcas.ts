import type { MarcaBiblia } from '../../rutina/tipos.ts'
import type { Unidos } from '../texto/versos.ts'
import type { IdSubrayado } from './colores.ts'

/** De qué color está cada versículo marcado del capítulo. */
export function marcasDelCapitulo(
  _marcas: readonly MarcaBiblia[],
  _cod: string,
  _cap: number,
  _unidos: readonly Unidos[],
): Map<number, IdSubrayado> {
  return new Map()
}

/** Las marcas con esos versículos del color dado, o sin él. */
export function subrayar(
  marcas: MarcaBiblia[],
  _donde: { cod: string; cap: number; versos: readonly number[]; unidos: readonly Unidos[] },
  _color: IdSubrayado | undefined,
  _momento: number,
): MarcaBiblia[] {
  return marcas
}
