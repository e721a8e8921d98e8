import type { ReactNode } from 'react'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'

/** Una parte del editor, separada de la anterior por una raya. */
export function Apartado({ titulo, children }: { titulo?: string; children: ReactNode }) {
  return (
    <section className="mt-5 border-t border-borde pt-4">
      {titulo && <Etiqueta como="h2">{titulo}</Etiqueta>}
      {children}
    </section>
  )
}
