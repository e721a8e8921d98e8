import type { MarcaBiblia } from '../../documento/tipos.ts'
import { colorDeSubrayado, type IdSubrayado } from '../../shell/subrayado/colores.ts'
import { LIBROS, type Libro } from '../libros.ts'
import { conUnidos, inicioDe, type Unidos } from '../texto/versos.ts'

/** De qué color está cada versículo marcado del capítulo; los que van unidos, bajo el primero. */
export function marcasDelCapitulo(
  marcas: readonly MarcaBiblia[],
  cod: string,
  cap: number,
  unidos: readonly Unidos[],
): Map<number, IdSubrayado> {
  const colores = new Map<number, IdSubrayado>()
  for (const marca of marcas) {
    if (marca.cod !== cod || marca.cap !== cap) continue
    const inicio = inicioDe(unidos, cap, marca.v)
    // La marca de un versículo unido sólo se ve si el primero no tiene la suya.
    if (marca.v === inicio || !colores.has(inicio)) colores.set(inicio, colorDeSubrayado(marca.color))
  }
  return colores
}

/** Las marcas con esos versículos del color dado; sin él, las demás. */
export function conColor(
  marcas: MarcaBiblia[],
  {
    cod,
    cap,
    versos,
    unidos = [],
  }: { cod: string; cap: number; versos: readonly number[]; unidos?: readonly Unidos[] },
  color?: IdSubrayado,
  momento = 0,
): MarcaBiblia[] {
  const afectados = conUnidos(unidos, cap, versos)
  const otras = marcas.filter(marca => marca.cod !== cod || marca.cap !== cap || !afectados.includes(marca.v))
  return color ? [...otras, ...versos.map(v => ({ cod, cap, v, momento, color }))] : otras
}

type Verso = Pick<MarcaBiblia, 'cod' | 'cap' | 'v'>

export const esDe =
  ({ cod, cap, v }: Verso) =>
  (marca: Verso) =>
    marca.cod === cod && marca.cap === cap && marca.v === v

export function quitarMarca(marcas: MarcaBiblia[], verso: Verso): MarcaBiblia[] {
  const suya = esDe(verso)
  return marcas.filter(marca => !suya(marca))
}

/** Los libros que tienen marcas, cada uno con las suyas, como vienen en la Biblia. */
export function marcasPorLibro(marcas: readonly MarcaBiblia[]): { libro: Libro; suyas: MarcaBiblia[] }[] {
  return LIBROS.map(libro => ({
    libro,
    suyas: marcas.filter(({ cod }) => cod === libro.cod).sort((a, b) => a.cap - b.cap || a.v - b.v),
  })).filter(({ suyas }) => suyas.length)
}
