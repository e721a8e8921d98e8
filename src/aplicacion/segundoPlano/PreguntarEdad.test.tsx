/*
 * Checks when the age question appears, that it cannot be dismissed with Escape, and that
 * declaring oneself a minor ends in leaving the account. Signing out, the profile and the calls
 * about age are replaced by mocks, while the session and question stores are real and reset before
 * each test. Fake timers drive all the waiting.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { usarCuenta } from '../../nube/sesion.ts'
import { menorAquiHasta, usarMenorAqui } from '../../personas/cuenta/menores.ts'
import { vaciarPreguntas } from '../../shell/cargar/pregunta.ts'
import { PreguntarEdad } from './PreguntarEdad.tsx'

/**
 * vi.mock factories run before ordinary module constants exist, so what they share has to be
 * hoisted. perfil is mutable and not reset: the last test fills in mayorDeEdad, so tests that need
 * the question must come before it.
 */
const { salir, decirQueSoyMenor, comprobarQueEsMayor, perfil } = vi.hoisted(() => ({
  salir: vi.fn(),
  decirQueSoyMenor: vi.fn(async () => {}),
  comprobarQueEsMayor: vi.fn(async () => {}),
  perfil: { uid: 'ana', nombre: 'Ana', mayorDeEdad: undefined as number | undefined },
}))
vi.mock('../../personas/cuenta/entrar.ts', () => ({ salir }))
// Keeps the real exports, because the tests read menorAquiHasta and reset usarMenorAqui.
vi.mock('../../personas/cuenta/menores.ts', async importar => ({
  ...(await importar<object>()),
  decirQueSoyMenor,
  comprobarQueEsMayor,
}))
vi.mock('../../personas/cuenta/perfil.ts', async () => {
  const { pregunta } = await import('../../shell/cargar/pregunta.ts')
  return { leerPerfil: pregunta(async () => perfil, { dura: 1000 }) }
})

beforeEach(() => {
  vi.useFakeTimers()
  localStorage.clear()
  usarMenorAqui.setState({ hasta: 0 })
  // leerPerfil is wrapped in the real pregunta with a duration, so an answer from one test could
  // otherwise reach the next.
  vaciarPreguntas()
  usarCuenta.setState({ uid: 'ana' }, true)
})
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})
const dejarPasar = () => act(async () => void (await vi.advanceTimersByTimeAsync(700)))
const pregunta = () => screen.queryByRole('alertdialog')?.getAttribute('aria-label')

test('hay que contestarla; un menor sale de la cuenta, y si no se pudo sigue preguntada', async () => {
  // The first sign-out fails; later ones succeed and empty the account.
  salir.mockRejectedValueOnce(new Error('sin-conexion')).mockImplementation(async () => {
    usarCuenta.setState(null, true)
  })
  render(<PreguntarEdad />)
  await dejarPasar()
  fireEvent.keyDown(document.body, { key: 'Escape' })
  expect(pregunta()).toBe('¿Tienes 18 años o más?')
  // Round one meets the failed sign-out and the question stays. Round two succeeds, and the
  // farewell must show even though the account is already gone.
  for (const queda of ['¿Tienes 18 años o más?', 'Gracias por tu sinceridad']) {
    fireEvent.click(screen.getByRole('button', { name: 'No, soy menor de edad' }))
    await dejarPasar()
    expect(pregunta()).toBe(queda)
  }
  expect(decirQueSoyMenor).toHaveBeenCalledWith('ana')
  expect(menorAquiHasta()).toBeGreaterThan(Date.now())
})

test('quien contestó en otro teléfono que es menor sale también de éste', async () => {
  // Clears only the recorded calls; the implementation from the first test, which empties the
  // account, still applies here.
  salir.mockClear()
  comprobarQueEsMayor.mockRejectedValueOnce(new Error('cuenta-de-menor'))
  render(<PreguntarEdad />)
  await dejarPasar()
  await dejarPasar()
  expect(pregunta()).toBe('Gracias por tu sinceridad')
  expect(salir).toHaveBeenCalledOnce()
})

test('a quien ya lo dijo, aquí o en su perfil, no se le pregunta', async () => {
  perfil.mayorDeEdad = 5
  render(<PreguntarEdad />)
  await dejarPasar()
  expect(pregunta()).toBeUndefined()
})
