import ChevronLeft from 'lucide-react/icons/chevron-left'
import type { ReactNode } from 'react'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { sobreElTeclado } from '../../shell/capas/teclado.ts'

interface Props {
  /** Cómo la anuncia un lector de pantalla. */
  nombre: string
  /** Con quién se habla: el título, o la cara y el nombre. */
  cabeza: ReactNode
  /** A su derecha. */
  acciones?: ReactNode
  /** Donde se escribe, si no va ya entre los `children`. */
  pie?: ReactNode
  alCerrar: () => void
  /** La lista de mensajes y lo que vaya fijo sobre ella. */
  children: ReactNode
}

/** Un chat a toda página: quién, lo que se dice y dónde se escribe, siempre a la vista. */
export function PaginaChat({ nombre, cabeza, acciones, pie, alCerrar, children }: Props) {
  return (
    <PaginaEncima nombre={nombre} alCerrar={alCerrar}>
      <div className="flex h-full flex-col" ref={sobreElTeclado}>
        <header className="cabeza-chat">
          <button type="button" className="solo toque" aria-label="Volver" onClick={alCerrar}>
            <ChevronLeft />
          </button>
          {cabeza}
          {acciones}
        </header>
        {children}
        {pie && <footer className="pie">{pie}</footer>}
      </div>
    </PaginaEncima>
  )
}
