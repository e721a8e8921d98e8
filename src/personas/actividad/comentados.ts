import { create } from 'zustand'
import type { EntradaActividad } from './leer.ts'

/** Lo que he sumado o quitado a la cuenta de cada entrada, y cuándo. */
const usarSumas = create<Record<string, { en: number; cuantos: number }[]>>(() => ({}))

/** Los comentarios de una entrada, con los que he puesto o quitado desde que se leyó, esté donde esté su tarjeta. */
export function usarCuantosComentarios({ id, comentarios, leida }: EntradaActividad): number {
  const sumas = usarSumas(sumas => sumas[id]) ?? []
  const desde = sumas.filter(({ en }) => en >= leida).reduce((total, { cuantos }) => total + cuantos, 0)
  return Math.max(0, comentarios + desde)
}

export function sumarComentario(entrada: string, cuantos: 1 | -1) {
  usarSumas.setState(sumas => ({ [entrada]: [...(sumas[entrada] ?? []), { en: Date.now(), cuantos }] }))
}
