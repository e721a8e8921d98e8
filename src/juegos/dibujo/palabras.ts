import { sinTildes } from '../../shell/textos.ts'

/** Los teléfonos se dicen sólo el lugar de cada una: las nuevas van al final. */
export const PALABRAS_DIBUJO = [
  ...['Arca', 'Corona', 'Espada', 'Escudo', 'Lámpara', 'Arpa', 'Trompeta', 'Honda', 'Red', 'Barca'],
  ...['Ancla', 'Llave', 'Cántaro', 'Pan', 'Copa', 'Cruz', 'Clavo', 'Altar', 'Tienda', 'Torre'],
  ...['Puerta', 'Anillo', 'Sandalia', 'Yugo', 'Arado', 'Moneda', 'Balanza', 'Oveja', 'Paloma', 'León'],
  ...['Camello', 'Serpiente', 'Pez', 'Asno', 'Cuervo', 'Gallo', 'Águila', 'Hormiga', 'Higuera', 'Palmera'],
  ...['Espiga', 'Uvas', 'Montaña', 'Río', 'Nube', 'Fuego', 'Cueva', 'Arcoíris', 'Sol', 'Luna'],
  ...['Estrella', 'Rey', 'Pastor', 'Pescador', 'Ángel', 'Niño', 'Tablas de piedra', 'Zarza ardiente'],
]

export const palabraAlAzar = (azar = Math.random) => Math.floor(azar() * PALABRAS_DIBUJO.length)

const comoSeCompara = (texto: string) =>
  sinTildes(texto)
    .replace(/[^a-z ]/g, '')
    .replace(/ +/g, ' ')
    .trim()

/** Con las mismas letras y las mismas palabras, se escriba como se escriba. */
export const esLaPalabra = (intento: string, palabra: string) =>
  palabra !== '' && comoSeCompara(intento) === comoSeCompara(palabra)

/** Una raya por letra, «_ _ _», y un hueco entre palabras. Ninguna se parte entre dos renglones. */
export const rayasDe = (palabra: string) => palabra.replace(/\S/g, '_\u00a0').trim()

export const letrasDe = (palabra: string) => palabra.replace(/\s/g, '').length
