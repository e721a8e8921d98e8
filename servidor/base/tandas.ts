import { LIMITES } from '../limites.ts'
import type { Cambio, Documentos } from './documentos.ts'
import type { Lote } from './escrituras.ts'
import { Fallo } from './protocolo.ts'
import { porTurno } from './turno.ts'
import { crearVueltas } from './vueltas.ts'

/** Prepara una escritura para ese instante sin tocar nada; si falla, las demás siguen. */
export type Preparar = (momento: number) => Lote

/** Quién escribe, y lo que ocupa lo que manda. */
interface Remite {
  persona?: string
  peso: number
}

interface Pedido extends Remite {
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
  const espera = crearVueltas<Pedido>()

  function encolar(pedido: Pedido) {
    const suyas = espera.de(pedido.persona)
    const peso = suyas.reduce((suma, { peso }) => suma + peso, pedido.peso)
    if (suyas.length && peso > LIMITES.porEscribir)
      throw new Fallo('RESOURCE_EXHAUSTED', 'Hay demasiado por escribir.')
    if (!espera.hay()) setImmediate(despachar)
    espera.poner(pedido.persona, pedido)
  }

  /** Si hay para mucho rato, hace una parte y deja que entre lo que espere a la puerta. */
  function despachar(plazo = LIMITES.turno / 2) {
    const hasta = performance.now() + plazo
    const tanda: Pedido[] = []
    const cambios = new Map<string, Cambio>()
    const avisos: (() => void)[] = []

    function aplicar({ preparar, cumplir, fallar }: Pedido) {
      const momento = documentos.siguiente()
      let lote: Lote
      try {
        lote = porTurno(() => preparar(momento))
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

    if (!espera.hay()) return
    try {
      documentos.transaccion(() => {
        do {
          const pedido = espera.sacar() as Pedido
          tanda.push(pedido)
          aplicar(pedido)
        } while (espera.hay() && performance.now() < hasta)
      })
    } catch (error) {
      console.error('No se pudo guardar:', error)
      for (const { fallar } of tanda) fallar(new Fallo('UNAVAILABLE', 'No se pudo guardar.'))
      return
    } finally {
      if (espera.hay()) setImmediate(despachar)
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

  const despacharTodo = () => despachar(Number.POSITIVE_INFINITY)

  return {
    escribir(remite: Remite, preparar: Preparar) {
      return new Promise<Lote['respuesta']>((cumplir, fallar) => {
        encolar({ ...remite, preparar, cumplir, fallar })
      })
    },

    /** Escribe, con lo que ya esperaba, antes de volver. */
    escribirYa(preparar: Preparar) {
      let fallo: unknown
      encolar({
        peso: 0,
        preparar,
        cumplir() {},
        fallar(error) {
          fallo = error
        },
      })
      despacharTodo()
      if (fallo) throw fallo
    },

    despachar: despacharTodo,
  }
}
