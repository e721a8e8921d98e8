import { useState } from 'react'
import { MOTIVO_POR_ESCRIBIR } from '../../documento/documento.ts'
import type { MotivoPorque } from '../../documento/tipos.ts'
import { AyudaSi } from '../../shell/ayuda/AyudaSi.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { AreaTexto, ConEtiqueta } from '../../shell/kit/campos.tsx'
import { Vacio } from '../../shell/kit/estados.tsx'
import { anadirMotivo, borrarMotivo, hacerPrincipal } from '../motivos.ts'

interface Props {
  motivos: MotivoPorque[]
  /** El cambio se hace sobre lo que haya entonces: otra pestaña pudo guardar algo. */
  onCambiar: (cambio: (motivos: MotivoPorque[]) => MotivoPorque[]) => void
}

export function MiPorque({ motivos, onCambiar }: Props) {
  return (
    <>
      <h1 className="titulo">Mi porqué</h1>
      <p className="nota">
        Cuando no queden ganas, lo único que sirve es acordarse de esto. Escríbelo concreto: nombres,
        imágenes, cosas que puedas ver.
      </p>
      {motivos.length === 0 && (
        <div className="arriba">
          <Vacio>Todavía no has escrito ninguna razón.</Vacio>
        </div>
      )}
      {motivos.map(motivo => (
        <Motivo
          key={motivo.id}
          motivo={motivo}
          alEscribir={texto =>
            onCambiar(motivos => motivos.map(otro => (otro.id === motivo.id ? { ...otro, texto } : otro)))
          }
          alHacerPrincipal={() => onCambiar(motivos => hacerPrincipal(motivos, motivo.id))}
          alBorrar={() => onCambiar(motivos => borrarMotivo(motivos, motivo.id))}
        />
      ))}
      <OtraRazon alAnadir={texto => onCambiar(motivos => anadirMotivo(motivos, texto))} />
    </>
  )
}

interface PropsMotivo {
  motivo: MotivoPorque
  alEscribir: (texto: string) => void
  alHacerPrincipal: () => void
  alBorrar: () => void
}

function Motivo({ motivo: { texto, ancla }, alEscribir, alHacerPrincipal, alBorrar }: PropsMotivo) {
  const [guardado, setGuardado] = useState(false)
  const porEscribir = texto === MOTIVO_POR_ESCRIBIR
  return (
    <section className="mt-7">
      <ConEtiqueta
        etiqueta={<span className={ancla ? 'ahora' : ''}>{ancla ? 'razón principal' : 'razón'}</span>}
      >
        <AreaTexto
          rows={3}
          className="field-sizing-content min-h-[calc(3lh+19px)]"
          placeholder={
            porEscribir ? 'La que te levanta cuando no quieres levantarte.' : '¿Por qué te esfuerzas?'
          }
          value={porEscribir ? '' : texto}
          onChange={({ target }) => {
            alEscribir(target.value)
            setGuardado(true)
          }}
        />
      </ConEtiqueta>
      <AyudaSi texto={texto} />
      <div className="flex items-center justify-between gap-x-6 text-tenue">
        <span className="nota vivo" role="status">
          {guardado && '✓ guardado'}
        </span>
        {!ancla && (
          <button type="button" className="palabra toque" onClick={alHacerPrincipal}>
            hacer principal
          </button>
        )}
        <button type="button" className="palabra toque ml-auto" onClick={alBorrar}>
          borrar
        </button>
      </div>
    </section>
  )
}

function OtraRazon({ alAnadir }: { alAnadir: (texto: string) => void }) {
  const [texto, setTexto] = useState('')
  return (
    <form
      className="grupo"
      onSubmit={evento => {
        evento.preventDefault()
        alAnadir(texto)
        setTexto('')
      }}
    >
      <ConEtiqueta etiqueta="añadir otra razón">
        <AreaTexto
          rows={2}
          placeholder="Para que mis hijos vean a un padre que cumple lo que dice…"
          value={texto}
          onChange={({ target }) => setTexto(target.value)}
        />
      </ConEtiqueta>
      <AyudaSi texto={texto} />
      <Boton
        variante="fuerte"
        ancho
        className="arriba"
        tipo="submit"
        deshabilitado={!texto.trim() && 'Escribe antes la razón.'}
      >
        Añadir
      </Boton>
    </form>
  )
}
