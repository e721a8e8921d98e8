/*
 * Paints a certificate and returns a promise of its JPEG blob. Layers go down back to front: night
 * background, glow, flame, two gold rules, the wax seal, and last the texts, already placed by
 * componer. The steps share one canvas state, so each sets the colours and fonts it needs, and the
 * centred alignment chosen before the seal serves both its sign and the texts.
 */
import { COLUMNA, hacerImagen, MARGEN, pintarFondo } from '../../shell/compartir/dibujarTarjeta.ts'
import { COLORES, dibujarLlama, dibujarResplandor, type Lienzo } from '../../shell/compartir/lienzo.ts'
import { ARO, CERA } from '../piezas/Lacre.tsx'
import type { DatosCertificado } from './certificado.ts'
import { componer, SELLO } from './componer.ts'

const CENTRO = MARGEN + COLUMNA / 2
const TAMANO_SELLO = 204

/** Alto como la pantalla de un teléfono, para un estado. Siempre de noche. */
export const dibujarCertificado = (datos: DatosCertificado): Promise<Blob> =>
  hacerImagen(1920, 'image/jpeg', lienzo => {
    pintarFondo(lienzo, COLORES.noche)
    dibujarResplandor(lienzo, CENTRO, 374, 750, COLORES.noche)
    dibujarLlama(lienzo, CENTRO - 130, 224, 260)
    lienzo.fillStyle = COLORES.noche.oro
    lienzo.fillRect(MARGEN, 492, COLUMNA, 3)
    lienzo.globalAlpha = 0.5
    lienzo.fillRect(MARGEN, SELLO + TAMANO_SELLO / 2, COLUMNA, 3)
    lienzo.globalAlpha = 1
    lienzo.textAlign = 'center'
    dibujarSello(lienzo, datos.emoji)
    for (const { texto, y, fuente, color, espacio } of componer(lienzo, datos)) {
      lienzo.font = fuente
      lienzo.letterSpacing = `${espacio}px`
      lienzo.fillStyle = color
      lienzo.fillText(texto, CENTRO, y)
    }
  })

function dibujarSello(lienzo: Lienzo, signo: string) {
  lienzo.save()
  lienzo.translate(CENTRO - TAMANO_SELLO / 2, SELLO)
  // The wax paths are drawn in units of a hundredth of the seal: 204 / 100 makes one unit 2.04
  // pixels.
  lienzo.scale(TAMANO_SELLO / 100, TAMANO_SELLO / 100)
  for (const [trazo, color, alfa = 1] of CERA) {
    lienzo.globalAlpha = alfa
    lienzo.fillStyle = color
    lienzo.fill(new Path2D(trazo))
  }
  lienzo.globalAlpha = 0.28
  lienzo.strokeStyle = '#3a1e04'
  lienzo.stroke(new Path2D(ARO))
  // Drops the scale and the 0.28 opacity, which would otherwise carry over to the sign and the
  // texts.
  lienzo.restore()

  lienzo.font = `400 ${TAMANO_SELLO * 0.4}px Signos, sans-serif`
  lienzo.fillStyle = '#3a2408'
  const { actualBoundingBoxAscent: sube, actualBoundingBoxDescent: baja } = lienzo.measureText(signo)
  // Centres the ink, not the baseline. With sube 70 and baja 10 the baseline falls at SELLO + 132,
  // so the ink spans 62 to 142 around the middle, 102.
  lienzo.fillText(signo, CENTRO, SELLO + (TAMANO_SELLO + sube - baja) / 2)
}
