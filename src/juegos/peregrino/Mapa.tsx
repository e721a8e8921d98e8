/*
 * Draws the whole road as a list of station buttons laid over a painted canvas. The stars decide
 * which station is the current one; those beyond it are locked. The browser lays out the list
 * first, and the painter then measures where the markers fell, so the drawing follows the layout
 * and not the other way round. The scroll position is written to a ref owned by the parent, which
 * lets the map reopen where it was left.
 */
import '../piezas/juegos.css'
import './peregrino.css'
import ChevronLeft from 'lucide-react/icons/chevron-left'
import { type RefObject, useCallback, useLayoutEffect, useRef } from 'react'
import type { Pincel } from '../dibujos/gestos.ts'
import { Lienzo } from '../dibujos/Lienzo.tsx'
import { Estrella } from '../piezas/luces.tsx'
import { ESTACIONES } from './estaciones.ts'
import {
  ESTRELLAS_DEL_CAMINO,
  type Estrellas,
  estacionActual,
  estacionesPasadas,
  estrellasTotales,
} from './estrellas.ts'
import { pintarMapa } from './pintarMapa.ts'

interface Props {
  estrellas: Estrellas
  /** Por dónde se dejó el mapa; sin valor, se abre en la estación que toca. */
  altura: RefObject<number | undefined>
  onAbrir: (indice: number) => void
  onSalir: () => void
}

/** El camino entero: se empieza abajo, de noche, y arriba sale el sol. */
export function Mapa({ estrellas, altura, onAbrir, onSalir }: Props) {
  // Used as an index into the list below, so it has to be that of an existing station even when
  // all are passed.
  const actual = estacionActual(estrellas)
  const pagina = useRef<HTMLDivElement>(null)
  const camino = useRef<HTMLOListElement>(null)

  // Runs before the browser paints, so the map is not seen jumping into place. The test is against
  // undefined because 0, the very top, is a valid position to return to.
  useLayoutEffect(() => {
    if (altura.current === undefined) camino.current!.children[actual].scrollIntoView({ block: 'center' })
    else pagina.current!.scrollTop = altura.current
  }, [altura, actual])

  // Keeps its identity until the current station changes, so Lienzo gets the same function on
  // other renders.
  const pinta = useCallback(
    (c: Pincel, ancho: number, alto: number) => {
      const origen = c.canvas.getBoundingClientRect()
      // One point per marker, in the order of the stations: its horizontal centre and its bottom
      // edge, measured from the canvas corner. Both rectangles are relative to the window, so
      // scrolling cancels out. A marker at left 120, 40 wide, with bottom 300, on a canvas at left
      // 20 and top -100, gives x = 120 + 20 - 20 = 120 and y = 300 + 100 = 400.
      const sitios = Array.from(camino.current!.querySelectorAll('.aqui-esta'), sitio => {
        const { left, width, bottom } = sitio.getBoundingClientRect()
        return { x: left + width / 2 - origen.left, y: bottom - origen.top }
      })
      pintarMapa(c, [ancho, alto], sitios, actual)
    },
    [actual],
  )

  return (
    <div className="juego">
      <header className="cabecera-juego">
        <button type="button" className="palabra toque" onClick={onSalir}>
          <ChevronLeft />
          Volver a los juegos
        </button>
      </header>
      <div
        className="pagina mapa-del-camino"
        ref={pagina}
        onScroll={({ currentTarget }) => {
          // A ref and not state, so scrolling does not render the map again.
          altura.current = currentTarget.scrollTop
        }}
      >
        <div>
          <Lienzo pinta={pinta} />
          <h1 className="titulo">
            <span className="signo" aria-hidden="true">
              🗺
            </span>{' '}
            EL CAMINO DEL PEREGRINO
          </h1>
          <p className="mt-1.5">
            Acompaña a Cristiano desde la Ciudad de Destrucción hasta la Ciudad Celestial.
          </p>
          <p className="mt-2 text-fila font-medio">
            <Estrella /> {estrellasTotales(estrellas)} de {ESTRELLAS_DEL_CAMINO} ·{' '}
            {estacionesPasadas(estrellas)} de {ESTACIONES.length} estaciones
          </p>
          <ol ref={camino}>
            {ESTACIONES.map(({ id, nombre }, indice) => (
              <li key={id}>
                <button
                  type="button"
                  disabled={indice > actual}
                  aria-current={indice === actual && !estrellas[id] ? 'step' : undefined}
                  onClick={() => onAbrir(indice)}
                >
                  <span className="aqui-esta">
                    {indice > actual && (
                      <span className="signo" role="img" aria-label="Cerrada">
                        🔒
                      </span>
                    )}
                  </span>
                  <span className="rotulo">
                    <b>{nombre}</b>
                    <ComoVa estrellas={estrellas[id]} toca={indice === actual} />
                  </span>
                </button>
              </li>
            ))}
          </ol>
        </div>
      </div>
    </div>
  )
}

/**
 * The line under a station's name. With no stars, it is the sign for the current station or
 * nothing at all; with stars, three figures of which the first ones are lit, so 2 gives two lit
 * and one cold.
 */
function ComoVa({ estrellas, toca }: { estrellas?: number; toca: boolean }) {
  if (!estrellas) return toca && <span className="ahora">¡Aquí vas!</span>
  return (
    <span className="sus-estrellas" role="img" aria-label={`${estrellas} de 3 estrellas`}>
      {[1, 2, 3].map(puesto => (
        <i key={puesto} className={puesto <= estrellas ? 'estrella' : 'estrella fria'} />
      ))}
    </span>
  )
}
