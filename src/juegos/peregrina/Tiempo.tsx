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
  const segundos = Math.max(0, Math.ceil((inicio + PARA_ELEGIR_MS - ahora) / 1000))
  return (
    <p
      className="queda-para-elegir"
      style={{ '--parte': Math.min(1, (segundos * 1000) / PARA_ELEGIR_MS) } as CSSProperties}
    >
      <i />
      {segundos} s · listos {listos.length} de {uids.length}
    </p>
  )
}
