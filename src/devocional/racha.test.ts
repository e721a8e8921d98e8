import { expect, test, vi } from 'vitest'
import { leerMiAsistencia } from '../personas/asistencia/asistencia.ts'
import { sumarDiasAClave } from '../shell/fechas.ts'
import { datosRachaDevocional, rachaDevocional } from './racha.ts'

vi.mock('../personas/asistencia/asistencia.ts', () => ({ leerMiAsistencia: vi.fn() }))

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
  vi.mocked(leerMiAsistencia).mockResolvedValue(asistencia(['2026-03-06', '2026-03-09'], 1))
  expect(rachaDevocional(await datosRachaDevocional(AHORA), AHORA)).toBe(2)
})

test('una racha más larga que los días guardados se cuenta entera', async () => {
  const dias = Array.from({ length: 120 }, (_, i) => sumarDiasAClave('2026-03-09', i - 119))
  vi.mocked(leerMiAsistencia).mockResolvedValue(asistencia(dias, 500))
  expect(rachaDevocional(await datosRachaDevocional(AHORA), AHORA)).toBe(500)
})

test('el plan leído entero no da una racha sin fin', () => {
  const completos = new Set(Array.from({ length: 365 }, (_, i) => i + 1))
  expect(rachaDevocional({ completos, asistidos: new Set() }, AHORA)).toBe(365)
})
