import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { type WebSocket, WebSocketServer } from 'ws'
import { canalValido } from '../../src/salas/canales.ts'
import type { Base } from '../tipos.ts'
import { impedimento } from './admision.ts'
import { llevarGente } from './gente.ts'
import { llevarLecturas } from './lectura.ts'
import { LIMITES } from './limites.ts'
import { type Anuncio, leerMensaje } from './mensajes.ts'
import { llevarPresencia } from './presencia.ts'
import { llevarPresentes } from './presentes.ts'

const PROTOCOLO = 'pradelo-reacciones'

interface Enchufe {
  ws: WebSocket
  uid: string
  canal: string
  ultimaSenal: number
  /** Quiere saber quién hay. */
  sigueLaLista?: boolean
}

interface Voz {
  v: Anuncio
  /** El último enchufe que la anunció: al cerrarse, la voz termina. */
  por: Enchufe
}

export interface OpcionesDeReacciones {
  base: Pick<Base, 'leer' | 'listar' | 'escribir' | 'seguir' | 'personaDe' | 'existe'>
  /** Nadie anuncia como suya la voz de otro. */
  esSuVoz(sesion: string, uid: string, canal: string): boolean
}

/** Lo que los de una sala se dicen al momento: reacciones, posiciones y qué voz es de quién. */
export function abrirReacciones({ base, esSuVoz }: OpcionesDeReacciones) {
  const enchufes = new Set<Enchufe>()
  /** Por sesión, en el orden en que se anunciaron. */
  const voces = new Map<string, Voz>()
  /** Cuántos mensajes mandó cada persona en esta ronda, con todos sus enchufes. */
  let mandados = new Map<string, number>()
  const presentes = llevarPresentes(base)
  const servidor = new WebSocketServer({
    noServer: true,
    maxPayload: LIMITES.bytesPorMensaje,
    // El segundo protocolo que ofrecen es su token: no se les devuelve.
    handleProtocols: () => PROTOCOLO,
  })
  const enSala = (canal: string) => [...enchufes].filter(enchufe => enchufe.canal === canal)
  const gente = llevarGente({
    base,
    estaAqui: (uid, canal) => enSala(canal).some(enchufe => enchufe.uid === uid),
    alEncontrar(uid, canal) {
      if (!vozDe(uid, canal)) presentes.quedoSinVoz(uid, canal)
    },
    contar: (canal, mensaje) => repartir(canal, mensaje, ({ sigueLaLista }) => sigueLaLista === true),
  })
  const apuntarPresencia = llevarPresencia(base, gente)
  const seguirLasLecturas = llevarLecturas(base, presentes.sinVoz)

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
      entrar({ ws, uid, canal, ultimaSenal: Date.now() }),
    )
  }

  function entrar(yo: Enchufe) {
    const { ws, uid, canal } = yo
    const vs = [...new Set(enSala(canal).map(otro => otro.uid))]
      .map(uid => ({ uid, v: vozDe(uid, canal) }))
      .filter(({ v }) => v)
    if (vs.length > 0) mandar(yo, JSON.stringify({ vs }))
    enchufes.add(yo)

    ws.on('error', () => ws.terminate())
    ws.on('pong', () => {
      yo.ultimaSenal = Date.now()
    })
    ws.on('message', (datos, binario) => {
      yo.ultimaSenal = Date.now()
      if (binario || !cabeOtro(uid, 1)) return
      const texto = String(datos)
      if (texto === 'ping') return mandar(yo, 'pong')
      const mensaje = leerMensaje(texto)
      if (!mensaje || ('l' in mensaje && !cabeOtro(uid, LIMITES.mensajesPorReaccion))) return
      if ('q' in mensaje) {
        // La lista entera de una sala llena cuesta: se da una vez, y luego llega lo que cambia.
        if (yo.sigueLaLista) return
        mandar(yo, JSON.stringify(gente.empezar(uid, canal)))
        yo.sigueLaLista = true
        return
      }
      if (!('v' in mensaje)) return repartir(canal, { uid, ...mensaje }, otro => otro !== yo)
      if (!esSuVoz(mensaje.v.s, uid, canal)) return
      const antes = voces.get(mensaje.v.s)
      if (!antes) presentes.llego(uid, canal)
      voces.set(mensaje.v.s, { v: mensaje.v, por: yo })
      // Lo que se repite cada tanto ya lo saben todos, y a quien llega se le dice al entrar.
      if (antes?.por === yo && antes.v.t === mensaje.v.t) return
      repartir(canal, { uid, v: vozDe(uid, canal) }, otro => otro !== yo)
    })
    ws.on('close', () => {
      enchufes.delete(yo)
      if (enSala(canal).some(({ sigueLaLista }) => sigueLaLista)) gente.cambio(uid, canal)
      else gente.olvidar(canal)
      for (const [sesion, { por }] of voces) if (por === yo) callar(sesion)
    })
  }

  function cabeOtro(uid: string, cuenta: number): boolean {
    const suyos = (mandados.get(uid) ?? 0) + cuenta
    mandados.set(uid, suyos)
    return suyos <= LIMITES.mensajesPorRonda
  }

  function repartir(canal: string, mensaje: object, aQuien: (enchufe: Enchufe) => boolean) {
    const texto = JSON.stringify(mensaje)
    for (const enchufe of enSala(canal)) if (aQuien(enchufe)) mandar(enchufe, texto)
  }

  /** Los demás oyen de cada persona una sola voz, aunque esté con dos aparatos: la última que publica. */
  function vozDe(uid: string, canal: string): Anuncio | undefined {
    const suyas = [...voces.values()].filter(({ por }) => por.uid === uid && por.canal === canal)
    return (suyas.findLast(({ v }) => v.t) ?? suyas.at(-1))?.v
  }

  /** Esa sesión de voz terminó, siga o no su dueño en la sala: los demás dejan de esperarla. */
  function callar(sesion: string) {
    const voz = voces.get(sesion)
    if (!voz) return
    voces.delete(sesion)
    const { uid, canal } = voz.por
    const otra = vozDe(uid, canal)
    if (!otra) presentes.quedoSinVoz(uid, canal)
    // A la propia persona no se le cuenta: su aplicación la daría por ausente.
    repartir(canal, otra ? { uid, v: otra } : { uid, v: null, s: sesion }, enchufe => enchufe.uid !== uid)
  }

  /** Saca a quien ya no puede estar y a quien ya no está. */
  function ronda() {
    presentes.ronda()
    apuntarPresencia()
    seguirLasLecturas()
    mandados = new Map()
    for (const enchufe of enchufes) {
      const { ws, uid, canal, ultimaSenal } = enchufe
      const callado = Date.now() - ultimaSenal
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
