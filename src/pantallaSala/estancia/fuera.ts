import type { SalaViva } from '../tipos.ts'
import { DESDE_OTRA_PANTALLA, SE_CORTO, SIN_TU_CUENTA, TE_SACO, TERMINO } from './textosDeSala.ts'

/** Lo que se enseña a quien ya no está en la sala, además del porqué. */
export interface Salida {
  titulo: string
  tono: 'logrado' | 'fallo'
  /** Si hay más de una, la primera es lo que toca hacer. */
  acciones: AccionDeSalida[]
}

export interface AccionDeSalida {
  texto: string
  /** `volverAEntrar`, `volverAMirar`, ir a la sala `padre` o cerrar la pantalla. */
  hace: 'entrar' | 'mirar' | 'ir-a-la-principal' | 'cerrar'
}

const ENTRAR: AccionDeSalida = { texto: 'Volver a entrar', hace: 'entrar' }
const MIRAR: AccionDeSalida = { texto: '🔄 Volver a la sala e intentarlo otra vez', hace: 'mirar' }
const IR_A_LA_PRINCIPAL: AccionDeSalida = { texto: 'Volver a la sala principal', hace: 'ir-a-la-principal' }

export function salidaDe({ error, padre }: Pick<SalaViva, 'error' | 'padre'>): Salida {
  const salida = casoDe(error, padre !== undefined)
  const delGrupo = padre !== undefined && error !== TERMINO
  return {
    ...salida,
    acciones: [
      ...(delGrupo ? [IR_A_LA_PRINCIPAL] : []),
      ...salida.acciones,
      { texto: delGrupo ? 'Salir del devocional' : 'Volver', hace: 'cerrar' },
    ],
  }
}

/** Sin las acciones que valen para todos. */
function casoDe(error: string, enGrupo: boolean): Salida {
  if (error === TERMINO) return { titulo: 'la reunión terminó', tono: 'logrado', acciones: [] }
  if (error === DESDE_OTRA_PANTALLA)
    return { titulo: 'estás en otra pantalla', tono: 'logrado', acciones: [ENTRAR] }
  if (error === SE_CORTO) return { titulo: 'fuera de la sala', tono: 'fallo', acciones: [ENTRAR] }

  const sacado = error === TE_SACO || error === SIN_TU_CUENTA
  const titulo = enGrupo ? 'fuera del grupo' : sacado ? 'fuera de la sala' : 'no se pudo entrar'
  return { titulo, tono: 'fallo', acciones: sacado ? [] : [MIRAR] }
}
