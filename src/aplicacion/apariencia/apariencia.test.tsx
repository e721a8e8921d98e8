/*
 * Checks how theme, movement and letter size reach the root element of the page, and that whoever
 * watches data saving hears of a change. Two tables try the theme rules on their own. The hook
 * tests then mount usarApariencia over a fake matchMedia and read the root's data attributes after
 * each change.
 */
import { act, cleanup, renderHook } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import type { Ajustes, Tema } from '../../documento/tipos.ts'
import { cambiarDocumento } from '../../documento/usarDocumento.ts'
import { ponerAhorro, usarAhorro } from '../../shell/ahorro.ts'
import { abrirCapa, cerrarCapa } from '../../shell/estado/capas.ts'
import { aplicarLetraApp, ponerLetraApp } from './letra.ts'
import { temaDeLaApp, tocaTemaNoche } from './tema.ts'
import { usarApariencia } from './usarApariencia.ts'

const raiz = document.documentElement

// Hooks are unmounted first, so none is still listening when storage, matchMedia and the clock are
// put back.
afterEach(() => {
  cleanup()
  localStorage.clear()
  vi.unstubAllGlobals()
  vi.useRealTimers()
})

// Without temaElegido, 'dia' doesn't count as a choice and night wins; 'sistema' needs no such
// mark.
test.each<[Pick<Ajustes, 'tema' | 'temaElegido'>, Tema]>([
  [{ tema: 'dia' }, 'noche'],
  [{ tema: 'dia', temaElegido: true }, 'dia'],
  [{ tema: 'sistema' }, 'sistema'],
])('con %j manda «%s»', (ajustes, tema) => expect(temaDeLaApp(ajustes)).toBe(tema))

// The edges matter: 19:00 is already night and 07:00 is already day. In 'auto' a dark phone is
// enough at noon, while 'sistema' ignores the hour. The dates carry no time zone, so they are read
// as local time, the same that getHours uses.
test.each<[Tema, string, boolean, boolean]>([
  ['auto', '18:59', false, false],
  ['auto', '19:00', false, true],
  ['auto', '06:59', false, true],
  ['auto', '07:00', false, false],
  ['auto', '12:00', true, true],
  ['sistema', '23:00', false, false],
  ['sistema', '12:00', true, true],
  ['dia', '23:00', true, false],
  ['noche', '12:00', false, true],
])('«%s» a las %s, con el teléfono oscuro: %s, es de noche: %s', (tema, hora, oscuro, noche) =>
  expect(tocaTemaNoche(tema, new Date(`2026-03-09T${hora}`), oscuro)).toBe(noche),
)

/** Las preferencias del teléfono, que pueden cambiar con la aplicación abierta. */
function telefono() {
  // One target serves all the queries: a change wakes every subscriber, and each one reads its own
  // value again.
  const preferencias = new EventTarget()
  const pide: Record<string, boolean> = {}
  // `matches` is fixed when matchMedia is called, so the hook has to call it again to see a new
  // value. Queries nobody has set count as false.
  vi.stubGlobal('matchMedia', (consulta: string) => ({
    matches: pide[consulta] ?? false,
    addEventListener: preferencias.addEventListener.bind(preferencias),
    removeEventListener: preferencias.removeEventListener.bind(preferencias),
  }))
  return (consulta: string, valor: boolean) =>
    act(() => {
      // The value goes in before the event, because listeners read it as soon as they are told.
      pide[consulta] = valor
      preferencias.dispatchEvent(new Event('change'))
    })
}

test('la página anochece a su hora, con el teléfono o al entrar en una sala', () => {
  vi.useFakeTimers({ now: new Date('2026-03-09T18:58:30') })
  const cambiarPreferencia = telefono()
  // 'auto' must be marked as chosen, or the page would be night from the start.
  cambiarDocumento(datos => ({
    ...datos,
    ajustes: { ...datos.ajustes, tema: 'auto', temaElegido: true },
  }))
  renderHook(usarApariencia)
  expect(raiz.dataset.tema).toBeUndefined()

  const quien = { uid: 'ana', nombre: 'Ana', usuario: 'ana' }
  act(() => abrirCapa('sala', { canal: 'voz', nombre: 'Devocional', conVoz: true, quien }))
  // It is still day by the clock and by the phone, so only the open room can explain the night.
  expect(raiz.dataset.tema).toBe('noche')
  act(() => cerrarCapa('sala'))
  expect(raiz.dataset.tema).toBeUndefined()

  cambiarPreferencia('(prefers-color-scheme: dark)', true)
  expect(raiz.dataset.tema).toBe('noche')
  cambiarPreferencia('(prefers-color-scheme: dark)', false)
  expect(raiz.dataset.tema).toBeUndefined()

  // 18:58:30 plus 90.1 seconds is just past 19:00.
  act(() => void vi.advanceTimersByTime(90_100))
  expect(raiz.dataset.tema).toBe('noche')
})

test('el movimiento se reduce si lo pide la persona o su teléfono', () => {
  const cambiarPreferencia = telefono()
  renderHook(usarApariencia)
  expect(raiz.dataset.movimiento).toBeUndefined()
  cambiarPreferencia('(prefers-reduced-motion: reduce)', true)
  expect(raiz.dataset.movimiento).toBe('menos')
  cambiarPreferencia('(prefers-reduced-motion: reduce)', false)
  // The phone no longer asks for it, so the mark can only come from the person's setting.
  act(() => cambiarDocumento(datos => ({ ...datos, ajustes: { ...datos.ajustes, menosMovimiento: true } })))
  expect(raiz.dataset.movimiento).toBe('menos')
})

// 'enorme' is not a known size, so it is read as 'normal', whose size is an empty string.
test.each([
  ['grande', '112.5%'],
  ['muy', '125%'],
  ['enorme', ''],
])('con «%s» guardado, la letra de la raíz es «%s»', (guardada, tamano) => {
  localStorage.setItem('pradelo.letraApp', guardada)
  aplicarLetraApp()
  expect(raiz.style.fontSize).toBe(tamano)
  // 'normal' is kept by removing the key, hence the null.
  ponerLetraApp('normal')
  expect([raiz.style.fontSize, localStorage.getItem('pradelo.letraApp')]).toEqual(['', null])
})

test('quien mira el ahorro de datos se entera al cambiarlo', () => {
  const { result } = renderHook(usarAhorro)
  expect(result.current).toBe(false)
  act(() => ponerAhorro(true))
  expect(result.current).toBe(true)
  act(() => ponerAhorro(false))
  expect(result.current).toBe(false)
})
