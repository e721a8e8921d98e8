import { claveDeFecha } from '../../shell/fechas.ts'
import { guardarLocal, leerLocalMapa } from '../../shell/local.ts'

/** Lo que se ha repasado el versículo de una semana. */
export interface ProgresoMemoria {
  /** Los días en que se dijo al menos una vez. */
  dias: string[]
  /** Lo más difícil que se logró, de 0 a 3. */
  nivel: number
}

const claveMemoria = (semana: string) => `pradelo.memoria.${semana}`

export function leerProgresoMemoria(semana: string): ProgresoMemoria {
  const { dias, nivel } = leerLocalMapa(claveMemoria(semana)) as Partial<ProgresoMemoria>
  return Array.isArray(dias) ? { dias, nivel: Number(nivel) || 0 } : { dias: [], nivel: 0 }
}

export function anotarMemoria(semana: string, nivel: number): ProgresoMemoria {
  const antes = leerProgresoMemoria(semana)
  const hoy = claveDeFecha(new Date())
  const progreso = {
    dias: antes.dias.includes(hoy) ? antes.dias : [...antes.dias, hoy],
    nivel: Math.max(antes.nivel, nivel),
  }
  guardarLocal(claveMemoria(semana), JSON.stringify(progreso))
  return progreso
}

export const hoyTambien = ({ dias }: ProgresoMemoria) => dias.includes(claveDeFecha(new Date()))

export const cuantosDias = ({ dias }: ProgresoMemoria) =>
  `${dias.length} ${dias.length === 1 ? 'día' : 'días'}`

/** Lo que se lee bajo el versículo. */
export function comoVa(progreso: ProgresoMemoria): string {
  if (progreso.dias.length === 0) return 'Repásalo un ratito cada día.'
  return `Lo repasaste ${cuantosDias(progreso)}${hoyTambien(progreso) ? ' (hoy también ✓)' : ''}.`
}
