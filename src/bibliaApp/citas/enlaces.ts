import type { DestinoBiblia } from '../../shell/estado/abrirBiblia.ts'
import { LIBROS } from '../libros.ts'
import { plano } from '../texto/versos.ts'
import { leerReferencia, OTROS_NOMBRES } from './citas.ts'

export interface PiezaDeTexto {
  texto: string
  /** Sólo si este trozo es una cita. */
  destino?: DestinoBiblia
}

const CON_TILDE: Record<string, string> = { a: '[aáà]', e: '[eé]', i: '[ií]', o: '[oó]', u: '[uúü]' }

const NOMBRES = [...LIBROS.map(({ nombre }) => nombre), ...Object.keys(OTROS_NOMBRES)]
  .map(nombre =>
    plano(nombre)
      .replace(/[aeiou]/g, vocal => CON_TILDE[vocal])
      .replaceAll(' ', '\\s+'),
  )
  .join('|')
const VERSOS = ':\\d{1,3}(?: ?[-–] ?\\d{1,3})?'
const CITAS = new RegExp(`(?<![\\p{L}\\d])(?:${NOMBRES})\\s+\\d{1,3}(?:${VERSOS})?(?![\\p{L}\\d])`, 'giu')

/** Parte un texto de modo que sus citas («Juan 3:16-18») se puedan tocar. */
export function partirCitas(texto: string): PiezaDeTexto[] {
  const piezas: PiezaDeTexto[] = []
  let hasta = 0
  for (const { 0: cita, index } of texto.matchAll(CITAS)) {
    const leida = leerReferencia(cita)
    // En minúscula no se cita a nadie: «vinieron job 3 veces».
    if (!leida || leida.v === 0 || !/^[\p{Lu}\d]/u.test(cita)) continue
    if (index > hasta) piezas.push({ texto: texto.slice(hasta, index) })
    piezas.push({ texto: cita, destino: { cod: leida.libro.cod, cap: leida.cap, v: leida.v } })
    hasta = index + cita.length
  }
  if (hasta < texto.length) piezas.push({ texto: texto.slice(hasta) })
  return piezas
}
