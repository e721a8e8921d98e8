/*
 * Plays the road through its real screens, from the map to a station and back to the stored stars.
 * Progress is put into localStorage before rendering, and wins are gathered from the VICTORIA
 * event, so the tests check what is announced as well as what is seen. The two full games are
 * replaced by buttons that end them at will, whereas the questions are answered for real, with
 * timers moved by hand.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { configuracion } from '../../shell/configuracion.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { type DetalleVictoria, VICTORIA } from '../nucleo/eventos.ts'
import { armarPregunta } from '../reto/armar.ts'
import { preguntasVistas } from '../reto/elegir.ts'
import { CaminoDelPeregrino } from './CaminoDelPeregrino.tsx'
import { ESTACIONES } from './estaciones.ts'
import { leerEstrellas } from './estrellas.ts'

/** Los juegos enteros que caben en una estación: aquí, un botón por cada manera de acabar. */
type Acaba = (gano: boolean, quedan: number) => void
/**
 * vi.mock is lifted to the top of the module, above ordinary constants, so what its factories use
 * has to be lifted too.
 */
const { unJuego } = vi.hoisted(() => ({
  // Each button ends the game with that many left, and 0 counts as a loss. The values touch each
  // step of the star scale: 1, 2 and 4 lives.
  unJuego: ({ onTerminar }: { onTerminar?: Acaba }) =>
    [0, 1, 2, 4].map(quedan => (
      <button key={quedan} type="button" onClick={() => onTerminar?.(quedan > 0, quedan)}>
        {`Con ${quedan}`}
      </button>
    )),
}))
vi.mock('../frase/FraseEscondida.tsx', () => ({ FraseEscondida: unJuego }))
vi.mock('../ejercito/EjercitoDeLuz.tsx', () => ({ EjercitoDeLuz: unJuego }))

const victorias = vi.fn()
/**
 * Keeps the j part of the event's detail, which is what the expectations compare.
 */
const anotar = (evento: Event) => victorias((evento as CustomEvent<DetalleVictoria>).detail.j)

// Storage and recorded wins are emptied, so no test inherits the progress of another.
beforeEach(() => {
  localStorage.clear()
  victorias.mockClear()
  addEventListener(VICTORIA, anotar)
  vi.useFakeTimers()
  // Replaced by an empty mock, so code that animates can run here with nothing really moving.
  Element.prototype.animate = vi.fn()
})
afterEach(() => {
  cleanup()
  removeEventListener(VICTORIA, anotar)
  vi.useRealTimers()
})

/**
 * Throws if no button, or more than one, has that name; hay is the one to use for asking whether a
 * button is there.
 */
const boton = (name: string | RegExp) => screen.getByRole<HTMLButtonElement>('button', { name })
const hay = (name: string) => screen.queryByRole('button', { name }) !== null
/**
 * Opens the road with the first so many stations passed at 3 stars each. Storage is written first
 * because the component reads it when it mounts. With 13 the total is 13 × 3 = 39.
 */
function entrar(pasadas: number) {
  const estrellas = ESTACIONES.slice(0, pasadas).map(({ id }) => [id, 3])
  localStorage.setItem('pradelo.peregrino', JSON.stringify(Object.fromEntries(estrellas)))
  render(<CaminoDelPeregrino yo={null} onSalir={() => {}} />)
}

test('en un teléfono nuevo sólo se abre la primera, y huir de ella la pasa', () => {
  entrar(0)
  screen.getByText(/0 de 39 · 0 de 13 estaciones/)
  // Locked stations are disabled buttons, so what remains is the way out and the first station.
  const abiertas = screen.getAllByRole<HTMLButtonElement>('button').filter(({ disabled }) => !disabled)
  expect(abiertas.map(({ textContent }) => textContent)).toEqual([
    'Volver a los juegos',
    'La Ciudad de Destrucción¡Aquí vas!',
  ])
  fireEvent.click(boton(/Destrucción/))
  fireEvent.click(boton('🏃 ¡Huir hacia la luz!'))
  // semana is 0 because there is no player, not because of the stars.
  expect(victorias.mock.calls).toEqual([
    [{ juego: 'peregrino', estrellas: 3, total: 3, completo: false, semana: 0 }],
  ])
  // The stars came back down from the parent, so the one-touch button is gone and the win is
  // stored.
  expect([hay('🏃 ¡Huir hacia la luz!'), leerEstrellas()]).toEqual([false, { destruccion: 3 }])
  fireEvent.click(boton('Siguiente estación ›'))
  screen.getByText('ESTACIÓN 2 DE 13')
})

test('con todo pasado, la última se comparte y no lleva a otra', () => {
  entrar(13)
  screen.getByText(/39 de 39 · 13 de 13 estaciones/)
  expect(screen.queryByText('¡Aquí vas!')).toBeNull()
  fireEvent.click(boton(/Celestial/))
  screen.getByText(/Ya la superaste/)
  expect([hay('📲 Compartir que llegué'), hay('Siguiente estación ›')]).toEqual([true, false])
})

// The button needs both conditions, so either one missing is enough to hide it.
test.each([
  [true, 'https://videos.ejemplo.org', true],
  [true, undefined, false],
  [false, 'https://videos.ejemplo.org', false],
])('el vídeo lo ve quien lleva la aplicación (%s), si hay de dónde traerlo (%s)', (esDueno, videos, seVe) => {
  usarSesion.setState({ esDueno })
  configuracion.videos = videos
  entrar(0)
  fireEvent.click(boton(/Destrucción/))
  expect(hay('Ver la historia en vídeo: El peso')).toBe(seVe)
})

// Four goes but three wins expected: the one ending with 0 left announces nothing. Hearts give 1,
// 2 and 3 stars for 1, 2 and 4 left, while soldiers give 3 for any win.
test.each([
  [/Intérprete/, 'corazones', [1, 2, 3]],
  [/Humillación/, 'soldados', [3, 3, 3]],
])('en %s, las estrellas según los %s que quedan', (estacion, _, estrellas) => {
  // Both stations are among the seven already passed, so their button says to play again from the
  // first go.
  entrar(7)
  fireEvent.click(boton(estacion))
  for (const quedan of [0, 1, 2, 4]) {
    fireEvent.click(boton('↻ Jugar otra vez'))
    fireEvent.click(boton(`Con ${quedan}`))
  }
  expect(victorias.mock.calls.map(([jugada]) => jugada.estrellas)).toEqual(estrellas)
})

/** Contesta la pregunta que hay en pantalla. */
function contestar(bien: boolean) {
  const opciones = screen
    .getAllByRole('button')
    .filter(({ parentElement }) => parentElement?.className === 'respuestas')
  // The last question noted as seen is the one on screen.
  const id = preguntasVistas().at(-1)!
  // The first character of each button is not part of the answer, so it is dropped before
  // comparing.
  const leidas = opciones.map(({ textContent }) => textContent!.slice(1))
  const buena = armarPregunta(id)!
  const cual = leidas.indexOf(buena.o[buena.c])
  // To fail, it takes the option after the right one, going round at the end: if the right one is
  // 3, (3 + 1) % 4 = 0.
  fireEvent.click(opciones[bien ? cual : (cual + 1) % 4])
  // Runs the timers that lead on from the answer, inside act so that the next question is rendered
  // before going on.
  act(() => void vi.advanceTimersByTime(1300))
}

test('fallar no guarda ni cuenta nada; repetir con menos estrellas deja las de antes', async () => {
  // Sólo preguntas escritas: su respuesta no depende de la semilla.
  vi.spyOn(Math, 'random').mockReturnValue(0.1)
  entrar(9)
  fireEvent.click(boton(/Castillo/))
  fireEvent.click(boton('Jugar'))
  // The fourth wrong answer ends the go; the last round below shows that three can still be
  // overcome.
  for (const _ of [1, 2, 3, 4]) contestar(false)
  screen.getByText('Casi… ¡inténtalo otra vez!')
  expect([victorias.mock.calls.length, leerEstrellas().castillo]).toEqual([0, undefined])

  for (const respuestas of [
    [true, true, true],
    [false, false, false, true, true, true],
  ]) {
    fireEvent.click(boton('↻ Jugar otra vez'))
    respuestas.forEach(contestar)
  }
  // Nine stations give 27 stars, and 3 more make 30. The second win earns 1 star, but the total
  // stays at 30 because the better mark is kept.
  expect(victorias.mock.calls.map(([{ estrellas, total }]) => [estrellas, total])).toEqual([
    [3, 30],
    [1, 30],
  ])
  expect(leerEstrellas().castillo).toBe(3)
})
