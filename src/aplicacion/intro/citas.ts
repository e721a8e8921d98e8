/** Lo que se lee al abrir Pradelo por primera vez. */
export const CITAS = {
  luz: ['Apocalipsis 21:23 :2'],
}
