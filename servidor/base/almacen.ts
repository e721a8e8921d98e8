import { mkdirSync } from 'node:fs'
import { join, resolve } from 'node:path'
import { DatabaseSync } from 'node:sqlite'

const abiertos = new Map<string, DatabaseSync>()

/**
 * El archivo de datos de una carpeta, el mismo para todo el que lo pida. Lo confirmado está en el disco, y
 * ningún otro proceso puede abrirlo a la vez: lo que hay en memoria es siempre lo último.
 */
export function abrirAlmacen(carpeta: string): DatabaseSync {
  const archivo = join(resolve(carpeta), 'pradelo.db')
  const abierto = abiertos.get(archivo)
  if (abierto?.isOpen) return abierto

  mkdirSync(carpeta, { recursive: true, mode: 0o700 })
  const almacen = new DatabaseSync(archivo, { timeout: 1000 })
  try {
    almacen.exec(`
      PRAGMA locking_mode = EXCLUSIVE;
      PRAGMA journal_mode = WAL;
      PRAGMA synchronous = FULL;
      BEGIN IMMEDIATE; COMMIT;
    `)
  } catch (error) {
    almacen.close()
    if ((error as { errcode?: number }).errcode !== 5) throw error
    throw new Error(`Los datos de ${carpeta} ya los tiene abiertos otro Pradelo.`, { cause: error })
  }
  abiertos.set(archivo, almacen)
  return almacen
}
