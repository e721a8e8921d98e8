/*
 * Pins down the rules the games share: when a day and a tournament week begin, how experience
 * becomes levels, how results become streaks and badges, and how invitation codes are read. The
 * opening tables feed boundary values to pure calculations. The middle tests replay results
 * through conJugada by way of the jugar helper, which carries the state from one result to the
 * next. The later ones write to localStorage and switch person with sonDe, so there the order of
 * the calls is part of what is tested.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { codigoEnTexto, limpiarCodigo } from '../../shell/compartir/salaDeJuegos.ts'
import { guardarRecordEjercito, leerBolsa, recordEjercito, sumarGemas } from '../ejercito/guardado.ts'
import { guardarRecordFrase, recordFrase } from '../frase/guardado.ts'
import { puntosDeTorneo } from '../peregrino/estrellas.ts'
import type { Jugada } from './catalogo.ts'
import { juegoEnTexto, textoInvitacion, textoInvitacionApp } from './codigos.ts'
import { diaDeHoy, finDelTorneo, semanaDelTorneo } from './dias.ts'
import { INSIGNIAS } from './insignias.ts'
import { conJugada, leerLogros, type MisLogros, rachaVigente, sonDe } from './logros.ts'
import { nivelDe, xpDeJugada } from './niveles.ts'
import { retoDelDia } from './retos.ts'

// Several tests leave progress, records or broken JSON in localStorage. Without this, leerLogros
// would start the next test from those leftovers.
beforeEach(() => localStorage.clear())

// The day turns at 04:00 UTC, not at midnight: one second earlier still gives 0. The last row
// crosses the end of the year, where the count simply goes on to 73.
test.each([
  ['2026-10-21T03:59:59Z', 0],
  ['2026-10-21T04:00:00Z', 1],
  ['2027-01-01T17:00:00Z', 73],
])('el día de los juegos, a las %s: %i', (momento, dia) => expect(diaDeHoy(Date.parse(momento))).toBe(dia))

// Weeks are named by the date of their Monday and also turn at 04:00 UTC, so the first second of
// January 4 in UTC still belongs to the week of December 28.
test.each([
  ['2027-01-04T03:59:59Z', '2026-12-28'],
  ['2027-01-04T04:00:00Z', '2027-01-04'],
  ['2027-01-10T23:00:00Z', '2027-01-04'],
])('la semana del torneo, a las %s: %s', (momento, lunes) => {
  expect(semanaDelTorneo(Date.parse(momento))).toBe(lunes)
  // The end is exclusive: seven days of 86,400,000 ms after the start, the very instant at which
  // the next week begins.
  expect(finDelTorneo(Date.parse(momento))).toBe(Date.parse(`${lunes}T04:00:00Z`) + 7 * 86_400_000)
})

// Level n begins at 30 × (n − 1)² points, so 29 is still level 1 and 30 is level 2. With 120,
// level 3 is two levels into a rank that lasts four, and 1 + floor(2 / 4 × 3) gives 2 stars.
// 294,030 is 30 × 99², which would be level 100 without the cap, and there falta reaches 0.
test.each([
  [0, { nivel: 1, estrellas: 1, parte: 0, falta: 30 }, 'Aprendiz'],
  [29, { nivel: 1 }, 'Aprendiz'],
  [30, { nivel: 2 }, 'Aprendiz'],
  [120, { nivel: 3, estrellas: 2 }, 'Aprendiz'],
  [480, { nivel: 5, estrellas: 1 }, 'Discípulo'],
  [294_030, { nivel: 99, estrellas: 3, falta: 0 }, 'Leyenda de la fe'],
  [9_000_000, { nivel: 99, falta: 0 }, 'Leyenda de la fe'],
])('con %i de experiencia', (xp, esperado, rango) => {
  // toMatchObject compares just the fields a row names, so each row can state what matters at its
  // boundary.
  expect(nivelDe(xp)).toMatchObject({ ...esperado, rango: { nombre: rango } })
})

// Points count between 0 and 40 on top of a base of 10, so 50 points give 50 and −4 gives 10. The
// last row adds up every bonus: 10 + 40 + 15 + 15 + 50 + 10 = 140.
test.each<[Jugada, number]>([
  [{ juego: 'reto', puntos: 50 }, 50],
  [{ juego: 'reto', puntos: -4 }, 10],
  [{ juego: 'peregrina', puntos: 40, gano: true, estrellas: 3, completo: true, grupo: true }, 140],
])('%j da %i', (jugada, xp) => expect(xpDeJugada(jugada)).toBe(xp))

/** Juega esos resultados, cada uno en su día. */
function jugar(...jugadas: [dia: number, jugada: Jugada][]) {
  // The state lives in this variable and is not saved here, so each call to jugar starts again
  // from what localStorage holds.
  let logros = leerLogros()
  return jugadas.map(([dia, jugada]) => {
    // The 1 takes the place of the Date.now() that alTerminar passes, which keeps the result the
    // same on every run.
    const { nuevos, ...despues } = conJugada(logros, jugada, dia, 1)
    logros = despues.logros
    // Rewards are flattened to short strings, 'reto N' for a streak of N or the badge id, so a
    // whole list can be compared at once.
    return {
      logros,
      nuevos: nuevos.map(nuevo => (nuevo.tipo === 'reto' ? `reto ${nuevo.racha}` : nuevo.insignia.id)),
    }
  })
}

test('el reto del día cuenta una vez, y su racha aguanta hasta el día siguiente', () => {
  const ocho: Jugada = { juego: 'reto', puntos: 12 }
  // El día 1 y el 15 piden ocho puntos en el Reto; el 10, doce.
  const [uno, repetido] = jugar([1, ocho], [1, ocho])
  expect(uno.nuevos).toEqual(['reto 1', 'reto-1', 'reto-sabio', 'diario-1'])
  expect(repetido.nuevos).toEqual([])
  // After a challenge met on day 1 the streak still stands on day 2, when it can be continued, and
  // reads 0 on day 3.
  expect([1, 2, 3].map(dia => rachaVigente(repetido.logros, dia))).toEqual([1, 1, 0])

  // Starts from a streak of six last extended on day 9, which saves playing six days to reach the
  // seventh.
  const seguidos: MisLogros = { ...leerLogros(), retoHecho: 9, racha: 6, mejorRacha: 6 }
  const { logros, nuevos } = conJugada(seguidos, ocho, 10, 1)
  expect(logros).toMatchObject({ racha: 7, mejorRacha: 7 })
  expect(nuevos).toContainEqual({ tipo: 'insignia', insignia: INSIGNIAS.find(({ id }) => id === 'diario-7') })
  // Days 11 to 14 were missed, so the streak restarts at 1 while the best one stays at 7.
  expect(conJugada(logros, ocho, 15, 1).logros).toMatchObject({ racha: 1, mejorRacha: 7 })
})

test('tres versículos del día seguidos, y no con uno en medio sin adivinar', () => {
  const adivina: Jugada = { juego: 'dia', gano: true }
  // Day 22 comes twice on purpose: the repeat must not count as a third day, so the badge arrives
  // with day 23.
  const seguidos = jugar([21, adivina], [22, adivina], [22, adivina], [23, adivina])
  expect(seguidos.map(({ nuevos }) => nuevos.includes('dia-3'))).toEqual([false, false, false, true])
  // Day 22 is missing here, so the count restarts on 23 and is 2, not 3, on day 24.
  expect(jugar([21, adivina], [23, adivina], [24, adivina])[2].logros.dia).toEqual({
    ultimo: 24,
    seguidos: 2,
  })
})

test('artista es quien dibujó algo, no quien sólo adivinó', () => {
  const adivina: Jugada = { juego: 'dibujo', puntos: 2, sinDibujar: true }
  const [sinDibujar, dibujando] = jugar([21, adivina], [21, { juego: 'dibujo', puntos: 1 }])
  expect([sinDibujar.nuevos, dibujando.nuevos]).toEqual([[], ['dibujo-1']])
})

test('el reto de un juego que aún no está deja el sitio al siguiente', () => {
  // Zero and negative days must land inside the list too: −13 is fourteen days before 1 and gives
  // the same challenge, and 0 gives the last one.
  const dias = [-13, 0, 1, 2, 3, 13, 15]
  expect(dias.map(dia => retoDelDia(dia).id)).toEqual([
    'r-reto8',
    'r-peregrina-fin',
    'r-reto8',
    'r-peregrina3',
    'r-dia',
    'r-david',
    'r-reto8',
  ])
})

test('lo guardado a medias o dañado no estropea nada, y lo antiguo conserva su valor', () => {
  localStorage.setItem('pradelo.logros', '[3')
  expect(leerLogros()).toMatchObject({ xp: 0, insignias: {}, racha: 0 })
  // A saved object with badges and a best streak but no xp field must still be worth experience,
  // here 340.
  localStorage.setItem('pradelo.logros', JSON.stringify({ insignias: { a: 1, b: 1, c: 1 }, mejorRacha: 2 }))
  expect(leerLogros().xp).toBe(340)
})

test('cada persona encuentra lo suyo en un teléfono de dos; lo ganado sin cuenta es de la primera', () => {
  const xp = () => leerLogros().xp
  // Writes straight to the key that leerLogros reads, so it changes the progress of whoever sonDe
  // named last.
  const guardar = (xp: number) => localStorage.setItem('pradelo.logros', JSON.stringify({ xp }))
  guardar(50)
  sonDe('ana')
  expect(xp()).toBe(50)
  // A second person must not inherit the 50. Going back and forth afterwards shows that each one's
  // progress is put aside and restored, not erased.
  sonDe('eva')
  expect(xp()).toBe(0)
  guardar(7)
  sonDe('ana')
  expect(xp()).toBe(50)
  sonDe('eva')
  expect(xp()).toBe(7)
})

test('quien entra después empieza con sus récords, sus gemas y su día por jugar', () => {
  const suyo = () => [recordFrase(), recordEjercito(), leerBolsa().gemas]
  sonDe('ana')
  guardarRecordFrase(30)
  guardarRecordEjercito(500)
  sumarGemas(9)
  expect(puntosDeTorneo('pantano', 3)).toBe(9)
  sonDe('eva')
  expect(suyo()).toEqual([0, 0, 0])
  expect(puntosDeTorneo('pantano', 3)).toBe(9)
  sonDe('ana')
  expect(suyo()).toEqual([30, 500, 9])
  // Ana was already paid for this same result before Eva came in, so repeating it gives 0. Eva's
  // own 9 did not depend on Ana's.
  expect(puntosDeTorneo('pantano', 3)).toBe(0)
})

test('un código se entiende como quiera que llegue', () => {
  // Letters become capitals, anything outside A–Z and 0–9 is dropped, accented letters included,
  // and the rest is cut to eight.
  expect(['ab-c d9', 'ñandú', 'ABCDEFGHIJ'].map(limpiarCodigo)).toEqual(['ABCD9', 'AND', 'ABCDEFGH'])
  // The parameter needs its ? or & in front, and three characters are too few for a code. One that
  // is too long is cut, not refused.
  const enlaces = ['?juego=k7qx&j=frase', 'juego=K7QX', '?juego=AB1', '&juego=ABCDEFGHIJ&j=reto', '?j=Frase']
  expect(enlaces.map(codigoEnTexto)).toEqual(['K7QX', undefined, undefined, 'ABCDEFGH', undefined])
  expect(enlaces.map(juegoEnTexto)).toEqual(['frase', undefined, undefined, undefined, undefined])

  vi.stubGlobal('location', new URL('https://pradelo.ejemplo.org'))
  // The second line is skipped. The code goes in as lower case and the full name as two words, to
  // check that the text shows capitals and the first name alone.
  const [titulo, , donde, enlace] = textoInvitacion('Ana María', 'k7qx', 'frase').split('\n')
  expect(titulo).toBe('🏆 Ana te invita a jugar *La frase escondida* en Pradelo.')
  expect(donde).toBe('Entra con el código *K7QX* o con este enlace:')
  // El chat enseña de su último mensaje 140 letras, y de ahí se saca el código.
  const mensaje = textoInvitacionApp('K7QX', 'frase')
  expect([codigoEnTexto(mensaje), juegoEnTexto(mensaje), mensaje.endsWith(enlace)]).toEqual([
    'K7QX',
    'frase',
    true,
  ])
})
