/** El versículo de cada estación. Sus palabras las copia `herramientas/biblia/citas.ts`. */
export const CITAS = {
  partida: ['Rut 1:16 .2'],
  puerta: ['Mateo 7:7'],
  interprete: ['Colosenses 3:2'],
  leones: ['Josué 1:9 :2'],
  palacio: ['Santiago 5:15 ;1'],
  humillacion: ['1 Pedro 5:6'],
  sombra: ['Salmos 27:1 .2'],
  feria: ['Romanos 12:2 ,1'],
  duda: ['2 Corintios 1:20'],
  encantada: ['Mateo 26:41 :1'],
  rio: ['Isaías 41:10 :1'],
  ciudad: ['Juan 14:2 :1'],
}
