import { useEffect } from 'react'
import type { EntradaOrden } from '../../devocional/orden.ts'
import { siguienteLector } from '../../devocional/rueda.ts'
import { recibirSoloA } from '../../salas/motor/motorSala.ts'
import type { FichaSala, PersonaEnSala } from '../../salas/tipos.ts'
import { type PuedeLeer, quienSigue } from './lectura.ts'

/** Hasta tantos, se oye a todos. */
const POCOS = 8

/**
 * En una reunión grande sólo se recibe la voz de quienes hablan o están a punto: así basta con poca red. Con null, la
 * de todos.
 */
export function aQuienOigo(
  ficha: FichaSala | null,
  gente: PersonaEnSala[],
  lista: EntradaOrden[],
  puedeLeer: PuedeLeer,
  comenta?: string,
): string[] | null {
  if (ficha?.tipo !== 'devocional' || gente.length <= POCOS) return null
  const { anfitrion, lectura } = ficha
  const sigue = lectura && quienSigue(lectura, lista, puedeLeer)
  const luego = sigue && siguienteLector(lista, sigue.puesto, puedeLeer)
  const conVoz = gente.filter(({ micro, mano }) => micro || mano).map(({ uid }) => uid)
  const oidos = [...conVoz, anfitrion, lectura?.lectorUid, sigue?.lector.uid, luego?.lector.uid, comenta]
  return [...new Set(oidos.flatMap(uid => uid || []))].sort()
}

export function usarAQuienOigo(oidos: string[] | null) {
  const escritos = JSON.stringify(oidos)
  useEffect(() => recibirSoloA(JSON.parse(escritos)), [escritos])
  useEffect(() => () => recibirSoloA(null), [])
}
