import type { CSSProperties } from 'react'
import { PARA_ELEGIR_MS, type PartidaPeregrina } from './partida.ts'

/** Entre varios, lo que queda para elegir. */
export function Tiempo({
  partida: { inicio, listos, uids },
  ahora,
}: {
  partida: PartidaPeregrina
  ahora: number
}) {
  // Al empezar a elegir, el reloj de la sala aún no ha dado la hora.
  const queda = Math.min(PARA_ELEGIR_MS, inicio + PARA_ELEGIR_MS - ahora)
  const segundos = Math.max(0, Math.ceil(queda / 1000))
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
