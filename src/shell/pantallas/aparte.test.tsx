import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { aparte } from './aparte.tsx'

afterEach(cleanup)

test('la pantalla que no llegó se vuelve a pedir; la que ya llegó se abre sin esperar', async () => {
  const traer = vi
    .fn()
    .mockRejectedValueOnce(new Error('sin red'))
    .mockResolvedValue(() => 'Mi cuenta')
  const Pantalla = aparte(traer)
  const { unmount } = render(<Pantalla />)
  fireEvent.click(await screen.findByRole('button', { name: 'Volver a intentar' }))
  await screen.findByText('Mi cuenta')

  unmount()
  render(<Pantalla />)
  expect(screen.getByText('Mi cuenta')).toBeTruthy()
})
