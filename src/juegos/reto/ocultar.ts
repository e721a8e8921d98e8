import { sinTildes } from '../../shell/textos.ts'
import { PALABRAS_FEMENINAS, PALABRAS_MASCULINAS } from './banco/palabras.ts'

/** La misma palabra con tilde y sin ella es la misma. */
export const normalizarPalabra = sinTildes

const GRUPOS = new Map(
  [PALABRAS_MASCULINAS, PALABRAS_FEMENINAS].flatMap(grupo =>
    grupo.map(palabra => [normalizarPalabra(palabra), grupo]),
  ),
)

export const palabrasDe = (texto: string) =>
  [...texto.matchAll(/\p{L}+/gu)].map(({ 0: palabra, index: inicio }) => ({
    palabra,
    inicio,
    fin: inicio + palabra.length,
    llana: normalizarPalabra(palabra),
  }))

/** Las palabras de un versículo que pueden quedar en blanco: repetida, la otra diría cuál falta. */
export function palabrasOcultables(texto: string) {
  const palabras = palabrasDe(texto)
  return palabras.flatMap(({ llana, ...palabra }) => {
    const grupo = GRUPOS.get(llana)
    const sola = palabras.filter(otra => otra.llana === llana).length === 1
    return grupo && sola ? [{ ...palabra, grupo }] : []
  })
}
