import { Capacitor, registerPlugin } from '@capacitor/core'

const Navegador = registerPlugin<{ abrir(que: { url: string }): Promise<{ abierto: boolean }> }>('Navegador')

/** Abre una página de fuera sin que ésta sepa de dónde viene, o una llamada («tel:»), y dice si se abrió. */
export async function abrirEnlace(url: string): Promise<boolean> {
  if (!/^(https?|tel):/i.test(url)) return false
  try {
    if (Capacitor.isNativePlatform()) return (await Navegador.abrir({ url })).abierto
    if (/^tel:/i.test(url)) {
      location.assign(url)
      return true
    }
    // Con «noopener» el navegador no dice si la abrió: se abre en blanco, y ella misma sigue el enlace.
    const ventana = window.open()
    if (!ventana) return false
    ventana.opener = null
    const enlace = ventana.document.createElement('a')
    enlace.href = url
    enlace.rel = 'noreferrer'
    enlace.click()
    return true
  } catch {
    return false
  }
}
