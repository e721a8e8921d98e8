/*
 * Checks the journey on screen, alone and among several people. The solo tests go through
 * LaPeregrina and its saved game, closing and opening it to see what survives. Those for a room
 * skip the network: verComo draws Viaje with a made-up game, as a given person would see it. The
 * last ones feed it damaged data and ask only that the screen can still be left.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { leerLogros } from '../nucleo/logros.ts'
import { marcarTutorial } from '../pantalla/tutorialVisto.ts'
import { guardarPartida, leerPartida } from './guardado.ts'
import { LaPeregrina } from './LaPeregrina.tsx'
import { nuevaPartida, PARTIDA_PEREGRINA, type PartidaPeregrina } from './partida.ts'
import type { Sala } from './sala.ts'
import { Viaje } from './Viaje.tsx'

beforeEach(() => {
  // Set before anything is drawn: the tests look for the result right after the tap, without
  // waiting for movement.
  document.documentElement.dataset.movimiento = 'menos'
  // Otherwise LaPeregrina would open the tutorial on top of the first screen.
  marcarTutorial('peregrina')
})
afterEach(() => {
  cleanup()
  // Nothing stored may reach the next test, so the tutorial has to be marked again before each
  // one.
  localStorage.clear()
})

const nada = () => {}
/**
 * A text must match the button's whole name, a regular expression just part of it. It fails if
 * there is no such button or more than one.
 */
const tocar = (nombre: string | RegExp) => fireEvent.click(screen.getByRole('button', { name: nombre }))
const abrir = () => render(<LaPeregrina yo={null} onSalir={nada} />)

test('a solas, la partida espera donde se dejó, y lo ganado no se gana otra vez al volver', () => {
  const { unmount } = abrir()
  tocar(/Corto/)
  tocar('Emprender el camino')
  expect(leerPartida()).toMatchObject({ fase: 'historia', camino: [0, 1, 3, 6, 8, 10, 11] })
  tocar('Seguir')
  // Con estas manos, el consejo alcanza.
  const { manos } = nuevaPartida({ presentes: ['yo'], corto: true, azar: 1, ahora: 0 })
  // The game begun by tapping was dealt at random, so its hands are swapped for those of a fixed
  // azar and the rest is kept. LaPeregrina reads the saved game only when it mounts, so the new
  // hands appear after opening it again.
  guardarPartida({ ...leerPartida()!, manos })
  unmount()

  const otraVez = abrir()
  tocar('Consejo de Natán')
  screen.getByText(/¡Alcanza!/)
  tocar(/Ponerlo a prueba/)
  screen.getByText(/¡Lo lograron juntos!/)
  const { xp } = leerLogros()
  expect(xp).toBe(25)
  otraVez.unmount()

  abrir()
  screen.getByText(/¡Lo lograron juntos!/)
  // Opening the finished test draws the same success again, and the total must stay as it was.
  expect(leerLogros().xp).toBe(xp)
})

test('terminado el viaje no queda partida guardada', () => {
  const partida = nuevaPartida({ presentes: ['yo'], corto: true, azar: 1, ahora: 0 })
  // Step 6 is the last of the seven stations on the short route, with the six tests before it
  // already starred.
  guardarPartida({ ...partida, paso: 6, estrellas: [3, 3, 3, 3, 3, 3], puntos: 660 })
  abrir()
  tocar(/Entrar en la ciudad/)
  // Entering the city adds 50 to the 660 saved.
  screen.getByText('710')
  expect(screen.queryByText(/récord en tu perfil/), 'sin cuenta no hay perfil').toBeNull()
  // The ending is still on screen, but closing now would leave nothing to resume.
  expect(leerPartida()).toBeNull()
  tocar(/Otra vez/)
  screen.getByText('Emprender el camino')
})

/**
 * Rut is in the room but gets no character, so she stands for someone who only watches. Ana has a
 * surname because the footer must show just her first name.
 */
const nombres = { ana: 'Ana Pérez', eva: 'Eva', leo: 'Leo', rut: 'Rut' }
const sala: Sala = {
  canal: 'juego-k7qx',
  presentes: Object.keys(nombres),
  nombreDe: uid => nombres[uid as keyof typeof nombres] ?? 'Hermano',
  ahora: 5000,
}
/**
 * Draws the game as yo sees it and returns the hands in screen order, plus the footer text. cambio
 * goes last, so it can replace any field, even fase.
 */
function verComo(yo: string, cambio: Partial<PartidaPeregrina>) {
  const nueva = nuevaPartida({ presentes: ['ana', 'eva', 'leo'], corto: true, azar: 1, ahora: 0 })
  const partida: PartidaPeregrina = { ...nueva, fase: 'elige', ...cambio }
  const comun = { jugador: null, mover: nada, onOtraVez: nada, onSalir: nada }
  render(<Viaje partida={partida} yo={yo} sala={sala} {...comun} />)
  // Each hand is a labelled section, which has the region role. «Natán 5» means that five of its
  // cards can be tapped.
  const manos = screen.queryAllByRole('region').map(mano => {
    const sePueden = [...mano.querySelectorAll('button')].filter(({ disabled }) => !disabled)
    return `${mano.getAttribute('aria-label')} ${sePueden.length}`
  })
  return { manos, pie: document.querySelector('.pie')!.textContent }
}

test.each([
  [
    'eva',
    { listos: ['ana'] },
    ['Natán 5', 'Gracia 0', 'Misericordia 0'],
    '70 s · listos 1 de 3💡 Consejo✅ ¡Listo!',
  ],
  [
    'eva',
    { listos: ['eva', 'leo'] },
    ['Natán 5', 'Gracia 0', 'Misericordia 0'],
    '70 s · listos 2 de 3💡 ConsejoEsperando a Ana…',
  ],
  ['rut', {}, ['Gracia 0', 'Natán 0', 'Misericordia 0'], '70 s · listos 0 de 3Miras cómo van Ana, Eva y Leo'],
])('entre varios, cada uno toca sólo lo suyo: %s con %j', (yo, cambio, manos, pie) => {
  // One's own hand comes first and is the only one with enabled cards. Someone who only watches
  // gets 0 in all three.
  expect(verComo(yo, cambio)).toEqual({ manos, pie })
})

test.each<[que: string, quien: string, eleccion: Record<string, number[]>, dice: RegExp]>([
  ['tiene alguna', 'ana', {}, /Te falta: .*👆 Toca las cartas que brillan/],
  ['ya puso las suyas', 'ana', { cristiana: [0, 1] }, /Te falta: .*Lo que falta lo tienen los demás/],
  [
    'todos pusieron las que no eran',
    'ana',
    { cristiana: [0, 3], grancorazon: [0, 1], misericordia: [0, 2] },
    /Te falta: .*Así no alcanza. Pidan «Consejo» todos/,
  ],
  ['sólo mira', 'rut', {}, /^Les falta: [^👆]*$/u],
])('se dice que toque las cartas que brillan a quien le brilla alguna: %s', (_, quien, eleccion, dice) => {
  verComo(quien, { eleccion })
  expect(screen.getByRole('status').textContent).toMatch(dice)
})

test('a quien está listo se le deja seguir sin quien tarda', () => {
  // The room's clock says 5000, so 5000 + 20 001 = 25 001 ms have passed. With a start at 0 only
  // 5000 have, and the footer above still says it is waiting for Ana.
  expect(verComo('eva', { listos: ['eva', 'leo'], inicio: -20_001 }).pie).toMatch(/Seguir sin Ana$/)
  expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Seguir sin Ana' }).disabled).toBe(false)
})

test.each(['historia', 'elige', 'revela', 'lampara', 'fin'])(
  'lo que otro teléfono escribió mal no rompe la pantalla: %s',
  fase => {
    // Goes through the same reader as a received game, so the test covers both what leer repairs
    // and what the screen must bear.
    const rara = PARTIDA_PEREGRINA.leer({
      fase,
      paso: 9,
      estrellas: [1e9, -4, 'x'],
      grupo: ['hijos'],
      resultado: { ok: true },
    })
    // Step 9 lies outside both routes, the empty one and the one with two stations. Each drawing
    // is removed before the next, or its Salir button could satisfy the following check.
    for (const camino of [[], [0, 3]]) {
      verComo('eva', { ...rara, camino })
      screen.getAllByRole('button', { name: 'Salir' })
      cleanup()
    }
  },
)
