import { type ComponentType, type ReactNode, useState } from 'react'
import { Etiqueta } from './Etiqueta.tsx'

/** Muchas páginas en poco sitio: sus nombres en dos columnas, como al final de un libro. */
export function Indice({ nombre, children }: { nombre: string; children: ReactNode }) {
  return (
    <section className="indice-de">
      <Etiqueta como="h2">{nombre}</Etiqueta>
      <div className="indice">{children}</div>
    </section>
  )
}

interface Props {
  nombre: string
  /** Cómo empieza y cómo sigue su nombre entero: sólo se oye. */
  empieza?: string
  sigue?: string
  /** Lo que espera ahí, «3 por revisar»: se ve un punto de oro, y esto se oye. */
  espera?: string | false
  alCerrar?: () => void
  Pagina: ComponentType<{ onCerrar: () => void }>
}

/** Una palabra del índice, que abre su página. */
export function EntradaDeIndice({ nombre, empieza, sigue, espera, alCerrar, Pagina }: Props) {
  const [abierta, setAbierta] = useState(false)
  return (
    <>
      <button type="button" className="toque" onClick={() => setAbierta(true)}>
        <span>
          {empieza && <span className="oculto">{empieza} </span>}
          <span className="inline-block first-letter:uppercase">{nombre}</span>
          {sigue && <span className="oculto"> {sigue}</span>}
          {espera && <span className="oculto">: {espera}</span>}
        </span>
        {espera && <i className="espera-ahi" aria-hidden="true" />}
      </button>
      {abierta && (
        <Pagina
          onCerrar={() => {
            setAbierta(false)
            alCerrar?.()
          }}
        />
      )}
    </>
  )
}
