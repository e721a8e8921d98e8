import { type ComponentType, type ReactNode, useState } from 'react'
import { Etiqueta } from './Etiqueta.tsx'
import { type Nombre, NombreCorto } from './NombreCorto.tsx'

interface PropsIndice {
  nombre: string
  /** En una hoja, que ya tiene su título, `h3`. */
  como?: 'h2' | 'h3'
  children: ReactNode
}

/** Muchas páginas en poco sitio: sus nombres en dos columnas, como al final de un libro. */
export function Indice({ nombre, como = 'h2', children }: PropsIndice) {
  return (
    <section className="indice-de">
      <Etiqueta como={como}>{nombre}</Etiqueta>
      <div className="indice">{children}</div>
    </section>
  )
}

interface PropsPalabra extends Nombre {
  /** No cabe en media línea. */
  larga?: boolean
  /** Lo que espera ahí, «3 por revisar»: se ve un punto de oro, y esto se oye. */
  espera?: string | false
  /** Lo que se ve a su lado. */
  marca?: ReactNode
}

/** Una palabra del índice. */
export function Palabra({
  larga,
  espera,
  marca,
  onClick,
  ...nombre
}: PropsPalabra & { onClick: () => void }) {
  return (
    <button type="button" className={larga ? 'larga toque' : 'toque'} onClick={onClick}>
      <span>
        <NombreCorto {...nombre} />
        {espera && <span className="oculto">: {espera}</span>}
      </span>
      {espera && <i className="espera-ahi" aria-hidden="true" />}
      {marca}
    </button>
  )
}

interface PropsEntrada extends PropsPalabra {
  alCerrar?: () => void
  Pagina: ComponentType<{ onCerrar: () => void }>
}

/** Una palabra del índice, que abre su página. */
export function EntradaDeIndice({ alCerrar, Pagina, ...palabra }: PropsEntrada) {
  const [abierta, setAbierta] = useState(false)
  return (
    <>
      <Palabra {...palabra} onClick={() => setAbierta(true)} />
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
