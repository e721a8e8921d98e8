import { expect, test } from 'vitest'
import { trozosConMarca } from './trozosConMarca.ts'

test.each([
  ['con tildes, mayúsculas y dentro de otra', 'Dios de dioses', ['dios'], '<Dios> de <dios>es'],
  ['las que se pisan, en un solo trozo', 'la misericordia', ['miseri', 'ricordia'], 'la <misericordia>'],
  ['lo añadido, sin corchetes', 'Él [es] mi Señor', ['es mi', 'senor'], 'Él <es mi> <Señor>'],
  ['nada', 'Paz', ['amor'], 'Paz'],
  ['un texto vacío', '', ['amor'], ''],
])('marca %s', (_caso, verso, palabras, esperado) => {
  const trozos = trozosConMarca(verso, palabras)
  expect(trozos.map(({ t, marca }) => (marca ? `<${t}>` : t)).join('')).toBe(esperado)
})
