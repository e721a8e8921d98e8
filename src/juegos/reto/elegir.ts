import { type Azar, unoDe } from '../../shell/azar.ts'
import { guardarLocal, leerLocalJson } from '../../shell/local.ts'
import type { PreguntaReto } from './armar.ts'
import { VERSOS_RETO } from './banco/preparado/versos.ts'
import { type Clase, mapaDeNiveles } from './niveles.ts'

const CLAVE_VISTAS_RETO = 'pradelo.reto.vistas'
const MAXIMO_VISTAS = 900

/** Una pregunta de ese nivel que no esté entre las excluidas; mejor, una que este teléfono no haya mostrado. */
export function elegirPregunta(
  nivel: number,
  excluir: readonly string[] = [],
  azar: Azar = Math.random,
): { id: string; semilla: number } | undefined {
  const clases = mapaDeNiveles()[nivel]
  if (!clases) return undefined
  const candidatas = ordenDeClases(azar)
    .map(clase => clases[clase].filter(id => !excluir.includes(id)))
    .find(ids => ids.length > 0)
  if (!candidatas) return undefined

  const id = unoDe(lasMenosVistas(candidatas, preguntasVistas()), azar)
  anotarVista(id)
  return { id, semilla: 1 + Math.floor(azar() * 2_000_000_000) }
}

/** Las que ya no se preguntan en esa partida: ella, y las del versículo que se leyó al contestarla. */
export function gastadasCon({ id, libro, cap, v, hasta = v }: PreguntaReto): string[] {
  const deEl = VERSOS_RETO.flatMap(([suLibro, suCap, suV], n) =>
    suLibro === libro && suCap === cap && suV >= v && suV <= hasta ? [`L${n}`, `F${n}`] : [],
  )
  return [id, ...deEl]
}

function ordenDeClases(azar: Azar): Clase[] {
  if (azar() < 0.5) return ['mano', 'libro', 'falta']
  return azar() < 0.5 ? ['libro', 'falta', 'mano'] : ['falta', 'libro', 'mano']
}

/** Las nuevas; si no queda ninguna, la mitad que hace más tiempo que se vio. */
function lasMenosVistas(ids: string[], vistas: string[]): string[] {
  const nuevas = ids.filter(id => !vistas.includes(id))
  if (nuevas.length > 0) return nuevas
  return ids.toSorted((a, b) => vistas.indexOf(a) - vistas.indexOf(b)).slice(0, Math.ceil(ids.length / 2))
}

/** De la que hace más tiempo a la última. */
export function preguntasVistas(): string[] {
  const vistas = leerLocalJson<unknown>(CLAVE_VISTAS_RETO, [])
  return Array.isArray(vistas) ? vistas.filter(id => typeof id === 'string') : []
}

export function anotarVista(id: string) {
  const vistas = [...preguntasVistas().filter(otra => otra !== id), id].slice(-MAXIMO_VISTAS)
  guardarLocal(CLAVE_VISTAS_RETO, JSON.stringify(vistas))
}
