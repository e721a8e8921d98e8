/*
 * Finds a member by name and makes them a moderator, then tells the parent who was added.
 * Searching and saving come from two separate hooks with their own errors, and this component
 * joins them into a single busy flag so that one does not start on top of the other. The written
 * text lives here, and the list of current moderators belongs to the parent, which receives the
 * new one through alNombrar.
 */
import { useState } from 'react'
import { porQueNoSeNombro } from '../../../comunidad/cuidar/usarModeradores.ts'
import type { Moderador } from '../../../personas/cuenta/moderadores.ts'
import type { PerfilUsuario } from '../../../personas/cuenta/perfil.ts'
import { CampoBuscar } from '../../../personas/pantallaCuenta/hermanos/CampoBuscar.tsx'
import { FilaHermano } from '../../../personas/pantallaCuenta/hermanos/FilaHermano.tsx'
import { usarBusqueda } from '../../../personas/pantallaCuenta/hermanos/usarBusqueda.ts'
import { usarGuardar } from '../../../shell/cargar/usarGuardar.ts'
import { Etiqueta } from '../../../shell/kit/Etiqueta.tsx'
import { Perdido } from '../../../shell/kit/estados.tsx'

/**
 * yaEstan and yo are compared with a person's uid, whereas nombrar takes the usuario; both are
 * strings, so the compiler will not notice if they are swapped.
 */
interface Props {
  yo: string
  yaEstan: string[]
  nombrar: (usuario: string) => Promise<Moderador>
  alNombrar: (nuevo: Moderador) => void
}

/** Se busca a alguien por su nombre y se le da el distintivo, todavía sin ningún permiso. */
export function NombrarModerador({ yo, yaEstan, nombrar, alNombrar }: Props) {
  const [texto, setTexto] = useState('')
  const { buscar, dejar, buscando, hallados, fallo: sinBuscar } = usarBusqueda()
  const { guardando, fallo, setFallo, guardar } = usarGuardar()
  const ocupado = buscando || guardando

  // Clears the naming error first, so that a refusal about one person does not stay on screen over
  // the results of the next search.
  function pedir() {
    setFallo('')
    buscar(texto)
  }

  // The naming is awaited before anything is cleaned up. If it fails, the remaining steps do not
  // run: the text and the results stay for another try, the parent is not told, and
  // porQueNoSeNombro is there to supply the reason shown.
  const elegir = ({ usuario }: PerfilUsuario) =>
    guardar(async () => {
      const nuevo = await nombrar(usuario)
      dejar()
      setTexto('')
      alNombrar(nuevo)
    }, porQueNoSeNombro)

  return (
    <section className="grupo">
      <Etiqueta como="h3">nombrar moderador</Etiqueta>
      <CampoBuscar
        nombre="Hermano a nombrar moderador"
        placeholder="Su nombre o @usuario"
        texto={texto}
        ocupado={ocupado}
        alEscribir={texto => {
          setTexto(texto)
          // Each edit also lets go of the current search, so that results for the earlier text are
          // not left under a different one.
          dejar()
        }}
        onBuscar={pedir}
      />
      {sinBuscar && <Perdido>No se pudo buscar. Mira tu conexión.</Perdido>}
      {fallo && <Perdido>{fallo}</Perdido>}
      {hallados?.length === 0 && (
        <p className="nota mt-3" role="status">
          No sale nadie con ese nombre. Tiene que haber creado su perfil en Más → Mi cuenta.
        </p>
      )}
      <ul className="lista [--spacing-margen:60px]" aria-label="Encontrados">
        {hallados?.map(persona => {
          // Checked against the parent's list on each render, so once the parent adds the new
          // moderator, a repeated search shows the note and not the button.
          const yaModera = yaEstan.includes(persona.uid)
          // Being oneself goes first, so a moderator who finds their own row reads "Eres tú" and
          // not "Ya modera". For anyone else not yet on the list the value is false, and only then
          // is the button offered.
          const yaHay = persona.uid === yo ? 'Eres tú' : yaModera && 'Ya modera'
          return (
            <FilaHermano key={persona.uid} amigo={persona}>
              {yaHay ? (
                <span className="acto nota">{yaHay}</span>
              ) : (
                <button
                  type="button"
                  className="acto ahora toque"
                  aria-description={persona.nombre}
                  disabled={ocupado}
                  onClick={() => elegir(persona)}
                >
                  Nombrar
                </button>
              )}
            </FilaHermano>
          )
        })}
      </ul>
    </section>
  )
}
