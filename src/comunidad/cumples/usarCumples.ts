import { useMemo } from 'react'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveDeFecha, fechaDeClave } from '../../shell/fechas.ts'
import { enVivo } from '../comunidades/enVivo.ts'
import { type Cumpleanos, cumplenEl, type EntradaDirectorio } from './cumples.ts'
import { escucharCumpleanos, escucharCumplesNuevos, escucharDirectorio } from './datos.ts'

/** La lista de la comunidad, al día; vacía para quien no es de ella. */
export const usarCumpleanos = enVivo([], escucharCumpleanos)
/** Sin valor, mientras no llega. */
export const usarDirectorio = enVivo<EntradaDirectorio[] | undefined>(undefined, escucharDirectorio)
/** Los que añadieron los hermanos. */
export const usarCumplesNuevos = enVivo([], escucharCumplesNuevos)

/** Quiénes cumplen hoy, que es el día de este teléfono. */
export function usarCumplesDeHoy(): Cumpleanos[] {
  const cumples = usarCumpleanos()
  const hoy = usarMinuto(claveDeFecha)
  return useMemo(() => cumplenEl(cumples, fechaDeClave(hoy)), [cumples, hoy])
}
