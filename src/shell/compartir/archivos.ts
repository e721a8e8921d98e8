/*
 * Takes texts out of the app and turns the outcome into a phrase to show. On a phone the text is
 * written to Documents and then offered to other apps; if writing fails it is shared as text, and
 * if that fails too it is copied. In a browser it is downloaded, with copying as the fallback. The
 * typed `Filesystem` plugin, the download helper and the base64 reader are exported for use
 * elsewhere.
 */
import { Capacitor, registerPlugin } from '@capacitor/core'
import { copiar, type ResultadoCompartir, Share } from './compartir.ts'
import { conFirma } from './firma.ts'

interface EnCache {
  path: string
  directory: 'CACHE'
}

/**
 * These types describe the native plugin to the compiler; nothing checks them at run time, so a
 * wrong signature shows up on the phone.
 */
export const Filesystem = registerPlugin<{
  writeFile(que: {
    path: string
    /** En base64 si no se dice `encoding`. */
    data: string
    directory: 'CACHE' | 'DOCUMENTS'
    encoding?: 'utf8'
    /**
     * Creates the missing folders of `path` instead of failing.
     */
    recursive: true
  }): Promise<{ uri: string }>
  /** En base64 o tal cual, según el teléfono. Sin `offset` ni `length`, entero. */
  readFile(que: { path: string; offset?: number; length?: number }): Promise<{ data: string | Blob }>
  /** Detrás de lo que ya tiene, en base64. */
  appendFile(que: EnCache & { data: string }): Promise<unknown>
  downloadFile(que: EnCache & { url: string; recursive: true; progress: true }): Promise<unknown>
  addListener(
    que: 'progress',
    avisar: (va: { url: string; bytes: number; contentLength: number }) => void,
  ): Promise<{ remove(): Promise<void> }>
  rename(que: { from: string; to: string; directory: 'CACHE'; toDirectory: 'CACHE' }): Promise<unknown>
  stat(que: EnCache): Promise<{ size: number }>
  getUri(que: EnCache): Promise<{ uri: string }>
  deleteFile(que: EnCache): Promise<unknown>
  readdir(que: EnCache): Promise<{ files: { name: string; mtime?: number }[] }>
}>('Filesystem')

/** Lo que pasó con un texto que se quiso sacar del teléfono. */
export type ResultadoExportar =
  | { como: 'archivo'; donde: string }
  | { como: 'descarga' | 'compartido' | 'copiado' }
  | { como: 'fallo'; motivo: string }

/** Deja el texto en un archivo y lo ofrece a las otras aplicaciones; si no hay dónde escribirlo, va el texto solo. */
export async function exportarTexto(
  texto: string,
  nombre: string,
  titulo: string,
): Promise<ResultadoExportar> {
  // Blanks and line breaks alone count as empty, and it stops here before any file is created.
  if (texto.trim() === '') return { como: 'fallo', motivo: 'No hay nada escrito todavía.' }
  if (Capacitor.isNativePlatform()) return escribirEnDocumentos(texto, nombre, titulo)
  try {
    descargar(new Blob([texto], { type: 'text/plain;charset=utf-8' }), nombre)
    // Means the download was requested: the browser does not report whether the person kept the
    // file.
    return { como: 'descarga' }
  } catch {
    return resultadoDeCopia(await copiar(texto))
  }
}

async function escribirEnDocumentos(
  texto: string,
  nombre: string,
  titulo: string,
): Promise<ResultadoExportar> {
  const envio = { title: titulo, dialogTitle: titulo }
  try {
    // `encoding` is what makes `data` plain text; without it the plugin would take the text for
    // base64.
    const { uri } = await Filesystem.writeFile({
      path: nombre,
      data: texto,
      directory: 'DOCUMENTS',
      encoding: 'utf8',
      recursive: true,
    })
    // Compartirlo es de más: aunque nadie lo quiera, ya está guardado.
    await Share.share({ ...envio, files: [uri] }).catch(() => {})
    return { como: 'archivo', donde: nombre }
  } catch {}
  // Only a failed write leads here, because a rejected share of the file is swallowed above. That
  // keeps a saved file from being offered a second time as text.
  try {
    await Share.share({ ...envio, text: conFirma(texto) })
    return { como: 'compartido' }
  } catch {
    // The copy carries `texto` as written; the signature goes just in the shared version.
    return resultadoDeCopia(await copiar(texto))
  }
}

/**
 * The failure gains the reason that `comoFue` shows; the other results pass through unchanged.
 */
export function resultadoDeCopia(como: ResultadoCompartir): ResultadoExportar {
  return como === 'fallo' ? { como, motivo: 'No se pudo sacar el texto del teléfono.' } : { como }
}

export function comoFue(resultado: ResultadoExportar): string {
  switch (resultado.como) {
    case 'archivo':
      return `Guardado en Documentos como ${resultado.donde}`
    case 'descarga':
      return 'Descargado'
    case 'compartido':
      return 'Compartido'
    case 'copiado':
      return 'Copiado al portapapeles'
    case 'fallo':
      return resultado.motivo
  }
}

export function descargar(archivo: Blob, nombre: string) {
  const enlace = document.createElement('a')
  enlace.href = URL.createObjectURL(archivo)
  enlace.download = nombre
  document.body.append(enlace)
  enlace.click()
  enlace.remove()
  // The address is released later, not at once, to give the download time to start; until then the
  // blob stays in memory.
  setTimeout(() => URL.revokeObjectURL(enlace.href), 10_000)
}

export function blobEnBase64(archivo: Blob): Promise<string> {
  return new Promise((listo, fallar) => {
    const lector = new FileReader()
    // The result is a data URL, and what follows the comma is the base64: «Hola» gives `SG9sYQ==`.
    // With nothing after the comma it is an empty string.
    lector.onload = () => listo(String(lector.result).split(',')[1] ?? '')
    lector.onerror = () => fallar(lector.error)
    lector.readAsDataURL(archivo)
  })
}
