import type { Cambio, Documentos } from './documentos.ts'
import type { Lote } from './escrituras.ts'
import { Fallo } from './protocolo.ts'

/** Prepara una escritura para ese instante sin tocar nada; si falla, las demás siguen. */
export type Preparar = (momento: number) => Lote

interface Pedido {
  preparar: Preparar
  cumplir(respuesta: Lote['respuesta']): void
  fallar(error: unknown): void
}

export type Tandas = ReturnType<typeof crearTandas>

/**
 * Las escrituras que llegan a la vez comparten un viaje al disco. A nadie se le responde, ni se entera quien
 * escucha, hasta que están a salvo.
 */
export function crearTandas(
  documentos: Documentos,
  alCambiar: (cambios: Map<string, Cambio>, momento: number) => void,
) {
  let cola: Pedido[] = []

  function despachar() {
    const tanda = cola
    cola = []
    if (!tanda.length) return
    const cambios = new Map<string, Cambio>()
    const avisos: (() => void)[] = []

    function aplicar({ preparar, cumplir, fallar }: Pedido) {
      const momento = documentos.siguiente()
      let lote: Lote
      try {
        lote = preparar(momento)
      } catch (error) {
        avisos.push(() => fallar(error))
        return
      }
      for (const [ruta, campos] of lote.cambios) {
        const { antes, despues } = documentos.poner(ruta, campos, momento)
        cambios.set(ruta, { antes: cambios.has(ruta) ? cambios.get(ruta)?.antes : antes, despues })
      }
      avisos.push(() => cumplir(lote.respuesta))
    }

    try {
      documentos.transaccion(() => tanda.forEach(aplicar))
    } catch (error) {
      console.error('No se pudo guardar:', error)
      for (const { fallar } of tanda) fallar(new Fallo('UNAVAILABLE', 'No se pudo guardar.'))
      return
    }
    for (const avisar of avisos) avisar()
    if (!cambios.size) return
    try {
      alCambiar(cambios, documentos.ultimo())
    } catch (error) {
      // Lo escrito, escrito está: que alguien no se pueda enterar no acaba con el servidor.
      console.error(error)
    }
  }

  return {
    escribir(preparar: Preparar) {
      return new Promise<Lote['respuesta']>((cumplir, fallar) => {
        if (!cola.length) setImmediate(despachar)
        cola.push({ preparar, cumplir, fallar })
      })
    },

    /** Escribe, con lo que ya esperaba, antes de volver. */
    escribirYa(preparar: Preparar) {
      let fallo: unknown
      cola.push({
        preparar,
        cumplir() {},
        fallar(error) {
          fallo = error
        },
      })
      despachar()
      if (fallo) throw fallo
    },

    despachar,
  }
}
