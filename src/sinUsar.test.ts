/*
 * Fails when an export in `src` is used by nobody and isn't listed in ESPERAN. It reads the source
 * as text, notes the words of each file and who imports it, and looks up the exported names there.
 * Paths are relative, so it has to run from the root of the project.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { posix } from 'node:path'
import { expect, test } from 'vitest'

/**
 * Lo que está hecho y espera a la pantalla que lo usará, que va entre paréntesis. Al estrenarlo se quita de aquí; lo que
 * ya no espera a nadie se borra.
 */
const ESPERAN = `
escuela/social/compartir/usarCompartirEscuela.tsx: usarCompartirEscuela (la lección y la historia de su módulo)
`

test('lo que nadie usa está apuntado entre lo que espera', () => {
  // Tests are left out, so an export that only its test uses counts as unused.
  const archivos = ['src', 'servidor', 'herramientas'].flatMap(carpeta =>
    readdirSync(carpeta, { recursive: true, encoding: 'utf8' })
      .filter(
        archivo => /\.tsx?$/.test(archivo) && !/\.test\.|re2js|pruebas\/|comportamiento\//.test(archivo),
      )
      .map(archivo => `${carpeta}/${archivo}`),
  )
  const palabras = new Map<string, string[]>()
  /** Quiénes importan cada archivo, de una vez o más tarde. */
  const quienes = new Map<string, string[]>()
  for (const archivo of archivos) {
    // Comments go first, so that naming something in one doesn't count as using it.
    const codigo = readFileSync(archivo, 'utf8').replace(/\/\*[\s\S]*?\*\/|^\s*\/\/.*$/gm, '')
    palabras.set(archivo, codigo.match(/[\p{L}\w$]+/gu) ?? [])
    for (const [, ruta] of codigo.matchAll(/'(\.\.?\/[^']+\.tsx?)'/g)) {
      // From `src/taller/Actividad.tsx`, `../shell/cuentaAtras.ts` becomes
      // `src/shell/cuentaAtras.ts`, the same form as the keys of `palabras`.
      const importado = posix.join(posix.dirname(archivo), ruta)
      quienes.set(importado, [...(quienes.get(importado) ?? []), archivo])
    }
  }
  // The declaration is already one appearance, so in its own file a name needs two; in a file that
  // imports it, one is enough.
  const seUsa = (nombre: string, archivo: string) =>
    palabras.get(archivo)!.filter(palabra => palabra === nombre).length > 1 ||
    quienes.get(archivo)?.some(otro => palabras.get(otro)!.includes(nombre))

  const sinUsar = archivos
    .filter(archivo => archivo.startsWith('src/'))
    .map(archivo => {
      const exportado = /^export (?:async )?(?:function|const) ([\w$]+)/gm
      const nombres = [...readFileSync(archivo, 'utf8').matchAll(exportado)].map(([, nombre]) => nombre)
      const nadie = nombres.filter(nombre => !seUsa(nombre, archivo))
      return { archivo: archivo.slice('src/'.length), nadie }
    })
    .filter(({ nadie }) => nadie.length > 0)
  const esperan = new Map(ESPERAN.split('\n').map(renglon => [renglon.split(':')[0], renglon]))
  const deMas = sinUsar.flatMap(({ archivo, nadie }) =>
    nadie
      .filter(nombre => !esperan.get(archivo)?.split(/\W+/).includes(nombre))
      .map(nombre => `${archivo}: ${nombre}`),
  )
  expect(deMas, 'Bórralo, o apúntalo en ESPERAN si espera a su pantalla').toEqual([])
})
