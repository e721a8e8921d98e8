/*
 * Builds a small school of two levels, one module each, in a temporary folder and reads back the
 * JSON that comes out. The first module is a real, finished one; the second is half written, so
 * one run shows both outcomes. Bible text and drawings come from the repository through relative
 * paths, so the test has to run from its root.
 */
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, expect, test } from 'vitest'
import { estaEscrita, type ModuloEscrito } from '../../src/escuela/contenido/escrito.ts'
import type { IndiceEscuela, ModuloEscuela } from '../../src/escuela/contenido/formas.ts'
import { NIVELES } from '../../src/escuela/contenido/temario.ts'
import { prepararEscuela } from './escuela.ts'

const destino = mkdtempSync(join(tmpdir(), 'escuela-'))
afterAll(() => rmSync(destino, { recursive: true }))
const leer = (archivo: string) => JSON.parse(readFileSync(join(destino, archivo), 'utf8'))

test('lo escrito se puede abrir, y lo demás se anuncia', () => {
  const primero = NIVELES[0].modulos[0]
  const [una, otra] = primero.lecciones.filter(estaEscrita)
  // The first lesson keeps all the written fields of a real one and changes only what the
  // assertions look at; the second has just an id, a title and its verses, which is what makes it
  // unwritten.
  const aMedias: ModuloEscrito = {
    ...primero,
    lecciones: [
      {
        ...una,
        id: '2.1',
        versiculos: ['Juan 11:35'],
        nota: 'Unas iglesias…',
        imagen: '/escuela/pozo.webp',
      },
      { id: '2.2', titulo: otra.titulo, versiculos: ['Lucas 24:6 :1'] },
    ],
  }
  // An empty file is enough, since only its existence is checked. It must be there before the
  // school is prepared, because films are looked up while the index is being built: 2.1 becomes
  // escuela-2-1.mp4.
  writeFileSync(join(destino, 'escuela-2-1.mp4'), '')
  prepararEscuela({
    biblia: 'publico/biblia',
    destino,
    niveles: [
      { titulo: 'Llegar', modulos: [primero] },
      { titulo: 'Seguir', modulos: [aMedias] },
    ],
  })

  const { niveles, modulos }: IndiceEscuela = leer('indice.json')
  expect(niveles[1]).toEqual({ n: 2, titulo: 'Seguir' })
  expect(modulos.map(({ n, nivel, listo }) => [n, nivel, listo])).toEqual([
    [1, 1, true],
    [2, 2, false],
  ])
  expect(modulos[0].lecciones[0].imagen).toBe('/escuela/modulo-1.svg')
  // The unwritten lesson gets no picture, not even the module's drawing, and its reference loses
  // the trailing mark: «Lucas 24:6 :1» is announced as «Lucas 24:6».
  expect(modulos[1].lecciones).toEqual([
    {
      id: '2.1',
      titulo: una.titulo,
      lista: true,
      minutos: 4,
      imagen: '/escuela/pozo.webp',
      citas: ['Juan 11:35'],
      sensible: true,
      conVideo: true,
    },
    { id: '2.2', titulo: otra.titulo, lista: false, minutos: 4, citas: ['Lucas 24:6'] },
  ])

  const modulo: ModuloEscuela = leer('modulo-2.json')
  expect(modulo.lecciones.map(({ id }) => id)).toEqual(['2.1'])
  expect(modulo.lecciones[0].video).toBe('/escuela/escuela-2-1.mp4')
  expect(modulo.lecciones[0].versiculos).toEqual([{ cita: 'Juan 11:35', texto: 'Y lloró Jesús.' }])
})
