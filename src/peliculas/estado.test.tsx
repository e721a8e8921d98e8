/*
 * Exercises the video card and the Hoy section against a fake gatekeeper that remembers approvals
 * in `aprobados`, plus the drag rule. The setup before each test empties local storage, the
 * question cache and the memory store, since any of them could carry an answer into the next test.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { vaciarPreguntas } from '../shell/cargar/pregunta.ts'
import { configuracion } from '../shell/configuracion.ts'
import { haciaCual } from './deslizar.ts'
import { usarMemoria } from './memoria.ts'
import { TarjetaEstado } from './TarjetaEstado.tsx'
import { VideosDeHoy } from './VideosDeHoy.tsx'

/**
 * Vitest lifts `vi.mock` above the imports, so the mock it returns has to be created in
 * `vi.hoisted` to exist by then.
 */
const { pedirAlPortero } = vi.hoisted(() => ({ pedirAlPortero: vi.fn() }))
vi.mock('../nube/portero.ts', () => ({ pedirAlPortero }))

let aprobados: string[]
beforeEach(() => {
  localStorage.clear()
  vaciarPreguntas()
  usarMemoria.setState({ publicados: {}, excluidos: [], favoritos: [] })
  vi.stubGlobal('fetch', async () => new Response('', { status: 404 }))
  configuracion.tutoriales = { hoy: '6', biblia: '1' }
  aprobados = []
  // With `claves` the fake adds or removes approvals; without them it only reads. Both ways it
  // answers with the current list.
  pedirAlPortero.mockReset().mockImplementation(async (_que, { claves, si }) => {
    if (claves) aprobados = si ? [...aprobados, ...claves] : aprobados.filter(una => !claves.includes(una))
    return { claves: aprobados }
  })
})
afterEach(() => {
  cleanup()
  vi.unstubAllGlobals()
  configuracion.tutoriales = undefined
})

/**
 * `getAllByRole` throws when nothing matches, so this helper suits only moments when at least one
 * video is on screen.
 */
const seVen = () =>
  screen.getAllByRole('button', { name: /^Ver el vídeo: / }).map(uno => uno.getAttribute('aria-label'))

test('sin ninguno grabado, Hoy no enseña nada ni pregunta al portero', async () => {
  configuracion.tutoriales = undefined
  render(<VideosDeHoy />)
  // Lets pending promises and effects run first; otherwise the absence checks could pass simply
  // because nothing had happened yet.
  await new Promise(seguir => setTimeout(seguir))
  expect(screen.queryByRole('button')).toBeNull()
  expect(pedirAlPortero).not.toHaveBeenCalled()
})

test('se ven los que el dueño aprobó', async () => {
  aprobados = ['tutorial:biblia']
  render(<TarjetaEstado esDueno={false} />)
  await screen.findByRole('button', { name: 'Ver el vídeo' })
  expect(seVen()).toEqual(['Ver el vídeo: Tutorial: cómo usar la Biblia'])
  cleanup()

  // Otro día, sin red, siguen siendo ésos.
  vaciarPreguntas()
  // Moves the date one day on. The second render must ask again, which makes two calls, and still
  // show the approved video although that call fails.
  vi.setSystemTime(Date.now() + 86_400_000)
  pedirAlPortero.mockRejectedValue(new Error('sin-red'))
  render(<TarjetaEstado esDueno={false} />)
  await screen.findByRole('button', { name: 'Ver el vídeo' })
  expect(pedirAlPortero).toHaveBeenCalledTimes(2)
  vi.useRealTimers()
})

test('lo que comparte el dueño lo ven todos, y a él no se le propone otra vez', async () => {
  render(<TarjetaEstado esDueno />)
  await screen.findByText('Sugeridos')
  expect(seVen()).toHaveLength(2)
  // Taken before the click, because afterwards the list no longer holds the shared video.
  const [elPrimero] = seVen()
  fireEvent.click(screen.getByRole('button', { name: 'Ya lo compartí' }))
  await screen.findByText(/^✓ Hoy ya compartiste/)
  expect(seVen()).not.toContain(elPrimero)
  await screen.findByRole('button', { name: 'Para todos · 1' })
})

// The diagonal 80, 75 gives 0: 80 passes the 70 minimum but not 1.3 × 75 = 97.5, and 75 falls
// short of 1.3 × 80 = 104.
test.each([
  ['hacia arriba, el siguiente', 30, -80, 1],
  ['hacia abajo, el anterior', 0, 80, -1],
  ['hacia la izquierda, el siguiente', -80, 20, 1],
  ['poco, ninguno', 0, -60, 0],
  ['en diagonal, ninguno', 80, 75, 0],
])('al arrastrar %s', (_caso, dx, dy, cual) => expect(haciaCual(dx, dy)).toBe(cual))
