/*
 * Pins the rules of the in-memory usage counter: which names and amounts it accepts, how a failed
 * send is merged back, and how Bible events are capped per day. The counter is module state shared
 * by these tests, and `tomarUso` both reads and empties it.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { avisarBiblia, devolverUso, sumarConsumo, tomarUso, usarFuncion } from './uso.ts'

// Empties what the previous test left counted.
beforeEach(() => void tomarUso())

test('cuenta lo que tiene nombre y lo que suma', () => {
  for (const nombre of ['accion:cumplido', 'accion:cumplido', 'Pantalla', 'con espacio', 'x'])
    usarFuncion(nombre)
  sumarConsumo({ mbCodigo: 4.3, fallosApp: -1, vozUnionMs: Number.NaN })
  expect(tomarUso()).toEqual({ usos: { 'accion:cumplido': 2 }, campos: { mbCodigo: 4.3 }, eventos: [] })
})

test('lo que no se pudo mandar se suma a lo que se contó mientras tanto', () => {
  usarFuncion('accion:chat')
  const tomado = tomarUso()
  usarFuncion('accion:chat')
  devolverUso(tomado)
  expect(tomarUso().usos).toEqual({ 'accion:chat': 2 })
})

test('de la Biblia se cuentan unas cuantas veces al día, y el día es el de Caracas', () => {
  vi.useFakeTimers({ now: Date.parse('2026-03-10T03:00Z') })
  const leidos = () => {
    for (let i = 0; i < 8; i++) avisarBiblia('capitulo')
    return tomarUso().eventos.length
  }
  // Eight calls, six kept. 03:00Z is 23:00 in Caracas on the 9th and 04:00Z its midnight, when the
  // cap starts again.
  expect(leidos()).toBe(6)
  vi.setSystemTime(Date.parse('2026-03-10T03:59Z'))
  expect(leidos()).toBe(0)
  vi.setSystemTime(Date.parse('2026-03-10T04:00Z'))
  expect(leidos()).toBe(6)
  vi.useRealTimers()
})
