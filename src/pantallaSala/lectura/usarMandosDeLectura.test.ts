/*
 * Runs the reading controls against a room seen from ana's phone, with every write replaced by a
 * mock, and checks what would be written and what the user is told. `abrir` mounts the hook and
 * hands back the room, the current controls and `tocar`, which presses one of them. The cases
 * cover passing the turn, its fallbacks when a name can't be written or the order can't be read,
 * giving the turn to another, and starting.
 */
import { act, cleanup, renderHook } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { leerOrden, type OrdenLectura } from '../../devocional/orden.ts'
import { moverLectura, ponerLectura } from '../../salas/ficha.ts'
import { darLaPalabra } from '../../salas/gente.ts'
import { DIA, FICHA, LECTURA, ORDEN, salaDeAna } from '../pruebas/lecturaDePrueba.ts'
import { persona } from '../pruebas/salaDePrueba.ts'
import type { SalaViva } from '../tipos.ts'
import { usarMandosDeLectura } from './usarMandosDeLectura.ts'

vi.mock('../../devocional/orden.ts', () => ({
  leerOrden: vi.fn(),
}))
vi.mock('../../salas/ficha.ts', () => ({ moverLectura: vi.fn(), ponerLectura: vi.fn() }))
vi.mock('../../salas/gente.ts', () => ({ darLaPalabra: vi.fn() }))
// Nothing here calls `escuchar`, so an empty module is enough; a test that does needs
// `soloEscucho` added.
vi.mock('../../salas/sesion.ts', () => ({}))

const mover = vi.mocked(moverLectura)

beforeEach(() => {
  // The reset also drops return values, so the defaults below must be set again after it.
  vi.resetAllMocks()
  mover.mockResolvedValue(true)
  vi.mocked(darLaPalabra).mockResolvedValue()
  vi.mocked(ponerLectura).mockResolvedValue()
})
afterEach(cleanup)

function abrir(cambios: Partial<SalaViva> = {}, orden: OrdenLectura | null = ORDEN) {
  const sala = salaDeAna(cambios)
  const estan = sala.gente.map(({ uid }) => uid)
  const { result } = renderHook(() =>
    usarMandosDeLectura(sala, DIA, orden, ({ uid = '' }) => estan.includes(uid)),
  )
  /** Toca un mando, y espera a lo que pueda pasar en seguida. */
  const tocar = (mando: 'empezar' | 'pasar' | 'otroLee') =>
    act(async () => {
      // Read at each tap, so a second tap uses the controls of the latest render, where `encargo`
      // is already set.
      result.current[mando]()
      // Promises already settled run their whole chain before this fires, still inside `act`.
      await new Promise(setImmediate)
    })
  return { ver: () => result.current, sala, tocar }
}

/**
 * The turns handed to `moverLectura` carry no start time, so expected values are built without
 * `desde`.
 */
const { desde, ...TURNO } = LECTURA

test('el turno pasa una sola vez: mientras se guarda no se pasa otra, y si otro lo movió antes no se dice nada', async () => {
  const guardado = Promise.withResolvers<boolean>()
  mover.mockReturnValue(guardado.promise)
  const { ver, sala, tocar } = abrir()
  await tocar('pasar')
  expect(ver().encargo).toBe('pasar')
  await tocar('pasar')
  const siguiente = { ...TURNO, trozo: 2, puesto: 2, lector: 'id-celia', lectorUid: 'celia' }
  // Comparing the whole list of calls also proves that the second tap wrote nothing.
  expect(mover.mock.calls).toEqual([[FICHA.canal, LECTURA, siguiente]])

  await act(async () => {
    // A false answer is not a rejection: the turn had already moved, and that is no error.
    guardado.resolve(false)
    await new Promise(setImmediate)
  })
  expect(ver().encargo).toBeUndefined()
  expect(sala.decirError).not.toHaveBeenCalled()
})

test('a quien no dejan nombrar a nadie pasa el turno igual, y no se salta a quien seguía', async () => {
  mover.mockRejectedValueOnce({ code: 'permission-denied' })
  const { sala, tocar } = abrir()
  await tocar('pasar')
  // `puesto` stays as it was, so whoever came next keeps their place.
  expect(mover.mock.lastCall?.[2]).toEqual({ ...TURNO, trozo: 2, lector: '', lectorUid: '' })
  expect(sala.decirError).not.toHaveBeenCalled()
})

test('sin orden de lectura el turno pasa, y se dice que falta nombrar a alguien', async () => {
  vi.mocked(leerOrden).mockRejectedValue(new Error('sin-conexion'))
  const { sala, tocar } = abrir({}, null)
  await tocar('pasar')
  expect(mover.mock.lastCall?.[2]).toEqual({ ...TURNO, trozo: 2, lector: '', lectorUid: '' })
  expect(sala.decirAviso).toHaveBeenCalledWith(expect.stringContaining('sin el orden de lectura'))
})

test('si no hay nadie más que pueda leer, se dice', async () => {
  const { sala, tocar } = abrir({ gente: [persona('berta')] })
  await tocar('otroLee')
  expect(mover).not.toHaveBeenCalled()
  expect(sala.decirAviso).toHaveBeenCalledWith('No hay nadie más en la sala que pueda leer.')
})

test('al empezar se recoge la palabra que tenían los demás', async () => {
  const conPalabra = ['ana', 'celia'].map(uid => persona(uid, { palabra: true }))
  const { tocar } = abrir({ ficha: { ...FICHA, lectura: undefined }, gente: conPalabra })
  await tocar('empezar')
  // Both hold the word, but ana is the one starting, so only celia loses it.
  expect(vi.mocked(darLaPalabra).mock.calls).toEqual([[FICHA.canal, 'celia', false]])
  expect(ponerLectura).toHaveBeenCalledWith(
    FICHA.canal,
    expect.objectContaining({ trozo: 0, lectorUid: 'ana' }),
  )
})
