/*
 * Renders nothing: the data it receives is ignored.
 */
import type { DatosLocales } from '../../rutina/tipos.ts'
export function TarjetaRachas(_: { datos: DatosLocales }) {
  return null
}
