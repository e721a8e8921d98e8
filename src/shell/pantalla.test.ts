/*
 * Checks how the screen lock is requested, released and reported, against a faked `navigator`.
 * Coming back to the window is simulated with `visibilitychange`, which makes `mantenerPantalla`
 * ask again until its signal is aborted.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { mantenerPantalla } from './pantalla.ts'

afterEach(() => vi.unstubAllGlobals())

const volver = () => document.dispatchEvent(new Event('visibilitychange'))

test('la pantalla sigue encendida después de ir a otra ventana y volver, y no al salir', async () => {
  const release = vi.fn()
  const request = vi.fn(async () => Object.assign(new EventTarget(), { release }))
  vi.stubGlobal('navigator', { wakeLock: { request } })
  const fin = new AbortController()
  mantenerPantalla(fin.signal)
  volver()
  // One request on starting and one on returning; both go out before the first `await` gives way,
  // so there is nothing to wait for.
  expect(request).toHaveBeenCalledTimes(2)

  // Sale antes de que el navegador responda.
  fin.abort()
  // On abort there is no lock yet to release. It is released when the answer arrives and `pedir`
  // sees the signal already aborted.
  await vi.waitFor(() => expect(release).toHaveBeenCalled())
  volver()
  expect(request).toHaveBeenCalledTimes(2)
})

// 17 is below 18, and 18_3 has a minor below 4; 18_4 is not old. An old version counts against the
// lock only when `standalone` is true.
test.each([
  ['17_6', true, false],
  ['18_3', true, false],
  ['18_4', true, true],
  ['17_6', false, true],
])(
  'en un iPhone con iOS %s, desde la pantalla de inicio: %s, se fía: %s',
  async (version, standalone, esperado) => {
    const request = async () => new EventTarget()
    vi.stubGlobal('navigator', {
      wakeLock: { request },
      userAgent: `(iPhone; CPU iPhone OS ${version} like Mac OS X)`,
    })
    vi.stubGlobal('matchMedia', () => ({ matches: standalone }))
    const avisar = vi.fn()
    mantenerPantalla(new AbortController().signal, avisar)
    await vi.waitFor(() => expect(avisar).toHaveBeenCalledExactlyOnceWith(esperado))
  },
)

test('dice si el aparato la deja encendida, si la suelta después, y si no sabe', async () => {
  const avisar = vi.fn()
  const cerrojo = new EventTarget()
  const request = vi
    .fn()
    .mockRejectedValueOnce(new DOMException('', 'NotAllowedError'))
    .mockResolvedValue(cerrojo)
  vi.stubGlobal('navigator', { wakeLock: { request } })
  const fin = new AbortController()
  mantenerPantalla(fin.signal, avisar)
  await vi.waitFor(() => expect(avisar).toHaveBeenLastCalledWith(false))
  volver()
  await vi.waitFor(() => expect(avisar).toHaveBeenLastCalledWith(true))
  // This lock is still the current one and the signal is not aborted, so its release is reported
  // as false.
  cerrojo.dispatchEvent(new Event('release'))
  expect(avisar.mock.calls).toEqual([[false], [true], [false]])

  vi.stubGlobal('navigator', {})
  volver()
  await vi.waitFor(() => expect(avisar).toHaveBeenCalledTimes(4))
  expect(avisar).toHaveBeenLastCalledWith(false)
})
