/*
 * Writes a whole invented Bible in USFM to a temporary folder, installs it and checks the JSON
 * produced. Every test starts from a complete, valid source and then replaces or removes one file,
 * so whatever differs is due to that file. The failing cases also check that the destination was
 * not created.
 */
import { existsSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { LIBROS } from '../../src/bibliaApp/libros.ts'
import { importarNbv } from './importarNbv.ts'

// Un texto inventado con los códigos de USFM, en el orden de los 66 libros.
const CODIGOS =
  `GEN EXO LEV NUM DEU JOS JDG RUT 1SA 2SA 1KI 2KI 1CH 2CH EZR NEH EST JOB PSA PRO ECC SNG ISA JER
  LAM EZK DAN HOS JOL AMO OBA JON MIC NAM HAB ZEP HAG ZEC MAL MAT MRK LUK JHN ACT ROM 1CO 2CO GAL EPH PHP COL 1TH
  2TH 1TI 2TI TIT PHM HEB JAS 1PE 2PE 1JN 2JN 3JN JUD REV`.split(/\s+/)

/**
 * For chapter 1 with 2 verses this gives a chapter mark, a paragraph mark, and the verses «Texto
 * 1:1.» and «Texto 1:2.», so any verse can be recognised by its own text.
 */
const capitulo = (cap: number, versos: number) =>
  `\\c ${cap}\n\\p\n${Array.from({ length: versos }, (_, i) => `\\v ${i + 1} Texto ${cap}:${i + 1}.`).join('\n')}`

let carpeta: string
let origen: string
let destino: string
beforeEach(() => {
  carpeta = mkdtempSync(join(tmpdir(), 'nbv-'))
  origen = join(carpeta, 'usfm')
  destino = join(carpeta, 'biblia-nbv')
  mkdirSync(origen)
  // Codes and books are paired by position, so the list of codes must keep exactly the order of
  // LIBROS.
  for (const [i, { versos }] of LIBROS.entries()) {
    const capitulos = versos.map((cuantos, cap) => capitulo(cap + 1, cuantos))
    escribir(CODIGOS[i], `\\id ${CODIGOS[i]}\n\\mt1 Título\n${capitulos.join('\n')}`)
  }
  // The blank line is deliberate input: it must not count among the four lines required, nor reach
  // the installed notice.
  writeFileSync(join(origen, 'aviso.txt'), 'Título\nDerechos\n\nMarca\nLicencia\n')
})
afterEach(() => rmSync(carpeta, { recursive: true }))

const escribir = (codigo: string, texto: string) => writeFileSync(join(origen, `${codigo}.usfm`), texto)
const leer = (cod: string) => JSON.parse(readFileSync(join(destino, `${cod}.json`), 'utf8'))

test('instala los 66 libros con sus versículos unidos, y sin notas ni títulos', () => {
  escribir(
    '3JN',
    `\\id 3JN Versión inventada
\\h 3 Juan
\\mt1 Tercera carta
\\c 1
\\s1 Saludo
\\p
\\v 1 Hola,\\f + \\fr 1:1 \\ft O \\fq salud\\fq*.\\f* \\nd Señor\\nd*
\\q1 del cielo.
\\s1 Otro título
\\p
\\v 2-3 Dos \\w juntos|lemma="junto"\\w*.
\\v 4 Cuatro.
${Array.from({ length: 11 }, (_, i) => `\\v ${i + 5} Más.`).join('\n')}`,
  )
  importarNbv({ origen, destino })
  const { c, r } = leer('3JO')
  // Verses 2 and 3 share one text: it stays in the second, the third is left empty so that the
  // fourth keeps its number, and the range is noted apart as [1, 2, 3].
  expect(c[0].slice(0, 4)).toEqual(['Hola, Señor del cielo.', 'Dos juntos.', '', 'Cuatro.'])
  expect(c[0]).toHaveLength(15)
  expect(r).toEqual([[1, 2, 3]])
  // A book without joined verses has no «r» at all, because JSON.stringify drops undefined. The
  // source was called JAS, but it is saved under the app's own code, JAM.
  expect(leer('JAM')).toEqual({ c: expect.arrayContaining([expect.arrayContaining(['Texto 5:20.'])]) })
  expect(readFileSync(join(destino, 'aviso.txt'), 'utf8')).toBe('Título\nDerechos\nMarca\nLicencia')
})

test.each([
  ['falta un libro', () => rmSync(join(origen, 'RUT.usfm')), 'Falta Rut (RUT)'],
  [
    'un libro está a medias',
    () => escribir('RUT', `\\id RUT\n${capitulo(1, 22)}`),
    'Rut 2 acaba en el versículo 0',
  ],
  ['falta el aviso de derechos', () => rmSync(join(origen, 'aviso.txt')), 'aviso.txt tiene 0 líneas'],
])('si %s, no instala nada', (_caso, estropear, mensaje) => {
  estropear()
  // A string given to toThrow only has to be part of the message, so «Rut 2 acaba en el versículo
  // 0» matches without the expected total that follows it.
  expect(() => importarNbv({ origen, destino })).toThrow(mensaje)
  // The folder is written in the last step, after every book and the notice have been checked;
  // moving it earlier would break this.
  expect(existsSync(destino)).toBe(false)
})
