import { Capacitor, registerPlugin } from '@capacitor/core'
import { copiar, Share } from './compartir.ts'
import { conFirma } from './firma.ts'

export { dibujarVersiculo } from './dibujarVersiculo.ts'

const Filesystem = registerPlugin<{
  writeFile(que: {
    path: string
    data: string
    directory: 'CACHE'
    recursive: true
  }): Promise<{ uri: string }>
}>('Filesystem')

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
      await Share.share({ title: titulo, dialogTitle: titulo, files: [uri], ...conTexto }).catch(() => {})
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

function descargar(archivo: Blob, nombre: string) {
  const enlace = document.createElement('a')
  enlace.href = URL.createObjectURL(archivo)
  enlace.download = nombre
  document.body.append(enlace)
  enlace.click()
  enlace.remove()
  setTimeout(() => URL.revokeObjectURL(enlace.href), 10_000)
}

function blobEnBase64(archivo: Blob): Promise<string> {
  return new Promise((listo, fallar) => {
    const lector = new FileReader()
    lector.onload = () => listo(String(lector.result).split(',')[1] ?? '')
    lector.onerror = () => fallar(lector.error)
    lector.readAsDataURL(archivo)
  })
}
