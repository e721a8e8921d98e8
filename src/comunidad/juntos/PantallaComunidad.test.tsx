/*
 * Renders the community screen from a configuration kept in localStorage, with the network
 * failing, and checks what is shown, what is hidden and which section is open. The helper abrir
 * must save the configuration before rendering, because the screen reads it for its first state.
 * The last cases call cuandoEs directly with fixed hours.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { ConfigComunidad } from '../comunidades/configuracion.ts'
import { PantallaComunidad } from './PantallaComunidad.tsx'
import { elegirSeccion } from './seccion.ts'
import { cuandoEs } from './TarjetaReunion.tsx'

/**
 * vi.mock is moved above the imports, so the function its factory uses has to be created by
 * vi.hoisted to exist by then.
 */
const abrirEnlace = vi.hoisted(() => vi.fn())
vi.mock('../../shell/compartir/abrirEnlace.ts', () => ({ abrirEnlace }))

/**
 * An empty dias means daily, and the hour is in the same zone that beforeEach sets, so 20:00 needs
 * no conversion.
 */
const reunion = {
  id: 'r',
  nombre: 'Estudio',
  hora: '20:00',
  zona: 'America/Caracas',
  dias: [],
  duracionMin: 60,
  url: 'https://reunion.test/',
}
const enlace = { id: 'e', tipo: 'whatsapp', nombre: 'Grupo', url: 'https://grupo.test/' }

beforeEach(() => {
  vi.stubEnv('TZ', 'America/Caracas')
  // With each request rejected, what appears can only come from the saved configuration.
  vi.stubGlobal('fetch', () => Promise.reject(new Error('sin red')))
})
afterEach(() => {
  cleanup()
  localStorage.clear()
  vi.unstubAllEnvs()
  vi.unstubAllGlobals()
})

function abrir(guardada: ConfigComunidad) {
  localStorage.setItem('brisel.comunidad', JSON.stringify(guardada))
  // The save is dated now, so the stored copy counts as just fetched.
  localStorage.setItem('brisel.comunidad.fecha', `${Date.now()}`)
  const nada = () => {}
  render(<PantallaComunidad ahora={new Date('2027-01-07T10:00')} onIrACuenta={nada} onPonerEnRutina={nada} />)
}

test('lo que no se puede abrir no se enseña, ni una sala mientras no haya salas', () => {
  // The http meeting is not a valid link, and the community's own room is kept out of the general
  // list. Of the links, the placeholder address is dropped, and the room too, as no onEntrarEnSala
  // is passed.
  abrir({
    reuniones: [
      reunion,
      { ...reunion, id: 'c', nombre: 'De comunidad', url: 'pradelo://sala/oracion-ayuno' },
      { ...reunion, id: 'i', nombre: 'Insegura', url: 'http://reunion.test/' },
    ],
    enlaces: [
      enlace,
      { ...enlace, id: 'p', url: 'https://pon_aqui.test' },
      { ...enlace, id: 's', tipo: 'web', url: 'pradelo://sala/otra' },
    ],
  })
  expect(screen.queryByText('Estudio')).not.toBeNull()
  expect(screen.queryByText('De comunidad')).toBeNull()
  expect(screen.queryByText('Insegura')).toBeNull()
  // The match is on the whole text: a second group would read «2 grupos», and a surviving room
  // link would add «· 1 red».
  expect(screen.queryByText('1 grupo')).not.toBeNull()
})

test('un enlace que el teléfono no abre se puede copiar', async () => {
  abrirEnlace.mockResolvedValue(false)
  abrir({ reuniones: [reunion], enlaces: [] })
  // The async act waits for the promise of abrirEnlace, whose false answer is what opens the
  // dialog.
  await act(async () => void fireEvent.click(screen.getByRole('button', { name: /Estudio/ })))
  expect(screen.getByRole('dialog').textContent).toContain('https://reunion.test/')
})

test('quien ya no modera vuelve a las reuniones, y la sección elegida se recuerda', () => {
  elegirSeccion('moderar')
  abrir({ reuniones: [], enlaces: [] })
  const pulsada = () => screen.getByRole('button', { pressed: true }).textContent
  expect(pulsada()).toBe('Reuniones')
  // Falling back to the meetings changes what is shown, not the stored choice.
  expect(localStorage.getItem('pradelo.juntos.seccion')).toBe('moderar')

  fireEvent.click(screen.getByRole('button', { name: 'Hermanos' }))
  expect(pulsada()).toBe('Hermanos')
  expect(localStorage.getItem('pradelo.juntos.seccion')).toBe('hermanos')

  // Alguien toca, en el perfil de un hermano, su racha del devocional.
  act(() => elegirSeccion('reuniones'))
  expect(pulsada()).toBe('Reuniones')
})

// The meeting runs from 20:00 to 21:00. At 19:00 there are 60 minutes left, written as 1 h 0 min;
// at 19:01 the hours part disappears; at 21:00 it has ended, so the days are given.
test.each([
  ['20:12', 'empezó hace 12 min'],
  ['19:00', 'hoy, dentro de 1 h 0 min'],
  ['19:01', 'hoy, dentro de 59 min'],
  ['21:00', 'todos los días'],
])('a las %s: «%s»', (hora, dicho) => {
  expect(cuandoEs(reunion, new Date(`2027-01-07T${hora}`))).toBe(dicho)
})
