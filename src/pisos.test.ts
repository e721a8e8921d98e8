import { readdirSync, readFileSync } from 'node:fs'
import { posix } from 'node:path'
import { expect, test } from 'vitest'

/** Las carpetas de `src`, de abajo arriba: cada una conoce sólo las que van antes. */
const PISOS = [
  'shell',
  'nube',
  'documento',
  'rutina',
  'personas',
  'bibliaApp',
  'comunidad',
  'devocional',
  'salas',
  'grabaciones',
  'taller',
  'juegos',
  // El salón cuenta sus partidas a los juegos. Ellos abren su carrera: cómo, se lo da `aplicacion`.
  'salon',
  'mantenimiento',
  'escuela',
  'peliculas',
  'paneles',
  'pantallaSala',
  'aplicacion',
]
const pisoDe = (archivo: string) => PISOS.indexOf(archivo.split('/')[0])

test('nadie importa de un piso más alto', () => {
  const archivos = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter(
    archivo => /\.tsx?$/.test(archivo) && !/\.test\.|\/pruebas\//.test(archivo),
  )
  const suben = archivos.flatMap(archivo =>
    [...readFileSync(`src/${archivo}`, 'utf8').matchAll(/(?:from|import\(?) ?'(\.[^']+)'/g)]
      .map(([, ruta]) => posix.join(posix.dirname(archivo), ruta))
      .filter(importado => pisoDe(importado) > pisoDe(archivo))
      .map(importado => `${archivo} → ${importado}`),
  )
  const comoSeHace =
    'Lo de arriba se abre por su nombre (`irAPantalla`, `abrirCapa`) o lo entrega `aplicacion` como propiedad. Una carpeta nueva va en PISOS'
  expect(suben, comoSeHace).toEqual([])
})
