/** Cada curva, muestreada para los navegadores que siguen una lista de puntos y como Bézier para los demás. */
const CURVAS = {
  /** Responde al dedo. */
  dedo: {
    puntos:
      '0, .019, .075, .138, .211, .304, .381, .472, .542, .608, .678, .731, .777, .825, .859, .888, .917, .937, .953, .969, .979, .988, .994, .999, 1.003, 1.005, 1.006, 1.007, 1',
    bezier: '0.2, 0.8, 0.2, 1',
  },
  /** La de siempre: no se pasa de su sitio. */
  brisel: {
    puntos:
      '0, .027, .085, .165, .254, .338, .425, .505, .573, .639, .696, .743, .786, .822, .853, .878, .9, .918, .932, .945, .955, .963, .97, .976, .98, .984, .987, .99, 1',
    bezier: '0.22, 0.9, 0.25, 1',
  },
  vivo: {
    puntos:
      '0, .032, .108, .212, .329, .449, .564, .669, .761, .84, .903, .953, .991, 1.018, 1.036, 1.046, 1.051, 1.052, 1.049, 1.045, 1.039, 1.033, 1.027, 1.021, 1.016, 1.011, 1.007, 1.004, 1',
    bezier: '0.34, 1.3, 0.5, 1',
  },
  /** Rebota. */
  snap: {
    puntos:
      '0, .085, .286, .549, .794, .997, 1.139, 1.216, 1.237, 1.213, 1.164, 1.104, 1.046, .999, .965, .948, .944, .95, .962, .976, .99, 1.001, 1.009, 1.013, 1.013, 1.012, 1.009, 1.005, 1',
    bezier: '0.34, 1.56, 0.64, 1',
  },
}

let sigueListas: boolean | undefined

/** El `easing` de una animación hecha desde el código. */
export function curvaDe(nombre: keyof typeof CURVAS): string {
  sigueListas ??= CSS.supports('transition-timing-function', 'linear(0, 1)')
  const { puntos, bezier } = CURVAS[nombre]
  return sigueListas ? `linear(${puntos})` : `cubic-bezier(${bezier})`
}

/** Toda animación hecha desde el código lo pregunta antes; si es que sí, muestra el final directamente. */
export function movimientoReducido(): boolean {
  return (
    document.documentElement.dataset.movimiento === 'menos' ||
    matchMedia('(prefers-reduced-motion: reduce)').matches
  )
}
