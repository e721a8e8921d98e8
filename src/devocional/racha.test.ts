/*
 * Checks how attendance and finished readings combine into one streak. Attendance is mocked and
 * readings come from localStorage or a hand-made set, with a fixed date as today.
 */
import { expect, test, vi } from 'vitest'
import { leerMiAsistencia, misDiasDeOyente } from '../personas/asistencia/asistencia.ts'
import { sumarDiasAClave } from '../shell/fechas.ts'
import { datosRachaDevocional, rachaDevocional } from './racha.ts'

vi.mock('../personas/asistencia/asistencia.ts', () => ({
  leerMiAsistencia: vi.fn(),
  misDiasDeOyente: vi.fn(async () => []),
}))

const AHORA = new Date(2026, 2, 10, 6)
const asistencia = (dias: string[], racha: number) => ({
  dias,
  protegidos: [],
  racha,
  mejor: racha,
  escudos: 0,
  faltas: 0,
  hoy: false,
})

test('un día cuenta por haber ido o por haberlo leído entero, y hoy todavía no rompe nada', async () => {
  // El 8 de marzo es el día 67 del plan; del 66 se leyó sólo una parte.
  localStorage['pradelo.devocional.leido'] = JSON.stringify({ 67: ['devocional', '*'], 66: ['devocional'] })
  // Traced back from 10 March: that day does not count yet, the 9th was attended, the 8th was
  // read, and the 7th was only partly read. The streak stops at 2, and the 6th stays out of reach.
  vi.mocked(leerMiAsistencia).mockResolvedValue(asistencia(['2026-03-06', '2026-03-09'], 1))
  expect(rachaDevocional(await datosRachaDevocional(AHORA), AHORA)).toBe(2)
})

test('el día que vino y aún no era de la comunidad también cuenta', async () => {
  localStorage.clear()
  vi.mocked(leerMiAsistencia).mockResolvedValue(null)
  // The answer is given once, so later tests get the empty list of the mock again.
  vi.mocked(misDiasDeOyente).mockResolvedValueOnce(['2026-03-10'])
  expect(rachaDevocional(await datosRachaDevocional(AHORA), AHORA)).toBe(1)
})

test('una racha más larga que los días guardados se cuenta entera', async () => {
  // These are 120 consecutive days ending on the 9th. The reported streak of 500 makes
  // datosRachaDevocional fill in the 380 before them.
  const dias = Array.from({ length: 120 }, (_, i) => sumarDiasAClave('2026-03-09', i - 119))
  vi.mocked(leerMiAsistencia).mockResolvedValue(asistencia(dias, 500))
  expect(rachaDevocional(await datosRachaDevocional(AHORA), AHORA)).toBe(500)
})

test('lo leído un año no cuenta en el siguiente', () => {
  const de2026 = Array.from({ length: 365 }, (_, i) => i + 1)
  // Days of 2026 are plain numbers, while those of 2027 carry the year in front. So 2 January 2027
  // gives 2 + 365 = 367, and day 69 of 2026 does not stand in for 10 March 2027.
  const datos = { completos: new Set([...de2026, 2027001, 2027002]), asistidos: new Set<string>() }
  expect(rachaDevocional(datos, new Date(2026, 2, 10))).toBe(69)
  expect(rachaDevocional(datos, new Date(2027, 0, 2))).toBe(367)
  expect(rachaDevocional(datos, new Date(2027, 2, 10))).toBe(0)
})
