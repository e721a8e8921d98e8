import type { FilaAsistencia } from '../../personas/asistencia/asistencia.ts'
import { diasEntre, sumarDiasAClave } from '../../shell/fechas.ts'

export const DIAS_A_REVISAR = 14
/** Desde cuántos días sin venir se le extraña, y hasta cuántos: después ya no sale aquí. */
export const SE_EXTRANA = { desde: 3, hasta: 45 }

export interface Resumen {
  hoy: number
  ayer: number
  /** Los que vienen al día, contando la última semana. */
  promedio: number
  /** Los que han venido alguna vez. */
  total: number
  /** Llevan unos días sin venir; los que menos, primero: aún están cerca. */
  apagandose: { quien: FilaAsistencia; hace: number }[]
  /** Vienen unos días sí y otros no; los que menos, primero. */
  intermitentes: { quien: FilaAsistencia; vino: number; de: number }[]
  /** Los días que se miran, el más viejo primero. */
  tira: string[]
}

/** Cómo está la gente del devocional, que se reúne todos los días. A quien mira no se le pide que se escriba. */
export function resumenDelLider(asistencia: FilaAsistencia[], hoy: string, yo?: string): Resumen {
  const hace = (dias: number) => sumarDiasAClave(hoy, -dias)
  const cuantos = (dia: string) => asistencia.filter(({ dias }) => dias.includes(dia)).length
  const tira = Array.from({ length: DIAS_A_REVISAR }, (_, i) => hace(DIAS_A_REVISAR - i))
  const semana = tira.slice(-7).reduce((suma, dia) => suma + cuantos(dia), 0)
  const conUltimo = asistencia
    .filter(({ uid, ultimo }) => ultimo && uid !== yo)
    .map(quien => ({ quien, hace: diasEntre(quien.ultimo, hoy) }))

  return {
    hoy: cuantos(hoy),
    ayer: cuantos(hace(1)),
    promedio: Math.round(semana / 7),
    total: asistencia.length,
    apagandose: conUltimo
      .filter(({ hace }) => hace >= SE_EXTRANA.desde && hace <= SE_EXTRANA.hasta)
      .sort((uno, otro) => uno.hace - otro.hace),
    intermitentes: conUltimo
      .filter(({ hace }) => hace < SE_EXTRANA.desde)
      .map(({ quien }) => {
        const [primero = quien.ultimo] = quien.dias
        const desdeQueViene = tira.filter(dia => dia >= primero)
        const vino = desdeQueViene.filter(dia => quien.dias.includes(dia)).length
        return { quien, vino, de: desdeQueViene.length }
      })
      .filter(({ vino, de }) => de >= 5 && de - vino >= 3)
      .sort((uno, otro) => uno.vino / uno.de - otro.vino / otro.de),
    tira,
  }
}
