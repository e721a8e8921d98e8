/** La armadura de Dios, pieza a pieza. Sus palabras las copia `herramientas/biblia/citas.ts`. */
export const CITAS = {
  armadura: ['Efesios 6:10', 'Efesios 6:14', 'Efesios 6:15', 'Efesios 6:16', 'Efesios 6:17'],
  toda: ['Efesios 6:11'],
}
