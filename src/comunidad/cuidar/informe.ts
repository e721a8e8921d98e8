import type { FilaAsistencia } from '../../personas/asistencia/asistencia.ts'
import { calcularAsistencia, hayReunion } from '../../personas/asistencia/reglas.ts'
import { nombreBonito } from '../../personas/cuenta/nombreBonito.ts'
import type { DefinicionComunidad } from '../../shell/comunidades.ts'
import { fechaDeClave, fechaEnPalabras, sumarDiasAClave } from '../../shell/fechas.ts'
import { sinTildes } from '../../shell/textos.ts'
import { inicioLocal } from '../../shell/zonas.ts'
import type { Miembro } from '../comunidades/membresia.ts'
import type { Reunion } from '../comunidades/reuniones.ts'
import { casiIguales } from '../juntos/casiIguales.ts'

/** Quién está en el orden de lectura, con su cuenta si la tiene. */
export interface Lector {
  id: string
  nombre: string
  uid?: string
}

export interface Informe {
  vinieron: FilaAsistencia[]
  faltaron: Miembro[]
  /** Leen en el devocional y aún no tienen cuenta. */
  sinRegistrar: string[]
}

/** Cómo se llama en una lista quien quizá no puso su nombre. */
export const comoSeLlama = ({ nombre, usuario }: { nombre: string; usuario: string }) =>
  nombreBonito(nombre) || `@${usuario}`

/** Cuándo fue la reunión de ese día: a quien se apuntó después, aunque fuera esa misma tarde, no se le esperaba. */
export function empezoEl(dia: string, reunion?: Reunion): number {
  const medianoche = fechaDeClave(dia)
  if (!reunion) return fechaDeClave(sumarDiasAClave(dia, 1)).getTime()
  return medianoche.setMinutes(inicioLocal(reunion, medianoche))
}

/** Quién vino a la reunión que empezó en ese momento de ese día, y quién no. */
export function informeDe(
  { dia, empezo }: { dia: string; empezo: number },
  asistencia: FilaAsistencia[],
  miembros: Miembro[],
  lectores: Lector[] = [],
): Informe {
  const vinieron = asistencia
    .filter(({ dias }) => dias.includes(dia))
    .toSorted((uno, otro) => otro.racha - uno.racha)
  const conocidos = [...miembros, ...asistencia].map(comoSeLlama)
  return {
    vinieron,
    faltaron: miembros
      .filter(({ uid, desde }) => desde < empezo && !vinieron.some(otro => otro.uid === uid))
      .toSorted((uno, otro) => comoSeLlama(uno).localeCompare(comoSeLlama(otro), 'es')),
    sinRegistrar: lectores
      .filter(({ id, uid, nombre }) => id && !uid && !conocidos.some(otro => nombresCoinciden(nombre, otro)))
      .map(({ nombre }) => nombreBonito(nombre)),
  }
}

/** El informe como se manda al grupo. `aTiempo`: aún no ha acabado, y nadie ha faltado. */
export function textoDelInforme(
  { signo, nombre }: DefinicionComunidad,
  dia: string,
  informe: Informe,
  aTiempo = false,
) {
  const { vinieron, faltaron, sinRegistrar } = informe
  const numerados = (titulo: string, nombres: string[]) => [
    '',
    `${titulo} (${nombres.length})*`,
    ...nombres.map((nombre, i) => `${i + 1}. ${nombre}`),
  ]
  const conRacha = vinieron.map(uno => `${comoSeLlama(uno)}${uno.racha > 1 ? ` 🔥${uno.racha}` : ''}`)
  return [
    `${signo} *${nombre}*`,
    `📅 ${fechaConMayuscula(dia)}`,
    ...numerados('✅ *Se conectaron', conRacha),
    ...numerados(aTiempo ? '💛 *Aún no se conectan' : '💛 *No se conectaron', faltaron.map(comoSeLlama)),
    ...(sinRegistrar.length ? numerados('📲 *Aún sin registrarse en la app', sinRegistrar) : []),
    '',
    aTiempo ? '¡Los esperamos! 🙏' : '¡Los extrañamos! Los esperamos en la próxima. 🙏',
  ].join('\n')
}

export function fechaConMayuscula(dia: string): string {
  const [primera, ...resto] = fechaEnPalabras(dia)
  return primera.toUpperCase() + resto.join('')
}

/** La reunión anterior o la siguiente; ese mismo día si no la hay cerca, o aún no ha llegado. */
export function otraReunion(dia: string, paso: 1 | -1, hoy: string, semana: number[]): string {
  for (let i = 1; i <= 14; i++) {
    const otro = sumarDiasAClave(dia, i * paso)
    if (otro > hoy) return dia
    if (hayReunion(otro, semana)) return otro
  }
  return dia
}

/** Si nombran a la misma persona, aunque una falte a una letra o diga sólo el nombre. */
export function nombresCoinciden(uno: string, otro: string): boolean {
  const [a, ...apellidos] = palabras(uno)
  const [b, ...suyos] = palabras(otro)
  if (!a || !b || (a !== b && !sonCasiElMismo(a, b))) return false
  return apellidos.length === 0 || suyos.length === 0 || apellidos.some(palabra => suyos.includes(palabra))
}

const palabras = (nombre: string) => sinTildes(nombre).split(/\s+/).filter(Boolean)

/** «Mario» y «María», que sólo cambian al final, son dos personas. */
function sonCasiElMismo(a: string, b: string): boolean {
  const sinFinal = (palabra: string) => palabra.slice(0, -1)
  const cambiaElFinal = sinFinal(a) === sinFinal(b) || sinFinal(a) === b || sinFinal(b) === a
  return a.length >= 4 && b.length >= 4 && !cambiaElFinal && casiIguales(a, b)
}

/** Lo apuntado es de la última vez que vino cada uno, y quizá ya no sigue. La racha más larga, primero. */
export const comoVanHoy = (asistencia: FilaAsistencia[], hoy: string, semana: number[]): FilaAsistencia[] =>
  asistencia
    .map(ficha => ({ ...ficha, ...calcularAsistencia(ficha, hoy, semana) }))
    .sort((una, otra) => otra.racha - una.racha)
