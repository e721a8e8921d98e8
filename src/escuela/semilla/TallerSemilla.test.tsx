/*
 * Exercises the whole workshop through its buttons, as a user would: first the path of a day with
 * its saving and its way back, then the timer with a fake clock and a stubbed navigator.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { cerrarUltimoAbierto } from '../../shell/capas/atras.ts'
import { TallerSemilla } from './TallerSemilla.tsx'

afterEach(() => {
  // Goes first so that components unmount while the fake clock and navigator are still in place.
  cleanup()
  localStorage.clear()
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

const tocar = (name: string | RegExp) => fireEvent.click(screen.getByRole('button', { name }))

/**
 * The async variant also lets pending promises settle between timers, and act applies the
 * resulting renders before the next check.
 */
const pasan = (ms: number) => act(async () => void (await vi.advanceTimersByTimeAsync(ms)))

test('un día se hace una vez y queda hecho; «atrás» sale de él antes que del taller', () => {
  // Lo que dejó otra versión, o nadie sabe quién.
  localStorage.setItem('pradelo.taller.semilla', '{"dias"')
  const onCerrar = vi.fn()
  render(<TallerSemilla onCerrar={onCerrar} />)

  tocar('Empezar el día 1')
  tocar('✓ Hecho')
  tocar('Siguiente: día 2 ›')
  expect(screen.getByRole('heading').textContent).toBe('El evangelio en una mano')
  // The broken JSON counted as no progress, and marking the day replaced it with a valid record.
  expect(localStorage.getItem('pradelo.taller.semilla')).toBe('{"dias":{"1":true}}')

  act(() => void cerrarUltimoAbierto())
  expect(onCerrar).not.toHaveBeenCalled()
  expect(screen.getByText('Los 7 días · 1 de 7')).toBeTruthy()
  expect(screen.getByRole('button', { name: 'Seguir: día 2' })).toBeTruthy()

  act(() => void cerrarUltimoAbierto())
  expect(onCerrar).toHaveBeenCalledOnce()
})

test('al acabarse la ronda vibra una vez y lo oye quien no mira; mientras corre, la pantalla no se apaga', async () => {
  vi.useFakeTimers()
  const vibrate = vi.fn()
  const release = vi.fn()
  const request = vi.fn(async () => ({ release, addEventListener() {} }))
  vi.stubGlobal('navigator', { vibrate, wakeLock: { request }, userAgent: '' })
  render(<TallerSemilla onCerrar={() => {}} />)
  tocar('Práctica')
  tocar('Empezar')
  await pasan(1000)
  // One second into a round of 8 minutes.
  expect(screen.getByRole('timer').textContent).toBe('7:59')
  expect(request).toHaveBeenCalledOnce()

  // El teléfono se duerme: la hora pasa, y los relojes de la página no.
  vi.setSystemTime(Date.now() + 3_600_000)
  await pasan(1000)
  expect(screen.getByText('¡tiempo!')).toBeTruthy()
  // Several ticks fit in that second, yet there is exactly one vibration.
  expect(vibrate.mock.calls).toEqual([[[60, 80, 60]]])
  expect(release).toHaveBeenCalledOnce()
  await pasan(1000)
  // The spoken notice is checked only after a further second.
  expect(document.getElementById('anuncios')?.textContent).toBe('Se acabó el tiempo de la ronda 1.')
  expect(screen.getByRole('button', { name: 'Empezar' })).toBeTruthy()
})
