import { act, cleanup, render } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { Anuncio } from './Anuncio.tsx'

afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

test('se dice lo que queda a la vista, una vez, desde una región que no se va', () => {
  vi.useFakeTimers()
  const pasan = (ms: number) => act(() => void vi.advanceTimersByTime(ms))
  const { rerender, unmount } = render(<Anuncio>Entrando…</Anuncio>)
  const region = document.querySelector('[role=status]')
  pasan(50)
  rerender(<Anuncio>Estás en la llamada</Anuncio>)
  expect(region?.textContent).toBe('')
  pasan(150)
  rerender(<Anuncio>Estás en la llamada</Anuncio>)
  expect(region?.textContent).toBe('Estás en la llamada')

  unmount()
  pasan(7000)
  expect(region?.textContent).toBe('')
  expect(region?.isConnected).toBe(true)
})
