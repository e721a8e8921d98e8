import { type Ajuste, PRIMEROS, SECCIONES } from './lista.ts'

export interface Hallazgo {
  titulo: string
  ajuste: Ajuste
  /** La sección que hay que abrir para verlo. */
  seccion?: string
}

const TODOS = [
  ...PRIMEROS.map(ajuste => ({ ajuste, seccion: undefined })),
  ...SECCIONES.flatMap(({ id, ajustes }) => ajustes.map(ajuste => ({ ajuste, seccion: id }))),
].flatMap(({ ajuste, seccion }) =>
  ajuste.busca.map(([titulo, claves]) => ({
    titulo,
    ajuste,
    seccion,
    texto: normalizarBusqueda(`${titulo} ${claves}`),
  })),
)

/** Sin tildes ni mayúsculas: «TAMAÑO » es «tamano». */
export function normalizarBusqueda(texto: string): string {
  return texto
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase()
    .trim()
}

/** Los que tienen todas las palabras, aunque sea dentro de otra. */
export function buscarAjustes(escrito: string): Hallazgo[] {
  const palabras = normalizarBusqueda(escrito).split(/\s+/).filter(Boolean)
  if (palabras.length === 0) return []
  return TODOS.filter(({ texto }) => palabras.every(palabra => texto.includes(palabra)))
}
