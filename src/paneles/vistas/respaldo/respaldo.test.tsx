/*
 * Checks how a backup state is put into words and how the card keeps that state up to date. The
 * table calls leerRespaldo directly. The later tests render TarjetaRespaldo, move a fake clock
 * with pasan and change what the mocked pedirComoDueno answers between steps.
 */
import { act, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { vaciarPreguntas } from '../../../shell/cargar/pregunta.ts'
import { leerRespaldo } from './estado.ts'
import type { EstadoRespaldo } from './pedir.ts'
import { TarjetaRespaldo } from './TarjetaRespaldo.tsx'

/**
 * Calls to vi.mock are moved above the imports, so the function their factory returns has to be
 * created in vi.hoisted to exist by then.
 */
const pedirComoDueno = vi.hoisted(() => vi.fn())
vi.mock('../../../mantenimiento/metricas/panel.ts', () => ({ pedirComoDueno }))

/**
 * This instant is 07:00 UTC, while the rows expect 03:00, so the reading must show the hour at
 * UTC-4.
 */
const EN = Date.parse('2027-02-03T03:00-04:00')
const con = (ultimo_ok: EstadoRespaldo['ultimo_ok'], horas?: number): EstadoRespaldo => ({
  ultimo_ok,
  horas_desde_ultimo_ok: horas,
  pedido_pendiente: false,
})

// The first two rows both read as 30 h, yet one is up to date and the other is not, so alDia can't
// be worked out from the rounded text. The moment arrives as a millisecond number or as ISO text.
test.each([
  [
    con({ terminado_en: EN, gb: 0.12 }, 29.6),
    true,
    'mié, 3 feb, 03:00 · hace 30 h',
    '0,1 GB · Drive: sin subir',
  ],
  [con({ empezado_en: '2027-02-03T03:00-04:00', drive: 'Sí' }, 30), false, 'hace 30 h', 'subido a Drive ✓'],
  [
    con({ terminado_en: EN, archivos: 7, drive: 'pendiente' }, 0.4),
    true,
    'hace menos de 1 h',
    '7 archivos · Drive: pendiente',
  ],
  [con(undefined), false, 'Todavía no hay ningún respaldo registrado.', undefined],
])('se lee cómo va: %#', (estado, alDia, ultimo, detalle) => {
  const leido = leerRespaldo(estado)
  expect(leido).toMatchObject({ alDia, detalle })
  // Non-breaking spaces become plain ones so that the expected phrases can be typed normally.
  expect(leido.ultimo.replaceAll('\u00a0', ' ')).toContain(ultimo)
})

const BIEN = con({ terminado_en: EN }, 5)
/** Lo que llega hace preguntar otra vez cuando ya se ha pintado. */
async function pasan(ms: number) {
  // The second round, of 0 ms, runs timers that were set while the first was being painted.
  for (const rato of [ms, 0]) await act(async () => void (await vi.advanceTimersByTimeAsync(rato)))
}
beforeEach(() => {
  vi.useFakeTimers()
  vaciarPreguntas()
  pedirComoDueno.mockReset()
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

test('la copia pedida se sigue hasta que está, y una lectura que falla no borra lo que se sabía', async () => {
  pedirComoDueno.mockImplementation(async ruta => ({
    d: ruta === '/respaldo/pedir' ? { ...con(undefined), pedido_pendiente: true } : con(undefined),
  }))
  render(<TarjetaRespaldo />)
  await pasan(0)
  fireEvent.click(screen.getByRole('button', { name: 'Respaldar ahora' }))
  await pasan(0)
  screen.getAllByText('Haciendo la copia…')

  // From here the copy is finished, and two seconds must be enough for the card to notice without
  // another tap.
  pedirComoDueno.mockResolvedValue({ d: BIEN })
  await pasan(2000)
  fireEvent.click(screen.getByRole('button', { name: 'Respaldo de todo: al día' }))
  screen.getByText(/las reuniones grabadas, no/)

  pedirComoDueno.mockRejectedValue(new Error('sin-conexion'))
  await pasan(60_000)
  screen.getByText('No se pudo leer el respaldo. Mira tu conexión.')
  screen.getByText(/^Último respaldo bueno: mié, 3 feb/)
})

test('escondida la página no pregunta, y al volver sí; a quien no lleva la aplicación no le dice nada', async () => {
  pedirComoDueno.mockResolvedValue({ d: BIEN })
  const { container } = render(<TarjetaRespaldo />)
  await pasan(0)
  const escondida = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
  // Three minutes hidden must add nothing to the single request made on mounting.
  await pasan(180_000)
  expect(pedirComoDueno).toHaveBeenCalledTimes(1)

  pedirComoDueno.mockRejectedValue(new Error('solo-dueno'))
  escondida.mockReturnValue(false)
  // Changing the stubbed getter fires no event, so the return to the page is announced by hand.
  document.dispatchEvent(new Event('visibilitychange'))
  await pasan(0)
  expect(pedirComoDueno).toHaveBeenCalledTimes(2)
  // The card empties even though it had already shown a good backup.
  expect(container.textContent).toBe('')
})
