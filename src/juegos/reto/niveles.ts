import { porCodigo } from '../../bibliaApp/libros.ts'
import { huella } from '../../shell/huella.ts'
import { PREGUNTAS_RETO } from './banco/preparado/preguntas.ts'
import { VERSOS_RETO } from './banco/preparado/versos.ts'
import { palabrasOcultables } from './ocultar.ts'

/** Una pregunta por nivel, de la más fácil a la más difícil. */
export const NIVELES_RETO = 15

/** Escritas a mano, en qué libro está un versículo, y qué palabra le falta. */
export type Clase = 'mano' | 'libro' | 'falta'
export type MapaDeNiveles = Record<number, Record<Clase, string[]>>

/** Entre qué niveles se reparten las preguntas de un versículo, según lo conocido que sea. */
const NIVELES_POR_DIFICULTAD = {
  libro: { 1: [2, 6], 2: [7, 11], 3: [12, 15] },
  falta: { 1: [1, 5], 2: [6, 10], 3: [11, 15] },
} as const

let mapa: MapaDeNiveles | undefined

/** Los nombres de todas las preguntas, por nivel y por clase. */
export function mapaDeNiveles(): MapaDeNiveles {
  mapa ??= hacerMapa()
  return mapa
}

function hacerMapa(): MapaDeNiveles {
  const niveles: MapaDeNiveles = {}
  for (let nivel = 1; nivel <= NIVELES_RETO; nivel++) niveles[nivel] = { mano: [], libro: [], falta: [] }
  for (const { id, nivel } of PREGUNTAS_RETO) niveles[nivel].mano.push(id)
  VERSOS_RETO.forEach(([cod, , , dificultad, texto], n) => {
    if (!porCodigo(cod)) return
    for (const clase of ['libro', 'falta'] as const) {
      if (clase === 'falta' && palabrasOcultables(texto).length === 0) continue
      const [desde, hasta] = NIVELES_POR_DIFICULTAD[clase][dificultad]
      const nivel = desde + (hashDeTexto(`${clase}${n}`) % (hasta - desde + 1))
      niveles[nivel][clase].push(`${clase === 'libro' ? 'L' : 'F'}${n}`)
    }
  })
  return niveles
}

const hashDeTexto = (texto: string) => huella(texto) >>> 0

export function nivelDePregunta(id: string): number {
  const suyo = Object.entries(mapaDeNiveles()).find(([, clases]) => Object.values(clases).flat().includes(id))
  return Number(suyo?.[0] ?? 1)
}
