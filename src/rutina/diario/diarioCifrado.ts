import { guardarLocal } from '../../shell/local.ts'

/** Olvida la llave con la que este aparato cifra el diario. */
export function olvidarAqui() {
  guardarLocal('pradelo.diario.clave', null)
}
