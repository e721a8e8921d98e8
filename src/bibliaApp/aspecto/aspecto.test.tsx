import { act, cleanup, fireEvent, render, renderHook, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { BotonesDeLetra } from './BotonesDeLetra.tsx'
import { leerLetraBiblia, usarLetraBiblia } from './letra.ts'

beforeEach(() => localStorage.clear())
afterEach(cleanup)

test.each([
  ['auto', '05:59', 'noche'],
  ['auto', '06:00', 'pergamino'],
  ['auto', '18:29', 'pergamino'],
  ['auto', '18:30', 'noche'],
  ['grande', '23:00', 'grande'],
] as const)('con «%s», a las %s se lee en %s', async (tema, hora, resuelto) => {
  const { resolverTemaLectura } = await import('./ajustes.ts')
  expect(resolverTemaLectura(tema, new Date(`2026-03-09T${hora}`))).toBe(resuelto)
})

test.each([
  ['lo elegido', '{"tema":"grande","formato":"versos"}', { tema: 'grande', formato: 'versos' }],
  ['nada, si algo no vale', '{"tema":"sepia","formato":"versos"}', { tema: 'auto', formato: 'libro' }],
  ['nada, si no se entiende', '{tema', { tema: 'auto', formato: 'libro' }],
])('al abrir se recuerda %s', async (_caso, guardado, ajustes) => {
  localStorage.setItem('pradelo.biblia.lectura', guardado)
  vi.resetModules()
  const { leerAjustesLectura } = await import('./ajustes.ts')
  expect(leerAjustesLectura()).toEqual(ajustes)
})

test('elegir un tema lo cambia donde se lee y lo guarda con lo demás', async () => {
  localStorage.setItem('pradelo.biblia.lectura', '{"tema":"noche","formato":"versos"}')
  vi.resetModules()
  const { AspectoLectura } = await import('./AspectoLectura.tsx')
  const { usarTemaLectura } = await import('./ajustes.ts')
  const { result } = renderHook(usarTemaLectura)
  render(<AspectoLectura />)
  const pergamino = screen.getByRole('button', { name: /Pergamino Papel/ })
  fireEvent.click(pergamino)
  expect(pergamino.getAttribute('aria-pressed')).toBe('true')
  expect(result.current).toBe('pergamino')
  expect(localStorage.getItem('pradelo.biblia.lectura')).toBe('{"tema":"pergamino","formato":"versos"}')
})

test.each([
  [null, 21],
  ['16.5', 16.5],
  ['34', 34],
  ['40', 21],
  ['abc', 21],
])('una letra guardada como %s se lee a %d', (guardada, tamano) => {
  if (guardada) localStorage.setItem('brisel.biblia.tam', guardada)
  expect(leerLetraBiblia()).toBe(tamano)
})

test('A− y A+ van de dos en dos hasta los topes, y siguen lo que cambie otra pestaña', () => {
  const { result } = renderHook(usarLetraBiblia)
  render(<BotonesDeLetra />)
  const [menos, mas] = screen.getAllByRole<HTMLButtonElement>('button')
  const pulsar = (boton: HTMLElement) => {
    fireEvent.click(boton)
    return result.current
  }
  const ponerEnOtraPestana = (tamano: string) => {
    localStorage.setItem('brisel.biblia.tam', tamano)
    act(() => void dispatchEvent(new StorageEvent('storage')))
  }
  ponerEnOtraPestana('18')
  expect([pulsar(menos), pulsar(menos), menos.disabled]).toEqual([16, 15, true])
  ponerEnOtraPestana('31.5')
  expect([pulsar(mas), pulsar(mas), mas.disabled]).toEqual([34, 34, true])
})
