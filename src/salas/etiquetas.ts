/** Lo que se dice con un toque en una sala. Las reglas de la base (`firestore.rules`) admiten estas mismas. */
export const EMOJIS_REACCION = ['🙏', '❤️', '🔥', '🙌', '👏', '✨', '😊', '🎉']
export const FRASES_REACCION = [
  'Amén',
  'Aleluya',
  'Gloria a Dios',
  'Viva Cristo',
  'Santo',
  'Rey de reyes',
  'Orando',
  'Dios te bendiga',
  'Bendiciones',
  'Cristo vive',
  'Gracias, Señor',
  'Paz de Dios',
  'Jesús te ama',
]
export const REACCION_CUMPLE = '🎂'

const ETIQUETAS = [...EMOJIS_REACCION, ...FRASES_REACCION, REACCION_CUMPLE]

/** De lo que alguien manda, lo que es una reacción; seis como mucho. */
export function soloReacciones(etiquetas: unknown[]): string[] {
  return etiquetas.filter(esReaccion).slice(0, 6)
}

const esReaccion = (etiqueta: unknown): etiqueta is string => ETIQUETAS.includes(etiqueta as string)
