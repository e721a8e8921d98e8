/*
 * Reads the CSS under src as plain text and fails when classes of separate folders collide or a
 * :has() selector ends in something too broad. The first two tests share selectores, which leaves
 * out shell; the third reads the sheets itself, shell included. Each gathers the offenders in a
 * list and expects it empty, so a failure shows them.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { posix } from 'node:path'
import { expect, test } from 'vitest'

/** Los de las hojas de estilo, menos las de shell, con la carpeta de cada uno. */
function selectores(): { carpeta: string; selector: string }[] {
  const hojas = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter(
    archivo => archivo.endsWith('.css') && !archivo.startsWith('shell/'),
  )
  return hojas.flatMap(hoja => {
    // Comments go first, or their commas and braces would be taken for parts of selectors.
    const reglas = readFileSync(`src/${hoja}`, 'utf8').replace(/\/\*[\s\S]*?\*\//g, '')
    return [...reglas.matchAll(/([^{};]+)\{/g)].flatMap(([, varios]) =>
      varios.split(',').map(uno => ({ carpeta: posix.dirname(hoja), selector: uno.trim() })),
    )
  })
}

/** Ninguna está dentro de la otra. */
const ajenas = (una: string, otra: string) =>
  !`${una}/`.startsWith(`${otra}/`) && !`${otra}/`.startsWith(`${una}/`)

test('dos carpetas no dan aspecto a la misma clase: según lo que se abra antes, una descompone a la otra', () => {
  /** En qué carpetas se define cada clase, ella sola. */
  const donde = new Map<string, string[]>()
  // A folder may repeat in the list of a class: ajenas is false for a folder and itself.
  for (const { carpeta, selector } of selectores())
    if (/^\.[\w-]+$/.test(selector)) donde.set(selector, [...(donde.get(selector) ?? []), carpeta])
  const chocan = [...donde].filter(([, carpetas]) =>
    carpetas.some(una => carpetas.some(otra => ajenas(una, otra))),
  )
  expect(chocan).toEqual([])
})

test('la clase que en una carpeta matiza a otra, como «.turno.en-la-raya», no la viste sola ninguna otra carpeta', () => {
  const matizan = new Map<string, string>()
  const solas: [clase: string, carpeta: string, selector: string][] = []
  for (const { carpeta, selector } of selectores()) {
    // Only what comes before the first combinator or colon counts: «.turno.en-la-raya:hover b»
    // leaves .turno in clase and .en-la-raya in otras.
    const [primero] = selector.split(/[\s>+~:]/)
    const [clase, ...otras] = primero.match(/\.[\w-]+/g) ?? []
    for (const otra of otras) matizan.set(otra, carpeta)
    if (clase && otras.length === 0) solas.push([clase, carpeta, selector])
  }
  // A class that qualifies no other falls back to its own folder, so it cannot clash.
  const chocan = solas.filter(([clase, carpeta]) => ajenas(carpeta, matizan.get(clase) ?? carpeta))
  expect(chocan).toEqual([])
})

test('lo que depende de un «:has()» ajeno lleva clase: si no, cada cambio de la página la recalcula entera', () => {
  const sinDentro = (selector: string): string => {
    // Each round removes the innermost parentheses: «body:has(.x:not(.y)) p» becomes
    // «body:has(.x:not) p» and then «body:HAS p». Their commas go too, so the later split
    // separates whole selectors.
    const corto = selector.replace(/(:has|:is|:where|:not|:nth-[\w-]+)?\([^()]*\)/g, (_, que = '') =>
      que.replace('has', 'HAS'),
    )
    return corto === selector ? corto : sinDentro(corto)
  }
  // «body:HAS p» is caught for its bare p; «body:HAS .p» is not.
  const caros = readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter(archivo => archivo.endsWith('.css'))
    .flatMap(hoja => {
      const reglas = readFileSync(`src/${hoja}`, 'utf8').replace(/\/\*[\s\S]*?\*\//g, '')
      return [...reglas.matchAll(/([^{};]+)\{/g)].flatMap(([, varios]) => sinDentro(varios).split(','))
    })
    .map(selector => selector.trim())
    .filter(
      selector => selector.includes(':HAS') && !/\.|:is|^\w+:HAS/.test(selector.split(/[\s>+~]+/).at(-1)!),
    )
  expect(caros).toEqual([])
})
