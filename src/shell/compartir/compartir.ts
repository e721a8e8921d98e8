import { Capacitor, registerPlugin } from '@capacitor/core'
import { conFirma } from './firma.ts'

export type ResultadoCompartir = 'compartido' | 'copiado' | 'fallo'

const Share = registerPlugin<{ share(que: { text: string; dialogTitle: string }): Promise<unknown> }>('Share')
const Clipboard = registerPlugin<{ write(que: { string: string }): Promise<void> }>('Clipboard')

/** Ofrece el texto a las otras aplicaciones; si no se puede, o la persona se arrepiente, queda copiado. */
export async function compartirTexto(
  texto: string,
  titulo = 'Compartir',
  firmado = true,
): Promise<ResultadoCompartir> {
  const text = firmado ? conFirma(texto) : texto
  try {
    if (Capacitor.isNativePlatform()) await Share.share({ text, dialogTitle: titulo })
    else await navigator.share({ text })
    return 'compartido'
  } catch {
    return copiar(text)
  }
}

interface Frase {
  texto: string
  fuente?: string
}

/** La frase como se escribe fuera de la aplicación: entre comillas y con su fuente debajo. */
export function textoDe({ texto, fuente }: Frase): string {
  return fuente ? `«${texto}»\n— ${fuente}` : `«${texto}»`
}

export function compartirFrase(frase: Frase): Promise<ResultadoCompartir> {
  return compartirTexto(textoDe(frase))
}

export async function copiar(texto: string): Promise<'copiado' | 'fallo'> {
  const enTelefono = Capacitor.isNativePlatform()
  try {
    if (enTelefono) await Clipboard.write({ string: texto })
    else await navigator.clipboard.writeText(texto)
    return 'copiado'
  } catch {
    return enTelefono ? 'fallo' : copiarALaAntigua(texto)
  }
}

/** Sin permiso para el portapapeles aún se puede copiar lo seleccionado en un campo. */
function copiarALaAntigua(texto: string): 'copiado' | 'fallo' {
  const campo = document.createElement('textarea')
  campo.value = texto
  campo.readOnly = true
  campo.style.cssText = 'position: fixed; top: -1000px'
  document.body.append(campo)
  try {
    campo.select()
    return document.execCommand('copy') ? 'copiado' : 'fallo'
  } catch {
    return 'fallo'
  } finally {
    campo.remove()
  }
}
