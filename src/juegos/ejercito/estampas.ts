import { SOLDADOS, soldado, tiniebla } from '../dibujos/bandos.ts'
import type { Pincel } from '../dibujos/gestos.ts'
import { corazon, GEMA, llama } from '../dibujos/llama.ts'

/** Cada figura, con sus pasos, ya pintada en una tira: en cada cuadro sólo se copia. Así corren ochenta. */

type Estampa = 'llama' | 'gema' | 'corazon' | 'tiniebla' | `${'con' | 'sin'} escudo ${number}`

const PASOS = 8
/** Lo que ocupa cada paso, a 100 de alto, y a qué altura pone los pies. */
const [ANCHO, ALTO, PIES] = [70, 144, 140]
const DETALLE = 1.5

const tiras = new Map<Estampa, HTMLCanvasElement>()

/** Con los pies en (x, y). `paso` avanza uno por zancada. */
export function estampar(c: Pincel, cual: Estampa, x: number, y: number, alto: number, paso = 0) {
  const tira = tiras.get(cual) ?? pintarTira(cual)
  const [ancho, largo] = [ANCHO * DETALLE, ALTO * DETALLE]
  const desde = Math.floor(PASOS * (paso % 1)) * ancho
  const talla = alto / 100
  const [izquierda, arriba] = [x - (ANCHO / 2) * talla, y - PIES * talla]
  c.drawImage(tira, desde, 0, ancho, largo, izquierda, arriba, ANCHO * talla, ALTO * talla)
}

function pintarTira(cual: Estampa): HTMLCanvasElement {
  const tira = document.createElement('canvas')
  tira.width = PASOS * ANCHO * DETALLE
  tira.height = ALTO * DETALLE
  const c = tira.getContext('2d')!
  c.scale(DETALLE, DETALLE)
  c.translate(ANCHO / 2, PIES)
  for (let i = 0; i < PASOS; i++) {
    pintarPaso(c, cual, i / PASOS)
    c.translate(ANCHO, 0)
  }
  tiras.set(cual, tira)
  return tira
}

function pintarPaso(c: Pincel, cual: Estampa, paso: number) {
  if (cual === 'llama') llama(c, 0, 0, 100)
  else if (cual === 'gema') llama(c, 0, 0, 100, GEMA)
  else if (cual === 'corazon') corazon(c, 0, -33, 33, '#ffe3d6')
  else if (cual === 'tiniebla') tiniebla(c, paso)
  else soldado(c, { cual: Number(cual.at(-1)), paso, escudo: cual.startsWith('con') })
}

/** Al abrir el juego, antes del primer cuadro. */
export function prepararEjercito(conEscudo: boolean) {
  const clase = conEscudo ? 'con escudo' : 'sin escudo'
  const soldados = Array.from({ length: SOLDADOS }, (_, cual) => `${clase} ${cual}` as const)
  for (const cual of ['llama', 'gema', 'corazon', 'tiniebla', ...soldados] as const) {
    if (!tiras.has(cual)) pintarTira(cual)
  }
}
