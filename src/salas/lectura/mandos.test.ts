/*
 * Runs the reading controls on a prepared room state, with the functions that write to the base
 * mocked. Each test taps a control, lets the pending promises run, and then looks at the turn that
 * was sent and at the encargo and avisos left in the state. Refused, failed and lost writes are
 * covered as well as the ordinary ones.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { leerOrden } from '../../devocional/orden.ts'
import { type EnSala, enSala } from '../enSala/estado.ts'
import { moverLectura, ponerLectura } from '../ficha.ts'
import { darLaPalabra } from '../gente.ts'
import { conLectura, FICHA, LECTURA, LISTA } from '../pruebas/lecturaDePrueba.ts'
import { persona } from '../pruebas/salaDePrueba.ts'
import { empezarLectura, pasarTurno, queLea } from './mandos.ts'

vi.mock('../../devocional/orden.ts', () => ({
  leerOrden: vi.fn(),
}))
vi.mock('../ficha.ts', () => ({ moverLectura: vi.fn(), ponerLectura: vi.fn() }))
vi.mock('../gente.ts', () => ({ darLaPalabra: vi.fn(), sinSenal: () => false }))
vi.mock('../sesion.ts', () => ({}))

const mover = vi.mocked(moverLectura)

beforeEach(() => {
  // Resetting also removes the answers a test had set, such as a promise held open, so the default
  // successes must be given again.
  vi.resetAllMocks()
  mover.mockResolvedValue(true)
  vi.mocked(darLaPalabra).mockResolvedValue()
  vi.mocked(ponerLectura).mockResolvedValue()
})

/**
 * The true replaces the whole state instead of merging, so nothing from the previous test remains.
 */
const abrir = (cambios: Partial<EnSala> = {}) => enSala.setState(conLectura(cambios), true)
const ver = enSala.getState

/** Toca un mando, y espera a lo que pueda pasar en seguida. */
async function tocar(mando: () => void) {
  mando()
  // The controls give back no promise to wait for; setImmediate lets the queued microtasks finish
  // first.
  await new Promise(setImmediate)
}

/**
 * The turn sent when moving the reading carries no desde, so it is taken out of the expected
 * values.
 */
const { desde, ...TURNO } = LECTURA

test('el turno pasa una sola vez: mientras se guarda no se pasa otra, y si otro lo movió antes no se dice nada', async () => {
  const guardado = Promise.withResolvers<boolean>()
  mover.mockReturnValue(guardado.promise)
  abrir()
  await tocar(pasarTurno)
  expect(ver().encargo).toBe('pasar')
  await tocar(pasarTurno)
  const siguiente = { ...TURNO, trozo: 2, puesto: 2, lector: 'id-celia', lectorUid: 'celia', lee: 'Oración' }
  // Two taps, one write: the second came while the first was still being saved. LECTURA goes along
  // as the turn being left.
  expect(mover.mock.calls).toEqual([[FICHA.canal, LECTURA, siguiente]])

  // false stands for somebody else having moved the turn first, which frees the control without a
  // notice.
  await tocar(() => guardado.resolve(false))
  expect(ver()).toMatchObject({ encargo: undefined, avisos: [] })
})

test('a quien no dejan nombrar a nadie pasa el turno igual, y no se salta a quien seguía', async () => {
  // Only the first write is refused; the retry gets the default success.
  mover.mockRejectedValueOnce({ code: 'permission-denied' })
  abrir()
  await tocar(pasarTurno)
  // The piece advances with no reader named, and puesto keeps its old value, so the person who was
  // next keeps their place.
  expect(mover.mock.lastCall?.[2]).toEqual({ ...TURNO, trozo: 2, lector: '', lectorUid: '', lee: 'Oración' })
  expect(ver().avisos).toEqual([])
})

test('sin orden de lectura el turno pasa, y se dice que falta nombrar a alguien', async () => {
  vi.mocked(leerOrden).mockRejectedValue(new Error('sin-conexion'))
  abrir({ orden: null })
  await tocar(pasarTurno)
  expect(mover.mock.lastCall?.[2]).toEqual({ ...TURNO, trozo: 2, lector: '', lectorUid: '', lee: 'Oración' })
  expect(ver().avisos).toEqual(['turno-sin-orden'])
})

test('a quien se elige se le da el mismo trozo', async () => {
  abrir()
  await tocar(() => queLea(LISTA[2]))
  // trozo is not overridden here: the reader changes and the piece does not.
  expect(mover.mock.lastCall?.[2]).toEqual({
    ...TURNO,
    puesto: 2,
    lector: 'id-celia',
    lectorUid: 'celia',
    lee: 'Salmos 1:4-6',
  })
})

test('al empezar se recoge la palabra que tenían los demás', async () => {
  const conPalabra = ['ana', 'celia'].map(uid => persona(uid, { palabra: true }))
  abrir({ ficha: { ...FICHA, lectura: undefined }, gente: conPalabra })
  await tocar(empezarLectura)
  // Ana is the first reader and keeps the floor, so only celia loses it.
  expect(vi.mocked(darLaPalabra).mock.calls).toEqual([[FICHA.canal, 'celia', false]])
  expect(ponerLectura).toHaveBeenCalledWith(
    FICHA.canal,
    expect.objectContaining({ trozo: 0, lectorUid: 'ana', lee: 'Salmos 1:1-3' }),
  )
})
