import { useEffect, useRef, useState } from 'react'
import { nombreBonito } from '../../personas/cuenta/nombreBonito.ts'
import type { Jugador } from '../nucleo/catalogo.ts'
import { type EnLaSala, estarEnLaSala } from './gente.ts'

/** Con quién se está en una sala de juegos. */
export interface Gente {
  /** Quienes están, quien mira el primero. */
  presentes: string[]
  /** Quienes se quedaron sin conexión: no se les espera, y si vuelven están otra vez. */
  sinRed: string[]
  /** De ésos, los que están, o se fueron hace tan poco que pueden volver. */
  quienesSiguen: (de: string[]) => string[]
  nombreDe: (uid: string) => string
  /** Ya se sabe quiénes hay. */
  seSabe: boolean
}

/** Lo que tarda en volver quien recarga la página o cambia de red. A quien falta más que esto ya nadie lo espera. */
const VUELVE_MS = 6000

export function usarGente(canal: string, { uid, nombre }: Jugador): Gente {
  const [gente, setGente] = useState<EnLaSala[]>()
  /** Todos los que pasaron por ella, y hasta cuándo se les vio. */
  const [vistos] = useState(() => new Map<string, { nombre: string; hasta: number }>())
  /** Desde cuándo se sabe quién hay. */
  const desde = useRef(Infinity)

  useEffect(
    () =>
      estarEnLaSala(canal, { uid, nombre }, ahora => {
        desde.current = Math.min(desde.current, Date.now())
        for (const visto of vistos.values()) visto.hasta = Math.min(visto.hasta, Date.now())
        // De quien no tiene conexión se supo cuando ya llevaba un rato callado.
        for (const { uid, nombre, sinRed } of ahora)
          vistos.set(uid, { nombre: nombreBonito(nombre), hasta: sinRed ? 0 : Infinity })
        setGente(ahora)
      }),
    [canal, uid, nombre, vistos],
  )

  const otros = (gente ?? []).filter(otro => otro.uid !== uid)
  const uids = (sinRed: boolean) =>
    otros.filter(otro => Boolean(otro.sinRed) === sinRed).map(({ uid }) => uid)
  return {
    presentes: [uid, ...uids(false)],
    sinRed: uids(true),
    quienesSiguen: de =>
      de.filter(otro => otro === uid || Date.now() - (vistos.get(otro)?.hasta ?? desde.current) < VUELVE_MS),
    nombreDe: otro => (otro === uid ? nombre : vistos.get(otro)?.nombre) || 'Hermano',
    seSabe: gente !== undefined,
  }
}
