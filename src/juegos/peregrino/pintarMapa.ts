import { brillo, disco, figura, forma, mezcla, type Pincel } from '../dibujos/gestos.ts'
import { LUGARES } from '../dibujos/lugares.ts'
import { cielo, sierra } from '../dibujos/paisaje.ts'
import { cristiano } from '../dibujos/peregrino.ts'
import { llevaCarga } from './escenas.ts'
import { ESTACIONES } from './estaciones.ts'

/** El pie de una estación. */
interface Sitio {
  x: number
  y: number
}

const ALTO_DEL_LUGAR = 104
const PUNTOS = 12

/** Un recortable de lomas: abajo es de noche, y arriba amanece sobre la ciudad. `sitios` van de la primera a la última. */
export function pintarMapa(c: Pincel, [ancho, alto]: [number, number], sitios: Sitio[], actual: number) {
  const ultima = sitios.length - 1
  const ciudad = sitios[ultima]
  cielo(c, ancho, ciudad.y, 1)
  // El sol sale detrás de la ciudad: se ve desde el primer día.
  brillo(c, ciudad.x, ciudad.y - 60, ancho * 0.9, '255 214 140')
  disco(c, '#ffe2a8', ciudad.x, ciudad.y - 66, 78)

  for (let i = ultima; i >= 0; i--) {
    const y = sitios[i].y - (i === ultima ? 50 : 22)
    const cerca = i / ultima
    const color = mezcla('#10142a', '#7d4660', cerca ** 1.5)
    if (i < ultima) sierra(c, ancho, y + 2, 52, mezcla(color, '#ffcf9a', 0.03 + 0.05 * cerca), 31 + i * 7)
    // Cada loma llega hasta la de abajo.
    const pie = i > 0 ? sitios[i - 1].y : alto
    forma(c, color, 0, y + 5, ancho * 0.34, y - 6, ancho * 0.68, y + 6, ancho, y - 4, ancho, pie, 0, pie)
  }
  for (let i = 1; i <= ultima; i++) pintarTramo(c, sitios[i - 1], sitios[i], i <= actual)

  for (const [i, { x, y }] of sitios.entries()) {
    c.globalAlpha = i <= actual ? 1 : 0.45
    figura(c, LUGARES[ESTACIONES[i].id], x, y, ALTO_DEL_LUGAR)
  }
  c.globalAlpha = 1
  const { x, y } = sitios[actual]
  // Del lado de fuera: al otro está el nombre.
  const lado = actual % 2 ? 1 : -1
  c.save()
  c.translate(x + 62 * lado, y + 4)
  c.scale(-0.62 * lado, 0.62)
  cristiano(c, { carga: llevaCarga(actual), baston: true })
  c.restore()
}

/** De la cima de un lugar al pie del siguiente: así no pisa ningún nombre. */
function pintarTramo(c: Pincel, desde: Sitio, hasta: Sitio, andado: boolean) {
  const [empieza, acaba] = [desde.y - ALTO_DEL_LUGAR + 8, hasta.y + 12]
  for (let i = 0; i <= PUNTOS; i++) {
    const t = i / PUNTOS
    const sube = t * t * (3 - 2 * t)
    const [x, y] = [desde.x + (hasta.x - desde.x) * t, empieza + (acaba - empieza) * sube]
    disco(c, andado ? '#f4cd8a' : '#9a94b8', x, y, andado ? 3.6 : 2.3)
  }
}
