import { expect, test } from 'vitest'
import type { SucesoAgenda } from '../agenda.ts'
import { siguientePendiente } from '../fases.ts'
import { hastaSuCierre } from './cierres.ts'

const SALA = 'devocional-madrugada'
const reunion = { id: 'r', sala: SALA, minuto: 300, duracionMin: 60, registro: null } as SucesoAgenda
const desayuno = { id: 'd', minuto: 420, duracionMin: 30, registro: null } as SucesoAgenda
const vino = { ...reunion, registro: { estado: 'cumplido', momento: 1, empezado: true } } as SucesoAgenda
const alas = (hora: string, dia = '2027-01-07') => ({ [SALA]: new Date(`${dia}T${hora}`).getTime() })

test.each([
  ['en marcha', reunion, {}, 'r', undefined],
  ['cerrada, para quien no llegó', reunion, alas('05:18'), 'd', 'r'],
  ['cerrada nada más empezar', reunion, alas('05:00'), 'd', 'r'],
  ['cerrada, para quien vino', vino, alas('05:18'), 'd', undefined],
  ['cerrada ayer', reunion, alas('05:18', '2027-01-06'), 'r', undefined],
])('con la reunión %s, a las 05:20 toca lo que toca', (_caso, suya, cierres, toca, perdida) => {
  const visto = hastaSuCierre([suya, desayuno], '2027-01-07', cierres)
  expect([siguientePendiente(visto.sucesos, 320)?.id, visto.perdida?.id]).toEqual([toca, perdida])
})
