import { recortar, sinTildes } from '../shell/textos.ts'
import type { EntradaOrden } from './orden.ts'

interface Presente {
  uid: string
  nombre: string
}

/**
 * Enlaza a quienes están en la sala con su nombre en la lista, para que les llegue el turno. A quien no se reconoce, o
 * podría ser dos, se le añade al final, y sólo lee.
 */
export function incorporarPresentes(
  lista: EntradaOrden[],
  presentes: Presente[],
): { lista: EntradaOrden[]; cambio: boolean } {
  let nueva = lista
  for (const presente of presentes) {
    const { uid, nombre } = presente
    if (!uid || palabras(nombre).length === 0 || nueva.some(entrada => entrada.uid === uid)) continue
    const suya = reconocer(nueva, nombre)
    nueva = suya
      ? nueva.map(entrada => (entrada === suya ? { ...entrada, uid } : entrada))
      : [...nueva, entradaPara(presente, nueva)]
  }
  return { lista: nueva, cambio: nueva !== lista }
}

/** «Juan Carlos Pérez» es «Juan Pérez», si no hay otro; y «Juan», si no hay ninguno con apellido. */
function reconocer(lista: EntradaOrden[], nombre: string): EntradaOrden | undefined {
  const dichas = palabras(nombre)
  const tocayos = lista
    .filter(({ id, uid }) => id && !uid)
    .map(entrada => ({ entrada, suyas: palabras(entrada.nombre) }))
    .filter(({ suyas }) => suyas[0] === dichas[0])
  const conApellido = tocayos.filter(({ suyas }) => suyas.slice(1).some(palabra => dichas.includes(palabra)))
  const posibles = conApellido.length > 0 ? conApellido : tocayos.filter(({ suyas }) => suyas.length === 1)
  return posibles.length === 1 ? posibles[0].entrada : undefined
}

function entradaPara({ uid, nombre }: Presente, lista: EntradaOrden[]): EntradaOrden {
  let id = `a${uid.slice(0, 8)}`
  while (lista.some(entrada => entrada.id === id)) id += 'x'
  return { id, nombre: recortar(nombre, 40), uid, sinComentario: true }
}

const palabras = (nombre: string): string[] => sinTildes(nombre).match(/[a-z0-9]+/g) ?? []
