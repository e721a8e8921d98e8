import '../piezas/juegos.css'
import '../dibujos/dibujos.css'
import './peregrina.css'
import X from 'lucide-react/icons/x'
import { type CSSProperties, type ReactNode, useCallback, useLayoutEffect, useRef } from 'react'
import { recogerFoco } from '../../shell/capas/foco.ts'
import type { Pincel } from '../dibujos/gestos.ts'
import { Lienzo } from '../dibujos/Lienzo.tsx'
import type { Escena } from './escenas.ts'

interface Props {
  /** El color de la estación. */
  tono?: string
  /** Lo de arriba. La misma función mientras sea lo mismo. */
  escena?: Escena
  /** Cambia cuando hay algo nuevo que leer. */
  momento?: string
  /** Por dónde van. */
  sendero?: ReactNode
  /** Lo que se toca, al pie. */
  pie: ReactNode
  /** Cómo se reparte lo de dentro. */
  className?: string
  onSalir: () => void
  children: ReactNode
}

/** La página de La peregrina: el camino, arriba; lo que se lee, en medio; lo que se toca, abajo. */
export function MarcoDelViaje(props: Props) {
  const { tono, escena, momento, sendero, pie, className, onSalir, children } = props
  const cima = useRef<HTMLDivElement>(null)
  const pagina = useRef<HTMLDivElement>(null)
  // biome-ignore lint/correctness/useExhaustiveDependencies: en cada momento se empieza a leer por arriba.
  useLayoutEffect(() => {
    pagina.current!.scrollTop = 0
    recogerFoco(pagina.current!)
  }, [momento])
  const pinta = useCallback(
    (c: Pincel, ancho: number, alto: number) =>
      escena?.(c, [ancho, alto], (cima.current?.offsetHeight ?? 0) + 6),
    [escena],
  )
  return (
    <div className={`juego de-viaje ${className ?? ''}`} style={{ '--tono': tono } as CSSProperties}>
      <div className={escena ? 'lamina en-camino' : 'en-camino'}>
        {escena && <Lienzo aria-hidden="true" pinta={pinta} />}
        <div ref={cima}>
          <header className="cabecera-juego dibujada">
            <p>
              <span className="signo" aria-hidden="true">
                👣
              </span>{' '}
              LA PEREGRINA
            </p>
            <button type="button" className="solo toque" aria-label="Salir" onClick={onSalir}>
              <X />
            </button>
          </header>
          {sendero}
        </div>
      </div>
      <div className="pagina mesa" ref={pagina}>
        {children}
      </div>
      <footer className="pie">{pie}</footer>
    </div>
  )
}
