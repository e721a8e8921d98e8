import type { DatosLocales } from '../tipos.ts'
export function TarjetaMisDatos(_: {
  datos: DatosLocales
  onReemplazar: (datos: DatosLocales) => void
  compacto?: boolean
}) {
  return null
}
