/*
 * Shows the route as a row of stations, with the stars won, the light of the lamp and the points.
 * It changes nothing in the game: tapping a station already reached only asks the caller to show
 * it again. Whenever paso changes, the row scrolls to centre the current station.
 */
import { type CSSProperties, useLayoutEffect, useRef } from 'react'
import { movimientoReducido } from '../../shell/movimiento/curvas.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { Lugar } from './Dibujito.tsx'
import { ESTACIONES } from './estaciones.ts'
import { LAMPARA_LLENA, type PartidaPeregrina } from './partida.ts'

interface Props {
  partida: PartidaPeregrina
  /** Mirar otra vez una por la que ya pasaron. */
  onRepasar: (paso: number) => void
}

/** Por dónde van, con qué luz y con cuántos puntos. */
export function Sendero({ partida, onRepasar }: Props) {
  const { camino, paso, estrellas, lampara, puntos } = partida
  const lista = useRef<HTMLOListElement>(null)
  // Kept in a ref because changing it must not draw again. It tells the first placement from later
  // advances.
  const seVio = useRef(false)
  useLayoutEffect(() => {
    const todas = lista.current!
    const aqui = todas.children[paso]
    // A paso outside the route has no element, so the row stays where it is.
    if (!(aqui instanceof HTMLElement)) return
    const { offsetLeft, offsetWidth } = aqui
    // Centres the station: at 400 and 60 wide, in a row that starts at 16 and is 300 wide, it
    // gives 400 - 16 - 120 = 264. Near the start the result is negative and the browser stops at
    // 0.
    const left = offsetLeft - todas.offsetLeft - (todas.clientWidth - offsetWidth) / 2
    // The first time it jumps straight there, so opening the screen doesn't run through the whole
    // route. Later advances glide, unless reduced motion is on.
    todas.scrollTo({ left, behavior: seVio.current && !movimientoReducido() ? 'smooth' : 'instant' })
    seVio.current = true
  }, [paso])

  return (
    <>
      <ol className="sendero" ref={lista}>
        {camino.map((indice, i) => {
          // indice is the station's place in ESTACIONES, i its place in this route. indice is also
          // the key, so a route must not repeat a station.
          const { id, nombre, color } = ESTACIONES[indice]
          return (
            <li key={indice}>
              <button
                type="button"
                className="toque"
                style={{ '--tono': color } as CSSProperties}
                aria-label={i <= paso ? `Repasar la estación ${i + 1}: ${nombre}` : nombre}
                aria-current={i === paso ? 'step' : undefined}
                disabled={i > paso}
                onClick={() => {
                  hacerVibrar(8)
                  onRepasar(i)
                }}
              >
                <Lugar id={id} />
              </button>
              {i < estrellas.length && <Ganadas cuantas={estrellas[i]} />}
            </li>
          )
        })}
      </ol>
      <p className="luz-y-puntos">
        <span role="img" aria-label={`Lámpara: ${lampara} de ${LAMPARA_LLENA}`}>
          🪔
          {[1, 2, 3, 4, 5].map(luz => (
            <i key={luz} className={luz <= lampara ? 'chispa' : 'chispa fria'} />
          ))}
        </span>
        <span>
          {puntos} {puntos === 1 ? 'punto' : 'puntos'}
        </span>
      </p>
    </>
  )
}

/** Las de una estación ya pasada. */
export const Ganadas = ({ cuantas }: { cuantas: number }) => (
  <small role="img" aria-label={`${cuantas} ${cuantas === 1 ? 'estrella' : 'estrellas'}`}>
    {'★'.repeat(cuantas)}
  </small>
)
