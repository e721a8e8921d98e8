/*
 * Stands in for the reading text and says why it is absent: no permission, no connection, or still
 * loading. The last two offer a retry through pedirTexto.
 */
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { pedirTexto } from '../../salas/lectura/texto.ts'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { aparte } from '../../shell/pantallas/aparte.tsx'

const DeFuera = aparte(async () => (await import('./DeFuera.tsx')).DeFuera)

/** Por qué no se ve lo que se lee. */
export function SinTexto() {
  const faltan = usarEnSala(({ faltaDia, faltaOrden }) => [faltaDia, faltaOrden])
  const accion = { texto: 'Reintentar', hacer: pedirTexto }
  // Permission is checked first and for both the day and the order; the connection message below
  // looks only at the day, faltan[0].
  if (faltan.includes('permiso')) return <DeFuera />
  if (faltan[0] === 'red') {
    return (
      <Perdido accion={accion}>Sin conexión: el texto de la lectura llega en cuanto vuelva la red.</Perdido>
    )
  }
  return (
    <>
      <Espera>Cargando el texto de la lectura…</Espera>
      <button type="button" className="palabra si-tarda toque" onClick={pedirTexto}>
        Reintentar
      </button>
    </>
  )
}
