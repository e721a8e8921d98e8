import { create } from 'zustand'
import { huella } from '../huella.ts'
import { guardarLocal, leerLocalJson } from '../local.ts'
import { sinTildes } from '../textos.ts'

export interface FraseFavorita {
  id: string
  texto: string
  fuente?: string
  tema?: string
  /** Cuándo se guardó, en milisegundos. */
  guardada: number
}

const CLAVE = 'brisel.favoritas'

/** Cuántas veces han cambiado: quien las mira se pinta otra vez. */
const usarCambios = create(() => ({ veces: 0 }))

/** Si está guardada, en todos los sitios a la vez. */
export function usarEsFavorita(texto: string): boolean {
  usarCambios()
  return esFavorita(texto)
}

/** Las que responden a la consulta, al día. */
export function usarFavoritas(consulta = ''): FraseFavorita[] {
  usarCambios()
  return buscarFavoritas(consulta)
}

/** Las frases guardadas, la última primero. */
export function leerFavoritas(): FraseFavorita[] {
  const lista = leerLocalJson<FraseFavorita[]>(CLAVE, [])
  return Array.isArray(lista) ? lista.sort((a, b) => b.guardada - a.guardada) : []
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
  guardarFavoritas(nueva ? [frase, ...otras] : otras)
  return nueva
}

export function quitarFavorita(id: string) {
  guardarFavoritas(leerFavoritas().filter(frase => frase.id !== id))
}

/** Busca también en la fuente y en el tema, sin mirar tildes ni mayúsculas; sin nada que buscar, son todas. */
export function buscarFavoritas(consulta: string): FraseFavorita[] {
  const buscado = sinTildes(consulta.trim())
  return leerFavoritas().filter(({ texto, fuente = '', tema = '' }) =>
    sinTildes(`${texto} ${fuente} ${tema}`).includes(buscado),
  )
}

/** Lo que no sea una frase se deja. */
export function guardarFavoritas(frases: unknown) {
  const buenas = Array.isArray(frases) ? frases.filter(frase => typeof frase?.texto === 'string') : []
  guardarLocal(CLAVE, JSON.stringify(buenas))
  usarCambios.setState(({ veces }) => ({ veces: veces + 1 }))
}

function idDeFrase(texto: string): string {
  return (huella(texto.trim()) >>> 0).toString(36)
}
