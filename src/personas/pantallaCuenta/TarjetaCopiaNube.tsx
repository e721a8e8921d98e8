/*
 * Renders nothing: the data and the replace callback are ignored.
 */
import type { DatosLocales } from '../../rutina/tipos.ts'
export function TarjetaCopiaNube(_: { datos: DatosLocales; onReemplazar: (datos: DatosLocales) => void }) {
  return null
}
