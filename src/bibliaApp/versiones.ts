import { useSyncExternalStore } from 'react'
import { guardarLocal, leerLocal } from '../shell/local.ts'

export interface VersionBiblia {
  nombre: string
  corto: string
  /** Donde están sus libros: `/<carpeta>/GEN.json`. */
  carpeta: string
}

export const VERSIONES = {
  rv1909: { nombre: 'Reina-Valera 1909', corto: 'RVR 1909', carpeta: 'biblia' },
  nbv: { nombre: 'Nueva Biblia Viva', corto: 'NBV', carpeta: 'biblia-nbv' },
} satisfies Record<string, VersionBiblia>

export type IdVersion = keyof typeof VERSIONES

// Las líneas de derechos que vinieron con la Nueva Biblia Viva. Las pone la compilación (vite.config.ts), y
// sólo si quien lleva esta copia instaló ese texto.
declare const AVISO_DEL_TEXTO_NBV: string[]
const delTexto = typeof AVISO_DEL_TEXTO_NBV === 'undefined' ? [] : AVISO_DEL_TEXTO_NBV

/** Un párrafo por línea; vacío si la Nueva Biblia Viva no está instalada. */
export const AVISO_NBV: readonly string[] = delTexto.length
  ? [
      ...delTexto,
      'Cambios de formato en Pradelo: sin notas al pie ni títulos de sección, y con la numeración de versículos de la Reina-Valera 1909 (donde la NBV une versículos, se muestran juntos, p. ej. «6-7»). Biblica no respalda necesariamente estos cambios.',
    ]
  : []

/** La traducción que se da cuando se pide esta: una que no está instalada la suple la Reina-Valera. */
export function versionServida(pedida: IdVersion): IdVersion {
  return AVISO_NBV.length ? pedida : 'rv1909'
}

const CLAVE = 'brisel.biblia.version'
let elegida: IdVersion | undefined
const oyentes = new Set<() => void>()

export function versionBiblia(): IdVersion {
  elegida ??= leerLocal(CLAVE) === 'rv1909' ? 'rv1909' : 'nbv'
  return versionServida(elegida)
}

export function ponerVersionBiblia(version: IdVersion) {
  elegida = version
  guardarLocal(CLAVE, version)
  for (const avisar of oyentes) avisar()
}

export function escucharVersion(avisar: () => void) {
  oyentes.add(avisar)
  return () => void oyentes.delete(avisar)
}

export const usarVersionBiblia = () => useSyncExternalStore(escucharVersion, versionBiblia)
