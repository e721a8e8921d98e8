/*
 * Holds the texts, the weekdays that count and the counting words of each streak, and puts a
 * number together with its unit. The row and the detail sheet both read from here, so a streak is
 * named the same way in both. A new `IdComunidad` needs its entry in `AREAS_DE_RACHA` or it will
 * not compile.
 */
import type { IdComunidad } from '../../shell/comunidades.ts'

export type AreaDeRacha = 'biblia' | IdComunidad

interface Area {
  titulo: string
  /** Cuándo suma. */
  descripcion: string
  /** Dónde se cumple. */
  destino: string
  /** Los días de la semana que cuentan; sin ninguno, todos. */
  semana: number[]
  /**
   * Both forms are written out because «viernes» and «lunes» do not change in the plural.
   */
  unidad: [uno: string, varios: string]
}

const CADA_DIA: Pick<Area, 'semana' | 'unidad'> = { semana: [], unidad: ['día', 'días'] }

export const AREAS_DE_RACHA: Record<AreaDeRacha, Area> = {
  biblia: {
    titulo: 'Racha de la Biblia',
    descripcion: 'Suma cada día que abres la Biblia, o marcas la lectura de tu plan.',
    destino: 'la Biblia, para leer tu capítulo',
    ...CADA_DIA,
  },
  voz: {
    titulo: 'Racha del devocional de las 5',
    descripcion:
      'Suma cada día que entras al devocional de la comunidad. Cada 7 días seguidos ganas un escudo (hasta 2) que salva tu racha si un día faltas.',
    destino: 'la comunidad del devocional de las 5',
    ...CADA_DIA,
  },
  oracion: {
    titulo: 'Racha de Oración y ayuno',
    descripcion:
      'Suma cada viernes que vienes a Oración y ayuno. Cada 7 seguidos ganas un escudo que la salva si faltas.',
    destino: 'la comunidad de Oración y ayuno',
    semana: [5],
    unidad: ['viernes', 'viernes'],
  },
  semanal: {
    titulo: 'Racha de la reunión semanal',
    descripcion:
      'Suma cada lunes que vienes a la reunión semanal. Cada 7 seguidos ganas un escudo que la salva si faltas.',
    destino: 'la reunión semanal de oración',
    semana: [1],
    unidad: ['lunes', 'lunes'],
  },
}

/** «1 día seguido», «3 viernes seguidos» */
export function contados(cuantos: number, id: AreaDeRacha, como: string): string {
  return `${cuantos} ${queCuenta(cuantos, id, como)}`
}

/**
 * `como` comes in the masculine singular and takes an «s» unless the count is exactly 1: 0 gives
 * «días perdidos», 1 «día perdido».
 */
export function queCuenta(cuantos: number, id: AreaDeRacha, como: string): string {
  const [uno, varios] = AREAS_DE_RACHA[id].unidad
  return cuantos === 1 ? `${uno} ${como}` : `${varios} ${como}s`
}
