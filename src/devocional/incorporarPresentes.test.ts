/*
 * Checks when someone present is linked to a name already on the list, when they are added at the
 * end, and when the list stays as it was.
 */
import { expect, test } from 'vitest'
import { incorporarPresentes } from './incorporarPresentes.ts'

const lista = (nombres: string[]) => nombres.map((nombre, i) => ({ id: `e${i}`, nombre }))

// `undefined` means nobody is recognised and a new entry is expected: two names fit equally well,
// or the surname is another, as with «Juan Gómez» and «Juan Pérez».
test.each([
  ['Juan Carlos Pérez', ['Juan Pérez', 'Ana'], 'Juan Pérez'],
  ['juan PEREZ', ['Juan Pérez'], 'Juan Pérez'],
  ['Luis Peña', ['Luis Pena'], 'Luis Pena'],
  ['Juan Pérez', ['Juan', 'Juan Pérez'], 'Juan Pérez'],
  ['María López', ['María', 'Ana'], 'María'],
  ['María', ['María', 'maria'], undefined],
  ['Juan Carlos Pérez', ['Juan Pérez', 'Juan Pereira Pérez'], undefined],
  ['Juan Gómez', ['Juan Pérez'], undefined],
])('%s, con %j en la lista, es %s', (nombre, nombres, esperado) => {
  const { lista: nueva, cambio } = incorporarPresentes(lista(nombres), [{ uid: 'uid-de-alguien', nombre }])
  expect(cambio).toBe(true)
  // In a new entry the id is an 'a' and the first eight characters of the uid: 'uid-de-a' gives
  // 'auid-de-a'.
  const suya = nueva.find(({ uid }) => uid === 'uid-de-alguien')
  if (esperado) expect([suya?.nombre, nueva.length]).toEqual([esperado, nombres.length])
  else expect(nueva.at(-1)).toEqual({ id: 'auid-de-a', nombre, uid: 'uid-de-alguien', sinComentario: true })
})

test('no se toca a quien ya está enlazado ni se añade a quien no tiene nombre', () => {
  const antes = [{ id: 'e1', nombre: 'Ana', uid: 'ana' }]
  const presentes = [
    { uid: 'ana', nombre: 'Ana Torres' },
    { uid: 'luz', nombre: '🙏' },
    { uid: '', nombre: 'Luis' },
  ]
  // Ana's account is already linked, the emoji leaves no words to compare, and Luis has no uid.
  expect(incorporarPresentes(antes, presentes)).toEqual({ lista: antes, cambio: false })
})

test('dos cuentas que empiezan igual no comparten sitio', () => {
  const { lista } = incorporarPresentes(
    [],
    [
      { uid: 'ejemplo-marta', nombre: 'Marta' },
      { uid: 'ejemplo-rosa', nombre: 'Rosa' },
    ],
  )
  // Both uids begin with 'ejemplo-', so the second id gets an 'x' to stay unique.
  expect(lista.map(({ id }) => id)).toEqual(['aejemplo-', 'aejemplo-x'])
})
