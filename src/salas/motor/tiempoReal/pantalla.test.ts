/*
 * Fakes the wake lock to follow one stay: asked for at the start, again on visibilitychange, and
 * released at the end.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { mantenerPantalla } from './pantalla.ts'

afterEach(() => vi.unstubAllGlobals())

test('la pantalla sigue encendida después de ir a otra ventana y volver, y no al salir', async () => {
  const release = vi.fn()
  const request = vi.fn(async () => ({ release }))
  vi.stubGlobal('navigator', { wakeLock: { request } })
  const fin = new AbortController()
  mantenerPantalla(fin.signal)
  document.dispatchEvent(new Event('visibilitychange'))
  expect(request).toHaveBeenCalledTimes(2)

  // Sale antes de que el navegador responda.
  fin.abort()
  // At the abort both requests were still pending; each releases its lock on resolving, when it
  // sees the signal aborted.
  await vi.waitFor(() => expect(release).toHaveBeenCalled())
  document.dispatchEvent(new Event('visibilitychange'))
  expect(request).toHaveBeenCalledTimes(2)
})
