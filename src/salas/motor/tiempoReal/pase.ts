const ANTES_DE_CADUCAR_MS = 2 * 60_000

/** Cuánto falta para pedir otro pase; nada, si éste no dice hasta cuándo vale. */
export function esperaParaRenovar(pase: string, ahora = Date.now()): number | undefined {
  const caduca = caducidad(pase)
  return caduca === undefined ? undefined : Math.max(5000, caduca - ahora - ANTES_DE_CADUCAR_MS)
}

function caducidad(pase: string): number | undefined {
  try {
    const datos = atob(pase.split('.')[0].replace(/-/g, '+').replace(/_/g, '/'))
    const { x, hx } = JSON.parse(datos)
    const segundos = [x, hx].filter(Number.isFinite)
    return segundos.length > 0 ? Math.min(...segundos) * 1000 : undefined
  } catch {
    return undefined
  }
}
