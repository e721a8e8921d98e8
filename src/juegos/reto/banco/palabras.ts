const lista = (palabras: string) => palabras.trim().split(/\s+/)

/** Llevan «el»: en un hueco cabe cualquiera de ellas sin cambiar lo que va delante. */
export const PALABRAS_MASCULINAS = lista(`
  amor camino pan cielo mundo corazón pastor fruto fuego poder gozo reino nombre pecado perdón refugio
  escudo consuelo descanso temor tesoro juicio siervo hermano prójimo enemigo pueblo mar monte sol viento
  trono templo mandamiento pacto regalo
`)

/** Llevan «la». */
export const PALABRAS_FEMENINAS = lista(`
  fe esperanza paz luz vida verdad gracia misericordia justicia sabiduría fuerza fortaleza palabra salvación
  gloria alegría tierra roca mente bondad paciencia humildad ley voluntad oración puerta sangre muerte boca
  mano casa noche promesa corona lámpara senda obra familia
`)
