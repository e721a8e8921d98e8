/** Un mensaje tal como se escribe: las palabras del versículo las copia de la Biblia herramientas/biblia/citas.ts. */
export interface MensajeEscrito {
  /** De qué trata, en minúsculas. No hay dos iguales. */
  tema: string
  /** En mayúsculas, con sus tildes. No hay dos iguales. */
  titulo: string
  emoji: string
  cita: string
  /** De 25 a 41 palabras, a una persona de tú. */
  cuerpo: string
  /** Habla a quien puede estar en peligro: debajo va a quién llamar. */
  conAyuda?: true
}
