import { networkInterfaces } from 'node:os'
import {
  RTCDtlsFingerprint,
  RTCDtlsParameters,
  RTCDtlsTransport,
  RTCIceGatherer,
  RTCIceParameters,
  RTCIceTransport,
  RtcpReceiverInfo,
  RtcpRrPacket,
  RtcpSrPacket,
  RtpHeader,
} from 'werift'
import { contarLlegadas } from './llegadas.ts'
import type { Transporte } from './sdp.ts'

/** Un trozo de voz, sin lo que cambia de un oyente a otro. */
export interface Trozo {
  carga: Buffer
  /** Con qué número lo firma quien habla; es otro cada vez que publica. */
  fuente: number
  secuencia: number
  momento: number
  marca: boolean
}

/** El camino cifrado entre el servidor y un navegador; por él van todas las voces, en los dos sentidos. */
export interface Tubo {
  local: Transporte
  candidatos: string[]
  /** Si el navegador llegó hasta aquí. */
  readonly conectado: boolean
  /**
   * Empieza a conectar y no espera: el navegador no llama hasta que recibe nuestra respuesta.
   * Quien hizo la oferta elige el camino entre los dos.
   */
  conectar(remoto: Transporte, papel: 'active' | 'passive', ofrecimos: boolean): void
  enviar(trozo: Trozo, ssrc: number, opus: number): void
  cerrar(): void
}

export interface AlTubo {
  recibir(trozo: Trozo): void
  /** Se perdió sin que nadie lo cerrara aquí. */
  morir(): void
}

export type AbrirTubo = (avisos: AlTubo) => Promise<Tubo>

/** Por dónde se llega desde esta máquina. Firefox no va a 127.0.0.1: usa la dirección con que ella sale fuera. */
export function direccionesDeAqui(): string[] {
  const deFuera = Object.values(networkInterfaces())
    .flatMap(suyas => suyas ?? [])
    .find(({ family, internal }) => family === 'IPv4' && !internal)
  return ['127.0.0.1', ...(deFuera ? [deFuera.address] : [])]
}

/** Tubos por esas direcciones de esta máquina, sin preguntar nada a ningún servidor de fuera. */
export function tubosPor(direcciones: string[]): AbrirTubo {
  const [unica, ...otras] = direcciones
  return async avisos => {
    const certificado = await RTCDtlsTransport.SetupCertificate()
    const [huella] = certificado.getFingerprints()
    const ice = new RTCIceTransport(
      new RTCIceGatherer({
        useIpv4: true,
        useIpv6: false,
        useTcp: false,
        useDefaultStunServer: false,
        // Con varias hay que decir una de las que no se usan, o werift las ofrecería todas.
        ...(otras.length > 0
          ? { interfaceAddresses: { udp6: '::1' }, additionalHostAddresses: direcciones }
          : { interfaceAddresses: { udp4: unica } }),
      }),
    )
    await ice.gather()
    if (ice.localCandidates.length === 0) {
      await ice.stop()
      throw new Error(`la voz no puede usar la dirección ${direcciones.join(' ni ')}`)
    }
    const dtls = new RTCDtlsTransport({}, ice, certificado, [PERFIL_GCM, PERFIL_SHA1])

    let cerrado = false
    function cerrar() {
      cerrado = true
      clearTimeout(espera)
      clearTimeout(sinRespuesta)
      dtls.stop().catch(() => {})
    }
    function morir() {
      if (cerrado) return
      cerrar()
      avisos.morir()
    }
    const espera = setTimeout(morir, ESPERA_MS)

    let llegadas = contarLlegadas(0)
    dtls.onRtp.subscribe(({ header, payload }) => {
      if (header.ssrc !== llegadas.ssrc) llegadas = contarLlegadas(header.ssrc)
      llegadas.apuntar(header, performance.now())
      avisos.recibir({
        carga: payload,
        fuente: header.ssrc,
        secuencia: header.sequenceNumber,
        momento: header.timestamp,
        marca: header.marker,
      })
    })
    dtls.onRtcp.subscribe(paquete => {
      if (!(paquete instanceof RtcpSrPacket) || paquete.ssrc !== llegadas.ssrc) return
      // Se contesta en el acto: con la hora del informe recibido, quien habla mide la ida y la vuelta.
      const lsr = Number((paquete.senderInfo.ntpTimestamp >> 16n) & 0xffffffffn)
      const informe = new RtcpReceiverInfo({ ...llegadas.informar(), lsr, dlsr: 0 })
      dtls.sendRtcp([new RtcpRrPacket({ ssrc: 1, reports: [informe] })]).catch(() => {})
    })
    let sinRespuesta: ReturnType<typeof setTimeout> | undefined
    ice.onStateChange.subscribe(estado => {
      clearTimeout(sinRespuesta)
      if (estado === 'disconnected') sinRespuesta = setTimeout(morir, APAGADO_MS)
      if (estado === 'failed' || estado === 'closed') morir()
    })
    dtls.onStateChange.subscribe(estado => {
      if (estado === 'connected') clearTimeout(espera)
      if (estado === 'failed' || estado === 'closed') morir()
    })

    return {
      local: {
        ufrag: ice.localParameters.usernameFragment,
        clave: ice.localParameters.password,
        huella: `${huella.algorithm} ${huella.value}`,
      },
      candidatos: ice.localCandidates.map(candidato => candidato.toJSON().candidate),
      get conectado() {
        return dtls.state === 'connected'
      },
      conectar({ ufrag, clave, huella }, papel, ofrecimos) {
        const [algoritmo, valor] = huella.split(' ')
        dtls.role = papel === 'passive' ? 'server' : 'client'
        dtls.setRemoteParams(
          new RTCDtlsParameters(
            [new RTCDtlsFingerprint(algoritmo, valor)],
            papel === 'passive' ? 'client' : 'server',
          ),
        )
        ice.connection.iceControlling = ofrecimos
        ice.setRemoteParams(new RTCIceParameters({ usernameFragment: ufrag, password: clave }))
        ice
          .start()
          .then(() => dtls.start())
          .catch(morir)
      },
      enviar({ carga, secuencia, momento, marca }, ssrc, opus) {
        if (dtls.state !== 'connected') return
        const cabecera = new RtpHeader({
          marker: marca,
          payloadType: opus,
          sequenceNumber: secuencia,
          timestamp: momento,
          ssrc,
        })
        dtls.sendRtp(carga, cabecera).catch(() => {})
      },
      cerrar,
    }
  }
}

/** Un navegador que no termina de conectar en este tiempo ya no lo hará. */
const ESPERA_MS = 30_000

/**
 * A un teléfono que se apaga no se le oye despedirse. Pasados unos segundos se le da por cortado, y así esto más: para entonces
 * quien perdió la red un momento ya está rehaciendo su voz.
 */
const APAGADO_MS = 6000

const PERFIL_SHA1 = 1
const PERFIL_GCM = 7
