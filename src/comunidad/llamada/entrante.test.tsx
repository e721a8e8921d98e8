/*
 * Follows a test ring from the phone's pending call, through `escucharLlamadas` and the store, to
 * the text `PantallaLlamada` shows. The phone, cloud and clock are replaced, so the pending call
 * and page visibility decide each case.
 */
import { cleanup, render, screen, waitFor } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { CANAL_PRUEBA, escucharLlamadas, usarLlamada } from './entrante.ts'
import { PantallaLlamada } from './PantallaLlamada.tsx'

/**
 * Hoisted because `vi.mock` factories run before the module body; a plain const would not be
 * initialised yet.
 */
const telefono = vi.hoisted(() => ({
  pendiente: {} as Record<string, unknown>,
  alLlamar: () => {},
}))
vi.mock('./telefono.ts', () => ({
  hayTimbre: () => true,
  timbre: {
    llamadaPendiente: async () => telefono.pendiente,
    atendida: async () => {},
    addListener: async (_evento: string, oir: () => void) => {
      telefono.alLlamar = oir
      return { remove: async () => {} }
    },
  },
}))
// This subscription never delivers a snapshot, so the phone is the only source of calls here.
vi.mock('../../nube/nube.ts', () => ({ escuchar: () => () => {}, nube: vi.fn() }))
vi.mock('../../nube/reloj.ts', () => ({ medirReloj: async () => {}, ahoraServidor: () => Date.now() }))

let soltar = () => {}
// The store is shared between cases: `soltar` empties it and removes the visibility listener
// before the `document.hidden` spy is restored.
afterEach(() => {
  soltar()
  cleanup()
  vi.restoreAllMocks()
})

const seVe = (loVe: boolean) => void vi.spyOn(document, 'hidden', 'get').mockReturnValue(!loVe)

test.each([
  ['con la aplicación cerrada', false, true, '¡Te sonó!', /^Así te sonará cuando llamen/],
  ['frenada por el teléfono', false, false, '¡Te sonó!', /^Llegó, pero tu móvil frenó el timbre/],
  ['con la aplicación delante', true, true, 'Sonó, con la app abierta', /^Eso no prueba lo importante/],
])('la prueba del timbre, %s, dice lo que pasó', async (_caso, delante, sono, titulo, texto) => {
  telefono.pendiente = {}
  soltar = escucharLlamadas('ana')
  seVe(delante)
  telefono.pendiente = { hay: true, canal: CANAL_PRUEBA, cuando: Date.now(), sono }
  telefono.alLlamar()
  // While hidden, the phone's call is not even read, so the store stays empty until the page is
  // seen.
  await waitFor(() => expect(usarLlamada.getState().llamada !== undefined).toBe(delante))
  // Volver a mirarla no cambia cómo llegó.
  seVe(true)
  // This look passes `recienLlegada` as false. In the third case the same `en` is already stored
  // as seen in front, and that mark must survive.
  document.dispatchEvent(new Event('visibilitychange'))
  await waitFor(() => expect(usarLlamada.getState().llamada).toBeDefined())

  const { llamada } = usarLlamada.getState()
  render(<PantallaLlamada llamada={llamada!} cerrada={false} onEntrar={() => {}} onCerrar={() => {}} />)
  expect(screen.getByRole('alertdialog').textContent).toContain(titulo)
  screen.getByText(texto)
})
