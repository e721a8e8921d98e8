import { MINUTOS_DEL_DIA } from '../shell/minutos.ts'
import type { SucesoAgenda } from './agenda.ts'

/** En qué momento está cada cosa de la agenda. `ahora` es siempre un minuto del día. */

type Item = Pick<SucesoAgenda, 'minuto' | 'duracionMin' | 'registro'>

/** Nada pasa de la medianoche, y lo que no tiene hora dura hasta ella. */
export function finDeItem({ minuto, duracionMin }: Item): number {
  return minuto === null ? MINUTOS_DEL_DIA : Math.min(minuto + duracionMin, MINUTOS_DEL_DIA)
}

export function faseDeItem(
  item: Item,
  ahora: number,
  esHoy: boolean,
): 'sinHora' | 'futuro' | 'ahora' | 'pasado' {
  if (item.minuto === null) return 'sinHora'
  if (!esHoy || ahora < item.minuto) return 'futuro'
  return ahora < finDeItem(item) ? 'ahora' : 'pasado'
}

/** Lo que está en curso o, si no hay nada, lo primero que viene. La agenda llega en orden de hora. */
export function enCursoOProximo<T extends Item>(agenda: T[], ahora: number): T | null {
  const en = (fase: string) => agenda.find(item => faseDeItem(item, ahora, true) === fase)
  return en('ahora') ?? en('futuro') ?? null
}

/** Lo que sigue por hacer o se está haciendo. */
export function siguientePendiente<T extends Item>(agenda: T[], ahora: number): T | null {
  return enCursoOProximo(
    agenda.filter(item => !item.registro || enMarcha(item, ahora)),
    ahora,
  )
}

/** Ya cuenta como cumplido, porque contestó «Empiezo ahora», y su tiempo aún corre. Sólo tiene sentido hoy. */
export function enMarcha(item: Item, ahora: number): boolean {
  return item.registro?.empezado === true && faseDeItem(item, ahora, true) === 'ahora'
}

/** Hoy todavía no ha empezado: lo que tiene alarma, aún está por sonar. */
export function faltaSuHora({ minuto }: Item, ahora: number): boolean {
  return minuto !== null && ahora < minuto
}

/** Terminó hace más de la gracia y nadie dijo qué pasó. */
export function estaVencido(item: Item, ahora: number, graciaMin: number, esHoy: boolean): boolean {
  return esHoy && item.minuto !== null && !item.registro && ahora > finDeItem(item) + graciaMin
}
