import { pasarA, sonSuyas } from '../../shell/deManoEnMano.ts'
import { type De, numero, numeroSiHay } from '../../shell/forma.ts'
import { deCadaUno, enteroSiHay, parte, registro } from '../../shell/formaDeDentro.ts'
import { guardarLocal, leerLocalMapa } from '../../shell/local.ts'
import type { IdDeJuego, Jugada } from './catalogo.ts'
import { diaDeHoy } from './dias.ts'
import { LOGROS_AL_DIA, type LogroNuevo } from './eventos.ts'
import { INSIGNIAS, type InsigniaJuego, insignia, TRES_DIAS } from './insignias.ts'
import { xpDeJugada } from './niveles.ts'
import { retoDelDia, TRES_PRUEBAS } from './retos.ts'

const DIA_SEGUIDO = parte({ ultimo: numero, seguidos: numero })
const PRUEBAS = parte({ dia: numero, n: numero })

/** Lo ganado jugando. Vive en el teléfono y no pide cuenta; de quien la tiene hay una copia en la nube. */
const MIS_LOGROS = parte({
  /** Cuándo se ganó cada una, por su id. */
  insignias: deCadaUno(enteroSiHay),
  /** El último día en que se cumplió el reto del día. */
  retoHecho: numero,
  /** Los días seguidos que llevaba entonces. */
  racha: numero,
  mejorRacha: numero,
  /** Las pruebas de La peregrina superadas ese día. */
  pruebasHoy: registro(PRUEBAS),
  /** El último Versículo del día adivinado, y cuántos días seguidos van con él. */
  dia: registro(DIA_SEGUIDO),
  xp: numeroSiHay,
  /** La parte de la experiencia que la nube aún no tiene. */
  sinSubir: numeroSiHay,
})
export type MisLogros = Required<De<typeof MIS_LOGROS>>

const CLAVE = 'pradelo.logros'
/** De quién son. Lo que se gana sin cuenta es del primero que entra en una. */
const CLAVE_DE_QUIEN = 'pradelo.logros.de'
/** Lo que también es de quien juega: quien entra después no encuentra el día ya jugado. */
const SUYO = [
  CLAVE,
  'pradelo.dia.partidas',
  'pradelo.conecta.partidas',
  'pradelo.reto.record',
  'pradelo.frase.record',
  'pradelo.ejercito.record',
  'pradelo.ejercito.luz',
  'pradelo.ejercito.mejoras',
  'pradelo.peregrino',
  'pradelo.peregrino.torneo',
  'pradelo.peregrina.partida',
]

export function leerLogros(): MisLogros {
  const logros = MIS_LOGROS.leer(leerLocalMapa(CLAVE))
  const { xp = 100 * Object.keys(logros.insignias).length + 20 * logros.mejorRacha, sinSubir = xp } = logros
  return { ...logros, xp, sinSubir }
}

export function guardarLogros(logros: MisLogros) {
  guardarLocal(CLAVE, JSON.stringify(logros))
}

export const sonSuyos = (uid: string) => sonSuyas(CLAVE_DE_QUIEN, uid)

/** Los de otra persona se apartan hasta que vuelva a entrar en este teléfono. Responde si han cambiado de manos. */
export function sonDe(uid: string): boolean {
  if (!pasarA(uid, SUYO, CLAVE_DE_QUIEN)) return false
  dispatchEvent(new Event(LOGROS_AL_DIA))
  return true
}

/** Los días seguidos que siguen vivos ese día: ayer aún cuenta. */
export function rachaVigente({ retoHecho, racha }: MisLogros, dia = diaDeHoy()): number {
  return retoHecho >= dia - 1 ? racha : 0
}

export const retoHechoHoy = ({ retoHecho }: MisLogros, dia = diaDeHoy()) => retoHecho === dia

/** Lo que un resultado cambia, y lo que con él se gana. */
export function conJugada(
  antes: MisLogros,
  jugada: Jugada,
  dia: number,
  ahora: number,
): { logros: MisLogros; nuevos: LogroNuevo[] } {
  const xp = xpDeJugada(jugada)
  let logros = { ...antes, xp: antes.xp + xp, sinSubir: antes.sinSubir + xp }
  const nuevos: LogroNuevo[] = []
  const ganar = ({ id }: InsigniaJuego) => {
    if (logros.insignias[id] !== undefined) return
    logros = { ...logros, insignias: { ...logros.insignias, [id]: ahora } }
    nuevos.push({ tipo: 'insignia', insignia: insignia(id)! })
  }

  if (jugada.juego === 'dia' && jugada.gano && logros.dia.ultimo !== dia) {
    const seguidos = logros.dia.ultimo === dia - 1 ? logros.dia.seguidos + 1 : 1
    logros = { ...logros, dia: { ultimo: dia, seguidos } }
  }
  const constante = jugada.juego === 'dia' && jugada.gano && logros.dia.seguidos >= 3
  for (const una of INSIGNIAS) {
    if (una.id === TRES_DIAS ? constante : una.pide?.(jugada)) ganar(una)
  }

  const reto = retoDelDia(dia)
  let cumplido = Boolean(reto.pide(jugada))
  if (reto.id === TRES_PRUEBAS && cumplido) {
    const n = logros.pruebasHoy.dia === dia ? logros.pruebasHoy.n + 1 : 1
    logros = { ...logros, pruebasHoy: { dia, n } }
    cumplido = n >= 3
  }
  if (cumplido && !retoHechoHoy(logros, dia)) {
    const racha = logros.retoHecho === dia - 1 ? logros.racha + 1 : 1
    logros = { ...logros, retoHecho: dia, racha, mejorRacha: Math.max(logros.mejorRacha, racha) }
    nuevos.unshift({ tipo: 'reto', racha })
    for (const [id, dias] of [
      ['diario-1', 1],
      ['diario-7', 7],
      ['diario-30', 30],
    ] as const) {
      if (racha >= dias) ganar(insignia(id)!)
    }
  }
  return { logros, nuevos }
}

/** Los juegos de los que se lleva cuenta entera y no sólo por partes: hasta el final no hay victoria que enseñar. */
export const esUnaParte = ({ juego, completo }: Jugada) =>
  juego === ('peregrina' satisfies IdDeJuego) && !completo
