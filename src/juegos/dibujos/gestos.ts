/** Todo lo que sale en los juegos se dibuja con tres gestos, en caras planas y con la luz a la izquierda. */
export type Pincel = CanvasRenderingContext2D

/** Una figura se pinta en sus medidas; dónde y de qué tamaño lo dice `figura`. */
export type Dibujo = (c: Pincel) => void

/** Los puntos van seguidos: x, y, x, y… */
export function forma(c: Pincel, color: string, ...puntos: number[]) {
  c.fillStyle = color
  trazar(c, puntos)
  c.fill()
}

export function disco(c: Pincel, color: string, x: number, y: number, ancho: number, alto = ancho) {
  c.fillStyle = color
  c.beginPath()
  c.ellipse(x, y, ancho, alto, 0, 0, 2 * Math.PI)
  c.fill()
}

export function raya(c: Pincel, color: string, grosor: number, ...puntos: number[]) {
  c.strokeStyle = color
  c.lineWidth = grosor
  c.lineCap = c.lineJoin = 'round'
  trazar(c, puntos)
  c.stroke()
}

function trazar(c: Pincel, puntos: number[]) {
  c.beginPath()
  for (let i = 0; i < puntos.length; i += 2) c.lineTo(puntos[i], puntos[i + 1])
}

/** Pinta en (x, y) un dibujo hecho a 100 de alto. */
export function figura(c: Pincel, dibujo: Dibujo, x: number, y: number, alto: number) {
  c.save()
  c.translate(x, y)
  c.scale(alto / 100, alto / 100)
  dibujo(c)
  c.restore()
}

/** Lo que no cambia se pinta una vez, la primera que se pide, y en cada cuadro sólo se copia. */
export function guardado(clave: string, ancho: number, alto: number, pintar: Dibujo): HTMLCanvasElement {
  const hecho = guardados.get(clave)
  if (hecho) return hecho
  const lienzo = document.createElement('canvas')
  lienzo.width = Math.max(1, Math.round(ancho))
  lienzo.height = Math.max(1, Math.round(alto))
  pintar(lienzo.getContext('2d')!)
  guardados.set(clave, lienzo)
  return lienzo
}
const guardados = new Map<string, HTMLCanvasElement>()

/** El resplandor: la única mancha suave. El color va en tres números, como `--color-luz`. */
export function brillo(c: Pincel, x: number, y: number, radio: number, color = '255 205 130', fuerza = 1) {
  const mancha = guardado(`brillo ${color}`, 128, 128, c => {
    const apaga = c.createRadialGradient(64, 64, 0, 64, 64, 64)
    for (const [donde, cuanto] of [
      [0, 0.62],
      [0.22, 0.36],
      [0.48, 0.14],
      [0.74, 0.04],
      [1, 0],
    ])
      apaga.addColorStop(donde, `rgb(${color} / ${cuanto})`)
    c.fillStyle = apaga
    c.fillRect(0, 0, 128, 128)
  })
  c.globalAlpha = fuerza
  c.drawImage(mancha, x - radio, y - radio, 2 * radio, 2 * radio)
  c.globalAlpha = 1
}

/** Un color entre dos: con 0 es el primero y con 1 el segundo. Se escriben «#rrggbb». */
export function mezcla(uno: string, otro: string, cuanto: number): string {
  const [a, b] = [numeros(uno), numeros(otro)]
  const junto = a.map((n, i) => Math.round(n + (b[i] - n) * cuanto))
  return `#${junto.map(n => n.toString(16).padStart(2, '0')).join('')}`
}
const numeros = (color: string) => [1, 3, 5].map(i => Number.parseInt(color.slice(i, i + 2), 16))

/** La cara que mira a la luz. */
export const luz = (color: string, cuanta = 0.28) => mezcla(color, '#fff0c4', cuanta)
/** La que no. */
export const sombra = (color: string, cuanta = 0.3) => mezcla(color, '#43203c', cuanta)
