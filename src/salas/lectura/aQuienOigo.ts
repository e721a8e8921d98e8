import { siguienteLector } from '../../devocional/rueda.ts'
import { quienComenta } from '../comentario/quien.ts'
import type { EnSala } from '../enSala/estado.ts'
import { puedeLeerEn } from './quien.ts'
import { quienSigue } from './turno.ts'

/** Hasta tantos, se oye a todos. */
const POCOS = 8

/**
 * En una reunión grande sólo se recibe la voz de quienes hablan o están a punto: así basta con poca red. Con null, la
 * de todos.
 */
export function aQuienOigo(sala: EnSala): string[] | null {
  const { ficha, gente, orden, listaAlDia } = sala
  // Con la lista parada no se sabe quién llegó: no se deja de oír a nadie.
  if (!listaAlDia || ficha?.tipo !== 'devocional' || gente.length <= POCOS) return null
  const { anfitrion, lectura } = ficha
  const lista = orden?.lista ?? []
  const puedeLeer = puedeLeerEn(sala)
  const sigue = lectura && quienSigue(lectura, lista, puedeLeer)
  const luego = sigue && siguienteLector(lista, sigue.puesto, puedeLeer)
  const comenta = quienComenta(sala)
  const conVoz = gente.filter(({ micro, mano }) => micro || mano).map(({ uid }) => uid)
  const oidos = [...conVoz, anfitrion, lectura?.lectorUid, sigue?.lector.uid, luego?.lector.uid, comenta?.uid]
  return [...new Set(oidos.flatMap(uid => uid || []))].sort()
}
