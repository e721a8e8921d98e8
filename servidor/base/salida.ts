import type { ServerResponse } from 'node:http'
import { LIMITES } from '../limites.ts'

export type Salida = ReturnType<typeof crearSalida>

interface Mensaje {
  numero: number
  texto: string
  alSalir?: () => void
}

/**
 * Lo que el servidor le manda a un cliente. Viaja por una respuesta que no se acaba, y cada mensaje se guarda
 * hasta que el cliente dice que lo tiene.
 */
export function crearSalida() {
  let porMandar: Mensaje[] = []
  let sinConfirmar: Mensaje[] = []
  let ultimo = 0
  /** Lo que pesan los mensajes guardados. */
  let peso = 0
  let respuesta: ServerResponse | undefined
  let escrito = 0
  let porTrozos = true
  let solaDesde = Date.now()

  /** Una respuesta lleva un poco: lo demás espera en la cola, no repetido en la conexión de quien lee despacio. */
  function vaciar() {
    if (!respuesta || !porMandar.length) return
    let cuantos = 0
    let trozos = ''
    while (cuantos < porMandar.length && (!cuantos || escrito + trozos.length <= LIMITES.porRespuesta)) {
      const { numero, texto } = porMandar[cuantos++]
      trozos += enTrozo(`[[${numero},[${texto}]]]`)
    }
    const mandados = porMandar.splice(0, cuantos)
    respuesta.write(trozos, error => {
      if (!error) for (const { alSalir } of mandados) alSalir?.()
    })
    escrito += trozos.length
    sinConfirmar.push(...mandados)
    if (porMandar.length || escrito > LIMITES.porRespuesta || !porTrozos) soltar()
  }

  /** El cliente pide otra respuesta enseguida, y al pedirla dice qué ha recibido. */
  function soltar() {
    respuesta?.end()
    respuesta = undefined
    solaDesde = Date.now()
  }

  function confirmar(hasta: number) {
    const recibidos = sinConfirmar.findIndex(({ numero }) => !(numero <= hasta))
    const fuera = sinConfirmar.splice(0, recibidos < 0 ? sinConfirmar.length : recibidos)
    for (const { texto } of fuera) peso -= texto.length
  }

  /** El texto es JSON. Lo que se manda de una sentada viaja junto. */
  function enviar(texto: string, alSalir?: () => void) {
    peso += texto.length
    if (porMandar.push({ numero: ++ultimo, texto, alSalir }) === 1) queueMicrotask(vaciar)
  }

  return {
    enviar,
    confirmar,
    soltar,

    /** Olvida lo que el cliente no ha recibido. */
    olvidar() {
      porMandar = []
      sinConfirmar = []
      peso = 0
    },

    /** `llegaPorTrozos` es falso si algo entre los dos retiene la respuesta hasta que acaba. */
    conectar(nueva: ServerResponse, recibido: number, llegaPorTrozos: boolean) {
      soltar()
      confirmar(recibido)
      porMandar = [...sinConfirmar, ...porMandar]
      sinConfirmar = []
      respuesta = nueva
      escrito = 0
      porTrozos = llegaPorTrozos
      nueva.flushHeaders()
      nueva.on('close', () => {
        if (respuesta === nueva) soltar()
      })
      // El cliente mide lo que tarda el primer dato para saber si la respuesta le llega por trozos.
      if (porTrozos && !porMandar.length) enviar('"noop"')
      vaciar()
    },

    /** Cuánto lleva sin nadie que escuche. */
    ausencia: () => (respuesta ? 0 : Date.now() - solaDesde),
    peso: () => peso,
    /** Si alguien escucha, hasta qué mensaje se le ha mandado, y cuántos octetos tiene pendientes. */
    estado: () => [respuesta ? 1 : 0, ultimo - porMandar.length, 0],
  }
}

/** La longitud va en unidades de UTF-16, no en octetos. */
export const enTrozo = (texto: string) => `${texto.length}\n${texto}`
