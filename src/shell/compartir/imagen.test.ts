/*
 * Checks how text is fitted to a card and how an image leaves the app in a browser. The layout
 * tests run envolver and encajar over a fake canvas whose letter width follows from the font size,
 * so line breaks can be worked out by hand. The sharing tests replace navigator and the anchor
 * click, then look at what was copied, shared or downloaded. Those three mocks are shared, so
 * their calls are cleared before each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { compartirFrase } from './compartir.ts'
import { conFirma } from './firma.ts'
import { compartirImagen } from './imagen.ts'
import { encajar, envolver, type Lienzo } from './lienzo.ts'

vi.mock('./dibujarVersiculo.ts', () => ({ dibujarVersiculo: async () => new Blob(['foto']) }))

/** Un lienzo en el que cada letra mide medio cuerpo. */
function lienzoDe(px: number) {
  // measureText reads the font at call time, because encajar assigns a new size on each try and
  // the widths must shrink with it.
  const lienzo = {
    font: `${px}px Outfit`,
    measureText: (texto: string) => ({ width: (texto.length * Number.parseInt(lienzo.font, 10)) / 2 }),
  }
  return lienzo as unknown as Lienzo
}

test.each([
  ['los blancos no cuentan', '  nada \n me  faltará ', ['nada me', 'faltará']],
  ['una palabra más ancha va sola y entera', 'en confraternidades y', ['en', 'confraternidades', 'y']],
  ['entre párrafos queda una en blanco', 'nada\n\nme faltará\n', ['nada', '', 'me faltará']],
  ['sin palabras no hay líneas', ' \n ', []],
])('envolver: %s', (_caso, texto, lineas) => {
  // At 20px a letter measures 10, so ten letters fit in 100: «nada me» takes 70, and adding
  // «faltará» would need 150.
  expect(envolver(lienzoDe(20), texto, 100)).toEqual(lineas)
})

/**
 * At 68px a line holds 25 letters (850 of 860) and seven lines fit in height; at 32px, 53 letters
 * and 16 lines.
 */
const CAJA = { ancho: 860, alto: 720, mayor: 68, menor: 32, interlinea: 1.38 }
test.each([
  ['una palabra, con la letra mayor', '«Descansa.»', 68, ['«Descansa.»']],
  [
    'dos líneas parejas, sin una palabra suelta al final',
    '«Bienaventurados los mansos»',
    68,
    ['«Bienaventurados', 'los mansos»'],
  ],
])('encajar: %s', (_caso, texto, px, lineas) => {
  // The first wrap leaves «mansos» alone, since the line before it takes 680. Narrowing the width
  // below that moves «los» down without adding a line.
  expect(encajar(lienzoDe(68), texto, 'Outfit', CAJA)).toMatchObject({ px, lineas })
})

test('lo que no cabe se corta en la última línea, sin salirse ni dejar una coma suelta', () => {
  const { px, lineas } = encajar(lienzoDe(68), `«${'Amén, amén; '.repeat(200)}»`, 'Outfit', CAJA)
  expect([px, lineas.length]).toEqual([32, 16])
  expect(lineas[15]).toMatch(/amén…»$/i)
  expect(lineas.every(linea => linea.length * 16 <= 860)).toBe(true)
})

const FOTO = new Blob(['foto'], { type: 'image/jpeg' })
const copiado = vi.fn(async (_texto: string) => {})
const compartir = vi.fn(async (_que: ShareData) => {})
const descargado = vi.fn()
const navegador = (canShare?: () => boolean) =>
  vi.stubGlobal('navigator', { clipboard: { writeText: copiado }, share: compartir, canShare })

beforeEach(() => {
  vi.clearAllMocks()
  // A plain function, not an arrow, so that `this` is the anchor and its download name can be
  // recorded.
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (this: HTMLAnchorElement) {
    descargado(this.download)
  })
})
afterEach(() => {
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})

test('la imagen sale con su texto, que además queda copiado', async () => {
  navegador(() => true)
  expect(await compartirImagen(FOTO, 'frase.jpg', 'Compartir', 'Hola')).toBe('compartido')
  expect(copiado).toHaveBeenCalledWith('Hola')
  expect(compartir.mock.lastCall?.[0]).toMatchObject({ title: 'Compartir', text: 'Hola' })
  expect(compartir.mock.lastCall?.[0].files?.[0]).toMatchObject({ name: 'frase.jpg', type: 'image/jpeg' })
})

// An undefined text triggers the default signature, while an empty string does not, so nothing is
// copied.
test.each([
  ['una imagen sin texto lleva la firma', 'fondo.PNG', undefined, [[conFirma('').trim()]]],
  ['una imagen puede ir sin nada', 'fondo.png', '', []],
  ['otro archivo va solo', 'hermanos.vcf', undefined, []],
])('%s, y sin con quién compartir se descarga', async (_caso, nombre, texto, copias) => {
  // Without canShare the call to it throws, ofrecer catches that and returns false, and the
  // download follows.
  navegador()
  expect(await compartirImagen(FOTO, nombre, 'Compartir', texto)).toBe('descarga')
  expect(copiado.mock.calls).toEqual(copias)
  expect(descargado).toHaveBeenCalledExactlyOnceWith(nombre)
})

test('una frase va hecha imagen; descargada, su texto queda copiado para pegarlo', async () => {
  navegador()
  expect(await compartirFrase({ texto: 'Descansa.', fuente: 'Pradelo' })).toBe('copiado')
  expect(copiado.mock.lastCall?.[0]).toMatch(/^«Descansa.»\n— Pradelo\n\n¿Quieres vivir/)
  expect(descargado.mock.lastCall?.[0]).toMatch(/^pradelo-frase-\d+\.jpg$/)
})
