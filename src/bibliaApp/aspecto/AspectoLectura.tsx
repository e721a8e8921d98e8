/** Con qué colores y en qué forma se ve la Biblia. */
export function AspectoLectura() {
  return null
}
