/** Lo que se puede abrir dentro de los juegos, además del menú. */
export type Modo = 'solo' | 'memoriza' | 'dia' | 'conecta' | 'quiensoy' | 'arca' | 'david'

/** Los que puede abrir un enlace, `/app?jugar=conecta`. */
const ENLAZABLES = ['dia', 'conecta', 'arca', 'david', 'quiensoy', 'memoriza'] satisfies Modo[]

export const modoDeEnlace = (busqueda: string): Modo | undefined => {
  const jugar = new URLSearchParams(busqueda).get('jugar')
  return ENLAZABLES.find(modo => modo === jugar)
}
