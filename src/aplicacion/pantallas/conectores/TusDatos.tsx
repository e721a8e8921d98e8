import { reemplazarDocumento, usarDocumento } from '../../../documento/usarDocumento.ts'
import { TarjetaMisDatos } from '../../../rutina/datos/TarjetaMisDatos.tsx'
import { APARTE } from '../../acciones/aparte.ts'

/** El archivo con todo lo suyo, plegado: está en Ajustes y en el diario. */
export function TusDatos() {
  return (
    <TarjetaMisDatos
      compacto
      datos={usarDocumento(datos => datos)}
      aparte={APARTE}
      onReemplazar={reemplazarDocumento}
    />
  )
}
