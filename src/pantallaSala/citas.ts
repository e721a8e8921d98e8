/** El que recibe en la sala mientras no se lee. */
export const CITAS = {
  sala: ['Mateo 18:20'],
}
