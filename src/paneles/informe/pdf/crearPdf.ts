/*
 * Turns report sections into a PDF and hands the file over. `dibujar` lays the blocks out page by
 * page and passes each finished canvas through a converter; for the PDF that is a JPEG encoder,
 * and the bytes are then wrapped one image per page. Without a converter, the canvases themselves
 * come back. Sharing is a separate step that takes any blob.
 */
import { Capacitor } from '@capacitor/core'
import { blobEnBase64, descargar, Filesystem } from '../../../shell/compartir/archivos.ts'
import { Share } from '../../../shell/compartir/compartir.ts'
import { archivoDe, traerLetras } from '../../../shell/compartir/dibujarTarjeta.ts'
import type { SeccionInforme } from '../bloques.ts'
import { pdfDeImagenes } from './archivoPdf.ts'
import { dibujarBloque } from './dibujarBloque.ts'
import { MARGEN, PaginasInforme } from './PaginasInforme.ts'

export async function crearPdf(secciones: SeccionInforme[], ahora: number): Promise<Blob> {
  return pdfDeImagenes(await dibujar(secciones, ahora, enJpeg))
}

/** Las páginas, o lo que `sacar` hace de cada una según se acaba: así no están todas a la vez en la memoria. */
export async function dibujar<T = HTMLCanvasElement>(
  secciones: SeccionInforme[],
  ahora: number,
  sacar: (pagina: HTMLCanvasElement) => Promise<T> = async pagina => pagina as T,
): Promise<T[]> {
  // Lines are measured and broken with the loaded fonts, so this has to finish first. If it fails,
  // the report is still drawn with whatever font is available.
  await traerLetras().catch(() => {})
  const hechas: T[] = []
  const varias = secciones.length > 1
  const titulo = varias ? 'Informe completo' : (secciones[0]?.titulo ?? '')
  // The page writer awaits this callback, so the results are pushed in page order.
  const paginas = new PaginasInforme(titulo, ahora, async pagina => void hechas.push(await sacar(pagina)))
  await paginas.nueva()
  for (const [i, { titulo, bloques }] of secciones.entries()) {
    // The first section continues on the cover page already opened; each later one starts a page.
    if (i > 0) await paginas.nueva()
    if (varias) {
      paginas.parrafo(paginas.lineas(titulo, SECCION), MARGEN, SECCION)
      paginas.y += 20
    }
    for (const bloque of bloques) await dibujarBloque(paginas, bloque)
  }
  // Without this the last page would be missing, since a page is otherwise delivered only when the
  // next one begins.
  await paginas.acabar()
  return hechas
}

const SECCION = { px: 44, peso: 500 }

async function enJpeg(pagina: HTMLCanvasElement) {
  const jpeg = await archivoDe(pagina, 'image/jpeg', 0.9)
  // Algunos navegadores guardan lo dibujado hasta que les parece.
  pagina.width = pagina.height = 0
  return new Uint8Array(await jpeg.arrayBuffer())
}

/** Lo ofrece a las otras aplicaciones del teléfono; un navegador lo descarga. */
export async function compartirArchivo(
  archivo: Blob,
  nombre: string,
  titulo: string,
): Promise<'ok' | 'fallo'> {
  try {
    if (Capacitor.isNativePlatform()) {
      // Filesystem takes binary content as base64 when no encoding is given.
      const data = await blobEnBase64(archivo)
      const { uri } = await Filesystem.writeFile({ path: nombre, data, directory: 'CACHE', recursive: true })
      // A rejected share, such as one the person cancels, still ends in «ok»; a failure to write
      // the file gives «fallo».
      await Share.share({ title: titulo, dialogTitle: titulo, files: [uri] }).catch(() => {})
    } else descargar(archivo, nombre)
    return 'ok'
  } catch {
    return 'fallo'
  }
}
