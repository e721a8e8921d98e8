/*
 * Checks how a recorded early closing changes what the day shows at 05:20 for a meeting planned
 * from 05:00 to 06:00. hastaSuCierre shortens the event first, and momentoDeHoy then judges the
 * shortened agenda.
 */
import { expect, test } from 'vitest'
import type { SucesoAgenda } from '../agenda.ts'
import { hastaSuCierre } from './cierres.ts'
import { momentoDeHoy } from './momento.ts'

const SALA = 'devocional-madrugada'
const reunion = { id: 'r', sala: SALA, minuto: 300, duracionMin: 60, registro: null } as SucesoAgenda
const vino = { ...reunion, registro: { estado: 'cumplido', momento: 1, empezado: true } } as SucesoAgenda
const hoyNo = { ...reunion, registro: { estado: 'saltado', momento: 1 } } as SucesoAgenda
/**
 * Closing at 05:18 leaves 318 - 300 = 18 minutes, already over at 05:20. Closing at 05:00 leaves
 * 0, which still counts; yesterday's closing is ignored, so the full hour stands.
 */
const alas = (hora: string, dia = '2027-01-07') => ({ [SALA]: new Date(`${dia}T${hora}`).getTime() })

test.each([
  ['en marcha', reunion, {}, 'bloque'],
  ['cerrada, para quien no llegó', reunion, alas('05:18'), 'aunEsHoy'],
  ['cerrada nada más empezar', reunion, alas('05:00'), 'aunEsHoy'],
  ['cerrada, para quien vino', vino, alas('05:18'), 'oraste'],
  ['cerrada, para quien dijo que hoy no', hoyNo, alas('05:18'), 'aunEsHoy'],
  ['cerrada ayer', reunion, alas('05:18', '2027-01-06'), 'bloque'],
])('a las 05:20, con la reunión %s', (_caso, suya, cierres, es) => {
  const ahora = new Date('2027-01-07T05:20')
  expect(momentoDeHoy(hastaSuCierre([suya], '2027-01-07', cierres), ahora, true).es).toBe(es)
})
