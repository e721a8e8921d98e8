import { azarConSemilla } from '../../shell/azar.ts'

/**
 * El camino de cada nivel. `z` va hacia delante, desde 0; `x`, de lado a lado, con el 0 en medio y la izquierda en
 * negativo. Con la misma semilla y las mismas mejoras sale siempre el mismo: quien recibe un reto anda el de quien lo mandó.
 */

export const MEJORAS = ['espada', 'escudo', 'evangelio'] as const
export type Mejora = (typeof MEJORAS)[number]
/** Cada una, de 0 a 5. */
export type MejorasEjercito = Record<Mejora, number>

export interface Operacion {
  op: '+' | '×' | '−'
  n: number
}
export interface Puerta {
  z: number
  izq: Operacion
  der: Operacion
  usada: boolean
}
export interface Sombra {
  id: number
  z: number
  x: number
  /** La fuerza que le queda. Los corazones la gastan. */
  n: number
  max: number
  /** De su centro a su orilla. */
  ancho: number
}
export interface Gema {
  z: number
  x: number
  usada: boolean
}

export interface Nivel {
  nivel: number
  largo: number
  velocidad: number
  /** Con cuántos se empieza. */
  n: number
  puertas: Puerta[]
  sombras: Sombra[]
  gemas: Gema[]
  jefe: { vida: number; max: number; golpe: number }
  /** Corazones por segundo. */
  cadencia: number
  /** Lo que gasta cada uno. */
  poder: number
  /** La parte de cada pérdida que se evita. */
  escudo: number
}

export const textoPuerta = ({ op, n }: Operacion) => `${op}${n}`

export function aplicarPuerta(ejercito: number, { op, n }: Operacion): number {
  if (op === '×') return ejercito * n
  return op === '+' ? ejercito + n : Math.max(0, ejercito - n)
}

const SEPARA_SEMILLAS = 7919
const SEPARA_NIVELES = 104_729

/** El orden en que se pide el azar es parte del camino: si cambia, los retos enviados llevan a otro. */
export function generarNivel(
  nivel: number,
  semilla: number,
  { espada, escudo, evangelio }: MejorasEjercito,
): Nivel {
  const azar = azarConSemilla((semilla * SEPARA_SEMILLAS + nivel * SEPARA_NIVELES) >>> 0 || 1)
  const largo = 420 + 70 * nivel
  const n = 6 + 4 * evangelio
  const [puertas, sombras, gemas]: [Puerta[], Sombra[], Gema[]] = [[], [], []]

  // Cuántos irían si se eligiera siempre la mejor mitad: a esa medida se hace lo que sale al paso.
  let irian = n
  for (let z = 45; z < largo - 70; z += 58 + Math.floor(16 * azar())) {
    const suma = 3 + Math.floor(azar() * (4 + 2 * nivel))
    const multiplica = azar() < 0.28 && irian > 4
    const buena: Operacion = multiplica ? { op: '×', n: azar() < 0.82 ? 2 : 3 } : { op: '+', n: suma }
    const resta = Math.max(1, Math.min(2 + Math.floor(azar() * (3 + 2 * nivel)), Math.floor(irian * 0.5)))
    const quita = puertas.length > 0 && azar() < 0.4 + 0.04 * nivel
    const otra: Operacion = quita ? { op: '−', n: resta } : { op: '+', n: Math.max(1, Math.floor(suma / 3)) }
    const [izq, der] = azar() < 0.5 ? [buena, otra] : [otra, buena]
    puertas.push({ z, izq, der, usada: false })
    irian = Math.min(400, aplicarPuerta(irian, buena))

    const donde = z + 26 + 10 * azar()
    const fuerza = Math.max(
      2,
      Math.round(irian * (0.3 + Math.min(0.35, 0.04 * nivel)) * (0.7 + 0.6 * azar())),
    )
    sombras.push({
      id: sombras.length,
      z: donde,
      x: -0.6 + 1.2 * azar(),
      n: fuerza,
      max: fuerza,
      ancho: 0.32 + Math.min(0.5, fuerza / 120),
    })
    irian = Math.max(1, irian - Math.round(0.25 * fuerza))

    for (const mas of [8, 13, 18]) gemas.push({ z: z + mas, x: -0.75 + 1.5 * azar(), usada: false })
  }

  const vida = Math.round(irian * (2.8 + 0.25 * nivel) * (1 + 0.15 * espada))
  return {
    nivel,
    largo,
    velocidad: 17 + 0.9 * nivel,
    n,
    puertas,
    sombras,
    gemas,
    jefe: { vida, max: vida, golpe: 1 + 0.7 * nivel },
    cadencia: 3 + 1.2 * espada,
    poder: 1 + 0.25 * espada,
    escudo: Math.min(0.5, 0.1 * escudo),
  }
}
