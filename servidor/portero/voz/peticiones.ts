/*
 * Answers the requests with which a browser opens a session, publishes or brings down a voice,
 * renegotiates and closes. Opening trades a pass for a signed seal holding the session id; later
 * requests use that seal to find the seat, together with a pass except when closing. Work on a
 * seat's voice goes through one queue keyed by its session id.
 */
import { impedimento } from '../admision.ts'
import { crearOrden } from '../aSuTiempo.ts'
import type { Atiende } from '../atender.ts'
import type { BaseDelPortero } from '../base.ts'
import { firmar, leerFirmado } from '../firma.ts'
import { Negativa } from '../negativa.ts'
import type { Pase } from '../pase.ts'
import { mirarPalabra } from './palabra.ts'
import { sesionPerdida } from './sesion.ts'
import type { Plaza, Unidad } from './unidad.ts'

interface Sello {
  sesion: string
}

type Ruta = '/rtc/sesion' | '/rtc/pistas' | '/rtc/renegociar' | '/rtc/cerrar'

/** Cada sesión publica un solo micrófono, siempre con este nombre. */
const PISTA = 'micro'

export interface OpcionesDePeticiones {
  base: Pick<BaseDelPortero, 'leer' | 'existe'>
  clave: Buffer
  unidad: Unidad
}

/** Las peticiones con que un navegador monta su voz. Su credencial es el pase y, ya dentro, el sello. */
export function peticionesDeVoz({ base, clave, unidad }: OpcionesDePeticiones): Atiende<Ruta> {
  /** Lo que un navegador pide para su voz parte de cómo la dejó lo anterior. */
  const enOrden = crearOrden()

  function leerPase({ pase }: { pase?: unknown }): Pase {
    const leido = leerFirmado<Pase>(clave, 'pase', pase)
    // The pass carries its expiry in seconds, while Date.now() counts milliseconds.
    if (!leido || leido.x * 1000 < Date.now()) throw fuera('pase-caducado')
    return leido
  }

  // A bad seal throws, but a good one whose session is not found gives undefined, so each caller
  // decides: conPase reports the session lost, and closing simply has nothing to do.
  function plazaDelSello({ sello }: { sello?: unknown }): Plaza | undefined {
    const leido = leerFirmado<Sello>(clave, 'sello', sello)
    if (!leido) throw fuera('sello-invalido')
    return unidad.buscar(leido.sesion)
  }

  function conPase(cuerpo: { pase?: unknown; sello?: unknown }) {
    const pase = leerPase(cuerpo)
    const plaza = plazaDelSello(cuerpo)
    if (!plaza) throw sesionPerdida()
    // Pass and seal are signed separately, so both must name the same person and channel;
    // otherwise a pass for one room could act on a session opened in another.
    if (pase.uid !== plaza.uid || pase.canal !== plaza.canal) throw fuera('pase-de-otra-sesion')
    return plaza
  }

  return {
    async '/rtc/sesion'(cuerpo) {
      const { uid, canal, x } = leerPase(cuerpo)
      const negativa = await impedimento(base, uid, canal)
      if (negativa) throw negativa
      const { id } = unidad.abrir(uid, canal, x * 1000)
      const sello: Sello = { sesion: id }
      return { sesion: id, sello: firmar(clave, 'sello', sello), pista: PISTA }
    },

    async '/rtc/pistas'(cuerpo) {
      const plaza = conPase(cuerpo)
      // Accepts one track or a list and uses just the first. Object() turns a missing entry into
      // an empty object, so destructuring does not throw.
      const { location, mid, sessionId, trackName } = Object([cuerpo.pistas].flat()[0])

      if (location === 'local')
        return enOrden(plaza.id, async () => {
          // Asked inside the queue, right before publishing, so the answer is not one obtained
          // before earlier work finished. The call also updates conPalabra on the voice.
          if (!(await mirarPalabra(base, plaza)))
            throw new Negativa(403, 'sin-palabra', 'Ahora mismo no tienes la palabra.')
          const sdp = await plaza.voz.publicar(textoDeSdp(cuerpo))
          return { tracks: [{ mid, trackName: PISTA }], sessionDescription: { type: 'answer', sdp } }
        })

      return enOrden(plaza.id, async () => {
        const otra = unidad.buscar(sessionId)
        // An unknown session, one that is not publishing, another channel and another track name
        // all get the same error, so the reply does not reveal which it was.
        if (!otra?.voz.publica || otra.canal !== plaza.canal || trackName !== PISTA)
          return { tracks: [{ sessionId, trackName, errorCode: 'not_found_track_error' }] }
        const { mid: nuevo, oferta } = await plaza.voz.traer(otra.voz)
        return {
          tracks: [{ mid: nuevo, sessionId, trackName }],
          requiresImmediateRenegotiation: true,
          sessionDescription: { type: 'offer', sdp: oferta },
        }
      })
    },

    async '/rtc/renegociar'(cuerpo) {
      const { id, voz } = conPase(cuerpo)
      await enOrden(id, () => voz.responder(textoDeSdp(cuerpo)))
    },

    async '/rtc/cerrar'(cuerpo) {
      const plaza = plazaDelSello(cuerpo)
      // Mids are text in the session lines, so numbers are converted before they are compared.
      const mids = [cuerpo.mids].flat().map(String)
      if (plaza) await enOrden(plaza.id, () => plaza.voz.soltar(mids))
    },
  }
}

const fuera = (codigo: string) => new Negativa(403, codigo, 'Vuelve a entrar en la sala.')

const textoDeSdp = ({ sdp }: { sdp?: unknown }) => String(Object(sdp).sdp ?? '')
