import { existsSync, mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, describe, expect, test } from 'vitest'
import { LIBROS } from '../../src/bibliaApp/libros.ts'
import { modernizar } from '../../src/bibliaApp/texto/modernizar.ts'
import { RUTA_DEL_PAQUETE } from './paquete.ts'
import { prepararBiblia } from './preparar.ts'

const carpeta = mkdtempSync(join(tmpdir(), 'biblia-'))
afterAll(() => rmSync(carpeta, { recursive: true }))

const destino = join(carpeta, 'biblia')
const leer = (cod: string): string[][] => JSON.parse(readFileSync(join(destino, `${cod}.json`), 'utf8')).c

// Espacios de más o de menos, corchetes sueltos, etiquetas y circunflejos.
const RESTOS = / {2}|^ | $|[[¿¡(] | [\]?!),.;:]|\]\p{L}|[,;:.?!)]\p{L}|\[[^\]]*(\[|$)|[<>&âêîôû]/u

// El paquete está desde que se preparó el texto, que es con lo que empieza `npm test`.
describe.runIf(existsSync(RUTA_DEL_PAQUETE))('el texto del paquete', () => {
  // Empieza con una carpeta a medias, como la que deja un disco lleno. Son cuatro megas de texto: en una máquina
  // ocupada tarda.
  beforeAll(async () => {
    mkdirSync(destino)
    writeFileSync(join(destino, 'JOH.json'), '{"c":[["En el')
    await prepararBiblia({ destino })
  }, 60_000)

  test('están todos los libros, también el que estaba estropeado', () => {
    expect(readdirSync(destino)).toHaveLength(66)
    expect(leer('JOH')).toHaveLength(21)
  })

  test.each([
    ['DEU', 11, 2, 'porque no [hablo] con vuestros hijos'],
    ['JOS', 5, 4, 'por la cual Josué [los] circuncidó'],
    ['GEN', 19, 12, 'sáca[lo] de este lugar'],
    ['MAT', 14, 13, 'Y oyéndo[lo] Jesús, se apartó'],
  ])('los añadidos llevan sus espacios: %s %i:%i', (cod, cap, verso, trozo) => {
    expect(leer(cod)[cap - 1][verso - 1]).toContain(trozo)
  })

  test('ya modernizado, no le queda nada de la imprenta', () => {
    const conRestos: string[] = []
    const abrenEnMayusculas: string[] = []
    for (const { cod } of LIBROS) {
      for (const [i, versos] of leer(cod).entries()) {
        for (const [j, texto] of versos.entries()) {
          const limpio = modernizar(texto, { cod, cap: i + 1, verso: j + 1 })
          if (RESTOS.test(limpio)) conRestos.push(limpio)
          if (j === 0 && /\p{Lu}{2}/u.test(limpio)) abrenEnMayusculas.push(`${cod} ${i + 1}`)
        }
      }
    }
    expect(conRestos).toEqual([])
    // El salmo 119 conserva las letras hebreas; los demás, un nombre que el texto escribe así.
    expect(abrenEnMayusculas).toEqual(['PSA 119', 'PSA 147', 'REV 2', 'REV 3'])
  }, 60_000)
})
