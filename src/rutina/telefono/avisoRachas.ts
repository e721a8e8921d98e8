/*
 * Turns the day's progress into reminder text and schedules it as local phone notifications. The
 * streak snapshot is worked out from the stored data first, then passed to the scheduler, which
 * builds the text and does nothing outside the native app. Scheduling clears tonight's numbers,
 * then hands over a fresh batch covering tonight and the next three nights, so it can be repeated
 * whenever the data changes.
 */
import type { DatosLocales } from '../../documento/tipos.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { claveDeFecha, fechaDeClave } from '../../shell/fechas.ts'
import { agendaVista } from '../agenda.ts'
import { rachaDeBiblia, rachaDeTareas } from '../rachas.ts'
import { UMBRAL_DIA_GANADO } from '../resultados.ts'
import {
  type AvisoLocal,
  CON_GEMA,
  cancelarAvisos,
  crearCanal,
  esAppNativa,
  programarAvisos,
} from './avisos.ts'

/** Cómo van hoy las dos rachas que se pueden perder a medianoche. */
export interface DatosAvisoRacha {
  /**
   * `faltan` counts the tasks still needed to win the day, not every task left on the agenda.
   */
  tareas: { faltan: number; racha: number }
  biblia: { hoy: boolean; racha: number }
}

export function rachasEnJuego(datos: DatosLocales, ahora: Date): DatosAvisoRacha {
  const hoy = claveDeFecha(ahora)
  const agenda = agendaVista(datos, hoy, ahora)
  const hechas = agenda.filter(({ registro }) => registro?.estado === 'cumplido').length
  const { leidos = [], plan } = datos.biblia ?? {}
  // The target is rounded up and never goes below zero. With a threshold of 0.7, five tasks would
  // need ceil(3.5) = 4, so three done leaves one. An empty agenda leaves none.
  return {
    tareas: {
      faltan: Math.max(0, Math.ceil(agenda.length * UMBRAL_DIA_GANADO) - hechas),
      racha: rachaDeTareas(datos, fechaDeClave(hoy)),
    },
    biblia: {
      hoy: leidos.includes(hoy) || Boolean(plan?.dias.includes(hoy)),
      racha: rachaDeBiblia(datos, ahora),
    },
  }
}

const dias = (racha: number) => `${racha} ${racha === 1 ? 'día' : 'días'}`

/** Nada, si hoy ya no hay racha que perder. */
export function textoDelAviso({
  tareas,
  biblia,
}: DatosAvisoRacha): { titulo: string; cuerpo: string } | null {
  const frases: string[] = []
  if (tareas.faltan > 0) {
    const faltan = tareas.faltan === 1 ? 'Te falta 1 tarea' : `Te faltan ${tareas.faltan} tareas`
    frases.push(
      tareas.racha > 0
        ? `${faltan} para no perder tu racha de ${dias(tareas.racha)}.`
        : `${faltan} para empezar tu racha.`,
    )
  }
  if (!biblia.hoy)
    frases.push(
      biblia.racha > 0
        ? `Tu racha de Biblia (${dias(biblia.racha)}) se pierde a medianoche: lee un capítulo.`
        : 'Lee hoy un capítulo y empieza tu racha de Biblia.',
    )
  if (frases.length === 0) return null
  const hayRacha = tareas.racha + (biblia.hoy ? 0 : biblia.racha) > 0
  return {
    titulo: hayRacha ? '🔥 No pierdas tus rachas' : '🔥 Todavía estás a tiempo',
    cuerpo: frases.join(' '),
  }
}

/** Cada día de la semana tiene dos números: el de las nueve y el de las diez y media. */
const idDe = (cuando: Date, segundo = 0) => 890_600 + 2 * cuando.getDay() + segundo

/** Rehace los avisos de esta noche, y deja uno en las tres siguientes para quien no abra la aplicación. */
export async function programarAvisoDeRachas(entrada: DatosAvisoRacha, ahora = new Date()) {
  if (!esAppNativa()) return
  // Local wall-clock time. `Date` carries an overflowing day into the next month, so the 31st plus
  // one needs no special case.
  const enElDia = (pasan: number, hora: number, minuto = 0) =>
    new Date(ahora.getFullYear(), ahora.getMonth(), ahora.getDate() + pasan, hora, minuto)
  const aviso = (id: number, at: Date, title: string, body: string): AvisoLocal => ({
    id,
    channelId: 'rachas',
    title,
    body,
    schedule: { at, allowWhileIdle: true },
    ...CON_GEMA,
  })
  const programar = async () => {
    await crearCanal({
      id: 'rachas',
      name: 'Tus rachas',
      description: 'Por la noche, si se te va a perder una racha',
      importance: 4,
    })
    // Needed even when nothing replaces them: once today is won there is no text, and the
    // reminders set earlier must go. A failed cancel doesn't stop the scheduling.
    await cancelarAvisos(idDe(ahora), idDe(ahora, 1)).catch(() => {})
    const texto = textoDelAviso(entrada)
    // The index doubles as `segundo`: on a Wednesday, 21:00 gets 890606 and 22:30 gets 890607. An
    // hour already past, or under 30 seconds away, is dropped.
    const deHoy = [enElDia(0, 21), enElDia(0, 22, 30)].flatMap((cuando, segundo) =>
      texto && cuando.getTime() > ahora.getTime() + 30_000
        ? [aviso(idDe(ahora, segundo), cuando, texto.titulo, texto.cuerpo)]
        : [],
    )
    // How those days will go isn't known yet, so the text is generic. Their weekdays differ from
    // today's, so their numbers can't clash with tonight's.
    const deOtrasNoches = [1, 2, 3].map(pasan => {
      const cuando = enElDia(pasan, 21)
      return aviso(
        idDe(cuando),
        cuando,
        '🔥 ¿Ya cumpliste hoy?',
        'Tus rachas te esperan: tus tareas y tu capítulo de la Biblia. Ábrela y mira qué te falta.',
      )
    })
    // Tonight's go first because `programarAvisos` keeps the earliest in the list when there isn't
    // room for all.
    await programarAvisos([...deHoy, ...deOtrasNoches])
  }
  await enSilencio(programar(), 'avisos')
}
