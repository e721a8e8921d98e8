/*
 * Tests what the card says and where a tap leads, with a plan, with today's part read, with the
 * plan finished, and without one. Each case draws the card, taps it and reads the destination from
 * the event it sends.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { ABRIR_BIBLIA } from '../../shell/estado/abrirBiblia.ts'
import { guardarPosicion } from '../citas/posicion.ts'
import { marcarTramoLeido, planNuevo, TOTAL_CAPITULOS } from '../porciones.ts'
import { TarjetaBibliaDeHoy } from './TarjetaBibliaDeHoy.tsx'

const HOY = '2026-03-09'
const plan = planNuevo(HOY)

afterEach(() => {
  cleanup()
  // The last test needs a reader with no saved position, so what the cases before it stored must
  // go.
  localStorage.clear()
})

test.each([
  ['con plan, lo que toca', plan, 'Biblia · hoy toca Génesis 1–3', { cod: 'GEN', cap: 1 }],
  [
    'leído, lo que se leyó',
    marcarTramoLeido(plan, HOY),
    'Biblia · leída hoy Génesis 1–3',
    { cod: 'GEN', cap: 1 },
  ],
  ['sin plan, por dónde iba', undefined, 'Biblia · continuar Juan 3', { cod: 'JOH', cap: 3 }],
  [
    'acabado el plan, también',
    { ...plan, siguiente: TOTAL_CAPITULOS },
    'Biblia · continuar Juan 3',
    { cod: 'JOH', cap: 3 },
  ],
])('%s', (_caso, plan, nombre, destino) => {
  // Saved in every case, even those with an active plan, to show that the plan wins over the last
  // place read.
  guardarPosicion({ cod: 'JOH', cap: 3, v: 16 })
  expect(abierto(plan, nombre)).toEqual(destino)
})

test('quien nunca abrió la Biblia la abre por donde ella diga', () => {
  expect(abierto(undefined, 'La Biblia')).toBeNull()
  expect(screen.getByText('Reina-Valera 1909, completa')).toBeTruthy()
})

/** Toca la tarjeta y dice adónde lleva. */
function abierto(plan: Parameters<typeof TarjetaBibliaDeHoy>[0]['plan'], nombre: string) {
  // The listener is removed after its first event, so it does not linger into the next case.
  const abrir = vi.fn()
  addEventListener(ABRIR_BIBLIA, abrir, { once: true })
  render(<TarjetaBibliaDeHoy plan={plan} hoy={HOY} />)
  fireEvent.click(screen.getByRole('button', { name: seOye => seOye.startsWith(nombre) }))
  // The destination travels in the event's detail; null means none was given. If the tap sent no
  // event, this line throws and the test fails.
  return abrir.mock.calls[0][0].detail
}
