/*
 * Checks that the source, JSON and Markdown file names quoted in backticks in ARCHITECTURE.md and
 * each LEEME.md still match a file under the five scanned folders.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'

test('los archivos que nombran ARCHITECTURE.md y cada LEEME.md siguen ahí', () => {
  const archivos = ['src', 'servidor', 'herramientas', 'publico', 'e2e'].flatMap(carpeta =>
    readdirSync(carpeta, { recursive: true, encoding: 'utf8' }).map(archivo => `/${carpeta}/${archivo}`),
  )
  const textos = ['/ARCHITECTURE.md', ...archivos.filter(archivo => archivo.endsWith('/LEEME.md'))]
  // A name matches by its ending, so buzon/buzon.ts is found in /src/mantenimiento/buzon/buzon.ts.
  const faltan = textos.flatMap(texto =>
    [...readFileSync(`.${texto}`, 'utf8').matchAll(/`([\w./-]+\.(?:tsx?|js|json|md))`/g)]
      .filter(([, nombre]) => !archivos.some(archivo => archivo.endsWith(`/${nombre}`)))
      .map(([, nombre]) => `${texto}: ${nombre}`),
  )
  expect(faltan).toEqual([])
})
