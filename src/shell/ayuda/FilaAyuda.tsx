import ChevronRight from 'lucide-react/icons/chevron-right'
import HandHeart from 'lucide-react/icons/hand-heart'
import { abrirCapa } from '../estado/capas.ts'
import { Fila } from '../kit/Fila.tsx'

/** La puerta a una persona con la que hablar, igual en toda la aplicación. Va sola en su sitio: no cuenta nada a nadie. */
export function FilaAyuda({ className = '' }: { className?: string }) {
  return (
    <Fila
      className={`corta breve ${className}`}
      margen={<HandHeart />}
      nombre="Necesito ayuda ahora"
      acto={
        <>
          <span className="nota">no estás solo</span> <ChevronRight className="flecha" />
        </>
      }
      onClick={() => abrirCapa('ayuda', true)}
    />
  )
}
