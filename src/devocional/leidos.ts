import { guardarLocal, leerLocalMapa } from '../shell/local.ts'

/** Lo que este teléfono leyó de cada día del plan: sus partes y, si lo acabó, «*». */
const CLAVE = 'pradelo.devocional.leido'
const ENTERO = '*'

/** Los días del plan, por su número, que se leyeron enteros. */
export function diasCompletos(): Set<number> {
  const leidos = Object.entries(leerLocalMapa(CLAVE))
  const completos = leidos.filter(([, partes]) => Array.isArray(partes) && partes.includes(ENTERO))
  return new Set(completos.map(([dia]) => Number(dia)))
}

export function marcarDiaCompleto(dia: number) {
  const leidos = leerLocalMapa(CLAVE)
  const partes = Array.isArray(leidos[dia]) ? leidos[dia] : []
  if (partes.includes(ENTERO)) return
  guardarLocal(CLAVE, JSON.stringify({ ...leidos, [dia]: [...partes, ENTERO] }))
}
