import { legible, recortar } from '../../../src/shell/textos.ts'

/** Lo que llega de fuera, en la forma que se espera: lo que no la tiene se queda en nada. */
export const textoDe = (valor: unknown, largo: number): string =>
  typeof valor === 'string' ? recortar(legible(valor).trim(), largo) : ''

export const enteroDe = (valor: unknown, maximo: number): number =>
  Number.isFinite(valor) ? Math.min(Math.max(Math.floor(valor as number), 0), maximo) : 0

/** Los pares de un objeto, si lo es; como mucho, tantos. */
export const paresDe = (valor: unknown, maximo: number): [string, unknown][] =>
  valor && typeof valor === 'object' && !Array.isArray(valor) ? Object.entries(valor).slice(0, maximo) : []
