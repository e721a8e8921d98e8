import type { QueEspera } from '../../shell/estado/sesion.ts'
import { conMayuscula } from '../../shell/textos.ts'
import { cuantos } from '../cifras/formatos.ts'
import type { Bloque } from './bloques.ts'

export type Titular = Omit<Bloque<'titular'>, 't'>

/** Lo que falta o falló, sin que nadie lo pida. */
export type QueFalta = 'telefonos' | 'texto de hoy' | 'texto de mañana' | 'respaldo'
export type Que = QueEspera | QueFalta | 'reportes'
/** Cuántos hay de cada cosa que espera a quien lleva la aplicación. */
export type LoQueEspera = Partial<Record<Que, number>>

/** De lo primero a lo último. */
const SE_DICE: Record<Que, (n: number) => string> = {
  // Sin decir qué: también va en lo que se comparte.
  ayuda: () => 'hay algo que no puede esperar',
  telefonos: () => 'faltan los teléfonos de ayuda',
  denuncias: n => `${cuantos(n, 'nota denunciada', 'notas denunciadas')} por revisar`,
  escuela: n => `${cuantos(n, 'comentario')} de la escuela por revisar`,
  peticiones: n => `${cuantos(n, 'petición', 'peticiones')} de oración por atender`,
  entradas: n => `${n === 1 ? '1 persona pide' : `${n} personas piden`} entrar a la sala`,
  reportes: n => `${cuantos(n, 'reporte')} por decidir`,
  'texto de hoy': () => 'falta el texto de hoy',
  'texto de mañana': () => 'falta el texto de mañana',
  respaldo: () => 'hay que revisar el respaldo',
  moderadores: n => `${cuantos(n, 'registro')} de moderador por revisar`,
  rachas: n => `${cuantos(n, 'racha')} por restaurar`,
}
const URGE: Que[] = ['ayuda', 'telefonos', 'respaldo']

export const enOrden = (esperan: LoQueEspera) => TODO.filter(que => (esperan[que] ?? 0) > 0)

const TODO = Object.keys(SE_DICE) as Que[]
/** Lo que no está en la cuenta no se sabe. */
const seSabe = (esperan: LoQueEspera) => TODO.every(que => esperan[que] !== undefined)
const SIN_SABER: Titular = { texto: 'Aún no se sabe si algo espera', tono: 'neutro' }
export const NADA_ESPERA: LoQueEspera = Object.fromEntries(TODO.map(que => [que, 0]))

/**
 * Cómo va todo: lo primero que espera, o si nada espera, lo que se gasta. Nadie más dice que hay calma. `pide`: quién pide ayuda
 * y cuándo, donde sólo lo lee quien puede saberlo.
 */
export function veredicto(consumo: Titular, esperan = NADA_ESPERA, pide?: string): Titular {
  const [que, ...luego] = enOrden(esperan)
  if (!que) return consumo.tono === 'bien' && !seSabe(esperan) ? SIN_SABER : consumo
  const despues = luego.map(otra => SE_DICE[otra](esperan[otra]!))
  if (consumo.tono !== 'bien') despues.push(conMinuscula(consumo.texto))
  return {
    texto: que === 'ayuda' && pide ? pide : conMayuscula(SE_DICE[que](esperan[que]!)),
    detalle: despues.length > 0 ? `Después: ${despues.join(' · ')}.` : undefined,
    tono: URGE.includes(que) ? 'mal' : 'cuidado',
  }
}

/** «Memoria» va en minúscula y «MB» se queda como está. */
const conMinuscula = (texto: string) => texto.replace(/^\p{Lu}(?=\p{Ll}|\s)/u, letra => letra.toLowerCase())
