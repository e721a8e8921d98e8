import './avisoDeRed.css'

/** Lo que hay que saber de la conexión, en el mismo sitio en todos los juegos de varios. */
export const AvisoDeRed = ({ children }: { children?: string }) => (
  <p role="status" className="aviso-de-red" hidden={!children}>
    {children}
  </p>
)
