import { randomBytes } from 'node:crypto'
import { mkdirSync, statSync } from 'node:fs'
import { join } from 'node:path'
import { DatabaseSync } from 'node:sqlite'

/** Lo que no deja empezar y quien empieza puede arreglar: le basta con el mensaje. */
export class Impedimento extends Error {}

/**
 * El archivo de datos de una carpeta. Lo confirmado está en el disco, y nadie más puede abrirlo a la vez: lo
 * que hay en memoria es siempre lo último. Lo cierra la base, con `cerrar`.
 */
export function abrirAlmacen(carpeta: string): DatabaseSync {
  const archivo = join(carpeta, 'pradelo.db')
  let almacen: DatabaseSync | undefined
  return siNoSePuede(carpeta, () => {
    try {
      mkdirSync(carpeta, { recursive: true, mode: 0o700 })
      // SQLite lo tomaría por una base nueva, y el primero en entrar sería su dueño.
      if (statSync(archivo, { throwIfNoEntry: false })?.size === 0) throw new Danado('el archivo está vacío')
      almacen = new DatabaseSync(archivo, { timeout: 1000 })
      almacen.exec(`
        PRAGMA locking_mode = EXCLUSIVE;
        PRAGMA journal_mode = WAL;
        PRAGMA synchronous = FULL;
        BEGIN IMMEDIATE; COMMIT;
      `)
      return almacen
    } catch (error) {
      almacen?.close()
      throw error
    }
  })
}

/** Lo guardado no se entiende. */
export class Danado extends Error {}

/** Hace algo con los datos de una carpeta; si no se puede, dice en una frase qué pasa y qué hacer. */
export function siNoSePuede<T>(carpeta: string, hacer: () => T): T {
  try {
    return hacer()
  } catch (error) {
    if (error instanceof Impedimento) throw error
    throw new Impedimento(`No se pueden abrir los datos de ${carpeta}: ${motivoDe(error)}.`)
  }
}

/** Los códigos de SQLite, sin su detalle. */
const MOTIVOS: Record<number, string> = {
  5: 'ya los tiene abiertos otro Pradelo',
  13: 'el disco está lleno. Haz sitio en él y empieza de nuevo',
}
const COPIA =
  'Empieza con la última copia que haya en su carpeta «respaldos», como dice README.md, o con la que guardaras tú'

function motivoDe(error: unknown): string {
  const { errcode = 0, message } = error as { errcode?: number; message: string }
  const codigo = errcode & 0xff
  if (error instanceof Danado || codigo === 11 || codigo === 26) return `están dañados (${message}). ${COPIA}`
  return MOTIVOS[codigo] ?? message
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
