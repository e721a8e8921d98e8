import { configuracion } from '../configuracion.ts'
import { compartirImagen } from './imagen.ts'

/** Lo que ocupa menos no es un vídeo: suele ser la página con que un servidor dice que no lo tiene. */
const VIDEO_MIN = 50_000

/**
 * Trae el vídeo y lo ofrece como archivo, con su texto al lado. Cuenta qué parte ha llegado, de 0 a 99, si se sabe cuánto ocupa.
 */
export async function compartirVideo(
  direccion: string,
  texto: string,
  titulo: string,
  avanza: (porciento?: number) => void = () => {},
): Promise<'compartido' | 'fallo'> {
  try {
    const { href, pathname } = new URL(direccion, configuracion.sitio)
    const respuesta = await fetch(href)
    if (!respuesta.ok || !respuesta.body) return 'fallo'
    const total = Number(respuesta.headers.get('content-length'))
    const partes: BlobPart[] = []
    let llegado = 0
    for (const lector = respuesta.body.getReader(); ; ) {
      const { done, value } = await lector.read()
      if (done) break
      partes.push(value)
      llegado += value.length
      avanza(total ? Math.min(99, Math.round((llegado * 100) / total)) : undefined)
    }
    if (llegado < VIDEO_MIN) return 'fallo'
    avanza()
    const nombre =
      pathname
        .split('/')
        .at(-1)
        ?.replace(/[^\w.-]/g, '') || 'pradelo.mp4'
    const envio = await compartirImagen(new Blob(partes, { type: 'video/mp4' }), nombre, titulo, texto)
    return envio === 'fallo' ? envio : 'compartido'
  } catch {
    return 'fallo'
  }
}
