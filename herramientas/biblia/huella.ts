import { createHash } from 'node:crypto'
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

/** Cambia en cuanto cambia el texto de algún libro; vacía, si esa traducción no está. */
export function huellaDelTexto(carpeta: string): string {
  if (!existsSync(carpeta)) return ''
  const suma = createHash('sha256')
  for (const nombre of readdirSync(carpeta).sort())
    suma.update(nombre).update(readFileSync(join(carpeta, nombre)))
  return suma.digest('hex').slice(0, 16)
}
