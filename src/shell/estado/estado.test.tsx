import { act, cleanup, renderHook } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { claveDeFecha } from '../fechas.ts'
import { irAPantalla, usarNavegacion } from './navegacion.ts'
import { usarMinuto, usarSegundo } from './reloj.ts'

afterEach(() => {
  cleanup()
  localStorage.clear()
  vi.useRealTimers()
})

/** Como al abrir la aplicación con eso guardado en el teléfono. */
async function abrirCon(guardado: string | null) {
  vi.resetModules()
  if (guardado !== null) localStorage.setItem('brisel.datos', guardado)
  return import('./documento.ts')
}

test('lo guardado vuelve entero, y lo que le falte toma su valor de siempre', async () => {
  const antes = await abrirCon(null)
  antes.cambiarDocumento(datos => ({ ...datos, ajustes: { ...datos.ajustes, nombre: 'Marta' } }))
  const guardado = JSON.parse(localStorage.getItem('brisel.datos') ?? '')
  delete guardado.ajustes.posponerMin

  const { leerDocumento } = await abrirCon(JSON.stringify({ ...guardado, notas: [] }))
  expect(leerDocumento()).toMatchObject({ notas: [], ajustes: { nombre: 'Marta', posponerMin: 10 } })
})

test.each(['{"version":1,"notas":[{"te', 'null'])(
  '%s no se puede leer: se aparta antes de escribir encima',
  async roto => {
    const { cambiarDocumento, leerDocumento } = await abrirCon(roto)
    cambiarDocumento(datos => ({ ...datos, notas: [] }))
    expect(leerDocumento().ajustes.graciaMin).toBe(20)
    expect(localStorage.getItem('brisel.datos.roto')).toBe(roto)
  },
)

test('el reloj marca cada minuto en punto y al volver a la página', () => {
  vi.useFakeTimers({ now: new Date('2026-03-09T23:58:30') })
  const { result } = renderHook(() => usarMinuto(ahora => ahora.getTime()))
  const alVerDia = vi.fn(() => usarMinuto(claveDeFecha))
  renderHook(alVerDia)
  const pintadas = alVerDia.mock.calls.length

  act(() => vi.advanceTimersByTime(30_039))
  expect(new Date(result.current).getMinutes()).toBe(58)
  act(() => vi.advanceTimersByTime(1))
  expect(new Date(result.current).getMinutes()).toBe(59)
  expect(alVerDia).toHaveBeenCalledTimes(pintadas)

  // Con la página dormida no corren los temporizadores.
  vi.setSystemTime(new Date('2026-03-10T07:00:20'))
  act(() => void document.dispatchEvent(new Event('visibilitychange')))
  expect(new Date(result.current).getHours()).toBe(7)
  expect(alVerDia).toHaveLastReturnedWith('2026-03-10')
  act(() => vi.advanceTimersByTime(40_040))
  expect(new Date(result.current).getMinutes()).toBe(1)
})

test('un cambio en la hora del aparato se nota en un segundo', () => {
  vi.useFakeTimers({ now: new Date('2026-03-09T07:10:30') })
  const alVerMinuto = vi.fn(() => usarMinuto(ahora => ahora.getHours()))
  renderHook(alVerMinuto)
  const { result } = renderHook(() => usarSegundo(ahora => ahora.getSeconds()))
  act(() => vi.advanceTimersByTime(5_100))
  expect(result.current).toBe(35)
  expect(alVerMinuto).toHaveLastReturnedWith(7)

  vi.setSystemTime(new Date('2026-03-09T08:00:10'))
  act(() => vi.advanceTimersByTime(1000))
  expect(alVerMinuto).toHaveLastReturnedWith(8)
})

test('la dirección dice hacia dónde se fue; lo que no es pestaña queda detrás de todas', () => {
  const direcciones = (['biblia', 'hoy', 'ajustes', 'ajustes', 'planes', 'mas'] as const).map(pantalla => {
    irAPantalla(pantalla)
    return usarNavegacion.getState().direccion
  })
  expect(direcciones).toEqual([1, -1, 1, 1, 0, -1])
})
