/*
 * Filters the files of the library, groups them by folder and puts their sizes into words. It
 * holds no state: the panel calls it again with the same list whenever the filter changes.
 */
import { agrupar } from '../../informe/agrupar.ts'
import type { ArchivoBiblioteca } from './pedir.ts'

export const SIGNOS: Record<ArchivoBiblioteca['tipo'], string> = {
  video: '🎬',
  imagen: '🖼',
  apk: '📲',
  audio: '🎧',
  documento: '📄',
  paquete: '📦',
  otro: '📁',
}

export interface Filtro {
  /** Vacíos, todos. */
  tipo: '' | 'video' | 'imagen' | 'apk' | 'audio' | 'documento'
  marca: string
  busca: string
  /** También las versiones que ya tienen otra más nueva. */
  anteriores: boolean
}

/** Los que se buscan, por carpetas: delante, la del más nuevo. */
export function porCarpetas(archivos: ArchivoBiblioteca[], { tipo, marca, busca, anteriores }: Filtro) {
  const escrito = busca.trim().toLowerCase()
  const salen = archivos.filter(archivo => {
    const { carpeta, nombre, sub = '' } = archivo
    // Packages and the rest have no filter of their own, so they answer to the one for documents.
    const suTipo = ['paquete', 'otro'].includes(archivo.tipo) ? 'documento' : archivo.tipo
    return (
      (anteriores || !archivo.anterior) &&
      (!tipo || suTipo === tipo) &&
      (!marca || archivo.marca === marca) &&
      [nombre, carpeta, sub].some(texto => texto.toLowerCase().includes(escrito))
    )
  })
  // Folders are compared by their first file. Nothing here sorts inside a folder, so the newest
  // must already come first.
  return agrupar(salen, ({ carpeta }) => carpeta)
    .map(([carpeta, archivos]) => ({ carpeta, archivos }))
    .sort((a, b) => b.archivos[0].fecha - a.archivos[0].fecha)
}

/** «1.5 GB», «2 MB», «1 KB»; nada, si no consta. */
export function tamanoDeArchivo(octetos?: number): string {
  if (!octetos) return ''
  if (octetos >= 1e9) return `${(octetos / 1e9).toFixed(1)} GB`
  // Below 500 bytes rounding would give 0 KB, hence the minimum of 1.
  return octetos >= 1e6 ? `${Math.round(octetos / 1e6)} MB` : `${Math.max(1, Math.round(octetos / 1000))} KB`
}
