/** Lo que se puede abrir dentro de los juegos, además del menú. */
export type Modo =
  | 'solo'
  | 'frase'
  | 'memoriza'
  | 'ejercito'
  | 'dia'
  | 'conecta'
  | 'quiensoy'
  | 'arca'
  | 'david'
  | 'peregrino'
  | 'peregrina'

/** Los que puede abrir un enlace, `/app?jugar=conecta`. */
const ENLAZABLES = [
  'frase',
  'ejercito',
  'dia',
  'conecta',
  'arca',
  'david',
  'quiensoy',
  'memoriza',
  'peregrino',
  'peregrina',
] satisfies Modo[]

export const modoDeEnlace = (busqueda = ''): Modo | undefined => {
  const jugar = new URLSearchParams(busqueda).get('jugar')
  return ENLAZABLES.find(modo => modo === jugar)
}
