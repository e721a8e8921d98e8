import { rmSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import type { DatabaseSync } from 'node:sqlite'
import { LIMITES } from '../limites.ts'

export type Reserva = ReturnType<typeof abrirReserva>

export const estaLleno = (error: unknown) => (error as { errcode?: number }).errcode === 13

/**
 * Un sitio del disco que no se usa. Hasta borrar necesita un poco, y sin él nadie podría hacer hueco desde dentro
 * de la aplicación.
 */
export function abrirReserva(almacen: DatabaseSync) {
  const archivo = join(dirname(almacen.location() ?? ''), 'reserva')

  function guardar() {
    try {
      writeFileSync(archivo, Buffer.alloc(LIMITES.reserva, 1), { mode: 0o600 })
    } catch {
      rmSync(archivo, { force: true })
    }
  }

  const paginas = () => Number(almacen.prepare('PRAGMA page_count').get()?.page_count)
  guardar()

  return {
    /** Repite con ese sitio una transacción que no cupo. `revisar`, antes de confirmarla, falla si el archivo crece. */
    usar(transaccion: (revisar: () => void) => void) {
      rmSync(archivo, { force: true })
      try {
        almacen.exec('PRAGMA wal_checkpoint(TRUNCATE)')
        const antes = paginas()
        transaccion(() => {
          if (paginas() > antes) throw Object.assign(new Error('No cabe.'), { errcode: 13 })
        })
        almacen.exec('PRAGMA wal_checkpoint(TRUNCATE)')
      } finally {
        guardar()
      }
    },
  }
}
