import { createHash } from 'node:crypto'
import type { DatabaseSync } from 'node:sqlite'
import { LIMITES } from '../limites.ts'
import type { Documentos } from './documentos.ts'
import type { Lote } from './escrituras.ts'
import { esObjeto } from './lectura.ts'

export type Recibos = ReturnType<typeof abrirRecibos>

interface Recibo {
  numero: number
  respuesta: string
}

/**
 * Lo que se contestó a cada escritura. Si la respuesta se pierde, el cliente la manda otra vez: se le contesta lo
 * mismo y no se hace de nuevo, que un incremento contaría doble.
 *
 * Las de la aplicación llevan un sello (`src/nube/sello.ts`) y se reconocen siempre. De las demás sólo se tiene el
 * texto, y dos iguales pueden ser una repetida o dos distintas.
 */
export function abrirRecibos(almacen: DatabaseSync, { alDeshacer }: Pick<Documentos, 'alDeshacer'>) {
  almacen.exec(`
    CREATE TABLE IF NOT EXISTS recibos (
      numero INTEGER PRIMARY KEY, escritura TEXT NOT NULL, respuesta TEXT NOT NULL, momento INTEGER NOT NULL
    ) STRICT;
    CREATE INDEX IF NOT EXISTS recibos_por_escritura ON recibos (escritura);
  `)
  const buscar = almacen.prepare('SELECT numero, respuesta FROM recibos WHERE escritura = ? ORDER BY numero')
  const anotar = almacen.prepare('INSERT INTO recibos (escritura, respuesta, momento) VALUES (?, ?, ?)')
  const tirar = almacen.prepare('DELETE FROM recibos WHERE numero = ?')
  const caducar = almacen.prepare('DELETE FROM recibos WHERE momento < ?')
  const previos = almacen.prepare("SELECT numero FROM recibos WHERE escritura NOT LIKE '% vez!_%' ESCAPE '!'")

  /** Los de sesiones que acabaron sin entregarlos: quien la tuviera la estará repitiendo. */
  const sueltos = new Set(previos.all().map(({ numero }) => Number(numero)))
  let repasados = 0

  function guardar(escritura: string, { respuesta }: Lote): number {
    const ahora = Date.now()
    if (Math.abs(ahora - repasados) > LIMITES.recibo / 24) {
      caducar.run(ahora - LIMITES.recibo)
      repasados = ahora
    }
    const numero = Number(anotar.run(escritura, JSON.stringify(respuesta), ahora).lastInsertRowid)
    sueltos.delete(numero)
    return numero
  }

  const buscarTodos = (escritura: string) => buscar.all(escritura) as unknown as Recibo[]
  const yaHecha = ({ respuesta }: Recibo): Lote => ({ cambios: new Map(), respuesta: JSON.parse(respuesta) })

  return {
    /** Dentro de una transacción: hace lo que lleva sello una sola vez, lo repita quien lo repita. */
    hacer(persona: string, escrituras: unknown, escribir: () => Lote): Lote {
      const sello = selloDe(escrituras)
      if (!sello) return escribir()
      const escritura = `${persona} ${sello}`
      const [anterior] = buscarTodos(escritura)
      if (anterior) return yaHecha(anterior)
      const lote = escribir()
      guardar(escritura, lote)
      return lote
    },

    /**
     * Lo mismo para lo que no lo lleva, si quien lo manda puede estar repitiéndolo. El recibo hay que entregarlo. Lo que aún
     * puede pasar: el servidor murió, otra persona cambió entretanto el documento, y al repetirse vuelve a quedar lo de antes.
     */
    hacerSinSello(persona: string, escrituras: unknown, puedeRepetir: boolean, escribir: () => Lote) {
      if (selloDe(escrituras)) return { lote: escribir(), repetida: false }
      const texto = JSON.stringify([persona, escrituras])
      const escritura = createHash('sha256').update(texto).digest('base64')
      const anterior = puedeRepetir && buscarTodos(escritura).find(({ numero }) => sueltos.has(numero))
      if (!anterior) {
        const lote = escribir()
        return { lote, recibo: guardar(escritura, lote), repetida: false }
      }
      sueltos.delete(anterior.numero)
      // Con el disco lleno la tanda entera se deshace, y lo mandarán otra vez.
      alDeshacer(() => void sueltos.add(anterior.numero))
      return { lote: yaHecha(anterior), recibo: anterior.numero, repetida: true }
    },

    /** La respuesta salió. No espera al disco: que el proceso muera después no lo deshace. */
    entregado(recibo: number) {
      sueltos.delete(recibo)
      if (!almacen.isOpen) return
      almacen.exec('PRAGMA synchronous = NORMAL')
      try {
        tirar.run(recibo)
      } catch {
        // Con el disco lleno se queda ahí, y caduca.
      }
      almacen.exec('PRAGMA synchronous = FULL')
    },

    /** La sesión acabó antes de que saliera. */
    soltar: (recibo: number) => void sueltos.add(recibo),
  }
}

/** El campo que nadie tiene y que la escritura manda quitar. */
const SELLO = /^vez_[0-9a-f]{32}$/

function selloDe(escrituras: unknown): string | undefined {
  for (const escritura of Array.isArray(escrituras) ? escrituras : []) {
    const mascara = esObjeto(escritura) && esObjeto(escritura.updateMask) && escritura.updateMask.fieldPaths
    const sello = Array.isArray(mascara) && mascara.find(campo => SELLO.test(String(campo)))
    if (sello) return sello
  }
}
