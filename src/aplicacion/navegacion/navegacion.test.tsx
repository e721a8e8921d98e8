/*
 * Tests the navigation store together with the hooks and listeners that change it, without drawing
 * any screen. Each case mounts a hook or attaches a listener, fires store functions or DOM events,
 * and reads the result from usarNavegacion. The store outlives each test and the clock is fake, so
 * the setup goes back to today and the teardown unmounts the hooks, closes the room and restores
 * the real timers.
 */
import { act, cleanup, renderHook } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { apartarBarraAlLeer } from '../../bibliaApp/apartarBarra.ts'
import { abrirBiblia } from '../../shell/estado/abrirBiblia.ts'
import { abrirCapa, cerrarCapa } from '../../shell/estado/capas.ts'
import { irACumplir } from '../../shell/estado/irACumplir.ts'
import { abrirPestana, irAPantalla, usarNavegacion, volverAHoy } from '../../shell/estado/navegacion.ts'
import { usarAbrirBiblia } from './usarAbrirBiblia.ts'
import { usarIrACumplir } from './usarIrACumplir.ts'
import { usarVueltaAHoy } from './usarVueltaAHoy.ts'

beforeEach(() => {
  vi.useFakeTimers()
  volverAHoy()
})
afterEach(() => {
  cleanup()
  cerrarCapa('sala')
  vi.restoreAllMocks()
  vi.useRealTimers()
})

const sala = {
  canal: 'voz',
  nombre: 'Voz',
  conVoz: true,
  quien: { uid: 'a', nombre: 'Ana', usuario: 'ana' },
}

// The times fall on either side of two minutes: at 119 s the screen stays and at 121 s it returns
// to today, unless a room is open.
test.each([
  ['119 s fuera', 119, false, 'diario'],
  ['121 s fuera', 121, false, 'hoy'],
  ['121 s fuera, en una sala', 121, true, 'diario'],
])('%s', (_caso, segundos, enSala, pantalla) => {
  renderHook(usarVueltaAHoy)
  // visibilityState is read-only, so its getter is replaced and the event is dispatched by hand.
  const visible = vi.spyOn(document, 'visibilityState', 'get')
  const cambiarA = (estado: DocumentVisibilityState) => {
    visible.mockReturnValue(estado)
    act(() => void document.dispatchEvent(new Event('visibilitychange')))
  }
  irAPantalla('diario')
  // A day offset other than 0 shows whether the return also resets it: 0 when back on today, still
  // 3 otherwise.
  usarNavegacion.setState({ desfase: 3 })
  if (enSala) abrirCapa('sala', sala)

  cambiarA('hidden')
  // The fake clock moves Date as well as the timers.
  vi.advanceTimersByTime(segundos * 1000)
  cambiarA('visible')
  expect(usarNavegacion.getState()).toMatchObject({ pantalla, desfase: pantalla === 'hoy' ? 0 : 3 })
})

test('la Biblia recuerda desde dónde se pidió, hasta que se toca su pestaña o se sale de ella', () => {
  renderHook(usarAbrirBiblia)
  const pedido = () => {
    const { pantalla, destinoBiblia, vueltaBiblia } = usarNavegacion.getState()
    return [pantalla, destinoBiblia?.cod, vueltaBiblia]
  }
  irAPantalla('mensaje')
  act(() => abrirBiblia({ cod: 'JOH', cap: 3, v: 16 }))
  expect(pedido()).toEqual(['biblia', 'JOH', 'mensaje'])
  act(() => abrirBiblia({ cod: 'PSA', cap: 23 }))
  // A second passage requested from inside the Bible changes the destination but keeps 'mensaje'
  // as the way back.
  expect(pedido()).toEqual(['biblia', 'PSA', 'mensaje'])
  abrirPestana('biblia')
  expect(pedido()).toEqual(['biblia', undefined, undefined])

  irAPantalla('diario')
  act(() => abrirBiblia())
  expect(pedido()).toEqual(['biblia', undefined, 'diario'])
  irAPantalla('hoy')
  irAPantalla('biblia')
  expect(pedido()).toEqual(['biblia', undefined, undefined])
})

// The numbers are successive scrollTop values, each followed by a scroll event. From 300, going up
// 12 px brings the bar back and going up 10 does not. With a click as the gesture, even a jump to
// 900 leaves it in place.
test.each([
  ['bajar leyendo la aparta', 'wheel', [70, 90], true],
  ['cerca del principio se queda', 'wheel', [40, 80], false],
  ['subir un poco la trae', 'touchmove', [300, 288], false],
  ['un temblor no la mueve', 'touchmove', [300, 290], true],
  ['llegar a un versículo no es leer', 'click', [900], false],
])('la barra de pestañas en la Biblia: %s', (_caso, gesto, posiciones, apartada) => {
  irAPantalla('biblia')
  const pagina = document.createElement('main')
  apartarBarraAlLeer(pagina)
  pagina.dispatchEvent(new Event(gesto))
  for (const posicion of posiciones) {
    pagina.scrollTop = posicion
    pagina.dispatchEvent(new Event('scroll'))
  }
  expect(usarNavegacion.getState().barraApartada).toBe(apartada)
  // Leaving the Bible has to bring the bar back, or the other screens would be left without tabs.
  irAPantalla('hoy')
  expect(usarNavegacion.getState().barraApartada).toBe(false)
})

test.each([
  ['tareas', 'hoy', 'el-dia'],
  ['oracion', 'comunidad', 'comunidad-oracion'],
] as const)('la racha de %s lleva a su pestaña y, cuando entra, a su sitio', (que, pestana, id) => {
  renderHook(usarIrACumplir)
  // Starts away from both targets and with another day chosen, so the change of screen and the
  // reset of desfase can be seen.
  usarNavegacion.setState({ pantalla: 'cuenta', desfase: -2 })
  const sitio = document.body.appendChild(Object.assign(document.createElement('div'), { id }))
  sitio.scrollIntoView = vi.fn()

  act(() => irACumplir(que))
  expect(usarNavegacion.getState().pantalla).toBe(pestana)
  if (pestana === 'hoy') expect(usarNavegacion.getState().desfase).toBe(0)
  // Scrolling is delayed until the screen has come in, so the clock advances before checking it.
  vi.advanceTimersByTime(450)
  expect(sitio.scrollIntoView).toHaveBeenCalledOnce()
  // This element was added by hand and cleanup does not remove it.
  sitio.remove()
})
