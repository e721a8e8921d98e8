import { disco, forma, luz, type Pincel, raya, sombra } from './gestos.ts'
import { llama, RESCOLDO } from './llama.ts'

/** Quienes se enfrentan en el camino, a 100 de alto y con los pies en (0, 0). `paso`, de 0 a 1, es una zancada. */

/** Los que se distinguen. El 0 va delante. */
export const SOLDADOS = 6

const CAPAS = ['#e0a53c', '#efdcb4', '#dcc096', '#e9d3a6', '#cfc3b4']
const PELOS = ['#7a4c30', '#8a5a3a', '#a9713f', '#5f4034']
const VELOS = ['#d98a8f', '#8fa3dc']
const PIELES = ['#d9a27c', '#b97f58', '#e3b48e']

/** Va de espaldas, con su lengua de fuego sobre la cabeza. */
export function soldado(c: Pincel, { cual, paso, escudo }: { cual: number; paso: number; escudo: boolean }) {
  const [capa, piel] = [CAPAS[cual % 5], PIELES[cual % 3]]
  const zancada = 9 * Math.sin(2 * Math.PI * paso)
  for (const lado of [-1, 1])
    raya(c, sombra(piel, 0.5), 7, lado * 7, -20, lado * 8, -3 - Math.max(0, lado * zancada))
  c.save()
  c.translate(0, -2.5 * Math.abs(Math.cos(2 * Math.PI * paso)))

  forma(c, capa, -19, -62, -8, -67, 8, -67, 18, -62, 29, -16, 2, -11, -27, -17)
  forma(c, luz(capa), -19, -62, -8, -67, -1, -67, -6, -14, -27, -17)
  forma(c, sombra(capa), 5, -67, 8, -67, 18, -62, 29, -16, 12, -13)
  if (escudo) {
    forma(c, '#c08e2e', -11, -56, 11, -56, 10, -32, 0, -22, -10, -32)
    forma(c, '#f4cd8a', -11, -56, 0, -56, 0, -22, -10, -32)
  }

  if (cual % 3 === 1) {
    const velo = VELOS[(cual >> 2) % 2]
    forma(c, sombra(velo, 0.2), -16, -82, 16, -82, 19, -54, 0, -48, -19, -54)
    disco(c, velo, 0, -80, 16)
    forma(c, luz(velo, 0.3), -16, -82, -9, -93, 2, -96, -3, -74, -6, -50, -19, -54)
  } else {
    // Las orejas dicen que es una persona.
    const pelo = PELOS[cual % 4]
    disco(c, piel, -15, -78, 4.5)
    disco(c, sombra(piel, 0.2), 15, -78, 4.5)
    forma(c, sombra(piel, 0.15), -8, -72, 8, -72, 8, -62, -8, -62)
    disco(c, pelo, 0, -81, 15)
    forma(c, luz(pelo, 0.22), -15, -81, -9, -93, 2, -96, -2, -80, -7, -69)
  }
  llama(c, 1, -101, cual === 0 ? 36 : 26)
  c.restore()
}

export function tiniebla(c: Pincel, paso: number) {
  const va = 3 * Math.sin(2 * Math.PI * paso)
  const cola = [14 + va, -12, 6, 0, -3 + va, -11, -12, -1, -18 + va, -11, -26, -3]
  forma(c, '#1a1030', -15, -84, 0, -98, 15, -84, 21, -40, 25, -4, ...cola, -20, -42)
  forma(c, '#6a45a6', -15, -84, 0, -98, -4, -60, -10, -22, -26, -3, -20, -42)
  for (const lado of [-1, 1]) forma(c, '#ff8a66', lado * 11, -80, lado, -74, lado * 9, -69)
}

/** Lleva la llama de la marca vuelta hacia abajo; `vida`, de 1 a 0, la apaga. Las alas se mecen con `aleteo`, de −1 a 1. */
export function apolion(c: Pincel, { vida = 1, aleteo = 0 } = {}) {
  for (const lado of [-1, 1]) {
    c.save()
    c.scale(lado, 1)
    c.rotate(0.12 * aleteo)
    forma(c, '#2a1846', 8, -62, 44, -104, 88, -92, 74, -70, 80, -46, 58, -52, 50, -28, 34, -40, 12, -30)
    forma(c, lado < 0 ? '#4b2a6e' : '#371f58', 8, -62, 44, -104, 58, -52, 34, -40)
    forma(c, lado < 0 ? '#5b3480' : '#2f1a4e', 44, -104, 88, -92, 74, -70, 58, -52)
    c.restore()
  }
  forma(c, '#1d1233', -20, -70, 20, -70, 26, -30, 14, 0, 6, -8, -6, -8, -14, 0, -26, -30)
  forma(c, '#3d2460', -20, -70, -4, -70, -10, -30, -14, 0, -26, -30)
  forma(c, '#1d1233', -15, -72, -17, -92, -30, -108, -9, -100, 9, -100, 30, -108, 17, -92, 15, -72, 0, -64)
  forma(c, '#4b2a6e', -15, -72, -17, -92, -30, -108, -9, -100, -3, -78)
  c.save()
  c.translate(0, -60)
  c.rotate(Math.PI)
  llama(c, 0, 0, 16 + 24 * vida, RESCOLDO)
  c.restore()
  for (const lado of [-1, 1]) forma(c, '#ffb04a', lado * 13, -90, lado * 3, -84, lado * 11, -81)
}
