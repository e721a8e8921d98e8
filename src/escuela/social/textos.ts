/*
 * Turns the data of videos and comments into short Spanish text: ages, counts, initials, video
 * names and the message to share. The functions keep no state of their own, and haceCuanto reads
 * the clock only when no ahora is passed. The id prefixes «h» and «t-» tie idDeHistoria and
 * esTutorial to nombreDeLeccion, so they have to change together.
 */
import { MIRA_EL_VIDEO } from '../../shell/compartir/bajarVideo.ts'
import { SITIO_DESCARGA } from '../../shell/compartir/firma.ts'
import { configuracion } from '../../shell/configuracion.ts'

const MESES = ['ene', 'feb', 'mar', 'abr', 'may', 'jun', 'jul', 'ago', 'sept', 'oct', 'nov', 'dic']
const [MINUTO, HORA, DIA] = [60, 3600, 86_400]

/** Junto a un nombre, en las menos letras: «ahora», «5 min», «2 h», «3 d»; desde la semana, «3 sept». */
export function haceCuanto(momento: number, ahora = Date.now()): string {
  // A moment later than ahora, as when two clocks disagree, counts as 0 and reads «ahora».
  const segundos = Math.max(0, Math.round((ahora - momento) / 1000))
  if (segundos < MINUTO) return 'ahora'
  if (segundos < HORA) return `${Math.floor(segundos / MINUTO)} min`
  if (segundos < DIA) return `${Math.floor(segundos / HORA)} h`
  if (segundos < 7 * DIA) return `${Math.floor(segundos / DIA)} d`
  const fecha = new Date(momento)
  const dia = `${fecha.getDate()} ${MESES[fecha.getMonth()]}`
  const ano = fecha.getFullYear()
  return ano === new Date(ahora).getFullYear() ? dia : `${dia} ${ano}`
}

/** «999», «1,5 mil», «12 mil», «1 M» */
export function cifraCorta(n: number): string {
  if (!Number.isFinite(n) || n < 0) return '0'
  if (n < 1000) return String(Math.floor(n))
  // 999 999 gives «999 mil»: enCorto cuts, so the thousands never reach «1000 mil».
  return n < 1_000_000 ? `${enCorto(n / 1000)} mil` : `${enCorto(n / 1_000_000)} M`
}

/** Cortado, no redondeado: nadie tiene más de los que hay. */
const enCorto = (n: number) => String(Math.floor(n < 10 ? n * 10 : n) / (n < 10 ? 10 : 1)).replace('.', ',')

export function inicialDe(texto?: string): string {
  // Takes the first letter wherever it is, past spaces, digits or emoji; with no letter or no
  // text, the cross is used.
  return /\p{L}/u.exec(texto ?? '')?.[0].toLocaleUpperCase('es') ?? '✝'
}

export interface Toque {
  en: number
  x: number
  y: number
}

/**
 * anterior has to be the earlier touch on the same clock, since only the upper limit of the time
 * difference is checked.
 */
export function esDobleToque(anterior: Toque | undefined, toque: Toque): boolean {
  return (
    anterior !== undefined &&
    toque.en - anterior.en <= 300 &&
    Math.hypot(toque.x - anterior.x, toque.y - anterior.y) <= 60
  )
}

export const idDeHistoria = (modulo: number) => `h${modulo}`

export const esTutorial = (l: string) => l.startsWith('t-')

/** De qué vídeo se habla. */
export function nombreDeLeccion(l: string): string {
  if (esTutorial(l)) return `Tutorial «${l.slice(2)}»`
  if (l.startsWith('h')) return `Historia del módulo ${l.slice(1)}`
  return `Lección ${l}`
}

export type PiezaEscuela = { titulo: string /** Dónde está su vídeo. */; video?: string } & (
  | { tipo: 'leccion'; id: string; gancho?: string }
  | { tipo: 'historia'; modulo: number; resumen?: string }
)

export const FIRMA = `📲 Descarga Pradelo: ${SITIO_DESCARGA}`
/** El resumen de una historia que aún no lo tiene. */
export const POR_ESCRIBIR = 'Por escribir.'

export function textoParaCompartir(pieza: PiezaEscuela): string {
  const { titulo, video } = pieza
  const renglones =
    pieza.tipo === 'leccion'
      ? [`🎓 Escuela de discipulado · Lección ${pieza.id} · ${titulo}`, pieza.gancho && `«${pieza.gancho}»`]
      : [
          `🎬 El camino de Cristiano · Módulo ${pieza.modulo} · «${titulo}»`,
          pieza.resumen !== POR_ESCRIBIR && pieza.resumen,
        ]
  // A relative address is resolved against the site and an absolute one keeps its own host; one
  // that cannot be parsed makes URL throw.
  const enlace = video && new URL(video, configuracion.sitio).href
  // Parts that came out undefined, false or empty are dropped, so they leave no blank paragraph
  // behind.
  return [...renglones, enlace && `${MIRA_EL_VIDEO} ${enlace}`, FIRMA].filter(Boolean).join('\n\n')
}
