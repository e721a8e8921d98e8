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
  let respuesta: ServerResponse | undefined
  let escrito = 0
  let tope = 0
  let solaDesde = Date.now()
  let octetos = 0

  function vaciar() {
    if (!respuesta || !porMandar.length) return
    const mandados = porMandar
    const trozos = mandados.map(({ numero, texto }) => enTrozo(`[[${numero},[${texto}]]]`)).join('')
    respuesta.write(trozos, error => {
      if (!error) for (const { alSalir } of mandados) alSalir?.()
    })
    escrito += trozos.length
    sinConfirmar = sinConfirmar.concat(porMandar)
    porMandar = []
    if (escrito > tope) soltar()
  }

  /** El cliente pide otra respuesta enseguida, y al pedirla dice qué ha recibido. */
  function soltar() {
    respuesta?.end()
    respuesta = undefined
    solaDesde = Date.now()
  }

  function confirmar(hasta: number) {
    sinConfirmar = sinConfirmar.filter(({ numero }) => numero > hasta)
    octetos = peso()
  }

  /** El texto es JSON. Lo que se manda de una sentada viaja junto. */
  function enviar(texto: string, alSalir?: () => void) {
    octetos += texto.length
    if (porMandar.push({ numero: ++ultimo, texto, alSalir }) === 1) queueMicrotask(vaciar)
  }

  const peso = () => [...sinConfirmar, ...porMandar].reduce((suma, { texto }) => suma + texto.length, 0)

  return {
    pendiente: () => octetos,
    vaciarTodo() {
      porMandar = []
      sinConfirmar = []
      octetos = 0
      soltar()
    },
    enviar,
    confirmar,
    soltar,

    /** `porTrozos` es falso si algo entre los dos retiene la respuesta hasta que acaba. */
    conectar(nueva: ServerResponse, recibido: number, porTrozos: boolean) {
      soltar()
      confirmar(recibido)
      porMandar = [...sinConfirmar, ...porMandar]
      sinConfirmar = []
      respuesta = nueva
      escrito = 0
      tope = porTrozos ? LIMITES.porRespuesta : 0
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
    peso,
    /** Si alguien escucha, hasta qué mensaje se le ha mandado, y cuántos octetos tiene pendientes. */
    estado: () => [respuesta ? 1 : 0, ultimo - porMandar.length, 0],
  }
}

/** La longitud va en unidades de UTF-16, no en octetos. */
export const enTrozo = (texto: string) => `${texto.length}\n${texto}`
