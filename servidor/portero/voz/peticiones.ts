import type { Base } from '../../tipos.ts'
import { impedimento, papelEn } from '../admision.ts'
import { firmar, leerFirmado } from '../firma.ts'
import { Negativa } from '../negativa.ts'
import type { Pase } from '../pase.ts'
import { sesionPerdida } from './sesion.ts'
import type { Plaza, Unidad } from './unidad.ts'

interface Sello {
  sesion: string
}

type Cuerpo = Record<string, unknown>

/** Cada sesión publica un solo micrófono, siempre con este nombre. */
const PISTA = 'micro'

export interface OpcionesDePeticiones {
  base: Pick<Base, 'leer' | 'existe'>
  clave: Buffer
  unidad: Unidad
}

/** Las peticiones con que un navegador monta su voz. Su credencial es el pase y, ya dentro, el sello. */
export function peticionesDeVoz({ base, clave, unidad }: OpcionesDePeticiones) {
  function leerPase({ pase }: Cuerpo): Pase {
    const leido = leerFirmado<Pase>(clave, 'pase', pase)
    if (!leido || leido.x * 1000 < Date.now()) throw fuera('pase-caducado')
    return leido
  }

  function plazaDelSello({ sello }: Cuerpo): Plaza | undefined {
    const leido = leerFirmado<Sello>(clave, 'sello', sello)
    if (!leido) throw fuera('sello-invalido')
    return unidad.buscar(leido.sesion)
  }

  function conPase(cuerpo: Cuerpo) {
    const pase = leerPase(cuerpo)
    const plaza = plazaDelSello(cuerpo)
    if (!plaza) throw sesionPerdida()
    if (pase.uid !== plaza.uid || pase.canal !== plaza.canal) throw fuera('pase-de-otra-sesion')
    return plaza
  }

  return {
    '/rtc/sesion'(cuerpo: Cuerpo) {
      const { uid, canal, x } = leerPase(cuerpo)
      const negativa = impedimento(base, uid, canal)
      if (negativa) throw negativa
      const { id } = unidad.abrir(uid, canal, x * 1000)
      const sello: Sello = { sesion: id }
      return { sesion: id, sello: firmar(clave, 'sello', sello), pista: PISTA }
    },

    async '/rtc/pistas'(cuerpo: Cuerpo) {
      const plaza = conPase(cuerpo)
      const { location, mid, sessionId, trackName } = Object([cuerpo.pistas].flat()[0])

      if (location === 'local') {
        plaza.voz.conPalabra = papelEn(base, plaza.uid, plaza.canal).habla
        if (!plaza.voz.conPalabra) throw new Negativa(403, 'sin-palabra', 'Ahora mismo no tienes la palabra.')
        const sdp = await plaza.voz.publicar(textoDeSdp(cuerpo))
        return { tracks: [{ mid, trackName: PISTA }], sessionDescription: { type: 'answer', sdp } }
      }

      const otra = unidad.buscar(sessionId)
      if (!otra?.voz.publica || otra.canal !== plaza.canal || trackName !== PISTA)
        return { tracks: [{ sessionId, trackName, errorCode: 'not_found_track_error' }] }
      const { mid: nuevo, oferta } = await plaza.voz.traer(otra.voz)
      return {
        tracks: [{ mid: nuevo, sessionId, trackName }],
        requiresImmediateRenegotiation: true,
        sessionDescription: { type: 'offer', sdp: oferta },
      }
    },

    async '/rtc/renegociar'(cuerpo: Cuerpo) {
      await conPase(cuerpo).voz.responder(textoDeSdp(cuerpo))
      return {}
    },

    async '/rtc/cerrar'(cuerpo: Cuerpo) {
      await plazaDelSello(cuerpo)?.voz.soltar([cuerpo.mids].flat().map(String))
      return {}
    },
  }
}

const fuera = (codigo: string) => new Negativa(403, codigo, 'Vuelve a entrar en la sala.')

const textoDeSdp = ({ sdp }: Cuerpo) => String(Object(sdp).sdp ?? '')
