/**
 * Para comparar y buscar: minúsculas y sin tildes («Ñandú» → «nandu»). Conserva los espacios de los bordes,
 * para que cada letra siga en su sitio y se pueda marcar lo encontrado en el texto original.
 */
export function sinTildes(texto: string): string {
  return texto
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase()
}

/** Lo que no se ve o da la vuelta a lo que sigue, menos lo que parte un renglón o une un emoji. */
const ESTORBA =
  /(?![\t\n\r\u{E0020}-\u{E007F}]|\u200C|\u200D|\uFE0E|\uFE0F)[\p{Cc}\p{Default_Ignorable_Code_Point}]/gu
const SE_VE = /[^\s\u2800\p{Default_Ignorable_Code_Point}]/u

/** Lo que escribió cualquiera, como se lee: nada va al revés, y si no se ve ni una letra está vacío. */
export function legible(texto: string): string {
  const queda = texto.replace(ESTORBA, '')
  return SE_VE.test(queda) ? queda : ''
}

let letras: Intl.Segmenter | undefined

/** El principio del texto que cabe en `largo`, contado como `length` y sin partir una letra ni un emoji. */
export function recortar(texto: string, largo: number): string {
  if (texto.length <= largo) return texto
  // A un teléfono le cuesta decenas de milisegundos prepararlo: sólo si hay algo que recortar.
  letras ??= new Intl.Segmenter('es')
  return texto.slice(0, letras.segment(texto).containing(largo)?.index)
}

/** «Lunes» de «lunes». */
export const conMayuscula = (texto: string) => texto.charAt(0).toUpperCase() + texto.slice(1)
