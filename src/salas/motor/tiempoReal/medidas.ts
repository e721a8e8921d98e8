import type { VozActiva } from '../contrato.ts'
import type { Avisar } from './avisos.ts'
import { seguirCalidad } from './calidad.ts'

const NIVELES_MS = 300
const CALIDAD_MS = 3000

export interface OpcionesDeMedidas {
  avisar: Avisar
  niveles(): VozActiva[]
  /** Hace sonar otra vez lo que el navegador haya parado. */
  reanudar(): void
  estadisticas(): Promise<RTCStatsReport> | undefined
}

/** Cuenta cada poco quién suena y qué tal va la conexión; devuelve cómo dejarlo. */
export function empezarMedidas({ avisar, niveles, reanudar, estadisticas }: OpcionesDeMedidas): () => void {
  const calificar = seguirCalidad()

  const relojDeNiveles = setInterval(() => {
    const quienes = niveles()
    avisar('hablando', { quienes, total: Math.max(0, ...quienes.map(({ volumen }) => volumen)) })
  }, NIVELES_MS)

  const relojDeCalidad = setInterval(async () => {
    reanudar()
    const informe = await estadisticas()?.catch(() => undefined)
    if (!informe) return
    const hablo = niveles().some(({ yo }) => yo)
    const { subida, bajada } = calificar(informe, hablo)
    if (subida || bajada) avisar('calidad', { subida, bajada })
  }, CALIDAD_MS)

  return () => {
    clearInterval(relojDeNiveles)
    clearInterval(relojDeCalidad)
  }
}
