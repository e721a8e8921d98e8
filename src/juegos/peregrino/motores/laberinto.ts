/**
 * Builds a maze from a seed and turns directions or finger drags into moves through it. Rooms lie
 * on odd coordinates, four across and five down, with walls between them. A depth-first walk opens
 * rooms and the walls it crosses, and mover then reads the finished grid.
 */
export const COLUMNAS = 9
export const FILAS = 11

export interface Casilla {
  x: number
  y: number
}

/** Las abiertas, por filas: `laberinto[y][x]`. */
export type Laberinto = boolean[][]

export const ENTRADA: Casilla = { x: 1, y: 1 }
export const SALIDA: Casilla = { x: 7, y: 9 }

/**
 * Two cells away, because the cell between is the wall.
 */
const VECINAS = [
  [2, 0],
  [-2, 0],
  [0, 2],
  [0, -2],
]

/** Veinte salas unidas de modo que entre dos hay un solo camino. Con la misma semilla sale el mismo. */
export function generarLaberinto(semilla: number): Laberinto {
  // Forces an unsigned 32-bit state; a seed of 0 becomes 7.
  let estado = semilla >>> 0 || 7
  const azar = () => {
    estado = (Math.imul(estado, 1_103_515_245) + 12_345) >>> 0
    return estado / 2 ** 32
  }
  const abiertas: Laberinto = Array.from({ length: FILAS }, () => Array(COLUMNAS).fill(false))
  abiertas[ENTRADA.y][ENTRADA.x] = true
  const vuelta = [ENTRADA]
  while (vuelta.length > 0) {
    const { x, y } = vuelta.at(-1)!
    const candidatas = VECINAS.map(([dx, dy]) => ({ x: x + dx, y: y + dy })).filter(
      sala => sala.x > 0 && sala.x < COLUMNAS && sala.y > 0 && sala.y < FILAS && !abiertas[sala.y][sala.x],
    )
    // A dead end steps back to the previous room; the walk ends once the entrance itself is
    // popped.
    if (candidatas.length === 0) {
      vuelta.pop()
      continue
    }
    const sala = candidatas[Math.floor(azar() * candidatas.length)]
    // The midpoint is the wall crossed: from 1,1 to 3,1 it opens 2,1.
    abiertas[(y + sala.y) / 2][(x + sala.x) / 2] = true
    abiertas[sala.y][sala.x] = true
    vuelta.push(sala)
  }
  return abiertas
}

export const DIRECCIONES = {
  arriba: { x: 0, y: -1 },
  izquierda: { x: -1, y: 0 },
  abajo: { x: 0, y: 1 },
  derecha: { x: 1, y: 0 },
}
export type Direccion = keyof typeof DIRECCIONES

/** A dónde se llega; nada, si hay pared. */
export function mover(laberinto: Laberinto, { x, y }: Casilla, hacia: Direccion): Casilla | undefined {
  const destino = { x: x + DIRECCIONES[hacia].x, y: y + DIRECCIONES[hacia].y }
  // The optional access covers rows outside the grid; a column outside reads as undefined, also a
  // wall.
  return laberinto[destino.y]?.[destino.x] ? destino : undefined
}

const POCO_PX = 24

/** Hacia dónde va un dedo que se movió tanto. */
export function direccionDelDedo(dx: number, dy: number): Direccion | undefined {
  if (Math.max(Math.abs(dx), Math.abs(dy)) < POCO_PX) return undefined
  // A tie counts as vertical: 30, 30 gives abajo.
  if (Math.abs(dx) > Math.abs(dy)) return dx > 0 ? 'derecha' : 'izquierda'
  return dy > 0 ? 'abajo' : 'arriba'
}

export const estrellasDelValle = (quedan: number) => (quedan > 25 ? 3 : quedan > 12 ? 2 : 1)
