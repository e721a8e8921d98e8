import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { type WebSocket, WebSocketServer } from 'ws'
import { canalValido, DE_JUEGOS } from '../../src/salas/canales.ts'
import { contarCodigos } from '../codigos.ts'
import { impedimento } from './admision.ts'
import { conCadaUno, sinPisarse, siSale } from './aSuTiempo.ts'
import type { BaseDelPortero } from './base.ts'
import { llevarGente } from './gente.ts'
import { llevarLecturas } from './lectura.ts'
import { LIMITES } from './limites.ts'
import { type Anuncio, leerMensaje } from './mensajes.ts'
import { llevarPresencia } from './presencia.ts'
import { llevarPresentes } from './presentes.ts'
import { apuntarQuienJuega } from './quienJuega.ts'

const PROTOCOLO = 'pradelo-reacciones'

interface Enchufe {
  ws: WebSocket
  uid: string
  canal: string
  ultimaSenal: number
  /** Las preguntas seguidas que su teléfono deja sin contestar. Sólo se cuentan en las salas de juegos. */
  sinContestar: number
  /** Cuándo se apuntó que juega. */
  apuntado: number
  /** Quiere saber quién hay. Sólo oye lo que cambia quien ya lo sabe. */
  lista?: 'pedida' | 'sabida'
}

interface Voz {
  v: Anuncio
  /** El último enchufe que la anunció: al cerrarse, la voz termina. */
  por: Enchufe
}

export interface OpcionesDeReacciones {
  base: Pick<BaseDelPortero, 'leer' | 'listar' | 'cambiar' | 'seguir' | 'personaDe' | 'existe'>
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
  const puedeAbrir = contarCodigos()
  const estaAqui = (uid: string, canal: string) => enSala(canal).some(enchufe => enchufe.uid === uid)
  const contesta = (uid: string, canal: string) =>
    enSala(canal).some(enchufe => enchufe.uid === uid && !callaEnJuego(enchufe))
  const apuntarJugador = apuntarQuienJuega(base, contesta)
  const gente = llevarGente({
    base,
    estaAqui,
    sinRed: (uid, canal) => !contesta(uid, canal),
    alEncontrar(uid, canal) {
      if (!vozDe(uid, canal)) presentes.quedoSinVoz(uid, canal)
    },
    contar(canal, mensaje) {
      repartir(canal, mensaje, ({ lista }) => lista === 'sabida')
      if (!gente.hayLlamada(canal)) void apuntarPresencia()
    },
  })
  const apuntarPresencia = sinPisarse('apuntar la presencia', llevarPresencia(base, gente))
  const tareas = [
    apuntarPresencia,
    sinPisarse('seguir las lecturas', llevarLecturas(base, presentes.sinVoz)),
    sinPisarse('mirar quién puede seguir', () => sacarALosQueNoPueden()),
  ]

  function subir(peticion: IncomingMessage, enchufe: Duplex, cabeza: Buffer, direccion: URL) {
    // Mientras se mira si puede, nadie más atiende a que se corte.
    enchufe.on('error', () => enchufe.destroy())
    admitir(peticion, enchufe, cabeza, direccion).catch(error => {
      console.error('No se pudo abrir un enchufe:', error)
      rechazar(enchufe, '503 Service Unavailable')
    })
  }

  async function admitir(peticion: IncomingMessage, enchufe: Duplex, cabeza: Buffer, direccion: URL) {
    const canal = direccion.searchParams.get('canal')
    const [protocolo, token = ''] = (peticion.headers['sec-websocket-protocol'] ?? '').split(/\s*,\s*/)
    const uid = protocolo === PROTOCOLO ? (await base.personaDe(token))?.uid : undefined
    if (!uid) return rechazar(enchufe, '401 Unauthorized')
    if (!canalValido(canal) || !puedeAbrir(uid, canal) || (await impedimento(base, uid, canal)))
      return rechazar(enchufe, '403 Forbidden')
    const suyos = [...enchufes].filter(otro => otro.uid === uid)
    if (enchufes.size >= LIMITES.enchufes || suyos.length >= LIMITES.enchufesPorPersona)
      return rechazar(enchufe, '503 Service Unavailable')
    servidor.handleUpgrade(peticion, enchufe, cabeza, ws =>
      entrar({ ws, uid, canal, ultimaSenal: Date.now(), sinContestar: 0, apuntado: Date.now() }),
    )
  }

  function entrar(yo: Enchufe) {
    const { ws, uid, canal } = yo
    const vs = [...new Set(enSala(canal).map(otro => otro.uid))]
      .map(uid => ({ uid, v: vozDe(uid, canal) }))
      .filter(({ v }) => v)
    if (vs.length > 0) mandar(yo, JSON.stringify({ vs }))
    enchufes.add(yo)
    apuntarJugador(uid, canal)

    ws.on('error', () => ws.terminate())
    ws.on('pong', () => seOye(yo))
    ws.on('message', (datos, binario) => {
      seOye(yo)
      if (binario || !cabeOtro(uid, 1)) return
      const texto = String(datos)
      if (texto === 'ping') return mandar(yo, 'pong')
      const mensaje = leerMensaje(texto)
      if (!mensaje || ('l' in mensaje && !cabeOtro(uid, LIMITES.mensajesPorReaccion))) return
      if ('q' in mensaje) {
        // La lista entera de una sala llena cuesta: se da una vez, y luego llega lo que cambia.
        if (!yo.lista) void siSale('decir quién hay en la sala', () => darLista(yo))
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
      apuntarJugador(uid, canal)
      if (enSala(canal).some(({ lista }) => lista)) gente.cambio(uid, canal)
      else {
        gente.olvidar(canal)
        void apuntarPresencia()
      }
      for (const [sesion, { por }] of voces) if (por === yo) callar(sesion)
    })
  }

  function seOye(yo: Enchufe) {
    const callaba = callaEnJuego(yo)
    yo.ultimaSenal = Date.now()
    yo.sinContestar = 0
    if (callaba) cambioSuRed(yo)
  }

  function cambioSuRed({ uid, canal }: Enchufe) {
    gente.cambio(uid, canal)
    apuntarJugador(uid, canal)
  }

  /** Quien entra en un túnel no cierra nada: si no se le pregunta, los demás esperan su turno entero. */
  const preguntarEnJuegos = setInterval(() => {
    for (const enchufe of enchufes) {
      if (!enchufe.canal.startsWith(DE_JUEGOS)) continue
      const callaba = callaEnJuego(enchufe)
      enchufe.sinContestar += 1
      if (!callaba && callaEnJuego(enchufe)) cambioSuRed(enchufe)
      enchufe.ws.ping()
    }
  }, LIMITES.preguntarEnJuegoMs)
  preguntarEnJuegos.unref()

  async function darLista(yo: Enchufe) {
    yo.lista = 'pedida'
    try {
      await gente.ponerAlDia(yo.uid, yo.canal)
    } catch (error) {
      // Al volver la pide otra vez.
      yo.ws.close(1011)
      throw error
    }
    // Sin esperar a nada en medio: lo que cambie después le llega detrás.
    mandar(yo, JSON.stringify(gente.todos(yo.canal)))
    yo.lista = 'sabida'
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

  const sacarALosQueNoPueden = () =>
    conCadaUno(enchufes, async ({ ws, uid, canal }) => {
      if (await impedimento(base, uid, canal)) ws.close(4403, 'fuera')
    })

  /** Saca a quien ya no puede estar y a quien ya no está. */
  function ronda() {
    presentes.ronda()
    mandados = new Map()
    for (const enchufe of enchufes) {
      const { ws, uid, canal, ultimaSenal, apuntado } = enchufe
      if (Date.now() - apuntado > LIMITES.apuntarQueJuegaMs) {
        enchufe.apuntado = Date.now()
        apuntarJugador(uid, canal)
      }
      const callado = Date.now() - ultimaSenal
      if (callado > LIMITES.darPorMuertoMs) ws.terminate()
      else if (callado > LIMITES.preguntarTrasMs) ws.ping()
    }
    for (const hacer of tareas) void hacer()
  }

  function cerrar() {
    clearInterval(preguntarEnJuegos)
    for (const { ws } of enchufes) ws.terminate()
    servidor.close()
  }

  return { subir, callar, ronda, cerrar }
}

const callaEnJuego = ({ sinContestar }: Enchufe) => sinContestar > LIMITES.sinContestarEnJuego

function mandar({ ws }: Enchufe, texto: string) {
  if (ws.bufferedAmount > LIMITES.bytesSinLeer) ws.terminate()
  else if (ws.readyState === ws.OPEN) ws.send(texto)
}

function rechazar(enchufe: Duplex, estado: string) {
  enchufe.on('error', () => {})
  enchufe.end(`HTTP/1.1 ${estado}\r\nConnection: close\r\nContent-Length: 0\r\n\r\n`)
}
