/** Lo que lee quien acaba de unirse a la comunidad. Detrás del primer punto: delante va el título del salmo. */
export const CITAS = {
  unidos: ['Salmos 133:1 .2'],
}
