/** Los versículos que se leen en los ajustes. */
export const CITAS = {
  lampara: ['Salmos 119:105 .2'],
  gloria: ['1 Corintios 15:10', 'Salmos 115:1'],
}
