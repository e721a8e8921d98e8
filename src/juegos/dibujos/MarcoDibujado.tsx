import '../piezas/juegos.css'
import './dibujos.css'
import X from 'lucide-react/icons/x'
import type { ReactNode } from 'react'
import { apartarSigno } from '../../shell/kit/signo.ts'

interface Props {
  /** Lo que se lee arriba, con su signo: «🚢 EL ARCA DE NOÉ · NIVEL 1». */
  titulo: string
  /** Mientras se juega, en su lugar: por dónde va. */
  marcas?: ReactNode
  /** Se queda con el sitio que la letra no usa: letra y figuras nunca se pisan. */
  lamina?: ReactNode
  /** Detrás de todo, de borde a borde. */
  fondo?: ReactNode
  /** Lo que se toca, al pie. */
  pie?: ReactNode
  onSalir: () => void
  children: ReactNode
}

/** La página de un juego que se dibuja: la letra va sobre el mundo, o debajo de él. */
export function MarcoDibujado({ titulo, marcas, lamina, fondo, pie, onSalir, children }: Props) {
  const [signo, nombre] = apartarSigno(titulo)
  return (
    <div className="juego">
      {fondo}
      <div className={lamina ? 'lamina' : undefined}>
        {lamina}
        <header className="cabecera-juego dibujada">
          <p>
            {marcas ?? (
              <>
                <span className="signo" aria-hidden="true">
                  {signo}
                </span>{' '}
                {nombre}
              </>
            )}
          </p>
          <button type="button" className="solo toque" aria-label="Salir" onClick={onSalir}>
            <X />
          </button>
        </header>
      </div>
      <div className="pagina mesa">{children}</div>
      {pie && <footer className="pie">{pie}</footer>}
    </div>
  )
}
