import '../piezas/juegos.css'
import '../dibujos/dibujos.css'
import './peregrino.css'
import { type ReactNode, useCallback, useRef } from 'react'
import type { Pincel } from '../dibujos/gestos.ts'
import { Lienzo } from '../dibujos/Lienzo.tsx'
import { enBlanco, usarCuadros } from '../dibujos/pintar.ts'
import type { Escena } from './escenas.ts'
import { ESTACIONES } from './estaciones.ts'

/** En qué estación se está. */
export interface Donde {
  indice: number
  onMapa: () => void
}

interface Props {
  donde: Donde
  /** Lo de arriba que no cambia. La misma función mientras sea lo mismo. */
  escena?: Escena
  /** Lo que en ella se mueve: se pinta en cada cuadro. */
  mueve?: Escena
  /** Lo que en ella se toca. */
  encima?: ReactNode
  /** Mientras se juega, el nombre va sobre el cielo. */
  jugando?: boolean
  /** Junto al nombre. */
  reloj?: ReactNode
  /** Lo que se toca, al pie. */
  pie?: ReactNode
  children: ReactNode
}

/** La página de una estación: el lugar, arriba; lo que se lee, en medio; lo que se toca, abajo. */
export function MarcoDeEstacion(props: Props) {
  const { donde, escena, mueve, encima, jugando, reloj, pie, children } = props
  const { nombre, color } = ESTACIONES[donde.indice]
  const cima = useRef<HTMLDivElement>(null)
  const pintar = useCallback(
    (escena: Escena, c: Pincel, ancho: number, alto: number) =>
      escena(c, [ancho, alto], (cima.current?.offsetHeight ?? 0) + 6),
    [],
  )
  const pinta = useCallback(
    (c: Pincel, ancho: number, alto: number) => escena && pintar(escena, c, ancho, alto),
    [escena, pintar],
  )
  return (
    <div className="juego">
      <div className={escena ? 'lamina estacion' : 'estacion'}>
        {escena && <Lienzo pinta={pinta} />}
        {mueve && <EnCadaCuadro pinta={(c, ancho, alto) => pintar(mueve, c, ancho, alto)} />}
        {encima}
        <div className="cima" ref={cima}>
          <header className="cabecera-juego dibujada">
            <p>
              ESTACIÓN {donde.indice + 1} DE {ESTACIONES.length}
            </p>
            <button type="button" className="palabra toque" onClick={donde.onMapa}>
              <span className="signo" aria-hidden="true">
                🗺
              </span>
              Mapa
            </button>
          </header>
          {jugando && (
            <div className="que-estacion">
              <h1 className="titulo" style={{ color }}>
                {nombre}
              </h1>
              {reloj}
            </div>
          )}
        </div>
      </div>
      <div className="pagina mesa">{children}</div>
      {pie && <footer className="pie">{pie}</footer>}
    </div>
  )
}

function EnCadaCuadro({ pinta }: { pinta: (c: Pincel, ancho: number, alto: number) => void }) {
  const lienzo = useRef<HTMLCanvasElement>(null)
  usarCuadros(() => pinta(...enBlanco(lienzo.current!)))
  return <canvas ref={lienzo} />
}
