/*
 * Checks which verse falls on which date, around the changes of week and year, and that the list
 * of verses is complete and readable.
 */
import { expect, test } from 'vitest'
import { leerCita, nombreDeCita } from '../../bibliaApp/citas/citas.ts'
import { CITADOS } from './citados.ts'
import { versiculoDeLaSemana } from './versiculoSemana.ts'

// Months count from zero, so 11 is December. Week 2026-W01 starts on 29 December 2025; 52 weeks
// later the list begins again although the label reads W53.
test.each([
  ['el domingo de antes cierra la lista', [2025, 11, 28], '2025-W52', 'Apocalipsis 21:4'],
  ['el lunes empieza', [2025, 11, 29], '2026-W01', 'Juan 3:16'],
  ['hasta el domingo por la noche', [2026, 0, 4, 23, 59], '2026-W01', 'Juan 3:16'],
  ['y cambia a medianoche', [2026, 0, 5], '2026-W02', 'Salmos 23:1'],
  ['a las 52 semanas vuelve al primero', [2026, 11, 28], '2026-W53', 'Juan 3:16'],
] as const)('%s', (_caso, [año, mes, ...resto], semana, ref) => {
  const [dia, hora = 0, minuto = 0] = resto
  expect(versiculoDeLaSemana(new Date(año, mes, dia, hora, minuto))).toMatchObject({ semana, fuente: ref })
})

test('son cincuenta y dos, y ninguno trae el encabezado de su salmo', () => {
  const fuentes = CITADOS.semanas.map(({ fuente }) => fuente)
  expect(new Set(fuentes).size).toBe(52)
  // Reading each reference and writing it back must give the same text: the hook parses these
  // names to fetch another translation and takes for granted that it works.
  expect(fuentes.map(fuente => nombreDeCita(leerCita(fuente)!))).toEqual(fuentes)
  const empiezan = ['Salmos 23:1', 'Salmos 27:1', 'Salmos 46:1', 'Salmos 119:105'].map(
    salmo => CITADOS.semanas.find(({ fuente }) => fuente === salmo)!.texto.split(' ', 2)[0],
  )
  expect(empiezan).toEqual(['Jehová', 'Jehová', 'Dios', 'Lámpara'])
})
