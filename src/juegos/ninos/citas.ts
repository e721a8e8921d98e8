/** Los versículos de los juegos de los niños. Sus palabras las copia `herramientas/biblia/citas.ts`. */
export const CITAS = {
  arca: ['Génesis 7:16'],
  david: ['1 Samuel 17:47 ;2'],
  piedras: ['1 Samuel 17:40'],
}
