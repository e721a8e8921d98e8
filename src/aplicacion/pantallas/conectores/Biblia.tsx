/*
 * Connects the Bible screen to the stores: where to open and where to return come from navigation,
 * the reading data from the document, and today's key from the minute clock. A document without
 * Bible data gets `BIBLIA_SIN_USAR` instead.
 */
import { BIBLIA_SIN_USAR } from '../../../bibliaApp/cambiarBiblia.ts'
import { PantallaBiblia } from '../../../bibliaApp/PantallaBiblia.tsx'
import { usarDocumento } from '../../../documento/usarDocumento.ts'
import { TarjetaVersiculoSemana } from '../../../juegos/memoriza/TarjetaVersiculoSemana.tsx'
import { irAPantalla, usarNavegacion } from '../../../shell/estado/navegacion.ts'
import { usarMinuto } from '../../../shell/estado/reloj.ts'
import { claveDeFecha } from '../../../shell/fechas.ts'
import { Volver } from '../../../shell/pantallas/Subpantalla.tsx'
import { guardarEnElDiario } from '../../acciones/notas.ts'
import { nombreDePantalla } from '../../navegacion/usarTitulo.ts'

export function Biblia() {
  // Without a value no way back is drawn. With `planes`, the control is labelled "Planes" and
  // leads to that screen.
  const vuelta = usarNavegacion(({ vueltaBiblia }) => vueltaBiblia)
  return (
    <PantallaBiblia
      destino={usarNavegacion(({ destinoBiblia }) => destinoBiblia)}
      vuelta={
        vuelta && (
          <Volver
            volverA={nombreDePantalla(vuelta)}
            titulo="La Biblia"
            onVolver={() => irAPantalla(vuelta)}
          />
        )
      }
      datos={usarDocumento(({ biblia }) => biblia) ?? BIBLIA_SIN_USAR}
      hoy={usarMinuto(claveDeFecha)}
      onNota={guardarEnElDiario}
    >
      <TarjetaVersiculoSemana />
    </PantallaBiblia>
  )
}
