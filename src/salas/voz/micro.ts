import { ahoraServidor } from '../../nube/reloj.ts'
import { leerFallo } from '../../shell/errores.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { sonarLogroSiempre } from '../../shell/sonido/efectos.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { avisar, avisarUnRato, callar } from '../enSala/avisos.ts'
import {
  cambiar,
  conmigo,
  type EnSala,
  enSala,
  esAnfitrion,
  estaDentro,
  miPersona,
  poner,
} from '../enSala/estado.ts'
import { cada, mientras, tras } from '../enSala/mientras.ts'
import { apuntarMiMicro, mano } from '../gente.ts'
import { meToca } from '../lectura/quien.ts'
import { alPerderElMicro, porElAltavoz } from '../motor/motorSala.ts'
import { llevarMiMicro } from './llevarMicro.ts'
import {
  alEntrar,
  estoySilenciado,
  meMandanCallar,
  microAbierto,
  microCerrado,
  ordenesDelMicro,
  type Situacion,
  situacionDe,
} from './reglasMicro.ts'

const REPASO_MS = 120_000
const AVISO_MS = 6000
/**
 * Lo que ha de durar cerrado para que los demás lo vean. Abierto, se sabe ya: en una sala grande sólo se recibe a quien habla. Y
 * quien lo mandó cerrar espera verlo.
 */
const CERRADO_MS = 600
const LLAMADAS_MS = [400, 15_000, 30_000]
const ECO_MS = 900

let mando: ReturnType<typeof llevarMiMicro> | undefined

/** Mi micrófono, mientras estoy en la llamada: lo que la sala manda sobre él, y lo que los demás saben de él. */
export function llevarMicro() {
  let antes: Situacion | undefined

  mientras(estaDentro, () => {
    const mio = llevarMiMicro()
    mando = mio
    return [
      alPerderElMicro(mio.perder),
      mio.soltar,
      () => {
        mando = undefined
        antes &&= alEntrar(antes)
      },
    ]
  })

  mientras(
    sala => estaDentro(sala) && situacionDe(sala),
    ahora => {
      const era = antes ?? alEntrar(ahora)
      antes = ahora
      mando?.cumplir(ordenesDelMicro(era, ahora))
      if (meMandanCallar(era, ahora)) avisarUnRato('te-callaron', AVISO_MS)
    },
  )

  mientras(
    sala => estaDentro(sala) && sala.habla && !esAnfitrion(sala),
    () => cada(REPASO_MS, () => mando?.cumplir(['repasar-papel'])),
  )

  // Con candado no es verdad que pueda abrirlo cuando me toque; y sin él, que siga cerrado.
  mientras(estoySilenciado, () => {
    callar('te-callaron')
    return () => callar('silenciado')
  })
  mientras(
    sala => miPersona(sala)?.palabra,
    () => callar('te-callaron'),
  )

  mientras(loQueFaltaPorApuntar, ({ abierto }) =>
    tras(abierto || enSala.getState().avisos.includes('te-callaron') ? 0 : CERRADO_MS, () => {
      enSilencio(apuntarMiMicro(enSala.getState().canal, abierto), 'micro')
    }),
  )

  // A quien le toca leer con el micrófono cerrado, el teléfono se lo recuerda tres veces en cada trozo.
  mientras(
    sala => meToca(sala) && !microCerrado(sala) && [sala.ficha?.lectura?.trozo],
    () => LLAMADAS_MS.flatMap(ms => [tras(ms, llamarALeer), tras(ms + ECO_MS, repetirLlamada)]),
  )
}

/** Los demás no saben aún cómo está mi micrófono. A quien dirige o lee no se le cierra con los demás: no lo apunta al abrirlo. */
function loQueFaltaPorApuntar(sala: EnSala) {
  const persona = miPersona(sala)
  const abierto = microAbierto(sala)
  if (!estaDentro(sala) || !persona || (abierto && (esAnfitrion(sala) || meToca(sala)))) return undefined
  return (persona.micro ?? false) !== abierto && { abierto }
}

function llamarALeer() {
  if (microAbierto(enSala.getState())) return
  hacerVibrar([60, 80, 60])
  sonarLogroSiempre(0.8)
}

function repetirLlamada() {
  if (!microAbierto(enSala.getState())) sonarLogroSiempre(0.6)
}

/** Me toca leer, y para que se me oiga sólo falta abrirlo. */
export const faltaAbrirMicro = (sala: EnSala) =>
  meToca(sala) && sala.habla && !microAbierto(sala) && !microCerrado(sala)

export const alternarMicro = () => mando?.alternar()

export function alternarMano() {
  const sala = enSala.getState()
  const arriba = !miPersona(sala)?.mano
  callar('mano')
  cambiar(sala => conmigo(sala, { mano: arriba, manoEn: ahoraServidor() }))
  mano(sala.canal, arriba).catch(() => {
    cambiar(sala => conmigo(sala, { mano: !arriba }))
    avisar('mano')
  })
}

/** Al entrar el sonido va al altavoz, salvo en las llamadas. */
export const porAltavoz = ({ altavoz, ficha }: EnSala) => altavoz ?? ficha?.tipo !== 'llamada'

export function ponerAltavoz(altavoz: boolean) {
  poner({ altavoz })
  porElAltavoz(altavoz).catch(fallo => {
    if (!leerFallo(fallo).mensaje.includes('altavoz-sin-apk')) return
    poner({ altavoz: !altavoz })
    avisar('altavoz-viejo')
  })
}
