import { expect, test } from 'vitest'
import { minutosDeHora } from '../shell/minutos.ts'
import { estaVencido, faseDeItem, finDeItem, siguientePendiente } from './fases.ts'

const item = (hora: string, duracionMin = 30, hecho = false) => ({
  minuto: hora === 'sin hora' ? null : minutosDeHora(hora),
  duracionMin,
  registro: hecho ? ({ estado: 'cumplido', momento: 0 } as const) : null,
})

test.each([
  ['07:00', '06:59', true, 'futuro'],
  ['07:00', '07:00', true, 'ahora'],
  ['07:00', '07:30', true, 'pasado'],
  ['07:00', '12:00', false, 'futuro'],
  ['sin hora', '12:00', true, 'sinHora'],
])('lo de las %s, a las %s (hoy: %s): %s', (hora, ahora, esHoy, fase) =>
  expect(faseDeItem(item(hora), minutosDeHora(ahora), esHoy)).toBe(fase),
)

test('nada pasa de la medianoche', () => {
  expect(finDeItem(item('23:00', 120))).toBe(1440)
  expect(finDeItem(item('sin hora'))).toBe(1440)
})

const agenda = [item('06:00', 120, true), item('07:00'), item('08:00'), item('sin hora')]

test.each([
  ['lo que está en curso y no se ha marcado', '07:10', agenda[1]],
  ['si no, lo que viene', '07:40', agenda[2]],
  ['acabado todo, nada', '09:00', null],
])('siguiente pendiente: %s', (_caso, ahora, esperado) =>
  expect(siguientePendiente(agenda, minutosDeHora(ahora))).toBe(esperado),
)

test.each([
  ['07:50', true, false, false],
  ['07:51', true, false, true],
  ['07:51', false, false, false],
  ['07:51', true, true, false],
])(
  'con 20 minutos de gracia, a las %s (hoy: %s, marcado: %s) está vencido: %s',
  (ahora, esHoy, hecho, vencido) =>
    expect(estaVencido(item('07:00', 30, hecho), minutosDeHora(ahora), 20, esHoy)).toBe(vencido),
)
