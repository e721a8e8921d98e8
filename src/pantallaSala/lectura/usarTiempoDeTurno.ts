import { useEffect, useMemo, useState } from 'react'

/** Si el turno que empezó en `desde` lleva ya ese tiempo viéndose en este teléfono. */
export function usarYaLleva(ms: number, desde?: number): boolean {
  const [cumplido, setCumplido] = useState<number>()
  useEffect(() => {
    if (desde === undefined) return
    const reloj = setTimeout(() => setCumplido(desde), ms)
    return () => clearTimeout(reloj)
  }, [ms, desde])
  return desde !== undefined && cumplido === desde
}

/** Si a quien lee, que se oyó por última vez en `oido`, no se le ha oído en este turno y ya es mucho. */
export function usarLectorCallado(desde?: number, oido = 0): boolean {
  // biome-ignore lint/correctness/useExhaustiveDependencies: la hora a la que este teléfono vio el turno.
  const visto = useMemo(() => Date.now(), [desde])
  return usarYaLleva(45_000, desde) && oido < visto
}
