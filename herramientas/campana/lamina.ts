import {
  COLUMNA,
  ESCRITURA,
  hacerImagen,
  INTERFAZ,
  MARGEN,
  pintarCabecera,
} from '../../src/shell/compartir/dibujarTarjeta.ts'
import { COLORES, encajar, type Lienzo } from '../../src/shell/compartir/lienzo.ts'
import { escena, type NombreEscena } from './escenas.ts'

interface Lamina {
  escena: NombreEscena
  palabras: string
  /** De la Biblia: se escribe con su letra, y debajo se dice de dónde es. */
  cita?: string
}

/**
 * `baja`: lo que se deja arriba en un estado, donde el teléfono escribe quién lo puso. `desde`: la altura a que empieza la
 * escena, a la que le sobran cielo y suelo en una lámina más baja.
 */
const HISTORIA = { alto: 1920, baja: 130, letra: 116, caja: 620, desde: 0 }
const FEED = { alto: 1350, baja: 0, letra: 102, caja: 460, desde: 150 }
const INTERLINEA = 1.16

/** Los tres formatos de una, en base64. */
export async function dibujarLaminas(lamina: Lamina) {
  const historia = await dibujar(lamina, HISTORIA)
  return {
    historia: await enBase64(historia),
    feed: await enBase64(await dibujar(lamina, FEED)),
    mini: await enBase64(await reducir(historia, 360, 640)),
  }
}

/** Las palabras arriba, en el cielo, para leerlas con el brazo estirado; debajo, lo que pasa. */
async function dibujar(lamina: Lamina, { alto, baja, letra, caja, desde }: typeof FEED) {
  const fondo = new Image()
  const hasta = desde + (alto * 412) / 1080
  fondo.src = `data:image/svg+xml,${encodeURIComponent(escena(lamina.escena, desde, hasta))}`
  await fondo.decode()
  return hacerImagen(alto, 'image/jpeg', lienzo => {
    lienzo.drawImage(fondo, 0, 0, lienzo.canvas.width, alto)
    pintarCabecera(lienzo, baja, '', COLORES.noche)
    const { px, lineas } = componer(lienzo, lamina, letra, caja)
    lienzo.fillStyle = COLORES.noche.texto
    const primera = 200 + baja + px
    for (const [n, linea] of lineas.entries()) lienzo.fillText(linea, MARGEN, primera + n * px * INTERLINEA)
    if (!lamina.cita) return
    lienzo.font = `500 44px ${INTERFAZ}`
    lienzo.fillStyle = COLORES.noche.oro
    lienzo.fillText(lamina.cita, MARGEN, primera + (lineas.length - 1) * px * INTERLINEA + 84)
  })
}

/** Deja puesta la letra. Lo nuestro viene ya partido en líneas; un versículo se parte según quepa. */
function componer(lienzo: Lienzo, { palabras, cita }: Lamina, letra: number, caja: number) {
  if (!cita) {
    lienzo.font = `500 ${letra}px ${INTERFAZ}`
    return { px: letra, lineas: palabras.split('\n') }
  }
  const medidas = { ancho: COLUMNA, alto: caja, mayor: letra, menor: 60, interlinea: INTERLINEA }
  const encajado = encajar(lienzo, `«${palabras}»`, ESCRITURA, medidas)
  lienzo.font = encajado.fuente
  return encajado
}

async function reducir(imagen: Blob, ancho: number, alto: number): Promise<Blob> {
  const pequena = new OffscreenCanvas(ancho, alto)
  const hecha = await createImageBitmap(imagen, {
    resizeWidth: ancho,
    resizeHeight: alto,
    resizeQuality: 'high',
  })
  pequena.getContext('2d')?.drawImage(hecha, 0, 0)
  return pequena.convertToBlob({ type: 'image/jpeg', quality: 0.85 })
}

async function enBase64(imagen: Blob): Promise<string> {
  const url = await new Promise<string>(listo => {
    const lector = new FileReader()
    lector.onload = () => listo(lector.result as string)
    lector.readAsDataURL(imagen)
  })
  return url.split(',')[1]
}
