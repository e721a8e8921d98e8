import { coleccion } from '../../nube/coleccion.ts'
import { nube } from '../../nube/nube.ts'
import { ahoraServidor } from '../../nube/reloj.ts'
import { nombreDePersona } from '../../personas/cuenta/nombreBonito.ts'
import { type De, forma, numero } from '../../shell/forma.ts'
import { deCadaUno, enteroSiHay } from '../../shell/formaDeDentro.ts'
import type { IdDeJuego, Jugador } from './catalogo.ts'
import { semanaDelTorneo } from './dias.ts'
import { LOGROS_AL_DIA } from './eventos.ts'
import { insignia } from './insignias.ts'
import { guardarLogros, leerLogros, type MisLogros, sonDe, sonSuyos } from './logros.ts'

/** Lo que la nube guarda de quien juega con su cuenta. Lo que no llega a escribirse, el teléfono lo conserva. */

const XP_MAX = 10_000_000

export const LOGROS_JUGADOR = forma({
  nombre: nombreDePersona(40),
  insignias: deCadaUno(enteroSiHay),
  racha: numero,
  mejorRacha: numero,
  retoDia: numero,
  xp: numero,
  en: numero,
})
type LogrosJugador = De<typeof LOGROS_JUGADOR>
// Lo que este aparato recuerda puede ser de antes de lo último que se ganó en él.
const LOGROS = coleccion(LOGROS_JUGADOR, 'logrosJuegos', { alDia: true })

const nombreDe = ({ nombre }: Jugador) => nombre.trim() || 'Hermano'

/** Lo de este teléfono y lo de los otros, sin perder nada de ninguno. */
export function juntarLogros(mios: MisLogros, nube: Omit<LogrosJugador, 'nombre' | 'en'>): MisLogros {
  const deLaNube = Object.entries(nube.insignias).filter(([id]) => insignia(id))
  const seguidos = juntarRachas(
    { hasta: mios.retoHecho, dias: mios.racha },
    { hasta: nube.retoDia, dias: nube.racha },
  )
  return {
    ...mios,
    insignias: {
      ...Object.fromEntries(deLaNube.map(([id, en]) => [id, en || Date.now()])),
      ...mios.insignias,
    },
    retoHecho: seguidos.hasta,
    racha: seguidos.dias,
    mejorRacha: Math.max(mios.mejorRacha, nube.mejorRacha, seguidos.dias),
    xp: Math.max(mios.xp, nube.xp + mios.sinSubir),
  }
}

interface Seguidos {
  hasta: number
  dias: number
}

/** Dos seguidillas que se tocan son una; si no, cuenta la última. */
function juntarRachas(una: Seguidos, otra: Seguidos): Seguidos {
  const [antes, despues] = una.hasta <= otra.hasta ? [una, otra] : [otra, una]
  const empieza = (seguidos: Seguidos) => seguidos.hasta - seguidos.dias + 1
  if (antes.dias === 0 || antes.hasta < empieza(despues) - 1) return despues
  return { hasta: despues.hasta, dias: despues.hasta - Math.min(empieza(antes), empieza(despues)) + 1 }
}

/** De quién se trajeron ya desde que se abrió la aplicación. */
let traidosDe: string | null = null

export async function traerLogros(yo: Jugador) {
  const nuevos = sonDe(yo.uid)
  if (nuevos) dispatchEvent(new Event(LOGROS_AL_DIA))
  if (traidosDe === yo.uid && !nuevos) return
  traidosDe = yo.uid
  try {
    const nube = await LOGROS.uno(yo.uid)
    // Mientras llegaban pudo entrar otra persona.
    if (!sonSuyos(yo.uid)) return
    if (nube) {
      guardarLogros(juntarLogros(leerLogros(), nube))
      dispatchEvent(new Event(LOGROS_AL_DIA))
    }
    // Lo que se ganó sin red sube ahora.
    if (leerLogros().sinSubir > 0) await subirLogros(yo)
  } catch {
    traidosDe = null
  }
}

/** Deja en la nube lo de este teléfono junto con lo que ya tenía. */
export async function subirLogros(yo: Jugador) {
  let mios = leerLogros()
  const subidos = await LOGROS.cambiar(yo.uid, antes => {
    mios = leerLogros()
    const { insignias, racha, mejorRacha, retoHecho, xp } = antes ? juntarLogros(mios, antes) : mios
    return {
      nombre: nombreDe(yo),
      insignias,
      racha,
      mejorRacha,
      retoDia: retoHecho,
      xp: Math.min(Math.round(xp), XP_MAX),
      en: Date.now(),
    }
  }).catch(() => null)
  if (!subidos || !sonSuyos(yo.uid)) return
  // Lo que se ganó mientras subían sigue pendiente.
  const ahora = leerLogros()
  guardarLogros(juntarLogros({ ...ahora, sinSubir: ahora.sinSubir - mios.sinSubir }, subidos))
  dispatchEvent(new Event(LOGROS_AL_DIA))
}

export const JUGADOR_SEMANA = forma({ nombre: nombreDePersona(40), puntos: numero, en: numero })
const jugadoresDe = (semana: string) => coleccion(JUGADOR_SEMANA, `juegosSemana/${semana}/jugadores`)
const LO_MAS_DE_UNA_VEZ = 15

/** Sin red espera, y se suma al volver. */
export async function sumarPuntosSemana(yo: Jugador, puntos: number) {
  const suma = Math.min(Math.round(puntos), LO_MAS_DE_UNA_VEZ)
  if (!yo.uid || suma <= 0) return
  const semana = semanaDelTorneo(ahoraServidor())
  try {
    const { bd, doc, escribirCuandoSePueda, increment } = await nube()
    await escribirCuandoSePueda(bd, lote =>
      lote.set(
        doc(bd, 'juegosSemana', semana, 'jugadores', yo.uid),
        { nombre: nombreDe(yo), puntos: increment(suma), en: Date.now() },
        { merge: true },
      ),
    )
  } catch {}
}

export interface EnElTorneo {
  uid: string
  nombre: string
  puntos: number
}

/** Los diez primeros, según el servidor: lo que este aparato recuerda puede ser de mitad de semana. */
export async function rankingSemana(semana = semanaDelTorneo()): Promise<EnElTorneo[]> {
  const diez = await jugadoresDe(semana).lista(
    ({ limit, orderBy }) => [orderBy('puntos', 'desc'), limit(10)],
    { delServidor: true },
  )
  return diez.map(({ id, nombre, puntos }) => ({ uid: id, nombre: nombre || 'Hermano', puntos }))
}

/** Quienes tienen los mismos puntos comparten el puesto. */
export async function miPuestoSemana(uid: string): Promise<{ puesto: number; puntos: number } | null> {
  const jugadores = jugadoresDe(semanaDelTorneo())
  const puntos = (await jugadores.uno(uid))?.puntos ?? 0
  if (puntos === 0) return null
  const delante = await jugadores.cuantos(({ where }) => [where('puntos', '>', puntos)])
  return { puesto: delante + 1, puntos }
}

export const RECORD_JUEGOS = forma({
  nombre: nombreDePersona(40),
  reto: numero,
  santidad: numero,
  frase: numero,
  ejercito: numero,
  peregrino: numero,
  dibujo: numero,
  peregrina: numero,
  en: numero,
})
const RECORDS = coleccion(RECORD_JUEGOS, 'recordJuegos')
export type JuegoConRecord = Extract<IdDeJuego, keyof De<typeof RECORD_JUEGOS>>

/** Sólo sube. Si no se sabe cuál era, no se escribe nada. */
export async function subirRecord({ uid, nombre }: Jugador, juego: JuegoConRecord, puntos: number) {
  const nuevo = Math.floor(puntos)
  if (!uid || nuevo <= 0) return
  await RECORDS.cambiar(uid, antes =>
    nuevo > (antes?.[juego] ?? 0)
      ? { ...(antes ?? RECORD_JUEGOS.leer({})), nombre, [juego]: nuevo, en: Date.now() }
      : undefined,
  ).catch(() => {})
}

/** Los que se miran de una vez. */
const RECORDS_MAX = 150

/** Lo mejor de cada uno; de quien no se sabe no está. */
export async function recordsDe(uids: string[]) {
  const suyos = await Promise.all(uids.slice(0, RECORDS_MAX).map(uid => RECORDS.uno(uid).catch(() => null)))
  return Object.fromEntries(suyos.flatMap(record => (record ? [[record.id, record]] : [])))
}
