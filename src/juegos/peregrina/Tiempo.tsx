import type { CSSProperties } from 'react'
import { cuandoVence, PARA_ELEGIR_MS, type PartidaPeregrina } from './partida.ts'

/** Los que quedan hasta que se deje de esperar. Al empezar una fase, el reloj de la sala aún no ha dado la hora. */
export function segundosQueQuedan(partida: PartidaPeregrina, ahora: number): number {
  const { inicio } = partida
  const queda = (cuandoVence(partida) ?? inicio) - Math.max(inicio, ahora)
  return Math.max(0, Math.ceil(queda / 1000))
}

/** Entre varios, lo que queda para elegir. */
export function Tiempo({ partida, ahora }: { partida: PartidaPeregrina; ahora: number }) {
  const { listos, uids } = partida
  const segundos = segundosQueQuedan(partida, ahora)
  return (
    <p
      className="queda-para-elegir"
      style={{ '--parte': (segundos * 1000) / PARA_ELEGIR_MS } as CSSProperties}
    >
      <i />
      {segundos} s · listos {listos.length} de {uids.length}
    </p>
  )
}
