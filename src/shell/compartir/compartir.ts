import { Capacitor, registerPlugin } from '@capacitor/core'
import { usarFuncion } from '../uso.ts'
import { conFirma } from './firma.ts'

export type ResultadoCompartir = 'compartido' | 'copiado' | 'fallo'

/** Lo que se dice después de compartir algo. */
export const COMO_FUE = {
  copiado: 'Copiado: pégalo donde quieras.',
  fallo: 'No se pudo compartir.',
  compartido: '',
}

interface Envio {
  title?: string
  text?: string
  files?: string[]
  dialogTitle: string
}
export const Share = registerPlugin<{ share(que: Envio): Promise<unknown> }>('Share')
const Clipboard = registerPlugin<{ write(que: { string: string }): Promise<void> }>('Clipboard')

/** Ofrece el texto a las otras aplicaciones; si no se puede, o la persona se arrepiente, queda copiado. */
export async function compartirTexto(
  texto: string,
  titulo = 'Compartir',
  firmado = true,
): Promise<ResultadoCompartir> {
  usarFuncion('accion:compartir')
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

const INVITACION = '¿Quieres vivir devocionales así cada mañana? Descarga Pradelo y vívelos en comunidad.'

/** Va hecha imagen, con su texto al lado; si no se puede, el texto solo. */
export async function compartirFrase(frase: Frase): Promise<ResultadoCompartir> {
  const titulo = 'Compartir la frase'
  try {
    const { compartirImagen, dibujarVersiculo } = await import('./imagen.ts')
    const imagen = await dibujarVersiculo(frase.texto, frase.fuente || 'Pradelo', { noche: true })
    const texto = conFirma(`${textoDe(frase)}\n\n${INVITACION}`)
    const resultado = await compartirImagen(imagen, `pradelo-frase-${Date.now()}.jpg`, titulo, texto)
    // La imagen descargada deja además el texto copiado.
    if (resultado !== 'fallo') usarFuncion('accion:compartir')
    if (resultado !== 'fallo') return resultado === 'descarga' ? 'copiado' : resultado
  } catch {}
  return compartirTexto(textoDe(frase), titulo)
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
