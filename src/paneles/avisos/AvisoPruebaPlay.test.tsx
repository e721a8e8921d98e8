import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'

const EMPEZO = Date.parse('2026-10-18T08:41:00Z')
const DIA_MS = 86_400_000
const { soyDueno, celebrarDia } = vi.hoisted(() => ({ soyDueno: vi.fn(), celebrarDia: vi.fn() }))
vi.mock('../../shell/configuracion.ts', async original => {
  const { configuracion } = await original<typeof import('../../shell/configuracion.ts')>()
  return { configuracion: { ...configuracion, pruebaPlay: { consola: '', desde: '2026-10-18T08:41Z' } } }
})
vi.mock('../../personas/cuenta/moderar.ts', () => ({ soyDueno }))
vi.mock('../../rutina/frases/celebrar.ts', () => ({ celebrarDia }))
vi.mock('../../mantenimiento/miembros/versiones.ts', () => ({
  todasLasVersiones: async () => [
    { origen: 'play', cuando: Date.now() },
    { origen: 'play', cuando: Date.now() - DIA_MS },
    { origen: 'web', cuando: Date.now() },
  ],
}))
const { AvisoPruebaPlay } = await import('./AvisoPruebaPlay.tsx')

beforeEach(() => {
  vi.useFakeTimers()
  soyDueno.mockResolvedValue(true)
})
afterEach(() => {
  cleanup()
  localStorage.clear()
  vi.useRealTimers()
})

async function abrirALos(dias: number) {
  cleanup()
  vi.setSystemTime(EMPEZO + dias * DIA_MS)
  render(<AvisoPruebaPlay consola="https://consola.test" libre />)
  await pasan(6000)
  // Quiénes llegaron se pregunta al salir.
  await pasan(0)
  return screen.queryByRole('dialog')?.textContent
}
const pasan = (ms: number) => act(async () => void (await vi.advanceTimersByTimeAsync(ms)))

test('cada día de la prueba se celebra una vez', async () => {
  expect(await abrirALos(1 - 7000 / DIA_MS)).toBeUndefined()
  const primero = await abrirALos(1)
  expect(primero).toContain('Faltan 13 días: el domingo, 1 de noviembre se podrá pedir')
  expect(primero).toContain('entraron 1 desde Play y 0 con el APK directo')
  fireEvent.click(screen.getByText('🙏 Amén'))
  expect(screen.queryByRole('dialog')).toBeNull()
  expect(await abrirALos(1.9)).toBeUndefined()
  expect(await abrirALos(13)).toContain('1 día:')
  expect(await abrirALos(20)).toContain('🏆 ¡Cumplimos los 14 días!')
  expect(celebrarDia).toHaveBeenCalledTimes(3)
})

test('espera a que se cierre lo que haya delante, y a quien no lleva la aplicación no le sale', async () => {
  soyDueno.mockResolvedValueOnce(false)
  expect(await abrirALos(5)).toBeUndefined()
  const otro = document.body.appendChild(document.createElement('div'))
  otro.setAttribute('role', 'dialog')
  expect(await abrirALos(5)).toBe('')
  otro.remove()
  await pasan(5000)
  expect(screen.getByRole('dialog').textContent).toContain('¡Día 5 cumplido!')
})
