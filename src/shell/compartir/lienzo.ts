import { TRAZOS_GEMA } from '../kit/luz.tsx'

/** Lo que comparten las imágenes que dibuja la aplicación. */
export type Lienzo = CanvasRenderingContext2D

/** La marca, con la esquina en (x, y). El grosor se mide en su cuadrado de 100. */
export function dibujarGema(
  lienzo: Lienzo,
  x: number,
  y: number,
  tamano: number,
  grosor: number,
  conFacetas = false,
  alfa = 1,
) {
  lienzo.save()
  lienzo.translate(x, y)
  lienzo.scale(tamano / 100, tamano / 100)
  lienzo.globalAlpha = alfa
  lienzo.strokeStyle = degradado(lienzo, [4, 4, 96, 96], { 0: '#e9c878', 0.5: '#c08e2e', 1: '#5e8fd6' })
  lienzo.lineCap = 'round'
  lienzo.lineJoin = 'round'
  lienzo.lineWidth = grosor
  lienzo.stroke(new Path2D(TRAZOS_GEMA.entera))
  if (conFacetas) {
    lienzo.lineWidth = grosor * 0.18
    lienzo.stroke(new Path2D(TRAZOS_GEMA.facetas))
  }
  lienzo.restore()
}

/** Las caras de la llama, de atrás adelante, con su color y cuánto tapa (src/shell/kit/luz.tsx dibuja la misma). */
const CARAS_LLAMA: [trazo: string, color: string, alfa?: number][] = [
  ['M57 3L81 43L79 74L50 97L21 74L18 49Z', '#f4cd8a'],
  ['M50 62L18 49L57 3ZM50 62L21 74L18 49Z', '#fff0c4'],
  ['M50 62L21 74L18 49Z', '#f4cd8a', 0.35],
  ['M50 62L57 3L81 43Z', '#fff0c4', 0.5],
  ['M50 62L79 74L50 97Z', '#dd9440'],
  ['M50 62L50 97L21 74Z', '#dd9440', 0.55],
  ['M50 62L81 43L79 74Z', '#dd9440', 0.28],
]

export function dibujarLlama(lienzo: Lienzo, x: number, y: number, tamano: number) {
  lienzo.save()
  lienzo.translate(x, y)
  lienzo.scale(tamano / 100, tamano / 100)
  for (const [trazo, color, alfa = 1] of CARAS_LLAMA) {
    lienzo.globalAlpha = alfa
    lienzo.fillStyle = color
    lienzo.fill(new Path2D(trazo))
  }
  lienzo.restore()
}

export function degradado(
  lienzo: Lienzo,
  [x0, y0, x1, y1]: [number, number, number, number],
  colores: Record<number, string>,
): CanvasGradient {
  const pintura = lienzo.createLinearGradient(x0, y0, x1, y1)
  for (const [parada, color] of Object.entries(colores)) pintura.addColorStop(Number(parada), color)
  return pintura
}

/** Las líneas en que cabe el texto con la letra puesta. Una palabra más ancha que la línea va sola y entera. */
export function envolver(lienzo: Lienzo, texto: string, ancho: number): string[] {
  const lineas: string[] = []
  for (const palabra of texto.split(/\s+/).filter(Boolean)) {
    const seguida = lineas.length ? `${lineas.at(-1)} ${palabra}` : palabra
    if (lineas.length && lienzo.measureText(seguida).width <= ancho) lineas[lineas.length - 1] = seguida
    else lineas.push(palabra)
  }
  return lineas
}

interface Caja {
  ancho: number
  alto: number
  /** El cuerpo de la letra, en píxeles: el mayor que quepa. */
  mayor: number
  menor: number
  /** De una línea a la siguiente, en cuerpos. */
  interlinea: number
}

/** Deja puesta la letra con que el texto cabe en la caja. Lo que no cabe ni con la menor acaba en «…». */
export function encajar(lienzo: Lienzo, texto: string, letra: string, caja: Caja) {
  const { ancho, alto, mayor, menor, interlinea } = caja
  const cabe = (linea: string) => lienzo.measureText(linea).width <= ancho
  for (let px = mayor; px >= menor; px -= 2) {
    lienzo.font = `${px}px ${letra}`
    const lineas = envolver(lienzo, texto, ancho)
    if (lineas.length * px * interlinea <= alto && lineas.every(cabe))
      return { px, lineas: igualar(lienzo, texto, lineas, ancho) }
  }
  const lineas = envolver(lienzo, texto, ancho)
  const caben = Math.max(1, Math.floor(alto / (menor * interlinea)))
  if (lineas.length > caben) {
    lineas.length = caben
    while (!cabe(cortada(lineas[caben - 1])) && lineas[caben - 1].includes(' '))
      lineas[caben - 1] = lineas[caben - 1].replace(/ \S+$/, '')
    lineas[caben - 1] = cortada(lineas[caben - 1])
  }
  return { px: menor, lineas }
}

const cortada = (linea: string) => `${linea.replace(/[\s,;:.»]+$/, '')}…»`

/** El mismo número de líneas, lo más parejas que se pueda: así ninguna palabra se queda sola al final. */
function igualar(lienzo: Lienzo, texto: string, lineas: string[], ancho: number): string[] {
  let parejas = lineas
  for (let menos = ancho - 10; menos > ancho / 2; menos -= 10) {
    const otras = envolver(lienzo, texto, menos)
    if (otras.length > lineas.length) break
    parejas = otras
  }
  return parejas
}
