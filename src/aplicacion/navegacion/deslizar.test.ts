/*
 * Checks separately the three decisions behind a swipe between tabs: its direction, the
 * neighbouring tab and whether it may start where the finger lands. No touch events are needed,
 * only plain values and, for the last one, a small page rebuilt before each case.
 */
import { beforeEach, describe, expect, test } from 'vitest'
import { ORDEN_PESTANAS } from '../../shell/estado/navegacion.ts'
import { pestanaVecina, puedeDeslizarDesde, sentidoDeDeslizar } from './deslizar.ts'

// The numbers are x, y, milliseconds and the expected direction. 60 px in 600 ms is both short and
// slow, while 50 px in 80 ms is 0.625 px/ms and counts as fast.
test.each([
  ['100 px a la izquierda: la siguiente', -100, 5, 400, 1],
  ['100 px a la derecha: la anterior', 100, 5, 400, -1],
  ['60 px despacio', -60, 0, 600, 0],
  ['50 px en 80 ms', -50, 0, 80, 1],
  ['100 px, pero bajando 60', -100, 60, 100, 0],
  ['un toque', 0, 0, 0, 0],
])('%s', (_caso, x, y, t, sentido) => {
  expect(sentidoDeDeslizar({ x: 200, y: 400, t: 0 }, { x: 200 + x, y: 400 + y, t })).toBe(sentido)
})

test('las pestañas no dan la vuelta, y desde otra pantalla no hay vecina', () => {
  const vecina = (...caso: [(typeof ORDEN_PESTANAS)[number], number]) =>
    pestanaVecina(ORDEN_PESTANAS, ...caso)
  expect(vecina('hoy', 1)).toBe('biblia')
  expect(vecina('hoy', 0)).toBe('hoy')
  expect([vecina('hoy', -1), vecina('mas', 1), vecina('rutina', -1)]).toEqual([null, null, null])
})

describe('dónde empieza el dedo', () => {
  beforeEach(() => {
    document.body.innerHTML = `
      <main>
        <p><b id="texto">Hoy</b></p>
        <div id="tira" style="overflow-x: auto"><i id="dentro"></i></div>
        <div data-desliza><i id="propio"></i></div>
        <textarea id="campo"></textarea>
      </main>`
    // The strip has no real overflow, so its scrollWidth is set by hand.
    Object.defineProperty(document.querySelector('#tira'), 'scrollWidth', { value: 900 })
  })

  // With a width of 412 the swipe may start from 28 to 384, both included.
  test.each([
    ['texto', 200, true],
    ['texto', 27, false],
    ['texto', 28, true],
    ['texto', 385, false],
    ['dentro', 200, false],
    ['propio', 200, false],
    ['campo', 200, false],
  ])('%s, a %i px: %s', (id, x, puede) => {
    expect(puedeDeslizarDesde(document.getElementById(id), x, 412)).toBe(puede)
  })
})
