import { claveEnCaracas, sumarDiasAClave } from '../../../src/shell/fechas.ts'
import { legible, recortar } from '../../../src/shell/textos.ts'

/** Lo que llega de fuera, en la forma que se espera: lo que no la tiene se queda en nada. */
export const textoDe = (valor: unknown, largo: number): string =>
  typeof valor === 'string' ? recortar(legible(valor).trim(), largo) : ''

export const enteroDe = (valor: unknown, maximo: number): number =>
  Number.isFinite(valor) ? Math.min(Math.max(Math.floor(valor as number), 0), maximo) : 0

/** Los pares de un objeto, si lo es; como mucho, tantos. */
export const paresDe = (valor: unknown, maximo: number): [string, unknown][] =>
  valor && typeof valor === 'object' && !Array.isArray(valor) ? Object.entries(valor).slice(0, maximo) : []

/** Si es un día de Caracas: hoy, o de tantos atrás como mucho. */
export function esReciente(dia: unknown, dias: number): dia is string {
  const hoy = claveEnCaracas(new Date())
  return Array.from({ length: dias + 1 }, (_, hace) => sumarDiasAClave(hoy, -hace)).some(otro => otro === dia)
}
