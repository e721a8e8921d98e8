import { Capacitor } from '@capacitor/core'
import { blobEnBase64, descargar, Filesystem } from './archivos.ts'
import { copiar, Share } from './compartir.ts'
import { conFirma } from './firma.ts'

export { dibujarVersiculo } from './dibujarVersiculo.ts'

/**
 * Ofrece un archivo a las otras aplicaciones o, si el navegador no sabe, lo descarga. El texto que lo acompaña queda
 * además copiado, porque muchas lo pierden; una imagen que no trae ninguno lleva la firma.
 */
export async function compartirImagen(
  archivo: Blob,
  nombre: string,
  titulo: string,
  texto = /\.(jpe?g|png|webp)$/i.test(nombre) ? conFirma('').trim() : '',
): Promise<'compartido' | 'descarga' | 'fallo'> {
  const conTexto = texto ? { text: texto } : {}
  if (texto) await copiar(texto)
  try {
    if (Capacitor.isNativePlatform()) {
      const data = await blobEnBase64(archivo)
      const { uri } = await Filesystem.writeFile({ path: nombre, data, directory: 'CACHE', recursive: true })
      await Share.share({ title: titulo, dialogTitle: titulo, files: [uri], ...conTexto }).catch(error => {
        // Quien cierra la hoja no quiere otra cosa; si no llegó a salir, aún se puede mandar de otro modo.
        if (!/cancel/i.test(`${error}`)) throw error
      })
      return 'compartido'
    }
    const files = [new File([archivo], nombre, { type: archivo.type || 'image/jpeg' })]
    if (await ofrecer({ files, title: titulo, ...conTexto })) return 'compartido'
    descargar(archivo, nombre)
    return 'descarga'
  } catch {
    return 'fallo'
  }
}

async function ofrecer(que: ShareData): Promise<boolean> {
  try {
    if (!navigator.canShare({ files: que.files })) return false
    await navigator.share(que)
    return true
  } catch {
    return false
  }
}
