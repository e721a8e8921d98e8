/*
 * Checks the rows of the reading order and the phrases around it, with and without an order in the
 * state, and the text that is sent to the group. The cases start from a shared test room and
 * replace only what each one needs.
 */
import { expect, test } from 'vitest'
import { conLectura, LECTURA, LISTA } from '../../salas/pruebas/lecturaDePrueba.ts'
import { persona } from '../../salas/pruebas/salaDePrueba.ts'
import { horaDe } from '../../shell/minutos.ts'
import { filasDeTurnos } from './filas.ts'
import { cuantoFalta, ordenParaCompartir, resumenDeTurnos } from './frases.ts'

/**
 * Months count from 0, so this is 9 March at 09:00 UTC. Expected hours also go through horaDe, so
 * they hold in any time zone.
 */
const AHORA = Date.UTC(2026, 2, 9, 9)

test('el orden de hoy dice de cada uno, una sola vez, cuándo lee o por qué no', () => {
  const sala = conLectura({
    ahora: AHORA,
    gente: [persona('ana'), persona('berta'), persona('celia'), persona('eva')],
    inicios: {
      dia: LECTURA.dia,
      trozos: [
        { en: AHORA - 60_000, lectorUid: 'ana' },
        { en: AHORA, lectorUid: 'berta' },
      ],
    },
  })
  // Dora and eva show two spaces because their hour is empty. Eva is present but not in the order,
  // and visitors keep their name as it comes, hence the lowercase.
  expect(filasDeTurnos(sala).map(({ nombre, hora, detalle }) => `${nombre}: ${hora} ${detalle}`)).toEqual([
    `Ana: ${horaDe(AHORA - 60_000)} Salmos 1:1-3 · ya leyó`,
    'Berta: ahora Salmos 1:4-6',
    `Celia: ${horaDe(AHORA + 45_000)} Oración`,
    'Dora:  no conectado',
    'eva:  escucha',
  ])
})

test('quien vino sólo a escuchar no tiene el orden, y ve quién lee, qué, y a todos los que están', () => {
  const base = conLectura()
  const ficha = { ...base.ficha!, lectura: { ...LECTURA, lee: 'Salmos 1:4-6' } }
  const gente = [persona('ana'), persona('berta'), persona('eva', { oyente: true })]
  const sala = { ...base, ficha, gente, dia: undefined, orden: undefined }
  // Berta moves to the front because she is reading; the others keep the order of gente.
  expect(filasDeTurnos(sala).map(({ nombre, hora, detalle }) => `${nombre}: ${hora} ${detalle}`)).toEqual([
    'berta: ahora Salmos 1:4-6',
    'ana:  en la llamada',
    'eva:  escucha',
  ])
  // Without an order the count is of those present, and no absentees are mentioned.
  expect(resumenDeTurnos(sala)).toBe('Trozo 2 de 3 · 3 conectados')
})

// 44 and 45 are the two sides of the limit; 3570 s is 59.5 min, which rounds to 60 and so passes
// to hours.
test.each([
  [44, 'menos de 1 min'],
  [45, '~1 min'],
  [3570, '~1 h 0 min'],
])('a %d segundos falta %s', (segundos, texto) => expect(cuantoFalta(segundos)).toBe(texto))

test('la lista para el grupo lleva quién comenta y quién está', () => {
  const texto = ordenParaCompartir(LISTA, uid => uid !== 'dora', 'celia')
  expect(texto).toMatch(/^🍥 .*\n📌 \*Celia\*\n\n📖 .*\n\n1️⃣ Ana 🟢\n/u)
  expect(texto).toMatch(/4️⃣ Dora ⚪\n\n🟢 conectados: 3 · ⚪ no conectados: 1$/u)
})
