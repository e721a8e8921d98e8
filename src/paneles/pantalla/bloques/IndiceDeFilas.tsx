import ChevronDown from 'lucide-react/icons/chevron-down'
import { useId, useState } from 'react'
import { apartarSigno } from '../../../shell/kit/signo.ts'
import type { Bloque } from '../../informe/bloques.ts'
import { Filas, Signo } from './Filas.tsx'

/** Muchas listas seguidas se leen como un índice: sólo habla la que se abre. */
export function IndiceDeFilas({ listas }: { listas: Bloque<'filas'>[] }) {
  return (
    <div className="lista corta grupo">
      {listas.map(lista => (
        // La cuenta cambia de un minuto a otro; lo abierto sigue abierto.
        <Plegada key={lista.titulo.replace(/\d+/g, '')} {...lista} />
      ))}
    </div>
  )
}

function Plegada({ titulo, nota, items }: Bloque<'filas'>) {
  const [abierta, setAbierta] = useState(false)
  const id = useId()
  const [signo, entero] = apartarSigno(titulo)
  const [, nombre, dicha] = /^(.*?)(?: \((\d+)\))?$/.exec(entero)!
  // Si el título ya cuenta, o si lo que hay no son personas, un número de más confundiría.
  const cuantos = dicha ?? (!nombre.includes(' · ') && items.every(({ uid }) => uid) ? items.length : '')
  return (
    <div>
      <h3>
        <button
          type="button"
          className="fila toque"
          aria-expanded={abierta}
          aria-controls={abierta ? id : undefined}
          onClick={() => setAbierta(!abierta)}
        >
          <span className="margen">
            <Signo signo={signo} />
          </span>
          <span className="cosa">
            <b>{nombre}</b>
          </span>
          <span className="acto">
            {cuantos}
            <ChevronDown className={abierta ? 'flecha rotate-180' : 'flecha'} />
          </span>
        </button>
      </h3>
      {abierta && (
        <div id={id} className="dentro-de-indice asoma">
          {/* El tono lo da ya el título de cada lista. */}
          <Filas items={items.map(fila => ({ ...fila, tono: undefined }))} />
          {nota && <p className="nota mt-2">{nota}</p>}
        </div>
      )}
    </div>
  )
}
