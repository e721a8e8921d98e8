/*
 * Checks who is offered the broadcast, how the phone's transmission mode follows it, and what the
 * captured view shows. The row and the broadcast component are rendered together, so a tap on one
 * reaches the other through their shared state, as in the app. Device type is simulated by
 * stubbing globals.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { telefono } from '../../rutina/pruebas/telefono.ts'
import type { EnSala } from '../../salas/enSala/estado.ts'
import { enSala, SIN_DERECHOS } from '../../salas/enSala/estado.ts'
import { conLectura, FICHA } from '../../salas/pruebas/lecturaDePrueba.ts'
import { persona } from '../../salas/pruebas/salaDePrueba.ts'
import { EnVivo } from './EnVivo.tsx'
import { FilaEnVivo } from './FilaEnVivo.tsx'

// Puts the bridge back so that the next test starts as a phone; the transmission test depends on
// this and sets no bridge itself.
afterEach(() => {
  cleanup()
  vi.stubGlobal('androidBridge', {})
})

function ver(cambios: Partial<EnSala> = {}) {
  // The true replaces the whole state instead of merging, so no field from an earlier case
  // survives.
  enSala.setState(conLectura(cambios), true)
  return render(
    <>
      <FilaEnVivo />
      <EnVivo />
    </>,
  )
}
const tocar = (name: string | RegExp) => fireEvent.click(screen.getByRole('button', { name }))
/**
 * Gives undefined when the row is absent, which is what the table expects for those who cannot
 * transmit.
 */
const fila = () => screen.queryByRole('button', { name: /^Transmitir/ })?.textContent

/**
 * Someone else hosts, so permission cannot come from leading the room.
 */
const LA_LLEVA_DORA = { ...FICHA, anfitrion: 'dora' }
test.each<[string, boolean, Partial<EnSala>, string | undefined, boolean?]>([
  ['quien la lleva, en su teléfono', true, {}, 'Transmitir en TikTok desde este teléfono'],
  ['quien la lleva y sólo la mira', true, { fase: 'mirando' }, undefined],
  [
    'quien modera sin dirigir salas',
    true,
    { ficha: LA_LLEVA_DORA, derechos: { ...SIN_DERECHOS, modera: true } },
    undefined,
  ],
  [
    'cualquiera, en el navegador de un ordenador',
    false,
    { ficha: LA_LLEVA_DORA },
    'Transmitir en TikTok (pantalla para LIVE Studio)',
  ],
  ['nadie, en el navegador de un teléfono', false, {}, undefined, true],
  ['nadie, sin saber de la sala', false, { ficha: null }, undefined],
])('puede transmitir %s', (_quien, enTelefono, cambios, texto, conElDedo = false) => {
  vi.stubGlobal('matchMedia', () => ({ matches: conElDedo }))
  vi.stubGlobal('androidBridge', enTelefono ? {} : undefined)
  ver(cambios)
  expect(fila()).toBe(texto)
})

test('el teléfono pone la sala a sonar mientras transmite, y deja de hacerlo al salir de ella', async () => {
  const modo = () => telefono.ultimo('Sala.modoTransmision')
  // The phone refuses first: the mode is requested, yet the bar must not claim to be live, and the
  // row must remain for a second try.
  telefono.responde['Sala.modoTransmision'] = () => Promise.reject(new Error('no existe'))
  const { unmount } = ver()
  tocar(/^Transmitir/)
  tocar('Ya estoy en vivo')
  await expect.poll(modo).toEqual({ activo: true })
  expect(screen.queryByText('En vivo en TikTok')).toBeNull()

  telefono.responde['Sala.modoTransmision'] = () => ({})
  tocar(/^Transmitir/)
  tocar('Ya estoy en vivo')
  await screen.findByText('En vivo en TikTok')
  expect(fila()).toBeUndefined()
  // Unmounting runs the effect's cleanup, which is what switches the mode off.
  unmount()
  await expect.poll(modo).toEqual({ activo: false })
})

test('en el directo se ve lo que se lee y hasta cuatro que hablan; sin su texto, el versículo de la sala', () => {
  vi.stubGlobal('androidBridge', undefined)
  const gente = ['ana', 'berta', 'celia', 'dora', 'eva'].map(uid => persona(uid))
  ver({ gente, hablan: gente.map(({ uid }) => uid) })
  tocar(/^Transmitir/)
  screen.getByText('5 hermanos conectados')
  screen.getByText(/^Lee Berta · 2 de 3/)
  screen.getByText('Salmos 1:4-6')
  expect(screen.getAllByText(/🎙️/)).toHaveLength(4)
  // Without this, the first render would remain and its buttons would match the next query too.
  cleanup()
  ver({ dia: undefined })
  tocar(/^Transmitir/)
  screen.getByText(/^Mateo 18:20/)
})
