export interface Nombre {
  nombre: string
  /** Cómo empieza y cómo sigue su nombre entero: sólo se oye. */
  empieza?: string
  sigue?: string
}

/** En un menú con poco sitio se lee la palabra que basta, y se oye el nombre entero. */
export const NombreCorto = ({ empieza, nombre, sigue }: Nombre) => (
  <>
    {empieza && <span className="oculto">{empieza} </span>}
    <span className="inline-block first-letter:uppercase">{nombre}</span>
    {sigue && <span className="oculto"> {sigue}</span>}
  </>
)
