/*
 * Checks the PDF from both ends: the bytes that pdfDeImagenes puts together, and what crearPdf
 * writes on its pages. A fake canvas stands in for the real one and notes down every non-empty
 * text with its page and its box. Those notes live in escritos, paginas and masALaVez, which start
 * afresh before each test. A test that calls crearPdf twice must also empty the first two by hand,
 * or the second report would go on counting pages from the first.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { BloqueInforme, SeccionInforme } from '../bloques.ts'
import { pdfDeImagenes } from './archivoPdf.ts'
import { crearPdf } from './crearPdf.ts'
import { DE_MUESTRA } from './pruebas/deMuestra.ts'

const AHORA = Date.parse('2027-02-03T07:42:00-04:00')

test('cada número de la tabla del PDF lleva a su objeto, aunque una imagen traiga lo mismo dentro', async () => {
  // The image bytes hold PDF words of their own, so offsets found by searching for «1 0 obj»,
  // «xref» or «endstream» could land inside an image. Only offsets counted while writing pass.
  const imagenes = ['\xff\xd8 1 0 obj\nendstream', '\xff\xd8xref'].map(datos => Buffer.from(datos, 'latin1'))
  const pdf = pdfDeImagenes(imagenes.map(datos => new Uint8Array(datos)))
  // In latin1 one byte is one character, so the byte offsets in the PDF work as indexes into this
  // string.
  const texto = Buffer.from(await pdf.arrayBuffer()).toString('latin1')

  const tabla = Number(/startxref\n(\d+)\n%%EOF$/.exec(texto)![1])
  // Skips the «xref» line and takes ten: the count, the free entry and eight objects. The count
  // says 9 because the free entry is number 0.
  const [cuantos, libre, ...entradas] = texto.slice(tabla).split('\n').slice(1, 11)
  expect([cuantos, libre]).toEqual(['0 9', '0000000000 65535 f '])
  for (const [i, entrada] of entradas.entries()) {
    expect(entrada).toMatch(/^\d{10} 00000 n $/)
    expect(texto.slice(Number(entrada.slice(0, 10)))).toMatch(new RegExp(`^${i + 1} 0 obj\n`))
  }
  expect(texto).toContain('/Kids [3 0 R 6 0 R] /Count 2 >>')
  // Jumps the declared length past «stream» and must land exactly on the closing words. A wrong
  // length fails even though the first image has an «endstream» inside.
  for (const { 0: clave, 1: largo, index } of texto.matchAll(/\/Length (\d+) >>\nstream\n/g))
    expect(texto.slice(index + clave.length + Number(largo))).toMatch(/^\nendstream\nendobj\n/)
})

interface Escrito {
  texto: string
  pagina: number
  izquierda: number
  derecha: number
  arriba: number
  abajo: number
}
let escritos: Escrito[]
let paginas: HTMLCanvasElement[]
let masALaVez: number

/** Un lienzo en el que cada letra mide medio cuerpo, y que apunta lo que se escribe. */
beforeEach(() => {
  ;[escritos, paginas, masALaVez] = [[], [], 0]
  vi.stubGlobal('Path2D', class {})
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockImplementation(function (this: HTMLCanvasElement) {
    // push returns the new length, so pages count from 1. Each getContext call counts as a page,
    // so a canvas asked twice would count twice.
    const pagina = paginas.push(this)
    // A canvas stops counting as held in memory once its width is set to 0.
    masALaVez = Math.max(masALaVez, paginas.filter(({ width }) => width > 0).length)
    // Read at the moment of measuring, so the font must be set first: with an empty font there is
    // no match and this throws. At 20px, ten letters measure 100.
    const px = () => Number(/(\d+)px/.exec(lienzo.font)![1])
    const lienzo = {
      font: '',
      measureText: (texto: string) => ({ width: (texto.length * px()) / 2 }),
      fillText(texto: string, x: number, y: number) {
        const derecha = x + lienzo.measureText(texto).width
        if (texto)
          escritos.push({
            texto,
            pagina,
            izquierda: x,
            derecha,
            arriba: y - px() * 0.75,
            abajo: y + px() * 0.2,
          })
      },
      createLinearGradient: () => ({ addColorStop() {} }),
    }
    // Whatever the object lacks reads as a function that does nothing, so other drawing calls pass
    // unnoticed. Writes go through to lienzo, which is how px sees the current font.
    return new Proxy(lienzo, { get: (de, que) => Reflect.get(de, que) ?? (() => {}) }) as never
  })
  vi.spyOn(HTMLCanvasElement.prototype, 'toBlob').mockImplementation(listo => listo(new Blob(['jpeg'])))
})

const textos = (pagina: number) =>
  escritos.filter(escrito => escrito.pagina === pagina).map(({ texto }) => texto)
const seccion = (...bloques: BloqueInforme[]): SeccionInforme => ({ ...DE_MUESTRA[0], bloques })

test('ningún texto pisa a otro ni se sale del papel, y nunca hay dos páginas en la memoria', async () => {
  await crearPdf([...DE_MUESTRA, ...DE_MUESTRA, ...DE_MUESTRA, ...DE_MUESTRA], AHORA)
  expect(paginas.length).toBeGreaterThanOrEqual(40)
  expect(masALaVez).toBe(1)
  expect(escritos.filter(({ izquierda, derecha }) => izquierda < 84 || derecha > 1157)).toEqual([])
  // Each pair is compared once, and only within a page. The comparisons are strict, so boxes that
  // merely share an edge do not overlap.
  const pisados = escritos.flatMap((uno, i) =>
    escritos
      .slice(i + 1)
      .filter(
        otro =>
          otro.pagina === uno.pagina &&
          otro.izquierda < uno.derecha &&
          uno.izquierda < otro.derecha &&
          otro.arriba < uno.abajo &&
          uno.arriba < otro.abajo,
      )
      .map(otro => [uno.texto, otro.texto]),
  )
  expect(pisados).toEqual([])
})

test('una sección da su título al papel; varias empiezan cada una en su página, y todas llevan su número', async () => {
  await crearPdf([DE_MUESTRA[3]], AHORA)
  expect(textos(1).filter(texto => texto === 'Buzón')).toHaveLength(1)
  escritos = []
  paginas = []
  await crearPdf([DE_MUESTRA[3], DE_MUESTRA[3]], AHORA)
  expect(textos(1)).toEqual(expect.arrayContaining(['Informe completo', 'Buzón', 'Página 1']))
  expect(textos(2)).toEqual(expect.arrayContaining(['PRADELO · INFORME COMPLETO', 'Buzón', 'Página 2']))
})

test.each<[string, BloqueInforme, string[]]>([
  [
    'el nombre deja sitio a su valor entero',
    {
      t: 'filas',
      titulo: 'Ruta',
      items: [{ nombre: 'Audios '.repeat(20), valor: 'en curso · desde 5 oct · 12 d', tono: 'neutro' }],
    },
    ['en curso · desde 5 oct · 12 d', expect.stringMatching(/^Audios .*…$/)],
  ],
  [
    'sólo hoy se llama hoy',
    { t: 'serie', titulo: 'Personas', unidad: 'personas', puntos: [{ dia: '2026-10-09', n: 4 }] },
    ['9 oct', '9 oct 4 · máximo 4 personas'],
  ],
  ['una serie sin días no dice nada', { t: 'serie', titulo: 'Personas', unidad: 'personas', puntos: [] }, []],
  [
    'lo que se tocaría en la pantalla no se pide',
    { t: 'cifras', items: [{ valor: '7', etiqueta: 'minutos', nota: 'hoy · toca para el gasto' }] },
    ['7', 'minutos', 'hoy'],
  ],
])('%s', async (_caso, bloque, dice) => {
  // An empty section shows what the page says anyway. Those texts and the block's own title are
  // taken away from the second run, and what is left must match in the same order. A block text
  // equal to one of the fixed ones would therefore go unseen.
  await crearPdf([seccion()], AHORA)
  const siempre = textos(1)
  escritos = []
  paginas = []
  await crearPdf([seccion(bloque)], AHORA)
  expect(
    textos(1).filter(texto => !siempre.includes(texto) && texto !== ('titulo' in bloque && bloque.titulo)),
  ).toEqual(dice)
})
