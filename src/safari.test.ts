import { readdirSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'

/** Lo que Safari no tenía en la versión 16.4: un iPhone 8 no pasa de la 16. Con `?.` delante de la llamada, vale. */
const MAS_NUEVO =
  /URL\.canParse\(|Promise\.(withResolvers|try)\(|\b(Object|Map)\.groupBy\(|AbortSignal\.any\(|\.checkVisibility\(|\.(union|intersection|difference|isSubsetOf|isSupersetOf)\(|\.(values|keys|entries)\(\)\.(map|filter|some|find|toArray)\(|\brequestIdleCallback\(|\.vibrate\(/

test('nada pide lo que un iPhone con años no tiene', () => {
  const archivos = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter(
    archivo => /\.tsx?$/.test(archivo) && !/\.test\.|\/pruebas\//.test(archivo),
  )
  const piden = archivos.flatMap(archivo => {
    const hallado = MAS_NUEVO.exec(readFileSync(`src/${archivo}`, 'utf8'))
    return hallado ? [`${archivo}: ${hallado[0]}`] : []
  })
  expect(piden).toEqual([])
})
