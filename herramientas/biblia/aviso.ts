import { existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

/** Las líneas de derechos que acompañan a un texto (aviso.txt); ninguna si no está. */
export function leerAviso(carpeta: string): string[] {
  const ruta = join(carpeta, 'aviso.txt')
  if (!existsSync(ruta)) return []
  return readFileSync(ruta, 'utf8')
    .split('\n')
    .map(linea => linea.trim())
    .filter(Boolean)
}
