export interface PropsReproductor {
  cod: string
  cap: number
  /** Lo que mide el capítulo, para decir cuánto dura antes de oírlo. */
  caracteresCapitulo: number
}

/** El que está al pie del capítulo abierto. */
export function ReproductorCapitulo(_props: PropsReproductor) {
  return null
}
