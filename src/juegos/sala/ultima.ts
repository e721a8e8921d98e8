import { guardarLocal, leerLocalMapa } from '../../shell/local.ts'

const CLAVE = 'pradelo.juegos.sala'
/** Quien sale a leer un capítulo vuelve a la suya. */
const SE_RECUERDA_MS = 10 * 60_000

export const recordarSala = (codigo: string) =>
  guardarLocal(CLAVE, JSON.stringify({ codigo, en: Date.now() }))

/** En la que se estaba hace un momento. */
export function ultimaSala(ahora = Date.now()): string | undefined {
  const { codigo, en } = leerLocalMapa(CLAVE)
  const reciente = Math.abs(ahora - Number(en)) < SE_RECUERDA_MS
  return typeof codigo === 'string' && reciente ? codigo : undefined
}
