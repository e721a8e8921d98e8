import type { LineaEscrita, LineaLeida } from './sdp.ts'

/**
 * Las líneas de una descripción de sesión. Ninguna se quita ni cambia de sitio: la que deja de usarse queda
 * inactiva y, cuando el navegador ya lo sabe, otra voz puede ocuparla. Rechazarla la perdería para siempre.
 */
export interface Linea {
  mid: string
  /** El navegador abre las de su micrófono; el servidor, las de las voces que bajan. */
  de: 'navegador' | 'servidor'
  estado: 'activa' | 'soltada' | 'libre' | 'rechazada'
  /** El número que esta línea da a Opus. */
  opus: number
  bajada?: Bajada
}

/** La voz que baja por una línea. */
export interface Bajada {
  /** La sesión de quien habla. */
  de: unknown
  ssrc: number
  nombre: string
  dejar(): void
}

/** El número que casi todos los navegadores dan a Opus, para cuando aún no se sabe el suyo. */
const OPUS_DE_COSTUMBRE = 111

export function soltar(linea: Linea) {
  linea.bajada?.dejar()
  linea.bajada = undefined
  if (linea.estado === 'activa') linea.estado = 'soltada'
}

function rechazar(linea: Linea) {
  soltar(linea)
  linea.estado = 'rechazada'
}

/** En una oferta del navegador manda su orden: lo que aquí no casa es una oferta nuestra que no llegó a ver. */
export function seguirOferta(lineas: Linea[], leidas: LineaLeida[]) {
  lineas.splice(leidas.length).forEach(soltar)
  leidas.forEach(({ mid, opus = OPUS_DE_COSTUMBRE, rechazada }, i) => {
    if (lineas[i]?.mid !== mid) {
      if (lineas[i]) soltar(lineas[i])
      lineas[i] = { mid, de: 'navegador', estado: 'activa', opus }
    }
    if (rechazada) rechazar(lineas[i])
  })
}

export function seguirRespuesta(lineas: Linea[], leidas: LineaLeida[]) {
  lineas.forEach((linea, i) => {
    if (leidas[i]?.rechazada) rechazar(linea)
    else if (linea.de === 'servidor' && linea.estado === 'soltada' && leidas[i]?.direccion === 'inactive')
      linea.estado = 'libre'
  })
}

/** Una línea por la que hacer bajar otra voz: una que quedó libre o, si no hay, una nueva al final. */
export function lineaParaBajar(lineas: Linea[]): Linea {
  const libre = lineas.find(linea => linea.estado === 'libre')
  if (libre) return libre
  const opus = lineas[0]?.opus ?? OPUS_DE_COSTUMBRE
  const nueva: Linea = { mid: `s${lineas.length}`, de: 'servidor', estado: 'libre', opus }
  lineas.push(nueva)
  return nueva
}

export const microfono = (lineas: Linea[]) =>
  lineas.find(linea => linea.de === 'navegador' && linea.estado === 'activa')

export const primeraViva = (lineas: Linea[]) => lineas.find(linea => linea.estado !== 'rechazada')

export function escribirLinea({ mid, opus, de, estado, bajada }: Linea): LineaEscrita {
  if (estado === 'rechazada') return { mid, opus, direccion: 'rechazada' }
  if (estado !== 'activa') return { mid, opus, direccion: 'inactive' }
  return { mid, opus, direccion: de === 'navegador' ? 'recvonly' : 'sendonly', voz: bajada }
}
