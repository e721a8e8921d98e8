import { fechaDeClave, NOMBRES_DIAS } from '../../shell/fechas.ts'
import { type LeccionEnOrden, publicadas } from '../contenido/cargar.ts'
import type { IndiceEscuela } from '../contenido/formas.ts'
import { diasSeguidos, type RachaEscuela } from '../progreso/racha.ts'
import type { ProgresoEscuela } from '../progreso/registro.ts'
import { POR_SESION, pendientes, proximoRepaso, puedeEmpezarOtra } from '../progreso/reglas.ts'

/** Lo que toca: lo dicen igual el inicio de la Escuela y su renglón de Hoy. */
export interface LoDeHoy {
  /** La siguiente lección, si queda alguna. */
  leccion?: LeccionEnOrden
  /** Hoy cabe otra nueva. */
  cabe: boolean
  /** Las preguntas que vuelven hoy. */
  porRepasar: number
  racha: RachaEscuela
}

export function loDeHoy(indice: IndiceEscuela, progreso: ProgresoEscuela, hoy: string): LoDeHoy {
  return {
    leccion: publicadas(indice).find(({ id }) => !progreso.hechas[id]),
    cabe: puedeEmpezarOtra(progreso, hoy),
    porRepasar: pendientes(progreso, hoy).length,
    racha: diasSeguidos(progreso, hoy),
  }
}

const MINUTOS = 7

export const deQueVa = ({ modulo, minutos = MINUTOS }: LeccionEnOrden) =>
  `${modulo.titulo} · ${minutos} min · 3 preguntas`

export function vuelven(cuantas: number): string {
  if (cuantas === 1) return '1 pregunta vuelve para quedarse'
  return `${cuantas} preguntas vuelven para quedarse${cuantas > POR_SESION ? `, de ${POR_SESION} en ${POR_SESION}` : ''}`
}

/** Cuándo vuelve lo aprendido, si hoy no vuelve nada. */
export function cuandoVuelven(progreso: ProgresoEscuela, hoy: string): string {
  const dia = proximoRepaso(progreso, hoy)
  if (!dia) return 'Al terminar una lección, sus preguntas vuelven a los 3, 7 y 14 días'
  const fecha = fechaDeClave(dia)
  return `Nada por hoy. Vuelven el ${NOMBRES_DIAS[fecha.getDay()]} ${fecha.getDate()}`
}

export const hechasDe = ({ lecciones }: { lecciones: { id: string }[] }, { hechas }: ProgresoEscuela) =>
  lecciones.filter(({ id }) => hechas[id]).length
