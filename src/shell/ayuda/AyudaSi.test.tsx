import { render, screen, waitFor } from '@testing-library/preact'
import { expect, test } from 'vitest'
import { AyudaSi } from './AyudaSi.tsx'

const fila = () => screen.queryByRole('button', { name: /Necesito ayuda ahora/ })
const dicho = () => document.getElementById('anuncios')?.children.length ?? 0

test('la ayuda sale al escribirlo, se anuncia una vez y sigue ahí al borrarlo o enviarlo', async () => {
  const { rerender } = render(<AyudaSi texto="me quiero mor" />)
  expect(fila()).toBeNull()
  for (const texto of ['me quiero morir', 'me quiero morir ya', '', 'hola']) {
    rerender(<AyudaSi texto={texto} />)
    expect(fila()).not.toBeNull()
  }
  await waitFor(() => expect(dicho()).toBe(1))

  // Lo que ya estaba escrito al abrir se encuentra leyendo: no interrumpe.
  render(<AyudaSi texto="me quiero morir" />)
  await new Promise(seguir => setTimeout(seguir, 200))
  expect(dicho()).toBe(1)
})
