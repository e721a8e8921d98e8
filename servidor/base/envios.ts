import type { Corriente, Remitente, Sesion } from './canales.ts'
import { leerRaiz } from './lectura.ts'
import { Fallo } from './protocolo.ts'
import type { Recibos } from './recibos.ts'
import type { Preparar, Tandas } from './tandas.ts'

/** Cómo se prepara lo que alguien quiere escribir, con su permiso ya mirado. Falla si escribe demasiado. */
export type PrepararPara = (
  escrituras: unknown,
  raiz: string,
  quien: Remitente & { /** Lo que ocupaba escrito. */ peso: number },
) => Preparar

/** Las que el SDK manda sin esperar respuesta: lo que repite tras un corte está entre las primeras. */
const SIN_RESPUESTA = 10

/**
 * Las escrituras del SDK. Si una falla, las de detrás no se hacen: el cliente las repite en otra sesión, y hechas
 * dos veces un incremento contaría doble.
 */
export function abrirEnvios(
  sesion: Sesion,
  tandas: Tandas,
  recibos: Recibos,
  prepararPara: PrepararPara,
): Corriente {
  const { credencial, desde } = sesion
  const persona = credencial?.sub ?? ''
  const porEntregar = new Set<number>()
  let raiz: string | undefined
  let mensajes = 0
  let rota = false
  let cerrada = false
  /** Lo que repite va delante de todo lo nuevo. */
  let soloRepite = true

  return {
    recibir({ database, writes }, peso) {
      const streamToken = btoa(String(++mensajes))
      if (!raiz) {
        raiz = leerRaiz(database)
        sesion.enviar(JSON.stringify({ streamId: '1', streamToken }))
        return
      }
      const preparar = prepararPara(writes, raiz, { credencial, desde, peso })
      const puedeRepetir = mensajes <= 1 + SIN_RESPUESTA
      let recibo: number | undefined

      const escrito = tandas.escribir({ persona, peso }, momento => {
        if (rota) throw new Fallo('ABORTED', 'Falló una escritura anterior.')
        rota = true
        const hecha = recibos.hacerSinSello(persona, writes, soloRepite && puedeRepetir, () =>
          preparar(momento),
        )
        rota = false
        soloRepite &&= hecha.repetida
        recibo = hecha.recibo
        return hecha.lote
      })
      escrito.then(
        respuesta => {
          if (recibo !== undefined) porEntregar.add(recibo)
          if (cerrada) soltar()
          sesion.enviar(JSON.stringify({ streamToken, ...respuesta }), () => {
            if (recibo === undefined) return
            porEntregar.delete(recibo)
            recibos.entregado(recibo)
          })
        },
        error => {
          // También si falló el disco, cuando ya parecía hecha.
          rota = true
          sesion.fallar(error)
        },
      )
    },
    cerrar() {
      cerrada = true
      soltar()
    },
  }

  function soltar() {
    porEntregar.forEach(recibos.soltar)
  }
}
