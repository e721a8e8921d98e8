import { randomBytes } from 'node:crypto'
import { mkdirSync } from 'node:fs'
import { join } from 'node:path'
import { DatabaseSync } from 'node:sqlite'

/** Lo que no deja empezar y quien empieza puede arreglar: le basta con el mensaje. */
export class Impedimento extends Error {}

/**
 * El archivo de datos de una carpeta. Lo confirmado está en el disco, y nadie más puede abrirlo a la vez: lo
 * que hay en memoria es siempre lo último. Lo cierra la base, con `cerrar`.
 */
export function abrirAlmacen(carpeta: string): DatabaseSync {
  let almacen: DatabaseSync | undefined
  try {
    mkdirSync(carpeta, { recursive: true, mode: 0o700 })
    almacen = new DatabaseSync(join(carpeta, 'pradelo.db'), { timeout: 1000 })
    almacen.exec(`
      PRAGMA locking_mode = EXCLUSIVE;
      PRAGMA journal_mode = WAL;
      PRAGMA synchronous = FULL;
      BEGIN IMMEDIATE; COMMIT;
    `)
    return almacen
  } catch (error) {
    almacen?.close()
    const { errcode, message } = error as { errcode?: number; message: string }
    const motivo = errcode === 5 ? 'ya los tiene abiertos otro Pradelo' : message
    throw new Impedimento(`No se pueden abrir los datos de ${carpeta}: ${motivo}.`)
  }
}

/** Una clave que se hace la primera vez y queda con los datos: lo que firma vale también tras reiniciar. */
export function claveGuardada(almacen: DatabaseSync, nombre: string): Buffer {
  almacen.exec('CREATE TABLE IF NOT EXISTS claves (nombre TEXT PRIMARY KEY, valor BLOB NOT NULL) STRICT')
  almacen.prepare('INSERT OR IGNORE INTO claves VALUES (?, ?)').run(nombre, randomBytes(32))
  const { valor } = almacen.prepare('SELECT valor FROM claves WHERE nombre = ?').get(nombre) as {
    valor: Uint8Array
  }
  return Buffer.from(valor)
}
