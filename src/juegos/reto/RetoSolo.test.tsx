/*
 * Plays `RetoSolo` through its rendered buttons, on fake timers and with empty local storage, to
 * check the clock, the way out and the final score. `jugar` mounts a game, `pasan` moves time and
 * `responder` clicks an option by position.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { CapaConfirmacion } from '../../shell/avisos/CapaConfirmacion.tsx'
import { cerrarUltimoAbierto } from '../../shell/capas/atras.ts'
import { armarPregunta } from './armar.ts'
import { preguntasVistas } from './elegir.ts'
import { RetoSolo } from './RetoSolo.tsx'

const salir = vi.fn()
/**
 * `act` flushes the state changes the timers cause; `void` keeps the callback from returning a
 * value.
 */
const pasan = (ms: number) => act(() => void vi.advanceTimersByTime(ms))
const responder = (cual: number) => fireEvent.click(document.querySelectorAll('.respuestas button')[cual])

beforeEach(() => {
  vi.useFakeTimers()
  localStorage.clear()
  salir.mockClear()
})
afterEach(() => {
  cleanup()
  vi.useRealTimers()
  vi.restoreAllMocks()
})

function jugar() {
  // The confirmation layer has to be mounted too, or the «Cancelar» and «Salir» buttons would not
  // exist to be clicked.
  render(<CapaConfirmacion />)
  return render(<RetoSolo yo={null} onSalir={salir} />).container
}

test('mientras algo tapa la pregunta, su tiempo espera', () => {
  const juego = jugar()
  pasan(5000)
  juego.toggleAttribute('inert', true)
  pasan(60_000)
  juego.toggleAttribute('inert', false)
  // Counted time is now 5 + 4 = 9 s, under both the 10 s and the 15 s limits. The later 7 s make
  // 16, past either one.
  pasan(4000)
  expect(screen.queryByText('Se acabó el tiempo')).toBeNull()
  pasan(7000)
  screen.getByText('Se acabó el tiempo')
  screen.getByText(/RVR 1909$/)
})

test('con algo contestado, «atrás» pregunta antes de dejar la partida', async () => {
  jugar()
  // With nothing answered there is nothing to lose, so no «atrás» handler is registered yet.
  expect(cerrarUltimoAbierto()).toBe(false)
  responder(0)
  for (const [boton, veces] of [
    ['Cancelar', 0],
    ['Salir', 1],
  ] as const) {
    await act(async () => void cerrarUltimoAbierto())
    await act(async () => void fireEvent.click(screen.getByRole('button', { name: boton })))
    expect(salir).toHaveBeenCalledTimes(veces)
  }
})

// 4 right and 11 wrong give −7, so the hits are shown large; 9 right and 6 wrong give 3, so the
// points are.
test.each([
  ['bajo cero', 4, '4 aciertos', '-7 puntos · Tu récord: 0'],
  ['sobre cero', 9, '3 puntos', '9 de 15 correctas · Tu récord: 3'],
])('al acabar %s, lo grande es lo ganado', (_, buenas, grande, debajo) => {
  // Sólo preguntas escritas: su respuesta no depende de la semilla.
  vi.spyOn(Math, 'random').mockReturnValue(0.1)
  jugar()
  for (let nivel = 1; nivel <= 15; nivel++) {
    // The last id seen is the question on screen. It can be rebuilt without its seed because a
    // written question keeps the same right answer under any seed.
    const buena = armarPregunta(preguntasVistas().at(-1)!)!
    // Buttons are compared by text, since the seed shuffles them. Soft hyphens are removed first,
    // and `endsWith` allows for other text before the option.
    const cual = [...document.querySelectorAll('.respuestas button')].findIndex(({ textContent }) =>
      textContent!.replaceAll('\u00AD', '').endsWith(buena.o[buena.c]),
    )
    responder(nivel <= buenas ? cual : (cual + 1) % 4)
    fireEvent.click(screen.getByRole('button', { name: /^(Siguiente|Ver mis puntos)/ }))
  }
  expect(document.querySelector('.puntuacion')!.textContent).toBe(grande)
  screen.getByText(debajo)
})
