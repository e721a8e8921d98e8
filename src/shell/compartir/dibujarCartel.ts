/*
 * Draws a poster with the QR code of an address, reusing the background, header and footer of the
 * shared cards. Layers go from back to front: background, white panel, code, white gap and flame,
 * each covering what lies under it.
 */
import { hacerImagen, pintarCabecera, pintarFondo, pintarPie } from './dibujarTarjeta.ts'
import { COLORES, dibujarLlama, type Lienzo } from './lienzo.ts'
import { codigoQr, HUECO_QR } from './qr.ts'

const TAMANO = 760
/**
 * Centres the panel across the 1080 pixels of the image: (1080 − 760) / 2 = 160.
 */
const X = 160
const Y = 269

/** El código en un cartel, para un estado de WhatsApp o para imprimirlo. */
export const dibujarCartel = (direccion: string): Promise<Blob> =>
  hacerImagen(1350, 'image/png', lienzo => {
    pintarFondo(lienzo, COLORES.noche)
    pintarCabecera(lienzo, 0, 'Despertador · Biblia · devocionales', COLORES.noche)
    pintarCodigo(lienzo, direccion)
    // With an empty second text, the download site starts right at the left margin.
    pintarPie(lienzo, ['Escanéalo con la cámara', ''], COLORES.noche)
  })

function pintarCodigo(lienzo: Lienzo, direccion: string) {
  const { lado, trazo } = codigoQr(direccion)
  // Un módulo mide píxeles enteros: partido, una cámara lo ve gris.
  const modulo = Math.floor((TAMANO * 0.86) / lado)
  // For a code of 29 modules, 653.6 / 29 rounds down to 22, so it measures 638 and the margin is
  // 61 on each side.
  const entero = modulo * lado
  const margen = Math.round((TAMANO - entero) / 2)
  lienzo.fillStyle = '#fff'
  lienzo.beginPath()
  lienzo.roundRect(X, Y, TAMANO, TAMANO, 36)
  lienzo.fill()

  lienzo.save()
  // Moved before scaling, so the offset counts in pixels and not in modules. `restore` then brings
  // back the pixel scale that the gap and the flame need.
  lienzo.translate(X + margen, Y + margen)
  lienzo.scale(modulo, modulo)
  lienzo.fillStyle = COLORES.noche.fondo
  lienzo.fill(new Path2D(trazo))
  lienzo.restore()

  const hueco = entero * HUECO_QR
  const centro = [X + (TAMANO - hueco) / 2, Y + (TAMANO - hueco) / 2] as const
  lienzo.fillStyle = '#fff'
  lienzo.fillRect(...centro, hueco, hueco)
  dibujarLlama(lienzo, ...centro, hueco)
}
