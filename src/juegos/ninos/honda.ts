/** Las medidas van en anchos del lienzo, desde arriba a la izquierda; el tiempo, en segundos. */
export interface Punto {
  x: number
  y: number
}
interface Piedra extends Punto {
  vx: number
  vy: number
}

/** Lo que corre la piedra por cada ancho que se tira de la honda. */
const FUERZA_HONDA = 3.4
const GRAVEDAD = 1.15
export const SALIDA: Punto = { x: 0.14, y: 0.53 }
export const ALTO = 0.75
export const PIEDRAS = 5
export const NIVELES_DAVID = 3

/** La piedra se mira tan a menudo que no puede pasar por la frente sin darle. */
const PASO = 1 / 120
/** Tras un parón el vuelo sigue donde iba: no salta. */
const CUADRO_MAS_LARGO = 0.04
const TIRON_MAS_LARGO = 0.6
const TIRON_MAS_CORTO = 0.05

export interface Partida {
  nivel: number
  piedras: number
  fase: 'apunta' | 'vuela' | 'gano' | 'perdio'
  /** Lo que va de nivel. */
  reloj: number
  piedra?: Piedra
  /** De 0, en pie, a 1: en el suelo. */
  cae: number
}

export const empezar = (nivel: number): Partida => ({
  nivel,
  piedras: PIEDRAS,
  fase: 'apunta',
  reloj: 0,
  cae: 0,
})

/** El centro de la cabeza de Goliat: desde el segundo nivel se mece. */
export const cabezaDe = ({ nivel, reloj }: Partida): Punto => ({
  x: 0.78 + 0.06 * (nivel - 1) * Math.sin(reloj / 0.9),
  y: 0.17,
})
export const frenteDe = (partida: Partida): Punto => {
  const { x, y } = cabezaDe(partida)
  return { x, y: y - 0.02 }
}
/** A qué distancia de la frente la piedra le da. */
export const radioDe = ({ nivel }: Partida) => 0.06 - 0.01 * (nivel - 1)

/** Hacia atrás del dedo es hacia delante de la piedra. Quien lo lleva hacia Goliat también le tira a él. */
export function tironDe(desde: Punto, dedo: Punto, ancho: number): Punto {
  const [x, y] = [limitar((desde.x - dedo.x) / ancho), limitar((desde.y - dedo.y) / ancho)]
  return x < 0 ? { x: -x, y: -Math.abs(y) } : { x, y }
}
export const limitar = (tiron: number) => Math.min(TIRON_MAS_LARGO, Math.max(-TIRON_MAS_LARGO, tiron))

const lanzada = ({ x, y }: Punto): Piedra => ({ ...SALIDA, vx: x * FUERZA_HONDA, vy: y * FUERZA_HONDA })

function volar({ x, y, vx, vy }: Piedra, segundos: number): Piedra {
  const cayendo = vy + GRAVEDAD * segundos
  return { x: x + vx * segundos, y: y + cayendo * segundos, vx, vy: cayendo }
}

/** Por dónde irá la piedra: catorce puntos. */
export function caminoDe(tiron: Punto): Punto[] {
  let piedra = lanzada(tiron)
  return Array.from({ length: 14 }, () => {
    for (let i = 0; i < 4; i++) piedra = volar(piedra, 0.016)
    return piedra
  })
}

/** Suelta la honda. Un tirón tan corto que parece un toque no gasta piedra. */
export function tirar(partida: Partida, tiron: Punto): Partida {
  if (partida.fase !== 'apunta' || Math.hypot(tiron.x, tiron.y) < TIRON_MAS_CORTO) return partida
  return { ...partida, fase: 'vuela', piedra: lanzada(tiron) }
}

/** Lo que pasa en un cuadro. */
export function avanzar(partida: Partida, segundos: number): Partida {
  const cuadro = Math.min(segundos, CUADRO_MAS_LARGO)
  if (partida.fase === 'gano') return { ...partida, cae: Math.min(1, partida.cae + 1.6 * cuadro) }
  const ahora = { ...partida, reloj: partida.reloj + segundos }
  if (!partida.piedra) return ahora

  const frente = frenteDe(ahora)
  const pasos = Math.ceil(cuadro / PASO)
  let piedra = partida.piedra
  for (let i = 0; i < pasos; i++) {
    piedra = volar(piedra, cuadro / pasos)
    if (Math.hypot(piedra.x - frente.x, piedra.y - frente.y) < radioDe(ahora)) {
      return { ...ahora, fase: 'gano', piedra: undefined }
    }
  }
  // Por arriba puede salir: vuelve a caer.
  if (piedra.y <= ALTO && piedra.x <= 1.1 && piedra.x >= -0.1) return { ...ahora, piedra }
  const piedras = partida.piedras - 1
  return { ...ahora, piedras, fase: piedras > 0 ? 'apunta' : 'perdio', piedra: undefined }
}

/** La que acertó también cuenta. */
export function estrellasDeDavid({ piedras }: Partida): number {
  const usadas = PIEDRAS - piedras + 1
  return usadas === 1 ? 3 : usadas <= 3 ? 2 : 1
}
