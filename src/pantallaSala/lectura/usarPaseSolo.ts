import { useEffect, useEffectEvent, useState } from 'react'
import type { FaltaDelLector } from '../tipos.ts'

/** Lo que se espera antes de dar el turno a otro: quien se fue puede estar volviendo. */
const ESPERA_MS: Record<Exclude<FaltaDelLector, ''>, number> = {
  nadie: 800,
  fuera: 10_000,
  caido: 4000,
  escucha: 1500,
  silenciado: 1500,
  nomiembro: 1500,
}

/**
 * Da el turno a otro cuando quien lee no puede. `pasar` dice si se pudo; si no, se intenta otra vez. Cada turno, que
 * empieza en `desde`, espera lo suyo.
 */
export function usarPaseSolo(
  falta: FaltaDelLector,
  desde: number | undefined,
  pasar: () => Promise<boolean>,
) {
  const [fallidos, setFallidos] = useState(0)
  // Al acabar la espera cuenta quién está entonces, y no quién estaba al empezar.
  const alAcabar = useEffectEvent(async () => {
    if (!(await pasar())) setFallidos(fallidos => fallidos + 1)
  })

  // biome-ignore lint/correctness/useExhaustiveDependencies: un turno nuevo u otro intento esperan de nuevo.
  useEffect(() => {
    if (!falta) return
    const reloj = setTimeout(alAcabar, ESPERA_MS[falta])
    return () => clearTimeout(reloj)
  }, [falta, desde, fallidos])
}
