/*
 * Checks how long after opening the application someone can still be taken to the shared video
 * when the people in the room become known late. Time is faked, the presence store is changed by
 * hand, and the video lookup and the opening of the room are mocks.
 */
import { act, cleanup, renderHook } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { usarCuenta } from '../../nube/sesion.ts'
import { usarPresentes } from '../../shell/estado/presentes.ts'
import { usarVideoConAviso } from './usarVideoConAviso.ts'

const { abrir, videoConAviso } = vi.hoisted(() => ({ abrir: vi.fn(), videoConAviso: vi.fn() }))
vi.mock('../acciones/salas.ts', () => ({ abrirPantallaSala: abrir }))
vi.mock('../../salas/avisoDeVideo.ts', () => ({ videoConAviso }))

const hay = (enLlamada: boolean) =>
  act(() => usarPresentes.setState({ voz: enLlamada ? [{ uid: 'eva', nombre: 'Eva', enLlamada }] : [] }))
/**
 * The async advance also lets pending promises run between timers.
 */
const pasan = (ms: number) => act(async () => void (await vi.advanceTimersByTimeAsync(ms)))

beforeEach(() => {
  vi.useFakeTimers()
  videoConAviso.mockReset().mockResolvedValue({ canal: 'devocional-madrugada', nombre: 'Devocional' })
  abrir.mockReset()
  usarPresentes.setState({}, true)
  usarCuenta.setState({ uid: 'ana' }, true)
})
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

test('va a verlo aunque tarde en saberse quién hay en la sala', async () => {
  renderHook(usarVideoConAviso)
  await pasan(3000)
  // Lo que recordaba el aparato.
  await hay(false)
  // At 6000 ms, 3500 after the arrival noted at 2500, a change in the store still counts.
  await pasan(3000)
  expect(videoConAviso).not.toHaveBeenCalled()
  await hay(true)
  // The lookup module is imported on demand, hence the wait.
  await vi.waitFor(() => expect(abrir).toHaveBeenCalledOnce())
})

test('a quien lleva un rato en otra cosa no se le lleva', async () => {
  renderHook(usarVideoConAviso)
  // The change comes 17,500 ms after arrival, past the 15,000 allowed.
  await pasan(20_000)
  await hay(true)
  await pasan(1000)
  expect(videoConAviso).not.toHaveBeenCalled()
})
