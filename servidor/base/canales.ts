import { randomBytes } from 'node:crypto'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { leerCuerpo } from '../http.ts'
import { LIMITES } from '../limites.ts'
import { explicar } from './fallos.ts'
import { esObjeto, mal, type Objeto } from './lectura.ts'
import { Fallo } from './protocolo.ts'
import type { Credencial } from './reglas/tipos.ts'
import { crearSalida, enTrozo, type Salida } from './salida.ts'

/** Un cliente conectado, para quien atiende sus mensajes. */
export interface Sesion {
  readonly credencial: Credencial | null
  /** Manda un mensaje ya escrito en JSON, y avisa cuando ha salido de aquí. */
  enviar(mensaje: string, alSalir?: () => void): void
  /** Cuenta el fallo y deja de atender: lo que viniera detrás, el cliente lo repetirá en otra sesión. */
  fallar(error: unknown): void
}

export interface Corriente {
  recibir(mensaje: Objeto): void
  cerrar(): void
}

interface Canal extends Sesion {
  autorizacion?: string
  salida: Salida
  /** El número del siguiente mensaje del cliente; los anteriores son repeticiones. */
  siguiente: number
  /** Quien atiende, mientras nada falle. */
  corriente?: Corriente
}

interface Porteria {
  /** Quién es, según su cabecera Authorization; falla si lo que trae no vale. */
  identificar(autorizacion?: string): Credencial | null
  /** Falla si pide demasiado. */
  contar(credencial: Credencial | null): void
}

/** Las conversaciones del SDK, de ida y vuelta sobre peticiones HTTP corrientes. */
export function crearCanales(porteria: Porteria, corrientes: Record<string, (sesion: Sesion) => Corriente>) {
  const canales = new Map<string, Canal>()
  const latido = setInterval(repasar, LIMITES.latido).unref()

  function abrir(tipo: string, autorizacion?: string): string {
    let credencial: Credencial | null = null
    let rechazo: unknown
    try {
      credencial = porteria.identificar(autorizacion)
    } catch (error) {
      rechazo = error
    }
    const suyos = [...canales.values()].filter(canal => canal.credencial?.sub === credencial?.sub)
    if (canales.size >= LIMITES.sesiones || suyos.length >= LIMITES.sesionesPorPersona)
      throw new Fallo('RESOURCE_EXHAUSTED', 'Hay demasiadas sesiones abiertas.')

    const salida = crearSalida()
    const canal: Canal = {
      credencial,
      autorizacion,
      salida,
      siguiente: 0,
      enviar(texto, alSalir) {
        if (!canal.corriente) return
        salida.enviar(texto, alSalir)
        if (salida.pendiente() <= LIMITES.sinLeer) return
        canal.corriente.cerrar()
        canal.corriente = undefined
        salida.vaciarTodo()
      },
      fallar(error) {
        if (!canal.corriente) return
        canal.corriente.cerrar()
        canal.corriente = undefined
        const { http: code, estado: status, mensaje: message } = explicar(error)
        salida.enviar(JSON.stringify({ error: { code, status, message } }))
      },
    }
    canal.corriente = corrientes[tipo](canal)
    // Dicho dentro de la sesión, el cliente sabe que ha de renovar su token.
    if (rechazo) canal.fallar(rechazo)
    const sid = randomBytes(16).toString('base64url')
    canales.set(sid, canal)
    return sid
  }

  function recibir(canal: Canal, formulario: URLSearchParams) {
    const desde = Number(formulario.get('ofs'))
    for (const [clave, valor] of formulario) {
      const [, lugar] = /^req(\d+)___data__$/.exec(clave) ?? []
      const numero = desde + Number(lugar)
      if (!(numero >= canal.siguiente)) continue
      canal.siguiente = numero + 1
      try {
        porteria.contar(canal.credencial)
        const mensaje: unknown = JSON.parse(valor)
        canal.corriente?.recibir(esObjeto(mensaje) ? mensaje : mal('Se esperaba un mensaje.'))
      } catch (error) {
        canal.fallar(error)
      }
    }
  }

  function cerrar(sid: string) {
    const canal = canales.get(sid)
    canales.delete(sid)
    canal?.corriente?.cerrar()
    canal?.salida.soltar()
  }

  /** Da señal de vida, y despide a quien se fue, a quien no lee y a quien ya no puede estar. */
  function repasar() {
    for (const [sid, canal] of canales) {
      if (canal.salida.ausencia() > LIMITES.abandono || canal.salida.peso() > LIMITES.sinLeer) {
        cerrar(sid)
        continue
      }
      canal.enviar('"noop"')
      try {
        porteria.identificar(canal.autorizacion)
      } catch (error) {
        canal.fallar(error)
      }
    }
  }

  return {
    async atender(
      tipo: string,
      pedido: URLSearchParams,
      peticion: IncomingMessage,
      respuesta: ServerResponse,
    ) {
      respuesta.setHeader('Content-Type', 'text/plain; charset=utf-8')
      respuesta.setHeader('Cache-Control', 'no-store')
      const formulario = new URLSearchParams(await leerCuerpo(peticion, LIMITES.cuerpo))
      const sid = pedido.get('SID') ?? abrir(tipo, leerAutorizacion(formulario))
      const canal = canales.get(sid)
      if (!canal) {
        // El cliente reconoce estas palabras, y abre otra sesión.
        respuesta.writeHead(400).end('Unknown SID')
      } else if (pedido.get('TYPE') === 'terminate') {
        cerrar(sid)
        respuesta.end()
      } else if (pedido.get('RID') === 'rpc') {
        canal.salida.conectar(respuesta, Number(pedido.get('AID')), pedido.get('CI') !== '1')
      } else {
        canal.salida.confirmar(Number(pedido.get('AID')))
        recibir(canal, formulario)
        const bienvenida = [[0, ['c', sid, '', 8, 12, LIMITES.latido]]]
        respuesta.end(enTrozo(JSON.stringify(pedido.has('SID') ? canal.salida.estado() : bienvenida)))
      }
    },

    cerrar() {
      clearInterval(latido)
      for (const sid of canales.keys()) cerrar(sid)
    },
  }
}

/** La primera petición trae las cabeceras escritas en el formulario; las demás no las llevan. */
function leerAutorizacion(formulario: URLSearchParams): string | undefined {
  return /^authorization: *(.+)$/im.exec(formulario.get('headers') ?? '')?.[1].trim()
}
