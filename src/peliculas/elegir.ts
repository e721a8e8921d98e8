import { sumarDiasAClave } from '../shell/fechas.ts'
import type { Memoria } from './memoria.ts'

type Con = { clave: string }

const DIA_MS = 86_400_000
/** Los días que uno ya publicado tarda en proponerse otra vez. */
const DIAS_SIN_REPETIR = 30

/** Con qué día cambia la propuesta, en cualquier país: el de Caracas, que no adelanta sus relojes. */
export const hoyCaracas = (ahora = Date.now()) => new Date(ahora - 4 * 3_600_000).toISOString().slice(0, 10)

/** Los que se proponen ese día al dueño para su Estado. Cada día empiezan por el siguiente. */
export function proponer<T extends Con>(videos: readonly T[], memoria: Memoria, dia: string): T[] {
  const hasta = sumarDiasAClave(dia, -DIAS_SIN_REPETIR)
  // Se cuenta sobre todos: al quitar uno, los demás siguen donde estaban.
  const desde = Math.floor(Date.parse(`${dia}T12:00Z`) / DIA_MS) % videos.length
  return [...videos.slice(desde), ...videos.slice(0, desde)].filter(
    ({ clave }) => !memoria.excluidos.includes(clave) && (memoria.publicados[clave] ?? '') <= hasta,
  )
}

const SEMILLA = Math.floor(Math.random() * (2 ** 31 - 1))

/** Desordenados, pero siempre igual hasta que se abra otra vez la aplicación. */
export function alAzar<T>(lista: readonly T[], semilla = SEMILLA): T[] {
  const mezclada = [...lista]
  let estado = semilla || 1
  for (let i = mezclada.length - 1; i > 0; i--) {
    estado = (estado * 48_271) % 2_147_483_647
    const j = Math.floor((estado / 2_147_483_647) * (i + 1))
    ;[mezclada[i], mezclada[j]] = [mezclada[j], mezclada[i]]
  }
  return mezclada
}

export const favoritosDe = <T extends Con>(videos: readonly T[], { favoritos }: Memoria): T[] =>
  favoritos.flatMap(clave => videos.find(video => video.clave === clave) ?? [])

export const publicadoHoy = ({ publicados }: Memoria, dia: string) => Object.values(publicados).includes(dia)
