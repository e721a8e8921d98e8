/*
 * Two buttons that lower or raise the Bible's letter size one step at a time. The size lives in
 * letra.ts, so every copy of these buttons follows the same value.
 */
import { LETRA_MAX, LETRA_MIN, PASO_LETRA, ponerLetraBiblia, usarLetraBiblia } from './letra.ts'

interface Props {
  className?: string
  /** Juntos, para una cabecera con más botones. */
  compacto?: boolean
}

/** «A−» y «A+». */
export function BotonesDeLetra({ className = '', compacto }: Props) {
  // A step may ask for a size beyond the limits, and ponerLetraBiblia settles it: from 16, A− ends
  // at 15, and there the button is disabled.
  const tamano = usarLetraBiblia()
  const ancho = compacto ? '' : 'min-w-15'
  return (
    <span className={`inline-flex font-medio ${compacto ? '' : '-mr-4'} ${className}`}>
      <button
        type="button"
        className={`solo toque ${ancho}`}
        disabled={tamano <= LETRA_MIN}
        onClick={() => ponerLetraBiblia(tamano - PASO_LETRA)}
      >
        A−<span className="oculto"> letra más pequeña</span>
      </button>
      <button
        type="button"
        className={`solo toque text-[1.375rem] ${ancho}`}
        disabled={tamano >= LETRA_MAX}
        onClick={() => ponerLetraBiblia(tamano + PASO_LETRA)}
      >
        A+<span className="oculto"> letra más grande</span>
      </button>
    </span>
  )
}
