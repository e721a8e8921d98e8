import Trash2 from 'lucide-react/icons/trash-2'
import { useEffect } from 'react'
import { usarCuenta } from '../../nube/sesion.ts'
import { alTerminarGrabacion, borrarGrabacion } from '../../salas/motor/delTelefono.ts'
import { mostrarAviso, pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { Desplegable } from '../../shell/kit/Desplegable.tsx'
import { fechaDeGrabacion, type Grabacion, medidaDeGrabacion } from '../grabacion.ts'
import { misGrabaciones } from '../misGrabaciones.ts'
import { Acciones } from './Acciones.tsx'

/** Las reuniones que grabó este teléfono. En un navegador no hay ninguna, y no se enseña. */
export function ListaGrabaciones() {
  const yo = usarCuenta(cuenta => cuenta?.uid) ?? ''
  const { valor, repetir } = usarCarga(() => misGrabaciones(yo), [yo])
  // Está abierta detrás de la sala mientras se graba.
  useEffect(() => alTerminarGrabacion(repetir), [repetir])
  const lista = valor?.lista ?? []
  if (lista.length === 0) return null
  const cuantas = `${lista.length} ${lista.length === 1 ? 'grabación' : 'grabaciones'}`
  return (
    <section className="grupo">
      <Desplegable
        id="grabaciones"
        titulo="🎙️ grabaciones del devocional"
        resumen={`${cuantas} · la última: ${fechaDeGrabacion(lista[0])}`}
      >
        <ul className="lista corta">
          {lista.map(grabacion => (
            <UnaGrabacion key={grabacion.ruta} grabacion={grabacion} alBorrar={repetir} />
          ))}
        </ul>
        <p className="nota mt-3">
          Se guardan en este teléfono. ☁️ la sube a la app para que los hermanos la escuchen (se guardan las 14
          últimas de cada comunidad). ✨ hace un resumen.
        </p>
      </Desplegable>
    </section>
  )
}

function UnaGrabacion({ grabacion, alBorrar }: { grabacion: Grabacion; alBorrar: () => void }) {
  async function borrar() {
    if (!(await pedirConfirmacion('¿Borrar esta grabación de tu teléfono?', { si: 'Borrar' }))) return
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
