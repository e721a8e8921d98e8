import type { Corriente, Sesion } from './canales.ts'
import { leerRaiz } from './lectura.ts'
import { Fallo } from './protocolo.ts'
import type { Recibos } from './recibos.ts'
import type { Credencial } from './reglas/tipos.ts'
import type { Preparar, Tandas } from './tandas.ts'

/** Cómo se prepara lo que alguien quiere escribir, con su permiso ya mirado. */
export type PrepararPara = (escrituras: unknown, raiz: string, credencial: Credencial | null) => Preparar

/**
 * Las escrituras del SDK, que manda varias sin esperar respuesta. Si una falla, las de detrás no se hacen: el
 * cliente las repite en otra sesión, y hechas dos veces un incremento contaría doble.
 */
export function abrirEnvios(
  sesion: Sesion,
  tandas: Tandas,
  recibos: Recibos,
  prepararPara: PrepararPara,
): Corriente {
  let raiz: string | undefined
  let mensajes = 0
  let rota = false
  /** Lo que el SDK repite tras una caída va delante de todo lo nuevo. */
  let repite = true

  return {
    recibir({ database, writes }) {
      const streamToken = btoa(String(++mensajes))
      if (!raiz) {
        raiz = leerRaiz(database)
        sesion.enviar(JSON.stringify({ streamId: '1', streamToken }))
        return
      }
      const preparar = prepararPara(writes, raiz, sesion.credencial)
      let recibo: number
      const escrito = tandas.escribir(momento => {
        if (rota) throw new Fallo('ABORTED', 'Falló una escritura anterior.')
        rota = true
        const hecho = recibos.hacer(sesion.credencial?.sub ?? '', writes, repite, () => {
          repite = false
          return preparar(momento)
        })
        rota = false
        recibo = hecho.recibo
        return hecho.lote
      })
      escrito.then(
        respuesta =>
          sesion.enviar(JSON.stringify({ streamToken, ...respuesta }), () => {
            repite = false
            recibos.entregado(recibo)
          }),
        error => sesion.fallar(error),
      )
    },
    cerrar() {},
  }
}
