import { randomBytes } from 'node:crypto'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { direccionDe, leerOctetos } from '../http.ts'
import { LIMITES } from '../limites.ts'
import { explicar } from './fallos.ts'
import { leerFormulario } from './formulario.ts'
import { leerMensaje, type Objeto } from './lectura.ts'
import { Fallo } from './protocolo.ts'
import type { Credencial } from './reglas/tipos.ts'
import { crearSalida, enTrozo, type Salida } from './salida.ts'
import { esperarTurno, porTurno, seguir } from './turno.ts'

/** Quién pide: su cuenta, si entró en ella, y desde qué dirección. */
export interface Remitente {
  readonly credencial: Credencial | null
  readonly desde: string
}

/** Un cliente conectado, para quien atiende sus mensajes. */
export interface Sesion extends Remitente {
  /** Manda un mensaje ya escrito en JSON, y avisa cuando ha salido de aquí. */
  enviar(mensaje: string, alSalir?: () => void): void
  /** Cuenta el fallo y deja de atender: lo que viniera detrás, el cliente lo repetirá en otra sesión. */
  fallar(error: unknown): void
}

export interface Corriente {
  /** `peso` es lo que ocupaba escrito. */
  recibir(mensaje: Objeto, peso: number): void
  cerrar(): void
}

interface Canal extends Sesion {
  sid: string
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
  contar(quien: Remitente): void
}

/** Las conversaciones del SDK, de ida y vuelta sobre peticiones HTTP corrientes. */
export function crearCanales(porteria: Porteria, corrientes: Record<string, (sesion: Sesion) => Corriente>) {
  const canales = new Map<string, Canal>()
  /** Los mismos, por persona; los de quienes no han entrado van juntos. */
  const porPersona = new Map<string | undefined, Set<Canal>>()
  const latido = setInterval(repasar, LIMITES.latido).unref()

  function abrir(tipo: string, desde: string, autorizacion?: string): string {
    let credencial: Credencial | null = null
    let rechazo: unknown
    try {
      credencial = porteria.identificar(autorizacion)
    } catch (error) {
      rechazo = error
    }
    const suyos = porPersona.get(credencial?.sub) ?? new Set()
    if (suyos.size >= LIMITES.sesionesPorPersona) cerrarCallada(suyos)
    if (canales.size >= LIMITES.sesiones) cerrarCallada(mayor(porPersona.values(), ({ size }) => size))

    const salida = crearSalida()
    const canal: Canal = {
      sid: randomBytes(16).toString('base64url'),
      credencial,
      desde,
      autorizacion,
      salida,
      siguiente: 0,
      enviar(texto, alSalir) {
        if (!canal.corriente) return
        salida.enviar(texto, alSalir)
        if (salida.peso() > LIMITES.porRespuesta) aligerar(suyos)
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
    canales.set(canal.sid, canal)
    porPersona.set(credencial?.sub, suyos.add(canal))
    return canal.sid
  }

  /** Quien no lee no llena la memoria: pierde lo que le esperaba, y al volver lo pide otra vez. */
  function aligerar(suyos: Set<Canal>) {
    if ([...suyos].reduce((suma, { salida }) => suma + salida.peso(), 0) <= LIMITES.sinLeer) return
    const cargado = mayor(suyos, ({ salida }) => salida.peso())
    cargado.salida.olvidar()
    cargado.fallar(new Fallo('RESOURCE_EXHAUSTED', 'Hay demasiado sin leer.'))
  }

  /** Así quien llega siempre entra. A la que se cierra por error, su cliente la abre de nuevo. */
  function cerrarCallada(suyos: Iterable<Canal>) {
    cerrar(mayor(suyos, ({ salida }) => salida.ausencia()).sid)
  }

  function recibir(canal: Canal, cuerpo: Buffer) {
    let desde = 0
    for (const [clave, valor] of leerFormulario(cuerpo)) {
      if (clave === 'ofs') desde = Number(valor)
      const [, lugar] = /^req(\d+)___data__$/.exec(clave) ?? []
      const numero = desde + Number(lugar)
      if (!(numero >= canal.siguiente)) continue
      canal.siguiente = numero + 1
      // Tras un fallo no se atiende nada más, ni se lee.
      if (!canal.corriente) continue
      try {
        porteria.contar(canal)
        // Quien borró su cuenta no sigue escribiendo por la sesión que dejó abierta.
        porteria.identificar(canal.autorizacion)
        seguir()
        canal.corriente.recibir(leerMensaje(valor), valor.length)
      } catch (error) {
        canal.fallar(error)
      }
    }
  }

  function cerrar(sid: string) {
    const canal = canales.get(sid)
    if (!canal) return
    canales.delete(sid)
    const persona = canal.credencial?.sub
    const suyos = porPersona.get(persona)
    suyos?.delete(canal)
    if (!suyos?.size) porPersona.delete(persona)
    canal.corriente?.cerrar()
    canal.corriente = undefined
    canal.salida.soltar()
  }

  /** Da señal de vida, y despide a quien se fue y a quien ya no puede estar. */
  function repasar() {
    for (const [sid, canal] of canales) {
      // La que falló lo dijo hace rato: su cliente tendría que haberla cerrado.
      if (canal.salida.ausencia() > LIMITES.abandono || !canal.corriente) {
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
      respuesta.setHeader('X-Content-Type-Options', 'nosniff')
      const conocido = canales.has(pedido.get('SID') ?? '')
      const cuerpo = await leerOctetos(peticion, conocido ? LIMITES.cuerpo : LIMITES.saludo)
      const sid = pedido.get('SID') ?? abrir(tipo, direccionDe(peticion), leerAutorizacion(cuerpo))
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
        await esperarTurno(canal.credencial?.sub)
        porTurno(() => recibir(canal, cuerpo))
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

function mayor<T>(todos: Iterable<T>, medir: (uno: T) => number): T {
  return [...todos].reduce((uno, otro) => (medir(otro) > medir(uno) ? otro : uno))
}

/** La primera petición trae las cabeceras escritas en el formulario; las demás no las llevan. */
function leerAutorizacion(cuerpo: Buffer): string | undefined {
  // Una copia: descifrar el formulario lo gasta, y sus mensajes están por leer.
  for (const [clave, valor] of leerFormulario(Buffer.from(cuerpo)))
    if (clave === 'headers') return /^authorization: *(.+)$/im.exec(valor)?.[1].trim()
}
