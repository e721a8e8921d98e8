import { ahoraServidor } from '../../nube/reloj.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { sonarTimbre, timbreEnMarcha } from '../../shell/sonido/timbre.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { comentoYo, limiteDeHoy } from '../comentario/quien.ts'
import { grabarSala, soltarGrabacion } from '../ficha.ts'
import { seLee } from '../lectura/quien.ts'
import { alTerminarGrabacion } from '../motor/delTelefono.ts'
import { enTelefono } from '../motor/motores.ts'
import { ARRANQUE_DE_LA_APP, estoyGrabando } from '../motor/motorSala.ts'
import { gruposEnMarcha } from '../subgrupos/quien.ts'
import { avisarUnRato } from './avisos.ts'
import { momentoDeCampana } from './campana.ts'
import {
  cambiar,
  type EnSala,
  enSala,
  estaDentro,
  hayModerador,
  padreDe,
  poner,
  puedeEmpezar,
} from './estado.ts'
import { quedarMirando } from './fases.ts'
import { cada, mientras, tras } from './mientras.ts'

const MINUTO = 60_000
const SIN_MODERADOR_MIN = 5
const SOLO_MIN = 3
const ESPERA_MS = 15 * MINUTO
const TARDE_MS = MINUTO
const CASI_A_LA_VEZ_MS = 90_000

/** La reunión y el día en que ya se dijo que la pantalla ha de seguir abierta. */
let avisada = ''

/** Lo que la sala mira por su cuenta: que haya quien la lleve, que no se quede uno solo en ella, y la hora. */
export function vigilarSala() {
  // A quienes están leyendo juntos no se les corta: la lectura sigue sola, y se cuenta cuando acabe.
  mientras(
    sala => enLlamada(sala) && !puedeEmpezar(sala) && !hayModerador(sala) && !seLee(sala),
    () => {
      const dejar = contarMinutos(van => {
        if (van < SIN_MODERADOR_MIN) poner({ sinModerador: SIN_MODERADOR_MIN - van })
        else cambiar(quedarMirando)
      })
      return [dejar, () => poner({ sinModerador: undefined })]
    },
  )

  // Un grupo acaba solo, y quien se queda mientras los demás están en ellos los espera.
  mientras(
    sala =>
      enLlamada(sala) &&
      sala.gente.length === 1 &&
      sala.gente[0].uid === sala.yo.uid &&
      sala.ficha?.tipo !== 'subgrupo' &&
      !gruposEnMarcha(sala),
    () => {
      const dejar = contarMinutos(van => {
        const seDice = van >= SOLO_MIN && Date.now() >= enSala.getState().esperoSolo
        poner({ solo: seDice ? van : undefined })
      })
      return [dejar, () => poner({ solo: undefined })]
    },
  )

  mientras(
    ({ entrada }) => entrada,
    ({ escudo }, sigue) => {
      if (escudo && (escudo.usados > 0 || escudo.ganado)) avisarUnRato('escudo', 9000)
      enSilencio(pararLaOlvidada(sigue), 'grabación')
      // La aplicación del teléfono sigue sonando con la pantalla apagada; el navegador, no. Al ir a un grupo y volver ya se sabe.
      const sala = enSala.getState()
      const reunion = `${padreDe(sala) ?? sala.canal} ${new Date().toDateString()}`
      if (enTelefono || reunion === avisada || !matchMedia('(pointer: coarse)').matches) return
      avisada = reunion
      avisarUnRato('desde-el-navegador', 12_000)
    },
  )

  mientras(
    ({ llamada }) => llamada,
    () => {
      const soltar = async () => {
        if (!(await enSilencio(soltarGrabacion(), 'grabación'))) return
        // No la paró a propósito: quien sigue en otra sala ha de saberlo.
        poner({ decidido: { que: 'sin-grabar', como: 'guardada' } })
        avisarUnRato('decidido', 8000)
      }
      return [alTerminarGrabacion(soltar), soltar]
    },
  )

  /** Suena una vez por cada hora a la que se ponga, y no si ya es tarde. */
  let sonada: number | undefined
  mientras(
    sala => estaDentro(sala) && sala.ficha && momentoDeCampana(sala.ficha),
    momento => {
      if (momento === sonada) return
      return tras(momento - ahoraServidor(), () => {
        if (ahoraServidor() - momento > TARDE_MS) return
        sonada = momento
        // A quien comenta lo avisa su propio tiempo.
        const mio = miLimite(enSala.getState())
        if (mio && Math.abs(mio - momento) <= CASI_A_LA_VEZ_MS) return
        // Una alarma que esté sonando no se calla por esto.
        if (!timbreEnMarcha()) setTimeout(sonarTimbre('campana', 0.3), 2200)
        hacerVibrar([120, 80, 120])
        avisarUnRato('campana', 25_000)
      })
    },
  )

  // Con más tiempo, el límite es otro, y avisa otra vez.
  mientras(miLimite, hasta =>
    tras(hasta - ahoraServidor(), () => {
      if (ahoraServidor() - hasta > TARDE_MS) return
      if (!timbreEnMarcha()) setTimeout(sonarTimbre('campana', 0.6), 4500)
      hacerVibrar([400, 150, 400, 150, 700])
      avisarUnRato('mi-tiempo', 30_000)
    }),
  )
}

/** Hasta cuándo comento yo, si comento. */
function miLimite(sala: EnSala): number | undefined {
  const limite = estaDentro(sala) && limiteDeHoy(sala)
  return limite && comentoYo(sala) ? limite.hasta : undefined
}

/** A quien está solo no se le dice más en un buen rato. */
export const seguirEsperando = () => poner({ solo: undefined, esperoSolo: Date.now() + ESPERA_MS })

const enLlamada = (sala: EnSala) => estaDentro(sala) && sala.listaCargada

/** Cuántos van, ahora y cada vez que pasa otro. */
function contarMinutos(contar: (van: number) => void) {
  const inicio = Date.now()
  contar(0)
  return cada(MINUTO, () => contar(Math.round((Date.now() - inicio) / MINUTO)))
}

/** Si el teléfono seguía grabando desde antes de abrirse la aplicación, se para y se dice. */
async function pararLaOlvidada(sigue: () => boolean) {
  const { grabando, desde = 0 } = await estoyGrabando()
  if (!sigue() || !grabando || desde >= ARRANQUE_DE_LA_APP) return
  await grabarSala(enSala.getState().canal, false)
  avisarUnRato('seguia-grabando', 12_000)
}
