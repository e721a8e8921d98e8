/*
 * Draws report pages on a canvas, offering text, bars, marks and small charts to whoever lays out
 * the blocks. A cursor, `y`, holds the next free height: paragraphs move it themselves, while the
 * other drawing methods leave that to the caller. Callers start with `nueva`, ask `cabe` before
 * drawing something that must stay together, and end with `acabar`. Each finished canvas goes to
 * the `entregar` callback, which is awaited before the next one is created.
 */
import { envolver, type Lienzo } from '../../../shell/compartir/lienzo.ts'
import { configuracion } from '../../../shell/configuracion.ts'
import { TRAZOS_GEMA } from '../../../shell/kit/luz.tsx'
import { conMayuscula, recortar } from '../../../shell/textos.ts'
import type { Tono } from '../bloques.ts'
import { MARCAS_TONO } from '../marcas.ts'
import { ALTO_PAGINA, ANCHO_PAGINA } from './archivoPdf.ts'

export const MARGEN = 84
/**
 * 1240 less two margins of 84 leaves 1072 pixels.
 */
export const ANCHO_UTIL = ANCHO_PAGINA - 2 * MARGEN
export const DERECHA = ANCHO_PAGINA - MARGEN
/** Lo más abajo que se escribe, sobre el pie. */
const SUELO = ALTO_PAGINA - 110

/** Los del papel, sea de día o de noche en la pantalla. */
export const COLORES = {
  papel: '#fbf8f2',
  tinta: '#14203a',
  tenue: '#5a6582',
  linea: '#e4ddcf',
  oro: '#d9a84a',
  oroSuave: '#e0cda4',
}
export const COLORES_TONO: Record<Tono, string> = {
  bien: '#1f624f',
  cuidado: '#9a6a10',
  mal: '#9a3a25',
  neutro: COLORES.tenue,
}

export interface Letra {
  px?: number
  peso?: number
  color?: string
}
interface Renglon extends Letra {
  /** Lo que no cabe acaba en «…». */
  ancho?: number
  /** `x` es donde acaba. */
  hasta?: boolean
}

const CUERPO = 26
const INTERLINEA = 1.35

/** Escribe el informe de arriba abajo, y pasa de página donde lo siguiente no cabe. */
export class PaginasInforme {
  readonly titulo: string
  readonly ahora: number
  /** La altura libre de la página. */
  y = 0
  /**
   * Unset until `nueva` runs, in spite of the `!`; measuring or drawing before that throws.
   */
  private pagina!: HTMLCanvasElement
  private lienzo!: Lienzo
  private cuantas = 0
  private readonly entregar: (pagina: HTMLCanvasElement) => Promise<void>
  private readonly familia: string

  constructor(titulo: string, ahora: number, entregar: (pagina: HTMLCanvasElement) => Promise<void>) {
    this.titulo = titulo
    this.ahora = ahora
    this.entregar = entregar
    const raiz = getComputedStyle(document.documentElement)
    // The canvas font is a plain string that cannot resolve a CSS variable, so the family is read
    // once from the root element.
    this.familia = raiz.getPropertyValue('--font-interfaz').trim() || 'system-ui, sans-serif'
  }

  /** Entrega la anterior antes de empezar otra: nunca hay dos en la memoria. */
  async nueva() {
    // Must come before the counter goes up, because `acabar` prints the counter as the number of
    // the page being closed.
    if (this.cuantas > 0) await this.acabar()
    this.cuantas++
    this.pagina = document.createElement('canvas')
    this.pagina.width = ANCHO_PAGINA
    this.pagina.height = ALTO_PAGINA
    const lienzo = this.pagina.getContext('2d')
    if (!lienzo) throw new Error('Sin canvas')
    this.lienzo = lienzo
    // A new canvas is transparent and JPEG has no transparency, so without this background the
    // page would come out black.
    this.rectangulo(0, 0, ANCHO_PAGINA, ALTO_PAGINA, COLORES.papel)
    if (this.cuantas === 1) this.portada()
    else {
      // Later pages get a thin running header in place of the cover. Either branch leaves `y` at
      // the first free height.
      const { tenue: color, linea } = COLORES
      this.escribir(`PRADELO · ${this.titulo.toUpperCase()}`, MARGEN, 70, {
        px: 22,
        color,
        ancho: ANCHO_UTIL,
      })
      this.rectangulo(MARGEN, 88, ANCHO_UTIL, 2, linea)
      this.y = 124
    }
  }

  /**
   * Also has to be called once after the last block, since `nueva` only delivers the page before
   * it. The footer is written at 1704, below the 1644 where content stops, so blocks that asked
   * `cabe` do not reach it.
   */
  async acabar() {
    const letra = { px: 21, color: COLORES.tenue }
    this.escribir(`Pradelo · ${configuracion.lema}`, MARGEN, ALTO_PAGINA - 50, letra)
    this.escribir(`Página ${this.cuantas}`, DERECHA, ALTO_PAGINA - 50, { ...letra, hasta: true })
    await this.entregar(this.pagina)
  }

  private portada() {
    const { tenue: color, oro } = COLORES
    this.escribir('PRADELO · PANEL DE CONTROL', MARGEN, 110, { color })
    this.gema(DERECHA - 68, MARGEN, 68)
    this.y = 156
    // The title may wrap; each line lowers `y` by 64 × 1.12, about 72 pixels, so the date follows
    // wherever it ends.
    this.parrafo(this.lineas(this.titulo, { px: 64, peso: 500 }), MARGEN, { px: 64, peso: 500 }, 1.12)
    const fecha = new Date(this.ahora).toLocaleString('es-VE', {
      weekday: 'long',
      day: 'numeric',
      month: 'long',
      year: 'numeric',
      hour: 'numeric',
      minute: '2-digit',
    })
    this.parrafo([conMayuscula(fecha)], MARGEN, { color })
    this.rectangulo(MARGEN, this.y + 24, ANCHO_UTIL, 3, oro)
    // 24 above the gold rule, 3 for the rule itself and 36 below it.
    this.y += 63
  }

  /** Asegura ese alto en la página. */
  async cabe(alto: number) {
    // Call it before reading `y`, which a page change resets. It turns one page at most and does
    // not split anything, so `alto` has to fit in the 1520 pixels free on a page after the first.
    if (this.y + alto > SUELO) await this.nueva()
  }

  /**
   * Sets the state that measureText and fillText depend on, so it must run before either. Large
   * type is tightened by 2 %: at 64 pixels the spacing is -1.28.
   */
  private letra({ px = CUERPO, peso = 400, color = COLORES.tinta }: Letra) {
    this.lienzo.font = `${peso} ${px}px ${this.familia}`
    this.lienzo.letterSpacing = px >= 40 ? `${px * -0.02}px` : '0px'
    this.lienzo.fillStyle = color
  }

  mide(texto: string, letra: Letra = {}): number {
    this.letra(letra)
    return this.lienzo.measureText(enTinta(texto)).width
  }

  /** Sobre la altura `y`. Responde lo que ocupa. */
  escribir(texto: string, x: number, y: number, { ancho = Infinity, hasta, ...letra }: Renglon = {}): number {
    this.letra(letra)
    // Measures with the font set just above. The width returned is that of the text after cutting,
    // which callers subtract to place what goes beside it.
    const cabe = this.recortar(enTinta(texto), ancho)
    const ocupa = this.lienzo.measureText(cabe).width
    this.lienzo.fillText(cabe, hasta ? x - ocupa : x, y)
    return ocupa
  }

  /**
   * Binary search for the longest prefix that fits together with its «…». `noCabe` starts at the
   * full length, already known not to fit; `cabe` starts at 1 untested, so at least one character
   * is kept however narrow the space. The bare `recortar` inside is the imported function, not
   * this method.
   */
  private recortar(texto: string, ancho: number): string {
    const entra = (parte: string) => this.lienzo.measureText(parte).width <= ancho
    if (entra(texto)) return texto
    let [cabe, noCabe] = [1, texto.length]
    while (noCabe - cabe > 1) {
      const medio = (cabe + noCabe) >> 1
      if (entra(`${recortar(texto, medio)}…`)) cabe = medio
      else noCabe = medio
    }
    return `${recortar(texto, cabe).trimEnd()}…`
  }

  lineas(texto: string, letra: Letra, ancho = ANCHO_UTIL): string[] {
    // The font goes first because `envolver` receives the canvas and breaks lines with whatever is
    // set on it.
    this.letra(letra)
    return envolver(this.lienzo, enTinta(texto), ancho)
  }

  /** Las líneas, desde la altura libre, que baja con ellas. */
  parrafo(lineas: string[], x: number, letra: Letra, interlinea = INTERLINEA) {
    const { px = CUERPO } = letra
    for (const linea of lineas) {
      this.escribir(linea, x, this.y + px * (interlinea / 2 + 0.37), letra)
      this.y += px * interlinea
    }
  }

  rectangulo(x: number, y: number, ancho: number, alto: number, color: string, radio = 0) {
    this.lienzo.fillStyle = color
    this.lienzo.beginPath()
    this.lienzo.roundRect(x, y, ancho, alto, radio)
    this.lienzo.fill()
  }

  marca(tono: Tono, x: number, y: number, lado: number) {
    const { lleno, trazo, grueso } = MARCAS_TONO[tono]
    // The shapes are drawn on a square of 24, so a side of 44 scales them by about 1.83.
    this.dibujo(x, y, lado / 24, lienzo => {
      lienzo.fillStyle = lienzo.strokeStyle = COLORES_TONO[tono]
      if (lleno) lienzo.fill(new Path2D(lleno))
      // Comes after the fill, so the sign stands out in paper colour over the solid shape.
      if (lleno) lienzo.strokeStyle = COLORES.papel
      // Canvas ignores a width of 0 and keeps the previous one; that has no effect because
      // `neutro`, the tone without `grueso`, has no stroke either.
      lienzo.lineWidth = grueso ?? 0
      if (trazo) lienzo.stroke(new Path2D(trazo))
    })
  }

  /** Una persona: encendida si vino. */
  luz(x: number, y: number, tono: Tono) {
    this.lienzo.fillStyle = this.lienzo.strokeStyle = COLORES_TONO[tono]
    this.lienzo.lineWidth = 2
    this.lienzo.beginPath()
    this.lienzo.arc(x, y, 8, 0, 2 * Math.PI)
    // An outline, not only a different colour, marks who did not come, so it still reads in black
    // and white.
    if (tono === 'neutro') this.lienzo.stroke()
    else this.lienzo.fill()
  }

  /** Del más viejo a hoy, que es el punto. */
  linea(valores: number[], x: number, y: number, ancho: number, alto: number) {
    // The floor of 1 avoids dividing by zero when all values are 0. At least two values are
    // needed, as the step divides by the length less one. For [0, 2, 4] in 100 by 40 the points
    // are (0, 40), (50, 20) and (100, 0).
    const mayor = Math.max(1, ...valores)
    const puntos = valores.map((valor, i) => [
      (i / (valores.length - 1)) * ancho,
      alto - (valor / mayor) * alto,
    ])
    this.dibujo(x, y, 1, lienzo => {
      lienzo.strokeStyle = lienzo.fillStyle = COLORES.tenue
      lienzo.lineWidth = 3
      // Each point is a pair that turns into «x,y» when joined, which gives a path such as
      // «M0,40L50,20L100,0».
      lienzo.stroke(new Path2D(`M${puntos.join('L')}`))
      lienzo.beginPath()
      lienzo.arc(ancho, puntos.at(-1)![1], 6, 0, 2 * Math.PI)
      lienzo.fill()
    })
  }

  private gema(x: number, y: number, lado: number) {
    // Scaled by a hundredth of the side, so the gradient and the line widths below are in
    // hundredths too.
    this.dibujo(x, y, lado / 100, lienzo => {
      const oro = lienzo.createLinearGradient(4, 4, 96, 96)
      oro.addColorStop(0, '#e9c878')
      oro.addColorStop(0.5, '#c08e2e')
      oro.addColorStop(1, '#5e8fd6')
      lienzo.strokeStyle = oro
      lienzo.lineWidth = 1.3
      lienzo.stroke(new Path2D(TRAZOS_GEMA.facetas))
      lienzo.lineWidth = 6
      lienzo.stroke(new Path2D(TRAZOS_GEMA.entera))
    })
  }

  /**
   * Save and restore keep the shift, the scale and the styles from leaking into whatever is drawn
   * next.
   */
  private dibujo(x: number, y: number, escala: number, pintar: (lienzo: Lienzo) => void) {
    this.lienzo.save()
    this.lienzo.translate(x, y)
    this.lienzo.scale(escala, escala)
    // Round caps turn the stroke of length .01 in the tone marks into a visible dot.
    this.lienzo.lineCap = this.lienzo.lineJoin = 'round'
    pintar(this.lienzo)
    this.lienzo.restore()
  }
}

/** Sin lo que pide un emoji de colores o de otra piel: nuestra letra de signos los tiene en tinta. */
const enTinta = (texto: string) => texto.replace(/[\uFE0F\u{1F3FB}-\u{1F3FF}]/gu, '')
