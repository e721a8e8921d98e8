import type { EntradaDirectorio } from './cumples.ts'

/** Las fichas de todos, como las guarda la agenda de cualquier teléfono. */
export function vcard(lista: EntradaDirectorio[], grupo = 'Devocionales 5 a. m.'): string {
  return lista
    .flatMap(({ nombre, ciudad, telefono }) => [
      'BEGIN:VCARD',
      'VERSION:3.0',
      `FN:${escapar(nombre)}`,
      `N:${escapar(nombre)};;;;`,
      `TEL;TYPE=CELL:${telefono}`,
      ...(ciudad ? [`ADR;TYPE=HOME:;;;${escapar(ciudad)};;;`] : []),
      `NOTE:${escapar(grupo)}`,
      `CATEGORIES:${escapar(grupo)}`,
      'END:VCARD',
    ])
    .join('\r\n')
}

/** Un salto de línea sin escapar partiría la ficha, o le añadiría renglones. */
const escapar = (texto: string) => texto.replace(/[\\,;]/g, '\\$&').replace(/\r\n?|\n/g, '\\n')
