import ChevronRight from 'lucide-react/icons/chevron-right'
import HandHeart from 'lucide-react/icons/hand-heart'
import { abrirCapa } from '../estado/capas.ts'
import { Fila } from '../kit/Fila.tsx'

interface Props {
  className?: string
  /** El nombre de quien lo escribió, si la fila es para quien lo lee. */
  acompanar?: string
}

/** La puerta a una persona con la que hablar, igual en toda la aplicación. Va sola en su sitio: no cuenta nada a nadie. */
export function FilaAyuda({ className = '', acompanar }: Props) {
  return (
    // Con poco ancho, o letra grande, se queda lo que hay que leer.
    <div className="@container w-full">
      <Fila
        className={`corta breve ${className}`}
        margen={<HandHeart />}
        nombre={acompanar ? `Cómo acompañar a ${acompanar}` : 'Necesito ayuda ahora'}
        acto={
          <>
            {!acompanar && <span className="nota @max-[21.5rem]:hidden">no estás solo</span>}{' '}
            <ChevronRight className="flecha" />
          </>
        }
        onClick={() => abrirCapa('ayuda', acompanar ? { acompanar } : true)}
      />
    </div>
  )
}
