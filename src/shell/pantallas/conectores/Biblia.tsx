/*
 * Connects the Bible screen to the app: the destination comes from the navigation store, the saved
 * data from the document, and changes and notes go out through the actions. `BIBLIA_SIN_USAR`
 * stands in while the document has no `biblia`.
 */
import { PantallaBiblia } from '../../../bibliaApp/PantallaBiblia.tsx'
import { BIBLIA_SIN_USAR, cambiarBiblia } from '../../acciones/biblia.ts'
import { guardarEnElDiario } from '../../acciones/notas.ts'
import { usarDocumento } from '../../estado/documento.ts'
import {
  type IdPantalla,
  type IdPestana,
  irAPantalla,
  PESTANAS,
  usarNavegacion,
} from '../../estado/navegacion.ts'
import { usarMinuto } from '../../estado/reloj.ts'
import { claveDeFecha } from '../../fechas.ts'
import { Volver } from '../../mas/Subpantalla.tsx'

export function Biblia() {
  // When set, this is the screen to return to: it supplies both the label and the target of the
  // back button. When empty, no back bar is drawn.
  const vuelta = usarNavegacion(({ vueltaBiblia }) => vueltaBiblia)
  return (
    <>
      {vuelta && (
        <Volver volverA={nombreDe(vuelta)} titulo="La Biblia" onVolver={() => irAPantalla(vuelta)} />
      )}
      <PantallaBiblia
        destino={usarNavegacion(({ destinoBiblia }) => destinoBiblia)}
        datos={usarDocumento(({ biblia }) => biblia) ?? BIBLIA_SIN_USAR}
        hoy={usarMinuto(claveDeFecha)}
        onCambiar={cambiarBiblia}
        onNota={guardarEnElDiario}
      />
    </>
  )
}

/**
 * An id not found among the tabs must be one of `DE_MAS`, which is what the cast relies on.
 */
const nombreDe = (pantalla: IdPantalla) =>
  PESTANAS.find(({ id }) => id === pantalla)?.nombre ?? DE_MAS[pantalla as IdDeMas]

/**
 * Being derived, it makes a new non-tab screen without a name in `DE_MAS` a type error.
 */
type IdDeMas = Exclude<IdPantalla, IdPestana>

/** Cómo se llaman las que no son pestañas. */
const DE_MAS: Record<IdDeMas, string> = {
  escuela: 'Escuela',
  mensaje: 'Mensaje',
  porque: 'Mi porqué',
  planes: 'Planes',
  rutina: 'Mi rutina',
  compartidas: 'Alarmas compartidas',
  asistente: 'Asistente',
  campana: 'Campaña',
  consumo: 'Panel de control',
  fallo: 'Avisar de un fallo',
  cuenta: 'Mi cuenta',
  progreso: 'Progreso',
  ajustes: 'Ajustes',
}
