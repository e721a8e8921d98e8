import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { type WebSocket, WebSocketServer } from 'ws'
import type { Base } from '../tipos.ts'
import { canalValido, impedimento } from './admision.ts'
import { LIMITES } from './limites.ts'
import { type Anuncio, leerMensaje } from './mensajes.ts'

const PROTOCOLO = 'pradelo-reacciones'

interface Enchufe {
  ws: WebSocket
  uid: string
  canal: string
  /** La voz que anunció por aquí; los enchufes de reacciones no anuncian ninguna. */
  voz?: Anuncio
  ultimaSenal: number
  mensajes: number
}

export interface OpcionesDeReacciones {
  base: Pick<Base, 'leer' | 'personaDe'>
  /** Nadie anuncia como suya la voz de otro. */
  esSuVoz(sesion: string, uid: string, canal: string): boolean
}

/** Lo que los de una sala se dicen al momento: reacciones, posiciones y qué voz es de quién. */
export function abrirReacciones({ base, esSuVoz }: OpcionesDeReacciones) {
  const enchufes = new Set<Enchufe>()
  const servidor = new WebSocketServer({
    noServer: true,
    maxPayload: LIMITES.bytesPorMensaje,
    // El segundo protocolo que ofrecen es su token: no se les devuelve.
    handleProtocols: () => PROTOCOLO,
  })
  const enSala = (canal: string) => [...enchufes].filter(enchufe => enchufe.canal === canal)

  function subir(peticion: IncomingMessage, enchufe: Duplex, cabeza: Buffer, direccion: URL) {
    const canal = direccion.searchParams.get('canal')
    const [protocolo, token = ''] = (peticion.headers['sec-websocket-protocol'] ?? '').split(/\s*,\s*/)
    const uid = protocolo === PROTOCOLO ? base.personaDe(token)?.uid : undefined
    if (!uid) return rechazar(enchufe, '401 Unauthorized')
    if (!canalValido(canal) || impedimento(base, uid, canal)) return rechazar(enchufe, '403 Forbidden')
    const suyos = [...enchufes].filter(otro => otro.uid === uid)
    if (enchufes.size >= LIMITES.enchufes || suyos.length >= LIMITES.enchufesPorPersona)
      return rechazar(enchufe, '503 Service Unavailable')
    servidor.handleUpgrade(peticion, enchufe, cabeza, ws =>
      entrar({ ws, uid, canal, ultimaSenal: Date.now(), mensajes: 0 }),
    )
  }

  function entrar(yo: Enchufe) {
    const { ws, uid, canal } = yo
    const voces = enSala(canal).flatMap(otro => (otro.voz ? [{ uid: otro.uid, v: otro.voz }] : []))
    if (voces.length > 0) mandar(yo, JSON.stringify({ vs: voces }))
    enchufes.add(yo)

    ws.on('error', () => ws.terminate())
    ws.on('pong', () => {
      yo.ultimaSenal = Date.now()
    })
    ws.on('message', (datos, binario) => {
      yo.ultimaSenal = Date.now()
      yo.mensajes += 1
      if (binario || yo.mensajes > LIMITES.mensajesPorRonda) return
      const texto = String(datos)
      if (texto === 'ping') return mandar(yo, 'pong')
      const mensaje = leerMensaje(texto)
      if (!mensaje) return
      if ('v' in mensaje) {
        if (!esSuVoz(mensaje.v.s, uid, canal)) return
        yo.voz = mensaje.v
      }
      repartir(canal, { uid, ...mensaje }, yo)
    })
    ws.on('close', () => {
      enchufes.delete(yo)
      // Quien vuelve por otro enchufe ya la anunció allí: el viejo se cierra después y no la da por acabada.
      const sesion = yo.voz?.s
      if (sesion && !enSala(canal).some(otro => otro.voz?.s === sesion))
        repartir(canal, { uid, v: null, s: sesion })
    })
  }

  function repartir(canal: string, mensaje: object, menos?: Enchufe) {
    const texto = JSON.stringify(mensaje)
    for (const otro of enSala(canal)) if (otro !== menos) mandar(otro, texto)
  }

  /** Esa sesión de voz terminó aunque su dueño siga en la sala: los demás dejan de esperarla. */
  function callar(canal: string, sesion: string) {
    const suyos = enSala(canal).filter(enchufe => enchufe.voz?.s === sesion)
    for (const enchufe of suyos) enchufe.voz = undefined
    if (suyos.length > 0) repartir(canal, { uid: suyos[0].uid, v: null, s: sesion })
  }

  /** Saca a quien ya no puede estar y a quien ya no está. */
  function ronda() {
    for (const enchufe of enchufes) {
      const { ws, uid, canal, ultimaSenal } = enchufe
      const callado = Date.now() - ultimaSenal
      enchufe.mensajes = 0
      if (impedimento(base, uid, canal)) ws.close(4403, 'fuera')
      else if (callado > LIMITES.darPorMuertoMs) ws.terminate()
      else if (callado > LIMITES.preguntarTrasMs) ws.ping()
    }
  }

  function cerrar() {
    for (const { ws } of enchufes) ws.terminate()
    servidor.close()
  }

  return { subir, callar, ronda, cerrar }
}

function mandar({ ws }: Enchufe, texto: string) {
  if (ws.bufferedAmount > LIMITES.bytesSinLeer) ws.terminate()
  else if (ws.readyState === ws.OPEN) ws.send(texto)
}

function rechazar(enchufe: Duplex, estado: string) {
  enchufe.on('error', () => {})
  enchufe.end(`HTTP/1.1 ${estado}\r\nConnection: close\r\nContent-Length: 0\r\n\r\n`)
}
