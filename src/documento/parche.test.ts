import { expect, test } from 'vitest'
import { conParche, parcheEntre } from './parche.ts'

const igual = { a: 1 }
const antes = { igual, marcas: { lunes: { estado: 'cumplido', excusa: 'x' }, martes: igual }, lista: [1, 2] }

test.each<[string, object, object]>([
  ['nada', { ...antes }, {}],
  [
    'algo de dentro',
    { ...antes, marcas: { ...antes.marcas, lunes: { estado: 'saltado' } } },
    { marcas: { lunes: { estado: 'saltado', excusa: null } } },
  ],
  ['algo nuevo', { ...antes, marcas: { ...antes.marcas, jueves: igual } }, { marcas: { jueves: igual } }],
  ['una lista', { ...antes, lista: [2] }, { lista: [2] }],
  [
    'algo que se quita',
    { igual, marcas: { martes: igual }, lista: undefined },
    { marcas: { lunes: null }, lista: null },
  ],
  ['una lista donde había un objeto', { ...antes, marcas: [] }, { marcas: [] }],
])('el parche lleva sólo lo que cambió, y rehace el resto: %s', (_caso, ahora, parche) => {
  expect(parcheEntre(antes, ahora)).toEqual(parche)
  const rehecho = conParche(antes, JSON.parse(JSON.stringify(parche)))
  expect(rehecho).toEqual(ahora)
  expect(rehecho.igual).toBe(igual)
})

const nota = (id: string) => ({ id, texto: id })
const marca = (v: number, color = 'oro') => ({ cod: 'PSA', cap: 119, v, color })
const notas = Array.from({ length: 50 }, (_, i) => nota(`n${i}`))
const marcas = Array.from({ length: 50 }, (_, i) => marca(i + 1))

test.each<[string, object[], object[], number]>([
  ['una nota nueva, la primera', notas, [nota('nueva'), ...notas], 1],
  ['una que cambia en su sitio', notas, notas.with(7, { ...notas[7], texto: 'otro' }), 1],
  ['otro color para un versículo', marcas, [...marcas.toSpliced(7, 1), marca(8, 'cielo')], 1],
  ['una marca menos', marcas, marcas.toSpliced(7, 1), 0],
  ['otro orden: va entera', notas, notas.toReversed(), 50],
  ['dos marcas del mismo versículo y se va una: va entera', [...marcas, marca(3)], marcas, 50],
])(
  'de una lista larga va sólo lo que cambió, y aplicarlo otra vez no cambia nada: %s',
  (_caso, antes, ahora, escritas) => {
    const escrito = JSON.stringify(parcheEntre({ lista: antes }, { lista: ahora }))
    expect(escrito.match(/"(color|texto)"/g) ?? []).toHaveLength(escritas)
    const parche = JSON.parse(escrito)
    const rehecho = conParche({ lista: antes }, parche)
    expect(rehecho).toEqual({ lista: ahora })
    expect(conParche(rehecho, parche)).toEqual({ lista: ahora })
  },
)
