import { guardarLocal, leerLocalMapa } from '../../shell/local.ts'
import { DIAS_TALLER, type DiaDelTaller } from './contenido.ts'

export interface ProgresoTaller {
  /** Los días hechos, por su número: `{"3": true}`. */
  dias: Record<string, boolean>
}

const CLAVE = 'pradelo.taller.semilla'

export function leerTaller(): ProgresoTaller {
  const { dias } = leerLocalMapa(CLAVE)
  const hayDias = typeof dias === 'object' && dias !== null && !Array.isArray(dias)
  return { dias: hayDias ? (dias as ProgresoTaller['dias']) : {} }
}

export function guardarTaller(progreso: ProgresoTaller) {
  guardarLocal(CLAVE, JSON.stringify(progreso))
}

export const estaHecho = ({ dias }: ProgresoTaller, { n }: DiaDelTaller) => dias[n] === true

export const diasHechos = (progreso: ProgresoTaller) =>
  DIAS_TALLER.filter(dia => estaHecho(progreso, dia)).length

/** El primero sin hacer; hechos todos, se vuelve a empezar. */
export const diaQueSigue = (progreso: ProgresoTaller): DiaDelTaller =>
  DIAS_TALLER.find(dia => !estaHecho(progreso, dia)) ?? DIAS_TALLER[0]

export const conDiaHecho = ({ dias }: ProgresoTaller, { n }: DiaDelTaller): ProgresoTaller => ({
  dias: { ...dias, [n]: true },
})

/** De 0 a 1. El taller es la cuarta parte del camino: las otras tres se hacen con gente. */
export const caminoHecho = (hechos: number) => hechos / DIAS_TALLER.length / 4
