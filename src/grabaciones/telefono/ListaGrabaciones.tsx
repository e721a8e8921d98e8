/*
 * Lists the recordings made on this phone and lets the person delete them. The index entry and the
 * page behind it each load the list through the same hook, so neither sees the other's reloads.
 * The page reloads after a deletion, and the entry when the page closes; both also reload when a
 * recording ends.
 */
import Trash2 from 'lucide-react/icons/trash-2'
import { useEffect } from 'react'
import { usarCuenta } from '../../nube/sesion.ts'
import { alTerminarGrabacion, borrarGrabacion } from '../../salas/motor/delTelefono.ts'
import { mostrarAviso, pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { PaginaConVuelta } from '../../shell/capas/PaginaConVuelta.tsx'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { EntradaDeIndice } from '../../shell/kit/Indice.tsx'
import { fechaDeGrabacion, type Grabacion, medidaDeGrabacion } from '../grabacion.ts'
import { misGrabaciones } from '../misGrabaciones.ts'
import { Acciones } from './Acciones.tsx'

function usarMisGrabaciones() {
  // The uid is also the load's dependency, so changing account fetches the other person's list.
  // Without an account the empty string is passed.
  const yo = usarCuenta(cuenta => cuenta?.uid) ?? ''
  const { valor, repetir } = usarCarga(() => misGrabaciones(yo), [yo])
  // Está abierta detrás de la sala mientras se graba.
  useEffect(() => alTerminarGrabacion(repetir), [repetir])
  return { lista: valor?.lista, repetir }
}

/** En ⚙, si este teléfono grabó alguna reunión. En un navegador no hay ninguna. */
export function EntradaGrabaciones() {
  // Loading and having none look the same here: the entry stays hidden until there is at least
  // one.
  const { lista = [], repetir } = usarMisGrabaciones()
  if (lista.length === 0) return null
  return (
    <EntradaDeIndice
      nombre="Grabaciones"
      sigue="del devocional"
      Pagina={ListaGrabaciones}
      alCerrar={repetir}
    />
  )
}

/** Las reuniones que grabó este teléfono. */
function ListaGrabaciones({ onCerrar }: { onCerrar: () => void }) {
  // No default this time: undefined means still loading, and the message that none is left waits
  // for a list that really came back empty.
  const { lista, repetir } = usarMisGrabaciones()
  return (
    <PaginaConVuelta titulo="Grabaciones del devocional" volverA="Juntos" alCerrar={onCerrar}>
      {lista?.length === 0 && <p className="arriba">Ya no queda ninguna en este teléfono.</p>}
      <ul className="lista corta arriba">
        {lista?.map(grabacion => (
          <UnaGrabacion key={grabacion.ruta} grabacion={grabacion} alBorrar={repetir} />
        ))}
      </ul>
      <p className="nota mt-3">
        Se guardan en este teléfono. ☁️ la sube a la app para que los hermanos la escuchen (se guardan las 14
        últimas de cada comunidad). ✨ hace un resumen.
      </p>
    </PaginaConVuelta>
  )
}

function UnaGrabacion({ grabacion, alBorrar }: { grabacion: Grabacion; alBorrar: () => void }) {
  async function borrar() {
    if (!(await pedirConfirmacion('¿Borrar esta grabación de tu teléfono?', { si: 'Borrar' }))) return
    // Passing both handlers to one then keeps them apart: the notice speaks only of a failed
    // deletion, not of an error thrown by alBorrar.
    await borrarGrabacion(grabacion).then(alBorrar, () => mostrarAviso('No se pudo borrar.'))
  }
  return (
    <li className="grabada">
      <p className="cosa">
        <b>{fechaDeGrabacion(grabacion)}</b>
        <small>{medidaDeGrabacion(grabacion)}</small>
      </p>
      <Acciones grabacion={grabacion}>
        <button type="button" className="solo toque" aria-label="Borrar la grabación" onClick={borrar}>
          <Trash2 />
        </button>
      </Acciones>
    </li>
  )
}
