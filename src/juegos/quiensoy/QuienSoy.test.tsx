/*
 * Stubs DeviceOrientationEvent as undefined, starts a game with a tap and expects the countdown at
 * 3; cleanup and unstubbing keep tests independent.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { QuienSoy } from './QuienSoy.tsx'

afterEach(() => {
  cleanup()
  vi.unstubAllGlobals()
})

test('donde el teléfono no dice cómo está inclinado se juega tocando', async () => {
  vi.stubGlobal('DeviceOrientationEvent', undefined)
  render(<QuienSoy yo={null} onSalir={() => {}} />)
  fireEvent.click(screen.getByRole('button', { name: '¡A jugar!' }))
  expect((await screen.findByRole('timer')).textContent).toBe('3')
})
