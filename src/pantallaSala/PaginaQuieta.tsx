import type { ReactNode } from 'react'
import { Vela } from '../shell/kit/luz.tsx'

interface Props {
  /** De qué se habla, si el título no lo dice. */
  etiqueta?: string
  titulo: string
  /** Con la vela encendida ya se está llegando. */
  encendida?: boolean
  children?: ReactNode
  /** Lo que toca hacer, el primero. */
  botones: ReactNode
}

/** La sala cuando aún no se está en ella, o ya no: una vela, pocas palabras y los botones bajo el pulgar. */
export function PaginaQuieta({ etiqueta, titulo, encendida, children, botones }: Props) {
  return (
    <div className="pagina quieta">
      <section className={encendida ? 'turno' : 'turno apagado'}>
        {etiqueta && <p className="etiqueta">{etiqueta}</p>}
        <h1 className="nombre">{titulo}</h1>
        <div className="palabras">{children}</div>
        <Vela queda={encendida ? 1 : undefined} />
        {botones}
      </section>
    </div>
  )
}
