/*
 * Checks the pure helpers behind the shared section: the near-match of two names, the bell time,
 * the daily rotation of phrases and the follow-up messages. Dates are passed in, so results do not
 * depend on the day the tests run.
 */
import { expect, test } from 'vitest'
import { casiIguales } from './casiIguales.ts'
import { campanaDeHoy } from './devocional.ts'
import { elegirDelDia, mensajeDeSeguimiento, mensajeTeExtranamos } from './seguimiento.ts'

// Three items over four days make the fourth day wrap round to the first pick.
test('cada día toca lo siguiente de la lista, y tras lo último lo primero', () => {
  const dias = ['2026-03-28', '2026-03-29', '2026-03-30', '2026-03-31']
  const [uno, dos, tres, cuatro] = dias.map(dia => elegirDelDia(['a', 'b', 'c'], 'ana', dia))
  expect(cuatro).toBe(uno)
  // The hash decides where the rotation starts, so abc, bca and cab all pass, while a wrong order
  // such as acb does not.
  expect('abcabc').toContain(`${uno}${dos}${tres}`)
})

test.each([
  ['hoy', 'Ana Ruiz', '2026-03-10', /Ana.*[Ee]sta mañana/],
  ['otro día', ' Ana', '2026-03-08', /Ana.*[Ee]l domingo/],
  ['sin nombre', '', '2026-03-08', /hola.*[Ee]l domingo/],
])('el mensaje a quien faltó %s no deja huecos', (_caso, nombre, dia, esperado) => {
  // Sixty different uids spread the picks over the phrase lists, since one uid would try a single
  // combination.
  for (let i = 0; i < 60; i++) {
    const mensaje = mensajeDeSeguimiento(nombre, `uid${i}`, dia, '2026-03-10')
    expect(mensaje).toMatch(esperado)
    expect(mensaje).not.toMatch(/[{}]|undefined/)
  }
})

test('a quien no tiene nombre se le llama hermano', () =>
  expect(mensajeTeExtranamos('')).toMatch(/^¡Hola, hermano! 🙏 Te extrañamos/))

test.each([
  ['06:00', new Date('2026-03-10T06:00').getTime()],
  ['05:30', undefined],
  [undefined, undefined],
])('a las 5:30, la campana de las %s', (hora, cuando) =>
  expect(campanaDeHoy(hora, new Date('2026-03-10T05:30'))?.cuando).toBe(cuando),
)

test.each([
  ['maria', 'maria', true],
  ['maria', 'marias', true],
  ['aria', 'maria', true],
  ['maria', 'mario', true],
  ['maria', 'mraia', false],
  ['maria', 'mariano', false],
  ['', 'a', true],
])('«%s» y «%s» son casi iguales: %s', (uno, otro, iguales) => {
  // Checked both ways round because adding a letter in one direction is removing it in the other.
  expect(casiIguales(uno, otro)).toBe(iguales)
  expect(casiIguales(otro, uno)).toBe(iguales)
})
