import { apolion, SOLDADOS } from '../dibujos/bandos.ts'
import { brillo, figura, forma, mezcla, type Pincel } from '../dibujos/gestos.ts'
import type { Batalla } from './batalla.ts'
import { type Efectos, SIN_EFECTOS } from './efectos.ts'
import { estampar } from './estampas.ts'
import { HORIZONTE } from './Horizonte.tsx'
import { type Gema, type Puerta, type Sombra, textoPuerta } from './nivel.ts'

interface Miras {
  efectos?: Efectos
  /** Desde cuánto detrás del ejército se mira. */
  lejos?: number
  /** De 0, la noche, a 1: salió el sol. */
  dia?: number
  /** Nada se mece. */
  quieto?: boolean
}

/** El alba crece con lo andado. Del todo sale cuando cae Apolión. */
export const diaDe = ({ fase, z, largo }: Batalla) => (fase === 'ganado' ? 1 : Math.min(0.85, z / largo))

/** En una pantalla ancha el camino no se ensancha con ella: se vería sólo el suelo. */
export const anchoDelCampo = (ancho: number, alto: number) => Math.min(ancho, 0.62 * alto)

const CERCA = 7
const SE_VE_HASTA = 170
const SE_VEN = 80
const TIPO = '700 50px Outfit, system-ui, sans-serif'

/** Cómo se ponen en fila, de quien va más lejos a quien va más cerca: así se pintan. */
const FORMACION = Array.from({ length: SE_VEN }, (_, i) => {
  const [radio, giro] = [0.05 * Math.sqrt(i), 2.39996 * i]
  return {
    i,
    cual: i && 1 + (i % (SOLDADOS - 1)),
    x: 1.3 * radio * Math.cos(giro),
    z: -3.5 * radio * Math.abs(Math.sin(giro)) - (i && 0.4),
  }
}).sort((a, b) => b.z - a.z || b.i - a.i)

/** Dónde cae en la pantalla lo que está en el camino, y a qué escala: 1 es la del ejército. */
function mirar(ancho: number, alto: number, desde: number) {
  const campo = anchoDelCampo(ancho, alto)
  return {
    ancho,
    alto,
    horizonte: HORIZONTE * alto,
    desde,
    /** Las medidas se dicen para un campo de 400 de ancho. */
    unidad: campo / 400,
    campo,
    ver(x: number, z: number): [x: number, y: number, escala: number] {
      const escala = CERCA / (z - desde)
      return [ancho / 2 + x * campo * 0.44 * escala, alto * (HORIZONTE + 0.56 * escala), escala]
    },
    /** Lo que se ve, de lejos a cerca. */
    delante: <T extends { z: number }>(cosas: T[]) =>
      cosas
        .filter(({ z }) => z > desde + 1.5 && z <= desde + SE_VE_HASTA)
        .sort((una, otra) => otra.z - una.z),
  }
}
type Mirada = ReturnType<typeof mirar>

export function pintarBatalla(
  c: Pincel,
  ancho: number,
  alto: number,
  batalla: Batalla,
  { efectos = SIN_EFECTOS, lejos = CERCA, dia = diaDe(batalla), quieto = false }: Miras = {},
) {
  const m = mirar(ancho, alto, batalla.z - lejos)
  const { ver, delante, unidad } = m
  const { fase, n, escudo, jefe } = batalla
  const reloj = quieto ? 0 : efectos.reloj

  pintarCamino(c, m, dia)
  pintarVelas(c, m, n > 0)

  if (batalla.largo - batalla.z < 175 && fase !== 'ganado') {
    const [x, y, escala] = ver(0, batalla.largo)
    // De lejos es una mancha en el sol; al llegar, lo tapa.
    const talla = 950 * escala * unidad
    const tiembla = fase === 'jefe' ? 0.018 * talla * Math.sin(80 * reloj) : 0
    brillo(c, x, y - talla * 0.6, talla * 1.3, '255 96 72', 0.8)
    const asi = { vida: jefe.vida / jefe.max, aleteo: Math.sin(2.4 * reloj) }
    figura(c, c => apolion(c, asi), x + tiembla, y, talla)
  }

  for (const cosa of delante([...batalla.gemas, ...batalla.puertas, ...batalla.sombras])) {
    if ('izq' in cosa) pintarPuerta(c, m, cosa)
    else if ('max' in cosa) pintarSombras(c, m, cosa, reloj, n > 0)
    else pintarGema(c, m, cosa, reloj)
  }
  for (const { x: dx, z } of delante(batalla.disparos)) {
    const [x, y, escala] = ver(dx, z)
    // Contra Apolión van al pecho.
    const sube = 26 * escala * unidad + (fase === 'jefe' ? 3 * (z - batalla.z) * unidad : 0)
    brillo(c, x, y - sube, 22 * escala * unidad + 3, '255 150 170')
    estampar(c, 'corazon', x, y - sube + 11 * escala * unidad, Math.max(6, 33 * escala * unidad))
  }

  const [x, y, escala] = ver(batalla.x, batalla.z)
  if (n > 0) brillo(c, x, y + 10 * unidad * escala, 190 * unidad * escala, '255 180 90', 0.9)
  const clase = escudo > 0 ? 'con escudo' : 'sin escudo'
  for (const { i, cual, x: dx, z: dz } of FORMACION) {
    if (i >= n) continue
    const [x, y, escala] = ver(batalla.x + dx, batalla.z + dz)
    const talla = Math.max(14, 60 * escala * unidad) * (i ? 1 : 1.25)
    const paso = fase === 'corre' ? 1.9 * reloj + 0.37 * i : 0
    estampar(c, `${clase} ${cual}`, x, y, talla, paso)
  }
  if (fase === 'corre' || fase === 'jefe') cifra(c, String(n), x, y - 122 * unidad, 30 * unidad, '#ffe39a')
  pintarEfectos(c, m, efectos, x, y, quieto)
}

/** Lo que se acaba de perder: Apolión sigue en medio, con los suyos delante. */
export const derrota = (batalla: Batalla): Batalla => ({
  ...batalla,
  largo: batalla.z + 54,
  jefe: { ...batalla.jefe, vida: batalla.jefe.max },
  puertas: [],
  gemas: [],
  disparos: [],
  sombras: [{ id: 0, x: 0, z: batalla.z + 33, n: 28, max: 28, ancho: 1 }],
})

const LOSA = 5
const LOSAS = 33

/** Losas de dos tonos: dicen a qué velocidad se va. */
function pintarCamino(c: Pincel, { ver, desde, ancho, horizonte, unidad }: Mirada, dia: number) {
  const tonos = tonosDelCamino(Math.round(dia * 20))
  const primera = Math.floor((desde + 1.1) / LOSA)
  for (let i = primera + LOSAS; i >= primera; i--) {
    const [aqui, alli] = [Math.max(desde + 1.1, i * LOSA), (i + 1) * LOSA]
    const [[x1, y1], [x2], [x3, y3], [x4]] = [
      ver(-1.05, aqui),
      ver(1.05, aqui),
      ver(-1.05, alli),
      ver(1.05, alli),
    ]
    forma(c, tonos[i - primera][i & 1], x1, y1, x2, y1, x4, y3, x3, y3)
  }
  const [x1, y1] = ver(-1.05, desde + 168)
  const [x2] = ver(1.05, desde + 168)
  forma(c, tonos[LOSAS][0], x1, y1, x2, y1, ancho / 2, horizonte)
  for (const lado of [-1, 1]) {
    const [x, y, escala] = ver(lado * 1.05, desde + 1.1)
    forma(c, '#c99b5a', x, y, x + lado * 5 * unidad * escala, y, ancho / 2, horizonte)
  }
}

const tonosHechos: string[][][] = []
/** De cerca a lejos se funden con el horizonte. */
function tonosDelCamino(veinteavos: number): string[][] {
  const horizonte = mezcla('#4a3454', '#e8a878', veinteavos / 20)
  tonosHechos[veinteavos] ??= Array.from({ length: LOSAS + 1 }, (_, i) =>
    ['#433d6c', '#3a3560'].map(losa => mezcla(losa, horizonte, 0.8 * Math.min(1, (i * LOSA) / 120))),
  )
  return tonosHechos[veinteavos]
}

/** Una a cada lado, cada veinte pasos. */
function pintarVelas(c: Pincel, { ver, desde, unidad }: Mirada, encendidas: boolean) {
  for (let z = 20 * Math.floor((desde + SE_VE_HASTA) / 20); z > desde + 3; z -= 20) {
    for (const lado of [-1, 1]) {
      const [x, y, escala] = ver(lado * 1.2, z)
      const talla = escala * unidad
      forma(c, '#f0d9ae', x - 6 * talla, y, x - 6 * talla, y - 62 * talla, x, y - 62 * talla, x, y)
      forma(c, '#b98a55', x, y, x, y - 62 * talla, x + 6 * talla, y - 62 * talla, x + 6 * talla, y)
      if (!encendidas) continue
      brillo(c, x, y - 84 * talla, 70 * talla, '255 190 110', 0.8)
      estampar(c, 'llama', x, y - 64 * talla, 34 * talla)
    }
  }
}

function pintarGema(c: Pincel, { ver, unidad }: Mirada, gema: Gema, reloj: number) {
  if (gema.usada) return
  const [x, y, escala] = ver(gema.x, gema.z)
  const talla = escala * unidad
  brillo(c, x, y - 14 * talla, 34 * talla, '120 180 255', 0.7)
  estampar(c, 'gema', x, y - 3 * talla + 2 * talla * Math.sin(4 * reloj + gema.z), 34 * talla)
}

const SUMA = ['#57c5a3', '#c9f5e4', '#2c8a70']
const RESTA = ['#e2604e', '#ffd0c4', '#8f2f36']
/** De más lejos, las letras no caben en su mitad. */
const SE_LEE = 14

/** La mitad que suma acaba en punta, como la llama; la que resta se hunde. */
function pintarPuerta(c: Pincel, { ver, unidad }: Mirada, { z, izq, der, usada }: Puerta) {
  if (usada) return
  for (const [desde, hasta, mitad] of [
    [-0.98, -0.04, izq],
    [0.04, 0.98, der],
  ] as const) {
    const [[x1, y, escala], [x2]] = [ver(desde, z), ver(hasta, z)]
    const bien = mitad.op !== '−'
    const [tinte, clara, honda] = bien ? SUMA : RESTA
    const talla = escala * unidad
    const grueso = Math.max(2, 7 * talla)
    const [medio, techo] = [(x1 + x2) / 2, y - 150 * talla]
    const pico = techo - (bien ? 26 : -16) * talla
    const bajo = grueso * 1.4
    c.globalAlpha = 0.5
    forma(c, tinte, x1, y, x1, techo, medio, pico, x2, techo, x2, y)
    c.globalAlpha = 1
    forma(c, clara, x1, y, x1, techo, x1 + grueso, techo, x1 + grueso, y)
    forma(c, honda, x2, y, x2, techo, x2 - grueso, techo, x2 - grueso, y)
    forma(c, clara, x1, techo, medio, pico, medio, pico + bajo, x1, techo + bajo)
    forma(c, honda, x2, techo, medio, pico, medio, pico + bajo, x2, techo + bajo)
    if (x2 - x1 > SE_LEE)
      rotular(c, textoPuerta(mitad), medio, y - 69 * talla, Math.max(11, 50 * talla), '#ffffff')
  }
}

/** Cómo se reparten las sombras de un grupo, de la más lejana a la más cercana. */
const CORRO = Array.from({ length: 14 }, (_, i) => ({
  i,
  dx: ((37 * i) % 100) / 100 - 0.5,
  dy: ((53 * i) % 100) / 100,
})).sort((una, otra) => otra.dy - una.dy)

function pintarSombras(
  c: Pincel,
  { ver, unidad, campo }: Mirada,
  sombra: Sombra,
  reloj: number,
  conCifra: boolean,
) {
  if (sombra.n <= 0) return
  const [x, y, escala] = ver(sombra.x, sombra.z)
  const talla = Math.max(14, 68 * escala * unidad)
  const radio = sombra.ancho * campo * 0.44 * escala
  brillo(c, x, y - talla * 0.4, radio * 1.7 + talla * 0.4, '120 60 190', 0.9)
  const quedan = Math.ceil(sombra.n / 2)
  for (const { i, dx, dy } of CORRO) {
    if (i >= quedan) continue
    estampar(c, 'tiniebla', x + dx * 1.6 * radio, y - dy * 0.22 * talla, talla, reloj + i * 0.3)
  }
  if (conCifra && escala * campo > 2 * SE_LEE)
    cifra(c, String(Math.ceil(sombra.n)), x, y - talla * 1.42, Math.max(11, 28 * escala * unidad), '#ffd9d0')
}

function pintarEfectos(
  c: Pincel,
  { ver, desde, ancho, alto, unidad }: Mirada,
  { chispas, letreros, golpe }: Efectos,
  x: number,
  y: number,
  quieto: boolean,
) {
  if (!quieto) {
    for (const chispa of chispas) {
      if (chispa.z <= desde + 1.5) continue
      const [x, y, escala] = ver(chispa.x, chispa.z)
      const talla = escala * unidad
      estampar(c, chispa.fria ? 'gema' : 'llama', x, y - chispa.y * 120 * talla, 22 * talla * chispa.vida)
    }
  }
  for (const { texto, bien, vida } of letreros) {
    c.globalAlpha = Math.min(1, 1.6 * vida)
    const sube = 0.22 * alto + (quieto ? 0 : (1 - vida) * 0.08 * alto)
    rotular(c, texto, x, y - sube, 48 * unidad, bien ? '#7dffc8' : '#ff8a96')
  }
  c.globalAlpha = 0.28 * golpe
  if (golpe > 0 && !quieto) forma(c, '#ff3c50', 0, 0, ancho, 0, ancho, alto, 0, alto)
  c.globalAlpha = 1
}

/** Siempre del mismo tipo y a escala: buscar uno nuevo en cada cuadro cuesta. */
function rotular(c: Pincel, texto: string, x: number, y: number, alto: number, color: string) {
  c.save()
  c.translate(x, y)
  c.scale(alto / 50, alto / 50)
  c.font = TIPO
  c.textAlign = 'center'
  c.textBaseline = 'middle'
  c.fillStyle = color
  c.fillText(texto, 0, 0)
  c.restore()
}

/** Un número sobre su dueño. */
function cifra(c: Pincel, texto: string, x: number, y: number, alto: number, color: string) {
  const ancho = alto * (0.9 + 0.6 * texto.length)
  c.fillStyle = 'rgb(12 16 32 / 0.82)'
  c.beginPath()
  c.roundRect(x - ancho / 2, y - alto * 0.68, ancho, alto * 1.36, alto * 0.68)
  c.fill()
  rotular(c, texto, x, y + alto * 0.05, alto, color)
}
