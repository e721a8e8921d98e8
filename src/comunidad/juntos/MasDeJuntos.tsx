/*
 * Draws the sheet of seldom used actions: looking for news and leaving a community. Each row
 * closes the sheet first and then starts its action. Leaving goes on in a function outside the
 * component, which asks, leaves and reports the outcome through messages, so it does not need the
 * sheet to stay mounted.
 */
import LogOut from 'lucide-react/icons/log-out'
import RefreshCw from 'lucide-react/icons/refresh-cw'
import { leerDocumento } from '../../documento/usarDocumento.ts'
import { mostrarMensaje, pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { COMUNIDADES, type DefinicionComunidad } from '../../shell/comunidades.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { salirDe } from '../comunidades/membresia.ts'
import { sitiosGuardados } from '../comunidades/miSitio.ts'

interface Props {
  /**
   * When missing or blank, a general phrase takes its place.
   */
  bienvenida?: string
  alBuscar: () => void
  alCerrar: () => void
}

/** Lo que en Juntos se hace pocas veces. */
export function MasDeJuntos({ bienvenida, alBuscar, alCerrar }: Props) {
  const esDueno = usarSesion(({ esDueno }) => esDueno)
  const sitios = sitiosGuardados()
  // A community with no saved entry, or with one in a state other than «dentro», gets no row for
  // leaving.
  const mias = COMUNIDADES.filter(({ id }) => sitios[id]?.es === 'dentro')
  return (
    <Hoja nombre="Más de Juntos" alCerrar={alCerrar}>
      <p className="pr-toque">{bienvenida || 'Nadie persevera solo. Únete y anima a otro.'}</p>
      <div className="lista corta arriba">
        <Fila
          margen={<RefreshCw />}
          nombre="Buscar novedades"
          onClick={() => {
            // Closing comes first so that the result shows on the screen behind and not under the
            // sheet.
            alCerrar()
            alBuscar()
          }}
        />
        {mias.map(comunidad => (
          <Fila
            key={comunidad.id}
            margen={<LogOut />}
            nombre={`Salirme de ${comunidad.nombre}`}
            onClick={() => {
              // The sheet goes away before the confirmation is asked, so the two do not overlap.
              alCerrar()
              salirme(comunidad, esDueno)
            }}
          />
        ))}
      </div>
      <p className="nota arriba">
        Los grupos y las reuniones los lleva quien cuida esta comunidad. Los grupos se abren fuera; los
        devocionales de Pradelo, aquí dentro.
      </p>
    </Hoja>
  )
}

async function salirme({ id, nombre, canal, entrada }: DefinicionComunidad, esDueno: boolean) {
  // The warning is for communities entered by request, and the owner is spared it.
  const paraVolver = entrada === 'solicitud' && !esDueno ? ' Para volver tendrás que pedirlo otra vez.' : ''
  // Nothing has changed up to here, so declining ends without any message.
  if (!(await pedirConfirmacion(`¿Salirte de «${nombre}»?${paraVolver}`, { si: 'Salirme' }))) return
  try {
    await salirDe(id)
    // Leaving here does not edit the routine. An entry whose sala equals this community's canal
    // would still ring, and the message says so.
    const sigueSonando = leerDocumento().rutina.some(({ sala }) => sala === canal)
    mostrarMensaje(`Ya no eres parte.${sigueSonando ? ' Su alarma sigue en tu rutina.' : ''}`)
  } catch {
    mostrarMensaje('No se pudo. Mira tu conexión y vuelve a probar.')
  }
}
