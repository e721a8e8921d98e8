import { createHash } from 'node:crypto'
import type { DatabaseSync } from 'node:sqlite'
import { LIMITES } from '../limites.ts'
import type { Lote } from './escrituras.ts'

interface Recibo {
  numero: number
  escritura: string
  respuesta: string
  momento: number
}

export type Recibos = ReturnType<typeof abrirRecibos>

/**
 * Lo escrito cuya respuesta quizá no llegó a salir. Si el servidor muere justo entonces, el SDK repite la
 * escritura al volver: se le contesta lo mismo y no se hace otra vez, que un incremento contaría doble.
 */
export function abrirRecibos(almacen: DatabaseSync) {
  almacen.exec(`
    CREATE TABLE IF NOT EXISTS recibos (
      numero INTEGER PRIMARY KEY, escritura TEXT NOT NULL, respuesta TEXT NOT NULL, momento INTEGER NOT NULL
    ) STRICT
  `)
  const anotar = almacen.prepare('INSERT INTO recibos (escritura, respuesta, momento) VALUES (?, ?, ?)')
  const tirar = almacen.prepare('DELETE FROM recibos WHERE numero = ?')
  // Sólo los de antes de arrancar: en esta vida, escribir dos veces lo mismo es querer hacerlo dos veces.
  const deAntes = almacen.prepare('SELECT * FROM recibos ORDER BY numero').all() as unknown as Recibo[]

  return {
    /** Dentro de una transacción: hace la escritura, o recuerda lo que se respondió si ya estaba hecha. */
    hacer(
      persona: string,
      escrituras: unknown,
      repite: boolean,
      escribir: () => Lote,
    ): { lote: Lote; recibo: number } {
      const escritura = createHash('sha256')
        .update(JSON.stringify([persona, escrituras]))
        .digest('base64')
      const desde = Date.now() - LIMITES.recibo
      const lugar = !repite
        ? -1
        : deAntes.findIndex(recibo => recibo.escritura === escritura && recibo.momento > desde)
      if (lugar >= 0) {
        const [{ numero, respuesta }] = deAntes.splice(lugar, 1)
        return { lote: { cambios: new Map(), respuesta: JSON.parse(respuesta) }, recibo: numero }
      }
      const lote = escribir()
      const { lastInsertRowid } = anotar.run(escritura, JSON.stringify(lote.respuesta), Date.now())
      return { lote, recibo: Number(lastInsertRowid) }
    },

    /** La respuesta salió. No espera al disco: que el proceso muera después no lo deshace. */
    entregado(recibo: number) {
      if (!almacen.isOpen) return
      almacen.exec('PRAGMA synchronous = NORMAL')
      try {
        tirar.run(recibo)
      } catch {
        // Con el disco lleno se queda ahí, y caduca.
      }
      almacen.exec('PRAGMA synchronous = FULL')
    },
  }
}
