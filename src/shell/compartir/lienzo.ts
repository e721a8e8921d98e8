/** Lo que comparten las imágenes que dibuja la aplicación. */
export type Lienzo = CanvasRenderingContext2D

interface ColoresLlama {
  llama: string
  clara: string
  honda: string
}

export interface ColoresTarjeta extends ColoresLlama {
  fondo: string
  texto: string
  tenue: string
  oro: string
  luz: string
  cera: string
  sombra: string
}

/** Los de las pantallas (src/shell/aspecto/tema.css): una imagen no los puede leer de ahí. */
export const COLORES: Record<'dia' | 'noche', ColoresTarjeta> = {
  dia: {
    fondo: '#fbfaf7',
    texto: '#14203a',
    tenue: '#556080',
    oro: '#7c580f',
    luz: '255 190 84',
    llama: '#f3a934',
    clara: '#ffcf5e',
    honda: '#cf7418',
    cera: '#f4dfb4',
    sombra: '#d9b274',
  },
  noche: {
    fondo: '#0d1020',
    texto: '#eef2fa',
    tenue: '#a9b4cd',
    oro: '#e9c878',
    luz: '255 170 84',
    llama: '#f4cd8a',
    clara: '#fff0c4',
    honda: '#dd9440',
    cera: '#f0d9ae',
    sombra: '#b98a55',
  },
}

type Cara = [trazo: string, color: keyof ColoresTarjeta, alfa?: number]

/** De atrás adelante, las caras que dibuja también src/shell/kit/luz.tsx. */
const LLAMA: Cara[] = [
  ['M57 3L81 43L79 74L50 97L21 74L18 49Z', 'llama'],
  ['M50 62L18 49L57 3ZM50 62L21 74L18 49Z', 'clara'],
  ['M50 62L21 74L18 49Z', 'llama', 0.35],
  ['M50 62L57 3L81 43Z', 'clara', 0.5],
  ['M50 62L79 74L50 97Z', 'honda'],
  ['M50 62L50 97L21 74Z', 'honda', 0.55],
  ['M50 62L81 43L79 74Z', 'honda', 0.28],
]
const VELA: Cara[] = [
  ['M17 69 24 73V210H17ZM24 73H40V210H24Z', 'cera'],
  ['M24 73H40V210H24Z', 'sombra', 0.28],
  ['M40 73 47 69V210H40Z', 'sombra'],
  ['M17 69 24 65H40L47 69 40 73H24Z', 'clara'],
  ['M30.75 52H33.25V70H30.75Z', 'honda'],
]

function pintar(lienzo: Lienzo, caras: Cara[], colores: ColoresTarjeta) {
  for (const [trazo, color, alfa = 1] of caras) {
    lienzo.globalAlpha = alfa
    lienzo.fillStyle = colores[color]
    lienzo.fill(new Path2D(trazo))
  }
  lienzo.globalAlpha = 1
}

export function dibujarLlama(lienzo: Lienzo, x: number, y: number, tamano: number, colores = COLORES.noche) {
  lienzo.save()
  lienzo.translate(x, y)
  lienzo.scale(tamano / 100, tamano / 100)
  pintar(lienzo, LLAMA, colores)
  lienzo.restore()
}

/** De pie sobre la altura `suelo`, con su luz alrededor. `queda` va de 1, recién encendida, a 0. */
export function dibujarVela(
  lienzo: Lienzo,
  x: number,
  suelo: number,
  queda: number,
  colores: ColoresTarjeta,
) {
  const baja = (1 - queda) * 256
  const [centroX, centroY] = [x + 64, suelo - 326 + baja]
  dibujarResplandor(lienzo, centroX, centroY, 600, colores)

  lienzo.save()
  lienzo.beginPath()
  lienzo.rect(x, 0, 128, suelo)
  lienzo.clip()
  lienzo.translate(x, suelo - 400 + baja)
  lienzo.scale(2, 2)
  pintar(lienzo, VELA, colores)
  lienzo.translate(4, 0)
  lienzo.scale(0.56, 0.56)
  pintar(lienzo, LLAMA, colores)
  lienzo.restore()
}

export function dibujarResplandor(
  lienzo: Lienzo,
  x: number,
  y: number,
  radio: number,
  colores: ColoresTarjeta,
) {
  const luz = lienzo.createRadialGradient(x, y, 0, x, y, radio)
  for (const [parada, alfa] of RESPLANDOR) luz.addColorStop(parada, `rgb(${colores.luz} / ${alfa})`)
  lienzo.fillStyle = luz
  lienzo.fillRect(0, 0, lienzo.canvas.width, lienzo.canvas.height)
}

/** El de una llama, como en las pantallas: cuánta luz queda según se aleja. */
const RESPLANDOR = [
  [0, 0.4],
  [0.22, 0.22],
  [0.48, 0.09],
  [0.74, 0.025],
  [1, 0],
]

/** Las líneas en que cabe el texto con la letra puesta, con una en blanco entre párrafos. */
export function envolver(lienzo: Lienzo, texto: string, ancho: number): string[] {
  const parrafos = texto.trim().split(/\n\s*\n/)
  return parrafos.flatMap((parrafo, n) => [...(n ? [''] : []), ...envolverParrafo(lienzo, parrafo, ancho)])
}

/** Una palabra más ancha que la línea va sola y entera. */
function envolverParrafo(lienzo: Lienzo, parrafo: string, ancho: number): string[] {
  const lineas: string[] = []
  for (const palabra of parrafo.split(/\s+/).filter(Boolean)) {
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
  peso?: number
}

/** La letra con que el texto cabe en la caja, que queda puesta, y sus líneas. Lo que no cabe ni con la menor acaba en «…». */
export function encajar(lienzo: Lienzo, texto: string, letra: string, caja: Caja) {
  const { ancho, alto, mayor, menor, interlinea, peso } = caja
  const conCuerpo = (px: number) => `${peso ? `${peso} ` : ''}${px}px ${letra}`
  const cabe = (linea: string) => lienzo.measureText(linea).width <= ancho
  for (let px = mayor; px >= menor; px -= 2) {
    lienzo.font = conCuerpo(px)
    const lineas = envolver(lienzo, texto, ancho)
    if (lineas.length * px * interlinea <= alto && lineas.every(cabe))
      return { px, fuente: conCuerpo(px), lineas: igualar(lienzo, texto, lineas, ancho) }
  }
  const lineas = envolver(lienzo, texto, ancho)
  const caben = Math.max(1, Math.floor(alto / (menor * interlinea)))
  if (lineas.length > caben) {
    lineas.length = caben
    while (!cabe(cortada(lineas[caben - 1])) && lineas[caben - 1].includes(' '))
      lineas[caben - 1] = lineas[caben - 1].replace(/ \S+$/, '')
    lineas[caben - 1] = cortada(lineas[caben - 1])
  }
  return { px: menor, fuente: conCuerpo(menor), lineas }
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
