import { createHash, randomBytes } from 'node:crypto'
import type { DatabaseSync } from 'node:sqlite'
import type { PersonaNueva } from '../../tipos.ts'

/** Una fila de `cuentas`; los momentos van en milisegundos. */
export interface Cuenta {
  uid: string
  correo: string
  nombre: string
  foto: string | null
  creada: number
  /** La última vez que entró; null si nunca lo ha hecho. */
  entro: number | null
}

/** Las cuentas y las sesiones abiertas, tal como quedan en el disco. */
export function abrirRegistro(bd: DatabaseSync) {
  bd.exec(`
    CREATE TABLE IF NOT EXISTS cuentas (
      uid TEXT PRIMARY KEY, correo TEXT NOT NULL UNIQUE, nombre TEXT NOT NULL, foto TEXT,
      creada INTEGER NOT NULL, entro INTEGER
    ) STRICT;
    CREATE TABLE IF NOT EXISTS sesiones (
      resumen BLOB PRIMARY KEY, uid TEXT NOT NULL, desde INTEGER NOT NULL
    ) STRICT;
  `)

  const porUid = bd.prepare('SELECT * FROM cuentas WHERE uid = ?')
  const porCorreo = bd.prepare('SELECT * FROM cuentas WHERE correo = ?')
  const todas = bd.prepare('SELECT * FROM cuentas ORDER BY entro DESC, nombre')
  const crear = bd.prepare('INSERT INTO cuentas (uid, correo, nombre, foto, creada) VALUES (?, ?, ?, ?, ?)')
  const retocar = bd.prepare('UPDATE cuentas SET nombre = ?, foto = ? WHERE uid = ?')
  const anotarEntrada = bd.prepare('UPDATE cuentas SET entro = ? WHERE uid = ?')
  const borrar = bd.prepare('DELETE FROM cuentas WHERE uid = ?')
  const abrirSesion = bd.prepare('INSERT INTO sesiones VALUES (?, ?, ?)')
  const sesion = bd.prepare('SELECT uid, desde FROM sesiones WHERE resumen = ?')
  const cerrarSesiones = bd.prepare('DELETE FROM sesiones WHERE uid = ?')

  return {
    listar: () => todas.all() as unknown as Cuenta[],
    cuenta: (uid: string) => porUid.get(uid) as Cuenta | undefined,

    /** La cuenta de ese correo, creándola si no la hay. */
    asegurar({ uid, correo, nombre, foto }: PersonaNueva): Cuenta {
      const direccion = correo.trim().toLowerCase()
      const conocida = porCorreo.get(direccion) as Cuenta | undefined
      if (conocida) return conocida
      const nueva = uid ?? randomBytes(14).toString('hex')
      crear.run(nueva, direccion, nombre, foto ?? null, Date.now())
      return porUid.get(nueva) as unknown as Cuenta
    },

    retocar: ({ uid, nombre, foto }: Cuenta) => void retocar.run(nombre, foto, uid),

    /** Apunta la entrada y devuelve el secreto con que se renueva la sesión; aquí sólo queda su resumen. */
    entrar(uid: string): string {
      const secreto = randomBytes(32).toString('base64url')
      anotarEntrada.run(Date.now(), uid)
      abrirSesion.run(resumir(secreto), uid, Date.now())
      return secreto
    },

    sesion: (secreto: string) => sesion.get(resumir(secreto)) as { uid: string; desde: number } | undefined,

    borrar(uid: string) {
      cerrarSesiones.run(uid)
      borrar.run(uid)
    },
  }
}

function resumir(secreto: string): Uint8Array {
  return createHash('sha256').update(secreto).digest()
}
