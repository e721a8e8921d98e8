/*
 * Lets the viewer search for people and ask for, or accept, a friendship from the results. The
 * text being typed lives here, while the search, its results and its failure belong to the
 * busqueda object received from outside. Each result is checked against the viewer's own friends
 * to decide between a button and a plain label. A completed request closes the search and
 * announces the outcome.
 */
import { useRef, useState } from 'react'
import { mostrarAviso } from '../../../shell/avisos/avisos.ts'
import { Perdido } from '../../../shell/kit/estados.tsx'
import { llevarALaVista } from '../../../shell/movimiento/aLaVista.ts'
import { agregarOAceptar } from '../../cuenta/amigos.ts'
import type { PerfilUsuario } from '../../cuenta/perfil.ts'
import { ActoConPersona } from './ActoConPersona.tsx'
import { CampoBuscar } from './CampoBuscar.tsx'
import { FilaHermano } from './FilaHermano.tsx'
import type { MisHermanos } from './usarMisHermanos.ts'

/**
 * The keys are the outcomes agregarOAceptar can return; a new outcome needs its sentence here.
 */
const HECHO = {
  pedida: 'Solicitud enviada.',
  aceptada: 'Ya son hermanos.',
  ya: 'Ya está en tu lista.',
}
/** Con quien ya hay algo no hay nada que pedir. */
const YA_HAY: Record<string, string | undefined> = { yo: 'eres tú', enviada: 'pedido', aceptada: 'hermanos' }

type Props = Pick<MisHermanos, 'yo' | 'amigos' | 'busqueda' | 'enComun'>

export function BuscarHermanos({ busqueda, yo, amigos, enComun }: Props) {
  const { buscando, hallados, fallo } = busqueda
  // Takes the last searched text when mounted and is independent from then on, so typing does not
  // alter the search until it is sent.
  const [texto, setTexto] = useState(busqueda.texto)
  const formulario = useRef<HTMLFormElement>(null)

  function buscar() {
    busqueda.buscar(texto)
    // Lo que se encuentre sale debajo: con el campo abajo, quedaría tras el teclado.
    llevarALaVista(formulario.current, 'start')
  }

  // A request received from that person is missing from YA_HAY on purpose: it falls through to the
  // button, which then says «Aceptar». Someone with no relation gets «Agregar» through the same
  // action.
  function actoCon(persona: PerfilUsuario) {
    const estado = persona.uid === yo.uid ? 'yo' : amigos.find(({ uid }) => uid === persona.uid)?.estado
    const yaHay = estado && YA_HAY[estado]
    if (yaHay) return <span className="acto nota">{yaHay}</span>
    return (
      <ActoConPersona className="acto ahora" nombre={persona.nombre} hacer={() => agregar(persona)}>
        {estado === 'recibida' ? 'Aceptar' : 'Agregar'}
      </ActoConPersona>
    )
  }

  // If the request fails, nothing after it runs: the results and the text stay for another try,
  // and ActoConPersona reports the error.
  async function agregar(persona: PerfilUsuario) {
    const hecho = await agregarOAceptar(yo, persona)
    busqueda.dejar()
    // Clears the field if it still holds what it held at the touch. If it said «mar» then and
    // «marta» by the time the answer arrives, the newer text is kept.
    setTexto(actual => (actual === texto ? '' : actual))
    mostrarAviso(HECHO[hecho])
  }

  return (
    <div className="grid gap-3">
      <CampoBuscar
        ref={formulario}
        nombre="Buscar hermanos"
        placeholder="Su nombre o su usuario"
        texto={texto}
        ocupado={buscando}
        alEscribir={setTexto}
        onBuscar={buscar}
      />
      {fallo && <Perdido>{fallo}</Perdido>}
      {hallados?.length === 0 && (
        <p className="nota" role="status">
          No hay nadie con ese nombre. Prueba con su nombre de usuario — el que empieza por @ y le sale a él
          en su perfil.
        </p>
      )}
      {hallados && hallados.length > 0 && (
        <ul className="lista [--spacing-margen:60px]" aria-label="Encontrados">
          {hallados.map(persona => (
            <FilaHermano key={persona.uid} amigo={persona} enComun={enComun[persona.uid]}>
              {actoCon(persona)}
            </FilaHermano>
          ))}
        </ul>
      )}
    </div>
  )
}
