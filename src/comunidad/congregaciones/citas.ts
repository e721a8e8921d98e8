/** Los versículos que se leen entre las preguntas sobre las salas. */
export const CITAS = {
  juntos: ['Mateo 18:20'],
  servir: ['1 Corintios 12:7'],
  fuerza: ['Filipenses 4:13'],
}
