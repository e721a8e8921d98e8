import './textoLargo.css'

interface Props {
  /** Entero, y no sólo lo que cabe en medio teléfono. */
  entero?: boolean
  children: string
}

/** Un texto para mandar tal cual: con sus renglones y el color de sus emojis. Se desliza por dentro. */
export const TextoLargo = ({ entero, children }: Props) => (
  <p className={entero ? 'texto-largo gente entero' : 'texto-largo gente'}>{children}</p>
)
