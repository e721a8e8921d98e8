import { avisarAlPortero, type Da, type Pide, pedirAlPortero, type Ruta } from '../../../nube/portero.ts'
import { ajustarOpus } from './opus.ts'
import type { Anuncio } from './voces.ts'

declare global {
  interface AlPortero {
    '/rtc/sesion': { pide: { pase: string }; da: Credenciales }
    '/rtc/pistas': { pide: ConPase & { sdp?: Descripcion; pistas: PistaPedida[] }; da: RespuestaDePistas }
    '/rtc/renegociar': { pide: ConPase & { sdp: Descripcion } }
    '/rtc/cerrar': { pide: { sello: string; mids: (string | null)[] } }
  }
}

const SERVIDORES_ICE = [{ urls: 'stun:stun.cloudflare.com:3478' }]
const FALLOS_PARA_REHACER = 4
const PLAZO_MS = 15_000
/** Más corto: si la red se cortó mientras se pedía, cuanto antes se deje, antes se pide otra vez. */
const PLAZO_SESION_MS = 8000

export interface OpcionesDelEnlace {
  /** El que valga en cada momento: se renueva mientras dura la sala. */
  pase(): string
  alCambiar(estado: RTCPeerConnectionState): void
  /** El servidor ya no conoce este enlace, o no consigue atenderlo. */
  alPerderse(motivo: string): void
}

interface Credenciales {
  sesion: string
  sello: string
  pista: string
}

interface ConPase {
  pase: string
  sello: string
}
type Descripcion = RTCSessionDescriptionInit | null

type PistaPedida =
  | { location: 'local'; mid: string | null; trackName: string }
  | { location: 'remote'; sessionId: string; trackName: string | null }

interface RespuestaDePistas {
  tracks: { mid?: string; trackName: string | null; sessionId?: string; errorCode?: string }[]
  requiresImmediateRenegotiation?: boolean
  sessionDescription?: RTCSessionDescriptionInit
}

export type Enlace = Awaited<ReturnType<typeof abrirEnlace>>

/** La conexión con quien reparte la voz: sube un micrófono y baja los de los demás. Rota no se arregla: se abre otra. */
export async function abrirEnlace({ pase, alCambiar, alPerderse }: OpcionesDelEnlace) {
  const credenciales = await pedir('/rtc/sesion', { pase: pase() }, PLAZO_SESION_MS)
  const { sesion, sello, pista: nombreDelMicro } = credenciales
  const conexion = new RTCPeerConnection({ iceServers: SERVIDORES_ICE, bundlePolicy: 'max-bundle' })
  conexion.onconnectionstatechange = () => alCambiar(conexion.connectionState)
  let micro: RTCRtpTransceiver | undefined
  let emite = false
  let ajuste = Promise.resolve()
  let fallosSeguidos = 0

  // Ofertas y respuestas, de una en una: cada una parte de las líneas que dejó la anterior.
  let cola: Promise<unknown> = Promise.resolve()
  function enCola<T>(paso: () => Promise<T>): Promise<T> {
    const turno = cola.then(() => {
      if (conexion.signalingState === 'closed') throw new Error('enlace-cerrado')
      return paso()
    })
    cola = turno.catch(() => {})
    return turno
  }

  const credencial = () => ({ pase: pase(), sello })

  async function negociar<R extends Ruta>(ruta: R, datos: Pide<R>): Promise<Da<R>> {
    try {
      const respuesta = await pedir(ruta, datos)
      fallosSeguidos = 0
      return respuesta
    } catch (fallo) {
      const { estado, error } = Object((fallo as Error).cause)
      if (estado === 502) fallosSeguidos += 1
      if (error === 'sesion-perdida') alPerderse('el servidor olvidó la sesión')
      else if (fallosSeguidos >= FALLOS_PARA_REHACER) alPerderse('4 fallos seguidos del servidor')
      throw fallo
    }
  }

  async function ajustar() {
    const envio = micro?.sender
    const ajustes = envio?.getParameters()
    if (!ajustes || ajustes.encodings[0].active === emite) return
    ajustes.encodings[0].active = emite
    await envio?.setParameters(ajustes)
  }

  const soltar = (mids: (string | null)[]) => avisarAlPortero('/rtc/cerrar', { sello, mids }, 'pase')

  return {
    sesion,

    /** Con qué nombre se publica ahora el micrófono; null si no se publica. */
    get publicado(): string | null {
      return micro ? nombreDelMicro : null
    },

    get llevaVoz(): boolean {
      return conexion.getTransceivers().length > 0
    },

    publicar: (pista: MediaStreamTrack) =>
      enCola(async () => {
        if (micro) return micro.sender.replaceTrack(pista)
        const linea = conexion.addTransceiver(pista, {
          direction: 'sendonly',
          sendEncodings: [{ active: false }],
        })
        try {
          await conexion.setLocalDescription()
          const { sessionDescription } = await negociar('/rtc/pistas', {
            ...credencial(),
            sdp: conexion.localDescription,
            pistas: [{ location: 'local', mid: linea.mid, trackName: nombreDelMicro }],
          })
          if (sessionDescription) await conexion.setRemoteDescription(ajustarOpus(sessionDescription))
          micro = linea
        } catch (fallo) {
          linea.stop()
          throw fallo
        }
      }),

    /** Con el micrófono cerrado no se manda ni el silencio: en una sala grande sería más que la voz de quien habla. */
    emitir(si: boolean) {
      emite = si
      ajuste = ajuste.then(ajustar).catch(() => {
        if (emite) alPerderse('no se pudo abrir la voz')
      })
    },

    despublicar() {
      if (!micro) return
      soltar([micro.mid])
      micro.stop()
      micro = undefined
    },

    /** Trae una voz anunciada, si al llegar su turno todavía `haceFalta`. */
    traer: ({ s, t }: Anuncio, haceFalta: () => boolean) =>
      enCola(async () => {
        if (!haceFalta()) return
        const { tracks, ...oferta } = await negociar('/rtc/pistas', {
          ...credencial(),
          pistas: [{ location: 'remote', sessionId: s, trackName: t }],
        })
        const { mid, errorCode } = tracks?.[0] ?? {}
        if (!mid || errorCode) throw new Error(errorCode ?? 'sin-pista')
        if (oferta.requiresImmediateRenegotiation && oferta.sessionDescription) {
          await conexion.setRemoteDescription(ajustarOpus(oferta.sessionDescription))
          await conexion.setLocalDescription()
          await negociar('/rtc/renegociar', { ...credencial(), sdp: conexion.localDescription })
        }
        const linea = conexion.getTransceivers().find(linea => linea.mid === mid)
        if (!linea) throw new Error('sin-pista')
        return { mid, pista: linea.receiver.track }
      }),

    soltar: (mid: string) => soltar([mid]),

    /** Un servidor que se reinició no avisa de que ya no conoce el enlace; al pedirle algo, aunque sea nada, lo dice. */
    async comprobar() {
      await negociar('/rtc/pistas', { ...credencial(), pistas: [] }).catch(() => {})
    },

    estadisticas: () => conexion.getStats(),

    cerrar() {
      const mids = conexion.getTransceivers().flatMap(({ mid }) => mid ?? [])
      if (mids.length > 0) soltar(mids)
      conexion.close()
    },
  }
}

function pedir<R extends Ruta>(ruta: R, datos: Pide<R>, plazo = PLAZO_MS): Promise<Da<R>> {
  return pedirAlPortero(ruta, datos, { credencial: 'pase', plazo, siNo: 'No se pudo conectar la voz.' })
}
