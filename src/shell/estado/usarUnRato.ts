import { useEffect, useState } from 'react'

/** Lo que se dice un rato y se quita solo: `const [dicho, decir] = usarUnRato('', 4000)`. */
export function usarUnRato<T>(nada: T, ms: number) {
  const [dicho, decir] = useState(nada)
  useEffect(() => {
    if (Object.is(dicho, nada)) return
    const reloj = setTimeout(decir, ms, nada)
    return () => clearTimeout(reloj)
  }, [dicho, nada, ms])
  return [dicho, decir] as const
}
