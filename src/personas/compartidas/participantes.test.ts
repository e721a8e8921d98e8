/*
 * Checks how many faces fit in a width, and what is said of each member of a group at one moment
 * of one day.
 */
import { expect, test } from 'vitest'
import { comoLeFue, cuantasCaben, cuantosCumplieron, participantesDe } from './participantes.ts'
import { alarmaDeDoc, personaDeDoc } from './registros.ts'

// For seven in 200 px, four faces take 4 × 42 + 46 = 214 and three take 172, so three stay; the
// count would need 212 and is dropped. Width 0 skips the shrinking, and one face is the minimum.
test.each([
  ['siete en 200 px', 7, 200, { caras: 3, cuenta: false }],
  ['tres en 300 px', 3, 300, { caras: 3, cuenta: true }],
  ['uno solo', 1, 300, { caras: 1, cuenta: false }],
  ['siete sin medir', 7, 0, { caras: 5, cuenta: true }],
  ['donde no cabe casi nada', 7, 30, { caras: 1, cuenta: false }],
])('%s', (_caso, participantes, ancho, esperado) =>
  expect(cuantasCaben(participantes, ancho)).toEqual(esperado),
)

test('a las cinco y diez se ve quién se levantó, a quién le suena y quién no puede', () => {
  const dia = '2027-03-05'
  const a = (hora: string) => new Date(`${dia}T${hora}:00`)
  const ahora = a('05:10')
  const personas = {
    rosa: { cumplido: a('05:02').getTime() },
    marta: {},
    samuel: { sono: a('05:00').getTime() },
    lucia: { sono: a('05:00').getTime(), pospuesto: a('05:01').getTime() },
    yus: { noLlego: a('05:00').getTime() },
  }
  const alarma = alarmaDeDoc('a', {
    creador: 'marta',
    invitados: ['juan', 'ana', 'rosa', 'samuel', 'lucia', 'yus'],
    dias: [0, 1, 2, 3, 4, 5, 6],
    fecha: '2027-03-05',
  })
  // No `estado` is given, yet these count as having accepted. With `marta`, who is in as creator,
  // they make the 5; `juan` refused and `ana` has no record, so both stay out.
  const fichas = Object.entries(personas).map(([uid, marcas]) =>
    personaDeDoc(uid, { dias: { [dia]: marcas } }),
  )
  const juan = personaDeDoc('juan', { estado: 'rechazada', motivo: 'Trabajo de noche' })
  const todos = participantesDe(alarma, [...fichas, juan], dia, ahora)
  expect(cuantosCumplieron(alarma, todos, true)).toBe('1 de 5 ya se levantó')
  // Keyed by `uid`, so the order in which `participantesDe` sorts them is not checked here.
  expect(Object.fromEntries(todos.map(uno => [uno.uid, comoLeFue(uno)]))).toEqual({
    rosa: 'cumplió a las 05:02',
    marta: 'pendiente · sin dato de su teléfono',
    samuel: 'le está sonando',
    lucia: 'la pospuso a las 05:01',
    yus: 'su teléfono no la dejó sonar',
    juan: 'no puede: «Trabajo de noche»',
    ana: 'sin responder',
  })
})
