import './juegos.css'
import ChevronLeft from 'lucide-react/icons/chevron-left'
import X from 'lucide-react/icons/x'
import type { CSSProperties, ReactNode } from 'react'
import { apartarSigno } from '../../shell/kit/signo.ts'

interface Props {
  /** Lo que se lee arriba, con su signo: «🏆 RETO · SOLO». */
  titulo: string
  /** Por dónde va: «Nivel 7/15». */
  detalle?: ReactNode
  volverA?: string
  alVolver: () => void
  /** También con una ✕. */
  conSalir?: boolean
  /** Lo que se toca a la derecha de todo, en lugar de la ✕. */
  acciones?: ReactNode
  /** Lo acertado, de 0 a 1: alumbra la página. */
  encendido?: number
  /** Lo que se toca, al pie. */
  pie?: ReactNode
  /** «final» reparte lo de dentro como se ve un juego terminado. */
  className?: string
  children: ReactNode
}

/** La página de un juego: arriba, la salida y por dónde va; en medio, lo que se lee; abajo, lo que se toca. */
export function MarcoDeJuego(props: Props) {
  const {
    titulo,
    detalle,
    volverA = 'Juegos',
    alVolver,
    conSalir,
    acciones,
    encendido = 0,
    pie,
    className = 'mesa',
    children,
  } = props
  const [signo, nombre] = apartarSigno(titulo)
  return (
    <div className="juego" style={{ '--encendido': encendido } as CSSProperties}>
      <header className="cabecera-juego">
        <button type="button" className="palabra toque" onClick={alVolver}>
          <ChevronLeft />
          {volverA}
        </button>
        <p>
          <span>
            <span className="signo" aria-hidden="true">
              {signo}
            </span>{' '}
            {nombre}
          </span>
          {detalle && <b>{detalle}</b>}
        </p>
        {acciones}
        {conSalir && (
          <button type="button" className="solo toque" aria-label="Salir" onClick={alVolver}>
            <X />
          </button>
        )}
      </header>
      <div className={`pagina ${className}`}>{children}</div>
      {pie && <footer className="pie">{pie}</footer>}
    </div>
  )
}
