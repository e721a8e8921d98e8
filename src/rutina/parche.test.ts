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
