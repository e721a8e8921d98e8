import { fechaDeClave, sumarDiasAClave } from '../../shell/fechas.ts'
import type { ProgresoEscuela } from './registro.ts'

export type DiaDeLaSemana = 'hecho' | 'protegido' | 'hoy' | 'falta' | 'viene'

export interface RachaEscuela {
  /** Cuántos días seguidos, sin contar los de fin de semana. */
  n: number
  /** Aún se puede faltar un día esta semana. */
  protectorLibre: boolean
  /** De lunes a viernes. */
  semana: DiaDeLaSemana[]
}

/** 0 es lunes. */
const diaSemana = (dia: string) => (fechaDeClave(dia).getDay() + 6) % 7
export const esLaborable = (dia: string) => diaSemana(dia) < 5
const lunesDe = (dia: string) => sumarDiasAClave(dia, -diaSemana(dia))

/** Hoy ya suma un día. */
export const hoyCuenta = ({ dias }: ProgresoEscuela, hoy: string) => esLaborable(hoy) && dias.includes(hoy)

/** Cada semana se puede faltar un día sin que se corte: el segundo la corta. Sábado y domingo ni suman ni cortan. */
export function diasSeguidos({ dias }: ProgresoEscuela, hoy: string): RachaEscuela {
  const hechos = new Set(dias)
  const protegidos = new Map<string, string>()
  let n = 0
  const primero = dias[0] ?? hoy
  for (
    let dia = hechos.has(hoy) ? hoy : sumarDiasAClave(hoy, -1);
    dia >= primero;
    dia = sumarDiasAClave(dia, -1)
  ) {
    if (!esLaborable(dia)) continue
    if (hechos.has(dia)) n++
    else if (protegidos.has(lunesDe(dia))) break
    else protegidos.set(lunesDe(dia), dia)
  }
  if (n === 0) protegidos.clear()

  const lunes = lunesDe(hoy)
  const protegido = protegidos.get(lunes)
  const como = (dia: string): DiaDeLaSemana => {
    if (hechos.has(dia)) return 'hecho'
    if (dia === protegido) return 'protegido'
    if (dia === hoy) return 'hoy'
    return dia < hoy ? 'falta' : 'viene'
  }
  return {
    n,
    protectorLibre: protegido === undefined,
    semana: [0, 1, 2, 3, 4].map(dias => como(sumarDiasAClave(lunes, dias))),
  }
}
