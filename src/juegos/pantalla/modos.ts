import { limpiarCodigo } from '../../shell/compartir/salaDeJuegos.ts'

/** Lo que se puede abrir dentro de los juegos, además del menú. */
export type Modo =
  | 'sala'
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

/** Los que puede abrir un enlace, `/app?jugar=conecta`. El de una sala es `/app?juego=K7QX`. */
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
  return ENLAZABLES.find(modo => modo === jugar) ?? (codigoDeEnlace(busqueda) ? 'sala' : undefined)
}

/** El de la sala a la que lleva. */
export const codigoDeEnlace = (busqueda = '') =>
  limpiarCodigo(new URLSearchParams(busqueda).get('juego') ?? '')
