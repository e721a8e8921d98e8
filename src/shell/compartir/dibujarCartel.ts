import { SITIO_DESCARGA } from './firma.ts'
import { dibujarLlama, type Lienzo } from './lienzo.ts'
import { codigoQr, HUECO_QR } from './qr.ts'

const ANCHO = 1080
const ALTO = 1350
const MARGEN = 96
const TINTA = '#0b1020'
const ORO = '#e9c878'

/** El código en un cartel, para un estado de WhatsApp o para imprimirlo. */
export async function dibujarCartel(direccion: string): Promise<Blob> {
  await document.fonts.load('600 40px Outfit').catch(() => {})
  const imagen = document.createElement('canvas')
  imagen.width = ANCHO
  imagen.height = ALTO
  const lienzo = imagen.getContext('2d')
  if (!lienzo) throw new Error('Sin canvas')

  pintarFondo(lienzo)
  dibujarLlama(lienzo, MARGEN - 8, 86, 62)
  escribir(lienzo, 'Pradelo', MARGEN + 78, 130, '500 36px', '#eef2fa')
  lienzo.textAlign = 'right'
  escribir(lienzo, 'Despertador · Biblia · devocionales', ANCHO - MARGEN, 130, '500 34px', ORO)
  lienzo.textAlign = 'left'
  pintarCodigo(lienzo, direccion, 160, 269, 760)
  lienzo.fillStyle = ORO
  lienzo.fillRect(MARGEN, 1149, ANCHO - 2 * MARGEN, 3)
  escribir(lienzo, 'Escanéalo con la cámara', MARGEN, 1217, '400 32px', '#9aa6c2')
  escribir(lienzo, SITIO_DESCARGA, MARGEN, 1267, '600 34px', '#eef2fa')

  const archivo = await new Promise<Blob | null>(listo => imagen.toBlob(listo, 'image/png'))
  if (!archivo) throw new Error('No se pudo crear la imagen')
  return archivo
}

function escribir(lienzo: Lienzo, texto: string, x: number, y: number, letra: string, color: string) {
  lienzo.font = `${letra} Outfit, system-ui, sans-serif`
  lienzo.fillStyle = color
  lienzo.fillText(texto, x, y)
}

function pintarFondo(lienzo: Lienzo) {
  lienzo.fillStyle = TINTA
  lienzo.fillRect(0, 0, ANCHO, ALTO)
  const luz = lienzo.createRadialGradient(ANCHO / 2, 650, 0, ANCHO / 2, 650, 620)
  luz.addColorStop(0, 'rgb(255 170 84 / .14)')
  luz.addColorStop(1, 'rgb(255 170 84 / 0)')
  lienzo.fillStyle = luz
  lienzo.fillRect(0, 0, ANCHO, ALTO)
}

function pintarCodigo(lienzo: Lienzo, direccion: string, x: number, y: number, tamano: number) {
  const { lado, trazo } = codigoQr(direccion)
  // Un módulo mide píxeles enteros: partido, una cámara lo ve gris.
  const modulo = Math.floor((tamano * 0.86) / lado)
  const entero = modulo * lado
  const margen = (tamano - entero) / 2
  lienzo.fillStyle = '#fff'
  lienzo.beginPath()
  lienzo.roundRect(x, y, tamano, tamano, 36)
  lienzo.fill()

  lienzo.save()
  lienzo.translate(Math.round(x + margen), Math.round(y + margen))
  lienzo.scale(modulo, modulo)
  lienzo.fillStyle = TINTA
  lienzo.fill(new Path2D(trazo))
  lienzo.restore()

  const hueco = entero * HUECO_QR
  const centro = [x + tamano / 2 - hueco / 2, y + tamano / 2 - hueco / 2] as const
  lienzo.fillStyle = '#fff'
  lienzo.fillRect(...centro, hueco, hueco)
  dibujarLlama(lienzo, ...centro, hueco)
}
