import { brillo, type Dibujo, figura, forma, mezcla, type Pincel } from './gestos.ts'
import { LUGARES, type Lugar } from './lugares.ts'
import { apagarSuelo, cielo, sierra } from './paisaje.ts'

export interface Lamina {
  /** De 0, la noche, a 1: ha amanecido. */
  dia: number
  lugar?: Lugar
  /** Lo que ocupa el lugar, del alto de la lámina. */
  talla?: number
  /** Dónde está, a lo ancho. */
  en?: number
  /** Uno que sube hasta la puerta del lugar. */
  sendero?: boolean
  tinte?: string
  /** Quién pasa por él: dónde, a lo ancho, y de qué alto en una lámina de tamaño corriente. */
  gente?: [quien: Dibujo, x: number, alto: number][]
}

/** Dónde empieza el suelo, del alto de la lámina. */
export const HORIZONTE = 0.8

/** En menos, las figuras no se distinguen. */
const CABE_ALGO = 36

/** Un lugar, su hora y quién pasa por él. `techo` es hasta donde baja lo que se lee encima: ahí no llega ninguna figura. */
export function pintarLamina(c: Pincel, [ancho, alto]: [number, number], techo: number, lamina: Lamina) {
  const { dia, lugar, talla = 0.62, en = 0.7, sendero = true, tinte = '#3b2f5c', gente = [] } = lamina
  const y = alto * HORIZONTE
  const libre = Math.max(0, y - techo)
  const grande = Math.min(alto * talla, libre, ancho * 2 * (1 - en))
  cielo(c, ancho, y, dia)
  brillo(c, ancho * en, y - grande * 0.35, ancho * 0.62, '255 190 110', 0.35 + dia * 0.65)
  const lejos = mezcla(mezcla('#241c44', '#7b4a63', dia), tinte, 0.2)
  sierra(c, ancho, y, Math.min(alto * 0.2, 64), lejos, 3)
  forma(
    c,
    mezcla(mezcla('#2a2448', '#80505e', dia), tinte, 0.35),
    0,
    y - 1,
    ancho,
    y - 1,
    ancho,
    alto,
    0,
    alto,
  )
  if (sendero) {
    const tierra = mezcla('#5a4c6e', '#d9a27c', dia * 0.7)
    forma(c, tierra, ancho * en - 9, y - 1, ancho * en + 9, y - 1, ancho * 0.5, alto, ancho * 0.08, alto)
  }
  apagarSuelo(c, ancho, alto, y)
  if (libre < CABE_ALGO) return
  if (lugar) figura(c, LUGARES[lugar], ancho * en, y + (sendero ? 2 : alto * 0.08), grande)
  if (lugar === 'ciudad') brillo(c, ancho * en, y - alto * 0.07, alto * 0.3, '255 240 200')
  const escala = Math.min(1.35, libre / 250)
  for (const [quien, x, suAlto] of gente) figura(c, quien, ancho * x, alto * 0.9, suAlto * escala)
}
