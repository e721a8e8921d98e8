import { idAlAzar } from '../../documento/documento.ts'
import type { BloqueRutina } from '../../documento/tipos.ts'
import { desdeElLunes, LETRAS_DIAS, TODOS_LOS_DIAS } from '../../shell/fechas.ts'
import { minutosDeHora } from '../../shell/minutos.ts'
import { diasEnPalabras } from '../agenda.ts'

export const DIAS_LABORABLES = [1, 2, 3, 4, 5]
export const FIN_DE_SEMANA = [0, 6]

export function bloqueNuevo(enReloj: boolean): BloqueRutina {
  return {
    id: idAlAzar(),
    nombre: '',
    hora: '07:00',
    duracionMin: 30,
    dias: TODOS_LOS_DIAS,
    categoria: 'trabajo',
    porque: '',
    timbre: 'campana',
    avisoPrevioMin: 0,
    activo: true,
    ...(enReloj && { enReloj }),
  }
}

/** Los de la misma hora, como se guardaron. */
export function porHora(rutina: BloqueRutina[]): BloqueRutina[] {
  return [...rutina].sort((uno, otro) => minutosDeHora(uno.hora) - minutosDeHora(otro.hora))
}

/** «todos los días», «de lunes a viernes» o las letras: «L X D». */
export function diasDelBloque(dias: number[]): string {
  const seguidos =
    dias.length === 7 || (dias.length === 5 && DIAS_LABORABLES.every(dia => dias.includes(dia)))
  return seguidos
    ? diasEnPalabras(dias)
    : desdeElLunes(dias)
        .map(dia => LETRAS_DIAS[dia])
        .join(' ')
}

/** Pone o quita un día; quedan en el orden de la semana. */
export function conDia(dias: number[], dia: number): number[] {
  return TODOS_LOS_DIAS.filter(otro => dias.includes(otro) !== (otro === dia))
}

export function guardarBloque(rutina: BloqueRutina[], bloque: BloqueRutina): BloqueRutina[] {
  const estaba = rutina.some(({ id }) => id === bloque.id)
  return estaba ? rutina.map(otro => (otro.id === bloque.id ? bloque : otro)) : [...rutina, bloque]
}
