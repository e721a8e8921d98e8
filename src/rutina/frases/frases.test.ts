import { expect, test } from 'vitest'
import { leerDocumento } from '../../documento/usarDocumento.ts'
import { BANCOS_DE_FRASES, fraseDelBanco, hashDeSemilla, type NombreDeBanco } from './frases.ts'

const { ajustes } = leerDocumento()
const SEMILLAS = Array.from({ length: 4000 }, (_, i) => `2026-03-09|tarea-${i}`)

test.each([
  [
    'empuje',
    { casa: 20, versiculos: 10, estoicos: 10 },
    'cuerpo cuerpo descanso familia fe mente trabajo trabajo',
  ],
  [
    'victoria',
    { casa: 23, versiculos: 41, estoicos: 12 },
    'cuerpo cuerpo descanso descanso familia fe fe mente trabajo trabajo trabajo',
  ],
  ['caida', { casa: 5, versiculos: 3, estoicos: 1 }, ''],
  ['repaso', { casa: 2, estoicos: 1 }, ''],
] as const)('el banco «%s» está completo', (banco, cuentas, categorias) => {
  const frases = BANCOS_DE_FRASES[banco]
  const porBanco = Map.groupBy(frases, frase => frase.banco)
  expect(Object.fromEntries([...porBanco].map(([nombre, lista]) => [nombre, lista.length]))).toEqual(cuentas)
  expect(
    frases
      .flatMap(({ categoria }) => categoria ?? [])
      .sort()
      .join(' '),
  ).toBe(categorias)
  for (const { texto, fuente, banco } of frases) {
    expect([texto, texto.length >= 25 && texto.length <= 210]).toEqual([texto, true])
    expect([texto, fuente !== undefined]).toEqual([texto, banco !== 'casa'])
  }
})

test('ninguna frase está dos veces', () => {
  const textos = Object.values(BANCOS_DE_FRASES).flatMap(frases => frases.map(({ texto }) => texto))
  expect(new Set(textos).size).toBe(128)
})

// Qué frase sale lo decide el resto de dividir la semilla: cada frase tiene tantos restos como veces está en el bombo.
test.each([
  ['repaso', undefined, ['  ', ' Por mis hijos. '], 8, 'Por mis hijos.', 2],
  ['victoria', 'trabajo', [], 109, 'Lo bien hecho se nota donde nadie mira.', 2],
  ['victoria', 'trabajo', [], 109, 'Cantaré a Jehová, porque me ha hecho bien.', 2],
  ['victoria', 'trabajo', [], 109, 'No salió perfecto. Salió.', 1],
] as const)(
  'en «%s» para %s, con %j propias, hay %i papeletas: «%s» tiene %i',
  (banco, categoria, propias, total, texto, veces) => {
    const suyos = new Set<number>()
    for (const semilla of SEMILLAS) {
      const frase = fraseDelBanco(banco, { ...ajustes, frasesPropias: [...propias] }, semilla, categoria)
      if (frase.texto === texto) suyos.add(hashDeSemilla(semilla) % total)
    }
    expect(suyos.size).toBe(veces)
  },
)

test.each<[NombreDeBanco, number]>([
  ['caida', 5],
  ['repaso', 2],
])('sin versículos ni dichos, «%s» sólo dice lo de la casa', (banco, cuantas) => {
  const callado = { ...ajustes, usarVersiculos: false, usarEstoicos: false }
  const salen = new Set(SEMILLAS.map(semilla => fraseDelBanco(banco, callado, semilla)))
  expect([salen.size, [...salen].every(frase => frase.banco === 'casa')]).toEqual([cuantas, true])
})

test('la semilla da el mismo número en todos los teléfonos', () => {
  expect(hashDeSemilla('abc')).toBe(440920331)
})
