import { enSilencio } from '../../shell/fallos.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { type EnSala, enSala, estaDentro, miPersona, poner } from '../enSala/estado.ts'
import { mientras, tras } from '../enSala/mientras.ts'
import { darLaPalabra } from '../gente.ts'
import { meToca, seLee } from '../lectura/quien.ts'
import { acabanDeCallarme, estoySilenciado, microCerrado } from '../voz/reglasMicro.ts'

/** Una lista atrasada puede traer todavía la mano como estaba. */
const SEGURO_MS = 400

/** Cuando me dan la palabra, `meDanLaPalabra` lo dice hasta que contesto, o hasta que se empieza a leer. */
export function saberQueMeLaDan() {
  mientras(tengoLaPalabra, () => [
    tras(SEGURO_MS, () => {
      poner({ meDanLaPalabra: true })
      hacerVibrar([60, 80, 60])
    }),
    dejarla,
  ])
  mientras(seLee, dejarla)
  // Si me lo cierran, no me la dan otra vez al poder abrirlo.
  mientras(sala => estoySilenciado(sala) || acabanDeCallarme(sala), dejarla)
}

/** Quien la tiene de antes y levanta otra vez la mano espera a que se la den. */
function tengoLaPalabra(sala: EnSala): boolean {
  const { palabra, mano } = miPersona(sala) ?? {}
  return estaDentro(sala) && palabra === true && !mano
}

/** Con un vídeo que suena, o el micrófono cerrado por quien dirige, no hay qué abrir. */
export const meLaDan = (sala: EnSala) => sala.meDanLaPalabra === true && !meToca(sala) && !microCerrado(sala)

export const dejarla = () => poner({ meDanLaPalabra: undefined })

/** Ya hablé: para hacerlo otra vez, la pido. */
export function devolverla() {
  const { canal, yo } = enSala.getState()
  dejarla()
  enSilencio(darLaPalabra(canal, yo.uid, false), 'palabra')
}

/** Quién me la dio, si sólo pudo ser una persona. */
export function quienMeLaDa({ gente, ficha, yo }: EnSala): string | undefined {
  const dirigen = gente.filter(({ uid, modera }) => uid !== yo.uid && (modera || uid === ficha?.anfitrion))
  return dirigen.length === 1 ? dirigen[0].nombre : undefined
}
