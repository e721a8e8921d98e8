import { LIMITES } from '../limites.ts'
import type { Cambio, Documentos } from './documentos.ts'
import type { Lote } from './escrituras.ts'
import { Fallo } from './protocolo.ts'
import { estaLleno } from './reserva.ts'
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
    if (!espera.hay()) return
    const hasta = performance.now() + plazo
    const tanda: Pedido[] = []
    function* tomar() {
      do {
        const pedido = espera.sacar() as Pedido
        tanda.push(pedido)
        yield pedido
      } while (espera.hay() && performance.now() < hasta)
    }
    try {
      guardar(tomar(), documentos.transaccion)
    } catch (error) {
      if (estaLleno(error)) apurar(tanda)
      else noSePudo(tanda, error)
    } finally {
      if (espera.hay()) setImmediate(despachar)
    }
  }

  function guardar(pedidos: Iterable<Pedido>, transaccion: (trabajo: () => void) => void) {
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

    transaccion(() => {
      for (const pedido of pedidos) aplicar(pedido)
    })
    for (const avisar of avisos) avisar()
    if (!cambios.size) return
    try {
      alCambiar(cambios, documentos.ultimo())
    } catch (error) {
      // Lo escrito, escrito está: que alguien no se pueda enterar no acaba con el servidor.
      console.error(error)
    }
  }

  /** Con el disco lleno, una a una: así sale adelante la que borra. */
  function apurar(tanda: Pedido[]) {
    const hasta = performance.now() + LIMITES.turno
    const fuera: Pedido[] = []
    for (const pedido of tanda) {
      // Lo que alguien mandó detrás de algo que no cupo espera con ello: las respuestas van por orden.
      const espera = fuera.some(({ persona }) => persona === pedido.persona)
      try {
        if (espera || performance.now() > hasta) fuera.push(pedido)
        else guardar([pedido], documentos.transaccionApurada)
      } catch {
        fuera.push(pedido)
      }
    }
    if (fuera.length) noSePudo(fuera, 'el disco está lleno. Haz sitio en él: lo que falta se guardará solo')
  }

  function noSePudo(pedidos: Pedido[], porque: unknown) {
    console.error('No se pudo guardar:', porque)
    for (const { fallar } of pedidos) fallar(new Fallo('UNAVAILABLE', 'No se pudo guardar.'))
  }

  const despacharTodo = () => despachar(Number.POSITIVE_INFINITY)

  return {
    escribir(remite: Remite, preparar: Preparar) {
      return new Promise<Lote['respuesta']>((cumplir, fallar) => {
        encolar({ ...remite, preparar: momento => porTurno(() => preparar(momento)), cumplir, fallar })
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
