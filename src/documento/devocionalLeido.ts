import { guardarLocal, leerLocalMapa } from '../shell/local.ts'

/** Lo que este teléfono leyó de cada día del plan: sus partes y, si lo acabó, «*». */
const CLAVE = 'pradelo.devocional.leido'
const ENTERO = '*'

/**
 * Un día del plan en un año: el 4 de 2027 es el 2027004. El plan se repite, y lo leído un año no vale para el siguiente.
 * El primero, 2026, se guardó sin su año.
 */
export const diaDeUnAnio = (dia: number, anio: number) => (anio === 2026 ? dia : anio * 1000 + dia)

/** Lo leído de todos los días. */
export const leerLeidos = () => leerLocalMapa(CLAVE)

export function guardarLeidos(leidos: unknown) {
  const dias = Object.entries(Object(leidos)).filter(
    ([dia, partes]) => Number(dia) > 0 && Array.isArray(partes),
  )
  guardarLocal(CLAVE, JSON.stringify(Object.fromEntries(dias)))
}

/** Los que se leyeron enteros, como los dice `diaDeUnAnio`. En todo lo de aquí un día es eso. */
export function diasCompletos(): Set<number> {
  const leidos = Object.entries(leerLocalMapa(CLAVE))
  const completos = leidos.filter(([, partes]) => Array.isArray(partes) && partes.includes(ENTERO))
  return new Set(completos.map(([dia]) => Number(dia)))
}

/** Las partes que se leyeron de un día, y «*» si se acabó. */
export function leidasDe(dia: number): Set<string> {
  const leidas = leerLocalMapa(CLAVE)[dia]
  return new Set(Array.isArray(leidas) ? leidas : [])
}

/** Si se acabó; con `minimo`, si se leyeron al menos tantas partes. */
export function diaCompleto(dia: number, minimo?: number): boolean {
  const leidas = leidasDe(dia)
  return minimo === undefined ? leidas.has(ENTERO) : leidas.size >= Math.max(1, minimo)
}

export function marcarLeida(dia: number, parte: string) {
  const leidas = leidasDe(dia)
  if (leidas.has(parte)) return
  guardarLocal(CLAVE, JSON.stringify({ ...leerLocalMapa(CLAVE), [dia]: [...leidas, parte] }))
}

export const marcarDiaCompleto = (dia: number) => marcarLeida(dia, ENTERO)
