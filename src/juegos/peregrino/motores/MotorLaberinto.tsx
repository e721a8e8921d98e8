/*
 * Lets the player walk a dark maze from ENTRADA to SALIDA against a countdown. Buttons, arrow keys
 * and swipes all lead to andar, which asks mover for the next square and adds it to the path. The
 * path is the shared state: its last square is where Cristiano stands, and the rest are the
 * footprints that pintarValle draws. Reaching the exit gives stars according to the seconds left,
 * and running out of time gives 0.
 */
import Play from 'lucide-react/icons/play'
import { useCallback, useRef, useState } from 'react'
import { sonarEfecto } from '../../../shell/sonido/efectos.ts'
import { hacerVibrar } from '../../../shell/sonido/vibrar.ts'
import { brillo, figura, forma, type Pincel } from '../../dibujos/gestos.ts'
import { Lienzo } from '../../dibujos/Lienzo.tsx'
import { cristiano } from '../../dibujos/peregrino.ts'
import { type Donde, MarcoDeEstacion } from '../MarcoDeEstacion.tsx'
import { alTocar } from './alTocar.ts'
import {
  type Casilla,
  COLUMNAS,
  DIRECCIONES,
  type Direccion,
  direccionDelDedo,
  ENTRADA,
  estrellasDelValle,
  FILAS,
  generarLaberinto,
  type Laberinto,
  mover,
  SALIDA,
} from './laberinto.ts'
import { usarCuentaRegresiva } from './usarCuentaRegresiva.ts'
import { usarFlechas } from './usarFlechas.ts'

const SEGUNDOS = 45

const HACIA = Object.keys(DIRECCIONES) as Direccion[]

/**
 * The seed is a whole number from 1 to 1,000,000,000, never 0. The path starts with the entrance
 * inside, which is why reading its last square with at(-1)! cannot fail.
 */
const nuevoValle = () => ({
  laberinto: generarLaberinto(1 + Math.floor(Math.random() * 1_000_000_000)),
  andadas: [ENTRADA],
})

interface Props {
  donde: Donde
  onFin: (estrellas: number) => void
}

/** Salir de un valle a oscuras, con una vela que alumbra dos pasos. */
export function MotorLaberinto({ donde, onFin }: Props) {
  const [{ laberinto, andadas }, setValle] = useState(nuevoValle)
  const quedan = usarCuentaRegresiva(SEGUNDOS, () => onFin(0))
  const dedo = useRef<{ x: number; y: number }>(undefined)
  const aqui = andadas.at(-1)!
  // The ways open from here, told in words to those who cannot see the canvas.
  const pasos = HACIA.filter(hacia => mover(laberinto, aqui, hacia))

  // One call is one square at most. Against a wall it gives a longer vibration and leaves the path
  // alone. Walking back adds the square again instead of shortening the path, so the last one is
  // still the present position.
  function andar(hacia: Direccion) {
    const destino = mover(laberinto, aqui, hacia)
    hacerVibrar(destino ? [5] : [20])
    if (!destino) return
    setValle({ laberinto, andadas: [...andadas, destino] })
    if (destino.x !== SALIDA.x || destino.y !== SALIDA.y) return
    sonarEfecto('palabra')
    onFin(estrellasDelValle(quedan))
  }
  usarFlechas(andar)

  // The countdown renders this component again and again, but pinta stays the same function until
  // a step creates a new andadas array.
  const pinta = useCallback(
    (c: Pincel, ancho: number) => pintarValle(c, ancho, laberinto, andadas),
    [laberinto, andadas],
  )
  return (
    <MarcoDeEstacion
      donde={donde}
      jugando
      reloj={<b className="titulo">{Math.ceil(quedan)} s</b>}
      pie={
        <div className="flechas">
          {HACIA.map(hacia => (
            <button
              key={hacia}
              type="button"
              aria-label={hacia[0].toUpperCase() + hacia.slice(1)}
              {...alTocar(() => andar(hacia))}
            >
              <Play className="fill-current" />
            </button>
          ))}
        </div>
      }
    >
      <div
        className="a-oscuras"
        onPointerDown={({ isPrimary, clientX: x, clientY: y }) => {
          // A second finger is ignored, so it cannot move the starting point of the swipe.
          if (isPrimary) dedo.current = { x, y }
        }}
        onPointerUp={({ isPrimary, clientX, clientY }) => {
          if (!isPrimary || !dedo.current) return
          // What counts is the line from press to release, whatever the route between them: a long
          // swipe is still a single step.
          const hacia = direccionDelDedo(clientX - dedo.current.x, clientY - dedo.current.y)
          dedo.current = undefined
          if (hacia) andar(hacia)
        }}
      >
        <p>Desliza (o usa las flechas) hasta la luz de la salida</p>
        <Lienzo
          pinta={pinta}
          role="img"
          aria-label="El valle, a oscuras. La salida está abajo, a la derecha."
        />
        <p className="sr-only" role="status">
          Hay paso: {pasos.join(', ')}
        </p>
      </div>
    </MarcoDeEstacion>
  )
}

/** La vela alumbra a dos pasos; la salida se ve siempre. */
function pintarValle(c: Pincel, ancho: number, laberinto: Laberinto, andadas: Casilla[]) {
  const lado = ancho / COLUMNAS
  const aqui = andadas.at(-1)!
  // Each square becomes one number, unique because x stays below COLUMNAS. With 10 columns, x 3
  // and y 2 would give 23.
  const pisadas = new Set(andadas.map(({ x, y }) => y * COLUMNAS + x))
  const es = (casilla: Casilla, x: number, y: number) => casilla.x === x && casilla.y === y
  for (let y = 0; y < FILAS; y++) {
    for (let x = 0; x < COLUMNAS; x++) {
      const abierta = laberinto[y][x]
      // Both distances are measured apart, so the light is a square of 5 by 5, corners included,
      // and it passes through walls.
      const seVe = Math.abs(x - aqui.x) <= 2 && Math.abs(y - aqui.y) <= 2
      // The order matters: his own square wins over the exit when he stands on it, and the exit
      // comes before the test of light so that it shows from afar.
      if (es(aqui, x, y)) c.fillStyle = '#ffe39a'
      else if (es(SALIDA, x, y)) c.fillStyle = '#7dffc8'
      else if (seVe) c.fillStyle = abierta ? '#2a2a3e' : '#3a3550'
      else c.fillStyle = pisadas.has(y * COLUMNAS + x) ? '#15152a' : '#07070d'
      // The extra half pixel overlaps the next square and hides the thin seams left when lado is
      // not a whole number.
      c.fillRect(x * lado, y * lado, lado + 0.5, lado + 0.5)
      if (seVe && !abierta)
        forma(c, '#524a70', x * lado, y * lado, (x + 1) * lado, y * lado, x * lado, (y + 0.5) * lado)
    }
  }
  // The glows go after the whole grid, or the squares painted later would cover them.
  brillo(c, (SALIDA.x + 0.5) * lado, (SALIDA.y + 0.5) * lado, 2.2 * lado, '125 255 200')
  brillo(c, (aqui.x + 0.5) * lado, (aqui.y + 0.5) * lado, 3.2 * lado)
  figura(
    c,
    c => cristiano(c, { vela: true, brazo: 0.4 }),
    (aqui.x + 0.42) * lado,
    (aqui.y + 0.98) * lado,
    1.05 * lado,
  )
}
