/*
 * Shows the search form, the progress of the search and the verses found. A submitted text goes
 * into `pedida`; `usarBusqueda` turns that and the current version into a phase and a growing
 * `valor`, from which the status area and `Hallazgos` are drawn. The list is keyed by version and
 * query, so changing either one mounts it afresh.
 */
import { type FormEvent, useState } from 'react'
import { AyudaSi } from '../../shell/ayuda/AyudaSi.tsx'
import { Progreso } from '../../shell/kit/avance.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Entrada } from '../../shell/kit/campos.tsx'
import { Perdido, Vacio } from '../../shell/kit/estados.tsx'
import { Subpantalla } from '../../shell/pantallas/Subpantalla.tsx'
import { usarVersionBiblia, VERSIONES } from '../versiones.ts'
import type { Hallazgo } from './buscar.ts'
import { Hallazgos } from './Hallazgos.tsx'
import { type Busqueda, usarBusqueda } from './usarBusqueda.ts'

interface Props {
  inicial: string
  alAbrir: (hallazgo: Hallazgo) => void
  alVolver: () => void
}

/**
 * Stands in until the search reports something. Because `parte` is 0 and not undefined, the screen
 * shows progress instead of claiming that nothing was found.
 */
const AL_EMPEZAR: Busqueda = { parte: 0, hallazgos: [], hayMas: false }

export function BusquedaBiblia({ inicial, alAbrir, alVolver }: Props) {
  // Kept as an object because `usarBusqueda` reacts to its identity: a new object with the same
  // text searches again, whereas setting an equal string would change nothing and a retry would be
  // impossible.
  const [pedida, setPedida] = useState({ consulta: inicial })
  const version = usarVersionBiblia()
  const { fase, valor = AL_EMPEZAR } = usarBusqueda(pedida, version)
  const { consulta } = pedida

  function pedir(evento: FormEvent<HTMLFormElement>) {
    evento.preventDefault()
    const campo = evento.currentTarget.elements.namedItem('palabras') as HTMLInputElement
    const nueva = campo.value.trim()
    // Se lleva el teclado del teléfono, que taparía lo hallado.
    campo.blur()
    // The length counts the whole trimmed text, not its words: «a b» has 3 characters and passes,
    // but `palabrasDe` drops both letters and the search ends empty. Repeating the current text
    // does nothing unless it failed.
    if (nueva.length < 2 || (nueva === consulta && fase !== 'fallo')) return
    setPedida({ consulta: nueva })
  }

  return (
    <Subpantalla onVolver={alVolver} volverA="La Biblia">
      <h1 className="titulo">Buscar</h1>
      <form className="con-palabra arriba items-end" onSubmit={pedir}>
        {/* El texto lo guarda el campo: escribir no vuelve a pintar la lista. */}
        <Entrada
          name="palabras"
          aria-label="Palabras a buscar"
          enterKeyHint="search"
          autoComplete="off"
          defaultValue={inicial}
        />
        <Boton variante="fuerte" tipo="submit">
          Buscar
        </Boton>
      </form>
      <AyudaSi texto={consulta} busca />
      <div role="status" className="arriba min-h-10">
        {fase === 'fallo' ? (
          <Perdido>No se pudo buscar. Prueba de nuevo.</Perdido>
        ) : valor.parte !== undefined ? (
          <div className="espera nota flex-wrap">
            <Progreso parte={Math.max(valor.parte, 0.04)} nombre="Búsqueda" />
            Buscando en toda la Biblia ({VERSIONES[version].corto})…
          </div>
        ) : valor.hallazgos.length === 0 ? (
          <Vacio>
            Nada con «{consulta}». Prueba con una sola palabra; las tildes y las mayúsculas dan igual.
          </Vacio>
        ) : (
          <p className="nota">{cuenta(valor)}</p>
        )}
      </div>
      <Hallazgos key={`${version} ${consulta}`} {...{ consulta, alAbrir }} hallazgos={valor.hallazgos} />
    </Subpantalla>
  )
}

/**
 * Called with at least one verse found, since the empty case is drawn apart. With `hayMas`, the
 * number is where the search stopped, not the total.
 */
function cuenta({ hallazgos: { length }, hayMas }: Busqueda): string {
  const versiculos = `${length} ${length === 1 ? 'versículo' : 'versículos'}`
  return hayMas
    ? `Los primeros ${versiculos}. Afina la búsqueda con más palabras para acotar.`
    : `${versiculos}.`
}
