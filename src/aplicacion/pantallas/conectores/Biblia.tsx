import { BIBLIA_SIN_USAR } from '../../../bibliaApp/cambiarBiblia.ts'
import { PantallaBiblia } from '../../../bibliaApp/PantallaBiblia.tsx'
import { usarDocumento } from '../../../documento/usarDocumento.ts'
import { TarjetaVersiculoSemana } from '../../../juegos/TarjetaVersiculoSemana.tsx'
import {
  type IdPantalla,
  type IdPestana,
  irAPantalla,
  PESTANAS,
  usarNavegacion,
} from '../../../shell/estado/navegacion.ts'
import { usarMinuto } from '../../../shell/estado/reloj.ts'
import { claveDeFecha } from '../../../shell/fechas.ts'
import { Volver } from '../../../shell/pantallas/Subpantalla.tsx'
import { guardarEnElDiario } from '../../acciones/notas.ts'

export function Biblia() {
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
        onNota={guardarEnElDiario}
      >
        <TarjetaVersiculoSemana />
      </PantallaBiblia>
    </>
  )
}

const nombreDe = (pantalla: IdPantalla) =>
  PESTANAS.find(({ id }) => id === pantalla)?.nombre ?? DE_MAS[pantalla as IdDeMas]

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
