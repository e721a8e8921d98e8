import { sinTildes } from '../../shell/textos.ts'

/** Los que no acaban en «a». */
const DE_MUJER = (
  'abigail amparo beatriz belen carmen consuelo dolores elizabeth ester esther ines irene isabel ivonne judith ' +
  'karen lisbeth lourdes luz maribel marisol mercedes milagros miriam nieves noemi paz pilar raquel rocio rosario ' +
  'rut ruth socorro soledad yasmin'
).split(' ')

/** Los que por cómo acaban parecerían de mujer. */
const DE_HOMBRE =
  'anthony bautista borja danny freddy harry henry jeremy jimmy joshua josua luca tommy'.split(' ')
const JOHNNY = /^j(h?o|oh)n+y$/

/** Para dibujar a alguien que aún no ha dicho cómo es: se adivina por su primer nombre. */
export function esNombreDeMujer(nombre: string): boolean {
  const [primero] = sinTildes(nombre.trim()).split(/\s+/)
  if (DE_MUJER.includes(primero)) return true
  if (DE_HOMBRE.includes(primero) || JOHNNY.test(primero)) return false
  return primero.endsWith('a') || (primero.endsWith('y') && primero.length > 4)
}
