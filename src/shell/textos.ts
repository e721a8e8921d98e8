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
