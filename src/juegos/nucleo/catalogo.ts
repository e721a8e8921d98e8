/** Cada juego, con el nombre que se enseña. */
export const NOMBRES_JUEGOS = {
  reto: 'Reto de la Palabra',
  santidad: 'Guarda tu santidad',
  frase: 'La frase escondida',
  ejercito: 'Ejército de luz',
  dia: 'Versículo del día',
  peregrino: 'El camino del peregrino',
  peregrina: 'La peregrina',
  conecta: 'Conecta',
  dibujo: 'Dibuja y adivina',
  quiensoy: '¿Quién soy?',
  arca: 'El arca de Noé',
  david: 'David y Goliat',
}
export type IdDeJuego = keyof typeof NOMBRES_JUEGOS

/** Cómo acabó un juego, o una parte de él. Lo que un juego no cuenta, no lo dice. */
export interface Jugada {
  juego: IdDeJuego
  puntos?: number
  gano?: boolean
  /** De 0 a 3. */
  estrellas?: number
  nivel?: number
  /** Se terminó entero. */
  completo?: boolean
  /** Sin un solo fallo. */
  perfecto?: boolean
  /** Con otras personas. */
  grupo?: boolean
  /** Sólo adivinó lo que dibujaban otros. */
  sinDibujar?: boolean
  /** Las estrellas de todo el camino. */
  total?: number
  /** Lo que suma al torneo de la semana. */
  semana?: number
}

/** Quien juega con su cuenta. */
export interface Jugador {
  uid: string
  nombre: string
}
