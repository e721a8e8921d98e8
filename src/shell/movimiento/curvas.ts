/** El `easing` de una animación hecha desde el código: la misma curva del tema que usan las de la hoja de estilo. */
export function curvaDe(nombre: 'dedo' | 'brisel' | 'vivo' | 'snap'): string {
  return getComputedStyle(document.documentElement).getPropertyValue(`--ease-${nombre}`)
}

/** Toda animación hecha desde el código lo pregunta antes; si es que sí, muestra el final directamente. */
export function movimientoReducido(): boolean {
  return (
    document.documentElement.dataset.movimiento === 'menos' ||
    matchMedia('(prefers-reduced-motion: reduce)').matches
  )
}
