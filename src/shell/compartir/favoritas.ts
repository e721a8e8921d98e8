import { guardarLocal, leerLocal } from '../local.ts'

export interface FraseFavorita {
  id: string
  texto: string
  fuente?: string
  tema?: string
  /** Cuándo se guardó, en milisegundos. */
  guardada: number
}

const CLAVE = 'brisel.favoritas'

/** Las frases guardadas, la última primero. */
export function leerFavoritas(): FraseFavorita[] {
  try {
    const lista = JSON.parse(leerLocal(CLAVE) ?? '[]')
    return Array.isArray(lista) ? lista.sort((a, b) => b.guardada - a.guardada) : []
  } catch {
    return []
  }
}

export function esFavorita(texto: string): boolean {
  const id = idDeFrase(texto)
  return leerFavoritas().some(frase => frase.id === id)
}

/** La guarda o la quita, y dice si ha quedado guardada. */
export function alternarFavorita(texto: string, fuente?: string, tema?: string): boolean {
  const id = idDeFrase(texto)
  const todas = leerFavoritas()
  const otras = todas.filter(frase => frase.id !== id)
  const nueva = otras.length === todas.length
  const frase = { id, texto: texto.trim(), fuente, tema, guardada: Date.now() }
  guardarLocal(CLAVE, JSON.stringify(nueva ? [frase, ...otras] : otras))
  return nueva
}

/** FNV-1a de 32 bits: la misma frase tiene siempre el mismo id, en todos los teléfonos. */
function idDeFrase(texto: string): string {
  const limpio = texto.trim()
  let huella = 2166136261
  for (let i = 0; i < limpio.length; i++) huella = Math.imul(huella ^ limpio.charCodeAt(i), 16777619)
  return (huella >>> 0).toString(36)
}
