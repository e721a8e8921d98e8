import { soloReacciones } from '../../src/salas/etiquetas.ts'
import { recortar } from '../../src/shell/textos.ts'

/** La voz que alguien anuncia: su sesión y el nombre de su pista, o null si ahora no publica. */
export interface Anuncio {
  s: string
  t: string | null
}

/** Una reacción, dónde está en el salón, su voz, o que quiere saber quién hay. */
export type Mensaje =
  { l: string[]; n: string } | { p: [number, number, number]; a: 0 | 1 } | { v: Anuncio } | { q: 1 }

/** Lo que un navegador puede decir a su sala, rehecho campo a campo; undefined si no es nada de eso. */
export function leerMensaje(texto: string): Mensaje | undefined {
  let dicho: Record<string, unknown>
  try {
    dicho = Object(JSON.parse(texto))
  } catch {
    return undefined
  }
  const { l, n, p, a, v, q } = dicho
  if (q === 1) return { q }
  if (Array.isArray(l)) {
    const reacciones = soloReacciones(l)
    return reacciones.length > 0
      ? { l: reacciones, n: typeof n === 'string' ? recortar(n, 24) : '' }
      : undefined
  }
  if (Array.isArray(p))
    return p.length === 3 && p.every(Number.isFinite)
      ? { p: p as [number, number, number], a: a ? 1 : 0 }
      : undefined
  const { s, t } = Object(v)
  if (esTexto(s, 64) && (t === null || esTexto(t, 64))) return { v: { s, t } }
}

const esTexto = (valor: unknown, largo: number): valor is string =>
  typeof valor === 'string' && valor.length <= largo
