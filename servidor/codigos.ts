import { LIMITES } from './limites.ts'

const SALA = /(?:^|\/)(juego-[^/]+)/

/** Dice si esa persona aún puede abrir la sala de juegos que hay en una ruta. Las que ya abrió, sí; de otras, sólo unas cuantas. */
export function contarCodigos() {
  let desde = 0
  let abiertas = new Map<string, Set<string>>()

  return (quien: string, ruta: string): boolean => {
    const [, sala] = SALA.exec(ruta) ?? []
    if (!sala) return true
    const { caben, cada } = LIMITES.salasDeJuegos
    if (Date.now() - desde > cada) {
      desde = Date.now()
      abiertas = new Map()
    }
    const suyas = abiertas.get(quien) ?? new Set()
    abiertas.set(quien, suyas)
    if (suyas.has(sala)) return true
    return suyas.size < caben && Boolean(suyas.add(sala))
  }
}
