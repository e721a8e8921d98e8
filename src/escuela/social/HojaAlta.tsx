import './hojaAlta.css'
import type { ReactNode } from 'react'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { sobreElTeclado } from '../../shell/capas/teclado.ts'

interface Props {
  /** Cómo la anuncia un lector de pantalla. */
  nombre: string
  titulo: ReactNode
  nota: string
  /** Cómo se llama su equis. */
  cerrar?: string
  /** Lo que queda siempre a mano. */
  pie?: ReactNode
  alCerrar: () => void
  children: ReactNode
}

/** Una hoja casi tan alta como la pantalla, en la que sólo se desliza la lista. El teclado no tapa su pie. */
export function HojaAlta({ nombre, titulo, nota, cerrar, pie, alCerrar, children }: Props) {
  return (
    <Hoja nombre={nombre} cerrar={cerrar} alCerrar={alCerrar}>
      <div className="hoja-alta" ref={caja => sobreElTeclado(caja?.closest<HTMLElement>('.velo') ?? null)}>
        <header>
          <h2 className="titulo">{titulo}</h2>
          <p className="nota">{nota}</p>
        </header>
        {/* Arrastrar la lista no cierra la hoja. */}
        <div className="se-desliza" onTouchStart={evento => evento.stopPropagation()}>
          {children}
        </div>
        {pie && <footer onTouchStart={evento => evento.stopPropagation()}>{pie}</footer>}
      </div>
    </Hoja>
  )
}
