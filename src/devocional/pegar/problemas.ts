/*
 * Compares an already parsed text with the limits in LIMITES_DEVOCIONAL and returns the messages
 * for the person, where an empty list means that no check failed.
 */
import { LIMITES_DEVOCIONAL } from '../dia.ts'
import type { DevocionalPegado } from './partirDevocional.ts'

/** Por qué no se puede guardar un texto que se entiende. */
export function problemasDe(pegado: DevocionalPegado, aprendi = ''): string[] {
  const { cabeceras, trozos, tema, capitulos } = pegado
  const maximo = LIMITES_DEVOCIONAL
  // Each entry is its message or false, so several problems can be reported together. A value
  // equal to its limit still passes.
  const problemas = [
    cabeceras > 1 && `El texto trae ${cabeceras} días. Pega sólo el de hoy.`,
    trozos.length > maximo.trozos && `Son ${trozos.length} turnos: pasa de ${maximo.trozos}.`,
    tema.length > maximo.tema && 'El tema es demasiado largo: ¿falta la línea «EL TEMA: …»?',
    capitulos.length > maximo.capitulos && 'Demasiados capítulos para un día.',
    aprendi.length > maximo.aprendi && '«Lo que aprendí hoy» es demasiado largo.',
  ]
  return problemas.filter(problema => problema !== false)
}
