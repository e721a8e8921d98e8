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

const letras = new Intl.Segmenter('es')

/** El principio del texto que cabe en `largo`, contado como `length` y sin partir una letra ni un emoji. */
export function recortar(texto: string, largo: number): string {
  return texto.slice(0, letras.segment(texto).containing(largo)?.index)
}
