/*
 * Feeds the diary screen from the shared document and hands its actions (save, rewrite, publish,
 * withdraw, export, share) to the functions that carry them out. Notes and plans come through
 * usarDocumento, so the screen redraws when they change. Exporting and sharing call leerDocumento
 * inside the handler instead, so they work on the document as it stands at the tap, and both end
 * in a notice built from their result.
 */
import { useEffect } from 'react'
import { leerDocumento, usarDocumento } from '../../../documento/usarDocumento.ts'
import { DiarioEnLaNube } from '../../../rutina/diario/cifrado/DiarioEnLaNube.tsx'
import { MiDiario } from '../../../rutina/diario/MiDiario.tsx'
import { compartirNota, diarioComoTexto, nombreDeArchivo } from '../../../rutina/diario/sacar.ts'
import { mostrarAviso } from '../../../shell/avisos/avisos.ts'
import { comoFue, exportarTexto } from '../../../shell/compartir/archivos.ts'
import { usarMinuto } from '../../../shell/estado/reloj.ts'
import { claveDeFecha } from '../../../shell/fechas.ts'
import { aparte } from '../../../shell/pantallas/aparte.tsx'
import { guardarEnElDiario, reescribirNota, traerNotas } from '../../acciones/notas.ts'
import {
  publicarDesdeElDiario,
  retirarDelMuro,
  revisarLasPublicadas,
  usarNotasEnCamino,
} from '../../acciones/publicar.ts'

/** Sabe de lo que guarda cada carpeta: el diario no espera a que lleguen todas. */
const TusDatos = aparte(
  async () => (await import('./TusDatos.tsx')).TusDatos,
  () => null,
)

export function Diario() {
  // The void makes the effect return undefined: React would take a returned promise for a cleanup
  // function. With no dependencies it runs on mounting, not on later renders.
  useEffect(() => void revisarLasPublicadas(), [])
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
      <DiarioEnLaNube notas={usarDocumento(({ notas }) => notas) ?? []} onNotas={traerNotas} />
      <TusDatos />
    </MiDiario>
  )
}
