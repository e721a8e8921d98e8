import { ahoraServidor } from '../../nube/reloj.ts'
import { sonarLogroSiempre } from '../../shell/sonido/efectos.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { avisarUnRato, intentar } from '../enSala/avisos.ts'
import { type EnSala, enSala, estaDentro } from '../enSala/estado.ts'
import { mientras, tras } from '../enSala/mientras.ts'
import { tocarCampanita } from '../ficha.ts'
import { microAbierto } from '../voz/reglasMicro.ts'
import { lectorDe, soyLector } from './quien.ts'

const TARDE_MS = 60_000
const SE_VE_MS = 3200
const ECO_MS = 900

/** A quien lee y no se da cuenta, el dueño le toca una campanita. */
export const puedeLlamarAlLector = (sala: EnSala) =>
  sala.derechos.dueno && estaDentro(sala) && !soyLector(sala) && lectorDe(sala)?.persona !== undefined

export function llamarAlLector() {
  const { canal, ficha } = enSala.getState()
  if (!ficha?.lectura?.lectorUid) return
  hacerVibrar([10, 40, 10])
  void intentar('campanita-sin-tocar', tocarCampanita(canal, ficha.lectura.lectorUid))
}

/** Suena en mi teléfono si me la tocan a mí, y con el micrófono abierto sólo se ve y se nota. */
export function oirLaCampanita() {
  let atendida = ahoraServidor()
  mientras(
    sala => estaDentro(sala) && sala.ficha?.toque?.para === sala.yo.uid && sala.ficha.toque.en,
    cuando => {
      if (cuando <= atendida || ahoraServidor() - cuando > TARDE_MS) return
      atendida = cuando
      hacerVibrar([60, 80, 60])
      avisarUnRato('te-llaman', SE_VE_MS)
      if (microAbierto(enSala.getState())) return
      sonarLogroSiempre(0.8)
      return tras(ECO_MS, () => sonarLogroSiempre(0.6))
    },
  )
}
