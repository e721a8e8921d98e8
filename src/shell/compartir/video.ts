import { Capacitor } from '@capacitor/core'
import { configuracion } from '../configuracion.ts'
import { type Avanza, bajar, MIRA_EL_VIDEO } from './bajarVideo.ts'
import { copiar, Share } from './compartir.ts'
import { compartirImagen } from './imagen.ts'

/**
 * Trae el vídeo y lo ofrece como archivo, con su texto al lado, que además queda copiado. Cuenta qué parte ha llegado, de 0 a 99,
 * si se sabe cuánto ocupa. El enlace que llevara el texto sobra: el vídeo va entero.
 */
export async function compartirVideo(
  direccion: string,
  escrito: string,
  titulo: string,
  avanza: Avanza = () => {},
): Promise<'compartido' | 'cancelado' | 'fallo'> {
  const parrafos = escrito.split('\n\n').filter(uno => !uno.startsWith(MIRA_EL_VIDEO))
  const texto = parrafos.join('\n\n')
  try {
    const { href, pathname } = new URL(direccion, configuracion.sitio)
    const nombre =
      pathname
        .split('/')
        .at(-1)
        ?.replace(/[^\w.-]/g, '') || 'pradelo.mp4'
    if (Capacitor.isNativePlatform()) {
      const { traerAlTelefono } = await import('./videoEnTelefono.ts')
      const files = [await traerAlTelefono(href, nombre, avanza)]
      avanza()
      await copiar(texto)
      const salio = Share.share({ title: titulo, dialogTitle: titulo, files, text: texto })
      return await salio.then(
        () => 'compartido',
        error => (/cancel/i.test(`${error}`) ? 'cancelado' : 'fallo'),
      )
    }
    const partes: BlobPart[] = []
    await bajar(href, avanza, trozo => void partes.push(trozo))
    avanza()
    return await ofrecer(new File(partes, nombre, { type: 'video/mp4' }), titulo, texto)
  } catch {
    return 'fallo'
  }
}

async function ofrecer(archivo: File, title: string, text: string) {
  const que = { files: [archivo], title, text }
  if (navigator.canShare?.(que)) {
    await copiar(text)
    try {
      await navigator.share(que)
      return 'compartido'
    } catch (error) {
      // Quien cierra la hoja no quiere otra cosa. Si es que bajarlo tardó tanto que el navegador ya no la abre, se le descarga.
      if ((error as Error).name === 'AbortError') return 'cancelado'
    }
  }
  return (await compartirImagen(archivo, archivo.name, title, text)) === 'fallo' ? 'fallo' : 'compartido'
}
