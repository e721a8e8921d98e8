import { useEffect } from 'react'
import { EMPIEZA_OTRA } from '../nucleo/eventos.ts'

/** Lo que aún se celebra de la partida anterior se quita: taparía el turno. `juega` es la de ahora, mientras se juega. */
export function usarOtraPartida(juega?: string) {
  useEffect(() => {
    if (juega) dispatchEvent(new Event(EMPIEZA_OTRA))
  }, [juega])
}
