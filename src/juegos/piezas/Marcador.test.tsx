/*
 * Renders both score lists with the same players and checks that ties share a place and use up the
 * following ones: 4, 4, 2 gives first, first, third.
 */
import { cleanup, render, screen } from '@testing-library/preact'
import { afterEach, expect, test } from 'vitest'
import { Marcador, Puestos } from './Marcador.tsx'

afterEach(cleanup)

test.each([
  [
    [4, 4, 2, 1],
    ['🥇', '🥇', '🥉', '4'],
  ],
  [
    [3, 2, 2, 2, 0],
    ['🥇', '🥈', '🥈', '🥈', '5'],
  ],
])('con los puntos %j, los puestos son %j, mientras se juega y al final', (puntos, puestos) => {
  const jugadores = puntos.map((puntos, i) => ({ uid: `${i}`, nombre: 'Eva', puntos, yo: false }))
  render(<Puestos jugadores={jugadores} />)
  const leidos = () => screen.getAllByRole('listitem').map(fila => fila.textContent)
  expect(leidos().map(fila => fila!.match(/^(🥇|🥈|🥉|\d)/u)?.[0])).toEqual(puestos)
  // Removes the first list, so its rows aren't read again with the second.
  cleanup()
  render(<Marcador caben={5} jugadores={jugadores} />)
  expect(leidos().map(fila => fila!.match(/🥇|🥈|🥉/u)?.[0] ?? '')).toEqual(
    puestos.map(puesto => (/\d/.test(puesto) ? '' : puesto)),
  )
})
