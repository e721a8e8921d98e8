/** El versículo de cada estación. Sus palabras las copia `herramientas/biblia/citas.ts`. */
export const CITAS = {
  destruccion: ['Mateo 11:28'],
  pantano: ['Salmos 40:2'],
  puerta: ['Mateo 7:13'],
  interprete: ['Salmos 119:130'],
  cruz: ['1 Pedro 2:24'],
  colina: ['Isaías 40:31'],
  apolion: ['Efesios 6:11'],
  sombra: ['Salmos 23:4'],
  feria: ['1 Juan 2:17'],
  castillo: ['Hebreos 10:23'],
  montes: ['Salmos 121:1 .2-'],
  rio: ['Isaías 43:2'],
  ciudad: ['Apocalipsis 21:4'],
}
