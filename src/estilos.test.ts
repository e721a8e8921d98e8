import { readdirSync, readFileSync } from 'node:fs'
import { posix } from 'node:path'
import { expect, test } from 'vitest'

test('dos carpetas no dan aspecto a la misma clase: según lo que se abra antes, una descompone a la otra', () => {
  const hojas = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter(
    archivo => archivo.endsWith('.css') && !archivo.startsWith('shell/'),
  )
  /** En qué carpetas se define cada clase, ella sola. */
  const donde = new Map<string, string[]>()
  for (const hoja of hojas) {
    const reglas = readFileSync(`src/${hoja}`, 'utf8').replace(/\/\*[\s\S]*?\*\//g, '')
    for (const [, selectores] of reglas.matchAll(/([^{};]+)\{/g))
      for (const clase of selectores.split(',').map(uno => uno.trim()))
        if (/^\.[\w-]+$/.test(clase)) donde.set(clase, [...(donde.get(clase) ?? []), posix.dirname(hoja)])
  }
  const chocan = [...donde].filter(([, carpetas]) =>
    carpetas.some(una =>
      carpetas.some(otra => !`${una}/`.startsWith(`${otra}/`) && !`${otra}/`.startsWith(`${una}/`)),
    ),
  )
  expect(chocan).toEqual([])
})
