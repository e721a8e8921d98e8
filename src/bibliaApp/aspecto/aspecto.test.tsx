/*
 * Covers the reading settings and the letter size: what is resolved, what is remembered and what
 * the buttons change. The settings module reads storage once, on import, so those tests reset the
 * module registry and import it afresh after preparing storage. The letter is read from storage
 * during the test, so static imports are enough for it.
 */
import { act, cleanup, fireEvent, render, renderHook, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { BotonesDeLetra } from './BotonesDeLetra.tsx'
import { leerLetraBiblia, usarLetraBiblia } from './letra.ts'

beforeEach(() => localStorage.clear())
afterEach(cleanup)

test.each([
  ['auto', 'noche', 'noche'],
  ['auto', undefined, 'pergamino'],
  ['grande', 'noche', 'grande'],
] as const)(
  'con «%s» y la aplicación de %s se abre en %s, y así sigue hasta otro capítulo',
  async (...caso) => {
    // An undefined application theme becomes an empty string, which counts as not being night.
    const [tema, deLaApp = '', resuelto] = caso
    vi.resetModules()
    const { cambiarAjustesLectura, usarColoresDeLectura } = await import('./ajustes.ts')
    cambiarAjustesLectura({ tema })
    const { dataset } = document.documentElement
    dataset.tema = deLaApp
    const { rerender, unmount } = renderHook(usarColoresDeLectura, { initialProps: 0 })
    expect(dataset.lectura).toBe(resuelto)
    // The application changes sides with the chapter open. Rendering again with the same number
    // must not rerun the effect; only a new number looks at the application's theme again.
    dataset.tema = deLaApp ? '' : 'noche'
    rerender(0)
    expect(dataset.lectura).toBe(resuelto)
    rerender(1)
    // Automatic must now differ: night becomes parchment and the reverse. A theme chosen by hand
    // stays as it was.
    expect(dataset.lectura === resuelto).toBe(tema !== 'auto')
    unmount()
    expect(dataset.lectura).toBeUndefined()
  },
)

// The two settings stand or fall together: an unknown "sepia" also drops the valid "versos".
// Broken JSON ends in the same defaults.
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
  // Component and hook are both imported after the reset so that they share one settings module; a
  // copy imported earlier would hold its own values and miss the click.
  vi.resetModules()
  const { AspectoLectura } = await import('./AspectoLectura.tsx')
  const { usarAjustesLectura } = await import('./ajustes.ts')
  const { result } = renderHook(usarAjustesLectura)
  render(<AspectoLectura />)
  const pergamino = screen.getByRole('button', { name: /Pergamino Papel/ })
  fireEvent.click(pergamino)
  expect(pergamino.getAttribute('aria-pressed')).toBe('true')
  expect(result.current.tema).toBe('pergamino')
  expect(localStorage.getItem('pradelo.biblia.lectura')).toBe('{"tema":"pergamino","formato":"versos"}')
})

// A size out of range is not trimmed to the nearest limit: 40 gives the default 21, not 34.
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
  // Browsers send the storage event to other tabs, not to the one that writes, so here it is
  // dispatched by hand.
  const ponerEnOtraPestana = (tamano: string) => {
    localStorage.setItem('brisel.biblia.tam', tamano)
    act(() => void dispatchEvent(new StorageEvent('storage')))
  }
  ponerEnOtraPestana('18')
  // Array items are evaluated in order, so disabled is read after both clicks. From 18 the first
  // gives 16 and the second stops at 15 instead of 14.
  expect([pulsar(menos), pulsar(menos), menos.disabled]).toEqual([16, 15, true])
  ponerEnOtraPestana('31.5')
  // From 31.5 a single click already reaches 34, and the second leaves it there.
  expect([pulsar(mas), pulsar(mas), mas.disabled]).toEqual([34, 34, true])
})
