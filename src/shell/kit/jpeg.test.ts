import { expect, test } from 'vitest'
import { cabeElJpeg, medidasDelJpeg } from './jpeg.ts'

/** Lo que va antes de la imagen: cada trozo, con su marca y lo que ocupa. */
const trozo = (marca: number, ...datos: number[]) => [0xff, marca, 0, datos.length + 2, ...datos]
const [EXIF, PERFIL, TABLA, ARITMETICA] = [0xe1, 0xe2, 0xdb, 0xcc].map(marca =>
  trozo(marca, 1, 2, 3, 0xff, 0xc0),
)
const medidas = (alto: number, ancho: number, marca = 0xc0) =>
  trozo(marca, 8, alto >> 8, alto & 255, ancho >> 8, ancho & 255, 1, 1, 0x11, 0)
const foto = (...trozos: number[][]) =>
  `data:image/jpeg;base64,${btoa(String.fromCharCode(0xff, 0xd8, ...trozos.flat()))}`

test.each([
  ['la que recorta la aplicación', [trozo(0xe0, 74, 70, 73, 70, 0), TABLA, medidas(192, 192)]],
  ['la de un chat, con su perfil de color', [PERFIL, TABLA, medidas(1024, 768)]],
  ['la de un teléfono, con sus datos delante', [EXIF, TABLA, medidas(600, 800)]],
  ['una que se ve poco a poco', [medidas(600, 800, 0xc2)]],
])('se ve %s', (_cual, trozos) => expect(cabeElJpeg(foto(...trozos))).toBe(true))

test.each([
  ['mide 23 000 píxeles', [medidas(23_000, 23_000)]],
  ['mide mucho sólo de ancho', [medidas(8, 60_000, 0xc2)]],
  ['dice lo que mide de una manera que no se lee aquí', [medidas(23_000, 23_000, 0xc9), medidas(8, 8)]],
  ['lleva delante otra cosa con unas medidas dentro', [ARITMETICA, medidas(8, 8)]],
  ['lleva relleno antes de las medidas', [[0xff, 0xff], medidas(23_000, 23_000), medidas(8, 8)]],
  ['lleva algo suelto entre medias', [TABLA, [0], medidas(8, 8)]],
  ['deja el alto para después', [medidas(0, 1000)]],
  ['no dice lo que mide', [TABLA]],
])('no se ve la que %s', (_cual, trozos) => expect(cabeElJpeg(foto(...trozos))).toBe(false))

test('de dos medidas valen las primeras, que son las que lee el navegador', () =>
  expect(medidasDelJpeg(foto(medidas(600, 800), medidas(8, 8)))).toEqual({ width: 800, height: 600 }))
