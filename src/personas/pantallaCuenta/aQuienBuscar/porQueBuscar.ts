import type { Amigo } from '../../cuenta/amigos.ts'
import { primerNombre } from '../../cuenta/nombreBonito.ts'

/** Lo que este teléfono recuerda de un hermano, para saber cuándo necesita una llamada. Son momentos, en milisegundos. */
export interface RastroHermano {
  /** La última vez que se miró cómo iba. */
  visto: number
  /** La última vez que esta persona lo buscó desde aquí, o dijo «Hoy no». */
  buscado?: number
  /** Los días seguidos que llevaba entonces; falta si no enseña sus cifras. */
  racha?: number
  /** Desde cuándo se le ve a cero. */
  ceroDesde?: number
  /** La racha que se le rompió, cuándo se le vio en pie por última vez y cuándo se notó. */
  rota?: { dias: number; enPie: number; notada: number }
}

export interface Motivo {
  motivo: string
  empuje: string
  /** Cuánto urge, y cuánto lleva esperando: sólo sirven para ordenar. */
  peso: 1 | 2 | 3
  espera: number
}

export const DIA_MS = 86_400_000
const DIAS_SIN_REPETIR = 1
const DIAS_RACHA_RECIENTE = 14
const DIAS_EN_CERO = 3
const DIAS_SIN_BUSCAR = 10

const diasTranscurridos = (desde: number, hasta: number) => Math.floor((hasta - desde) / DIA_MS)

/** Lo que hay que recordar después de ver la racha que enseña hoy. */
export function alVer(
  antes: RastroHermano | undefined,
  racha: number | undefined,
  ahora: number,
): RastroHermano {
  const despues = { ...antes, visto: ahora, racha }
  if (racha !== undefined) despues.ceroDesde = racha === 0 ? (antes?.ceroDesde ?? ahora) : undefined

  const reciente = antes && ahora - antes.visto < DIAS_RACHA_RECIENTE * DIA_MS
  if (reciente && antes.racha !== undefined && racha !== undefined && racha < antes.racha) {
    despues.rota = { dias: antes.racha, enPie: antes.visto, notada: ahora }
  }
  return despues
}

/** Por qué buscarlo hoy; null si hoy no hace falta. */
export function porQueBuscar(
  { nombre, cuando }: Pick<Amigo, 'nombre' | 'cuando'>,
  { buscado, racha, ceroDesde, rota }: Partial<RastroHermano>,
  ahora: number,
): Motivo | null {
  if (buscado && ahora - buscado < DIAS_SIN_REPETIR * DIA_MS) return null

  // Vale todo el día en que se nota: quien sólo pasaba por la pantalla puede volver a ella y llamar.
  if (rota && ahora - rota.notada < DIA_MS) {
    const motivo =
      rota.dias === 1 ? 'Se le cortó la racha que empezaba.' : `Se le rompió la racha de ${rota.dias} días.`
    const empuje = 'Llámale hoy. Mañana ya es otra conversación.'
    return { motivo, empuje, peso: 3, espera: ahora - (buscado ?? rota.enPie) }
  }

  const enCero = racha === 0 && ceroDesde ? diasTranscurridos(ceroDesde, ahora) : 0
  if (ceroDesde && enCero >= DIAS_EN_CERO) {
    const motivo = `Lleva ${enCero} días sin levantar la racha.`
    const empuje = 'Nadie se levanta solo del todo. Llámale.'
    return { motivo, empuje, peso: 2, espera: ahora - (buscado ?? ceroDesde) }
  }

  const desde = buscado ?? cuando ?? 0
  const dias = diasTranscurridos(desde, ahora)
  if (dias < DIAS_SIN_BUSCAR) return null
  return {
    motivo: buscado
      ? `Llevas ${dias} días sin buscar a ${primerNombre(nombre)}.`
      : 'No le has buscado desde aquí.',
    empuje: 'Una llamada sin motivo es la que más se recuerda.',
    peso: 1,
    espera: ahora - desde,
  }
}
