import { useState } from 'react'
import { porQueNoSeNombro } from '../../../comunidad/cuidar/usarModeradores.ts'
import type { Moderador } from '../../../personas/cuenta/moderadores.ts'
import type { PerfilUsuario } from '../../../personas/cuenta/perfil.ts'
import { FilaHermano } from '../../../personas/pantallaCuenta/hermanos/FilaHermano.tsx'
import { usarBusqueda } from '../../../personas/pantallaCuenta/hermanos/usarBusqueda.ts'
import { usarGuardar } from '../../../shell/cargar/usarGuardar.ts'
import { Entrada } from '../../../shell/kit/campos.tsx'
import { Etiqueta } from '../../../shell/kit/Etiqueta.tsx'
import { Perdido } from '../../../shell/kit/estados.tsx'

const MINIMO = 3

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

  function pedir() {
    if (ocupado || texto.trim().length < MINIMO) return
    setFallo('')
    buscar(texto)
  }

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
      <form
        className="con-palabra"
        onSubmit={evento => {
          evento.preventDefault()
          pedir()
        }}
      >
        <Entrada
          aria-label="Hermano a nombrar moderador"
          placeholder="Su nombre o @usuario"
          autoComplete="off"
          autoCapitalize="words"
          autoCorrect="off"
          spellCheck={false}
          enterKeyHint="search"
          value={texto}
          onChange={({ currentTarget }) => {
            setTexto(currentTarget.value)
            dejar()
          }}
        />
        {/* No es el botón de enviar: apagado, la tecla Intro dejaría de buscar. */}
        <button
          type="button"
          className="palabra toque justify-end"
          disabled={ocupado || texto.trim().length < MINIMO}
          onClick={pedir}
        >
          {ocupado ? '…' : 'Buscar'}
        </button>
      </form>
      {sinBuscar && <Perdido>No se pudo buscar. Mira tu conexión.</Perdido>}
      {fallo && <Perdido>{fallo}</Perdido>}
      {hallados?.length === 0 && (
        <p className="nota mt-3" role="status">
          No sale nadie con ese nombre. Tiene que haber creado su perfil en Más → Mi cuenta.
        </p>
      )}
      <ul className="lista [--spacing-margen:60px]" aria-label="Encontrados">
        {hallados?.map(persona => {
          const yaModera = yaEstan.includes(persona.uid)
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
