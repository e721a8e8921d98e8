import { cleanup, render, screen } from '@testing-library/preact'
import { afterEach, expect, test } from 'vitest'
import { InsigniaRacha } from './InsigniaRacha.tsx'

afterEach(cleanup)

test.each([
  [3, 60, '3', '3 días seguidos. Insignia de Jaspe, 50 días'],
  [0, 60, '50', '0 días seguidos. Insignia de Jaspe, 50 días'],
  [undefined, 60, '50', '0 días seguidos. Insignia de Jaspe, 50 días'],
  [0, 10, '0', '0 días seguidos'],
])('con %s de racha y %s de mejor se lee %s', (racha, mejor, texto, nombre) => {
  render(<InsigniaRacha racha={racha} mejor={mejor} />)
  expect(screen.getByRole('img', { name: nombre }).textContent).toBe(texto)
})

test('de quien no se sabe nada no se enseña nada', () => {
  render(<InsigniaRacha mejor={10} />)
  expect(screen.queryByRole('img')).toBeNull()
})
