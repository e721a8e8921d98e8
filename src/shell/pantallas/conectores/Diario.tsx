/*
 * Connects the diary to the document and to the actions that save, rewrite, publish and withdraw
 * notes. Exporting and sharing follow one path: wait for the result, put it into words with
 * `comoFue` and show it as a notice.
 */
import { TarjetaMisDatos } from '../../../rutina/datos/TarjetaMisDatos.tsx'
import { MiDiario } from '../../../rutina/diario/MiDiario.tsx'
import { compartirNota, diarioComoTexto, nombreDeArchivo } from '../../../rutina/diario/sacar.ts'
import { guardarEnElDiario, reescribirNota } from '../../acciones/notas.ts'
import { publicarDesdeElDiario, retirarDelMuro, usarNotasEnCamino } from '../../acciones/publicar.ts'
import { mostrarAviso } from '../../avisos/avisos.ts'
import { comoFue, exportarTexto } from '../../compartir/archivos.ts'
import { leerDocumento, reemplazarDocumento, usarDocumento } from '../../estado/documento.ts'
import { usarMinuto } from '../../estado/reloj.ts'
import { claveDeFecha } from '../../fechas.ts'

export function Diario() {
  // What is painted comes from subscriptions, while the export and share handlers call
  // `leerDocumento` when they run, so they use the document as it is at that moment.
  return (
    <MiDiario
      notas={usarDocumento(({ notas }) => notas)}
      planes={usarDocumento(({ planes }) => planes)}
      hoy={usarMinuto(claveDeFecha)}
      enCamino={usarNotasEnCamino()}
      alGuardar={guardarEnElDiario}
      alExportar={async () =>
        mostrarAviso(
          comoFue(await exportarTexto(diarioComoTexto(leerDocumento()), nombreDeArchivo(), 'Mi diario')),
        )
      }
      alReescribir={reescribirNota}
      alPublicar={publicarDesdeElDiario}
      alRetirar={retirarDelMuro}
      alCompartir={async nota => mostrarAviso(comoFue(await compartirNota(nota, leerDocumento())))}
    >
      <MisDatos />
    </MiDiario>
  )
}

/**
 * The subscription to the whole document lives here; `Diario` itself selects just `notas` and
 * `planes`.
 */
function MisDatos() {
  return <TarjetaMisDatos compacto datos={usarDocumento(datos => datos)} onReemplazar={reemplazarDocumento} />
}
