/*
 * Checks when recargarUnaVez reloads the page and when it leaves it as it is, with the network,
 * the page's scripts and the reload itself replaced by fakes.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { recargarUnaVez } from './version.ts'

const recargar = vi.spyOn(location, 'reload').mockImplementation(() => {})
const publicar = (codigo: string) =>
  vi.stubGlobal('fetch', async () => new Response(`<script src="/assets/${codigo}"></script>`))

// La página arrancó con este código.
const codigo = { src: 'http://localhost/assets/index-1.js' }
vi.spyOn(document, 'scripts', 'get').mockReturnValue([codigo] as unknown as Document['scripts'])

// The mark left in sessionStorage would make later cases answer false for the wrong reason.
// mockClear forgets the calls but keeps the empty reload.
afterEach(() => {
  vi.unstubAllGlobals()
  sessionStorage.clear()
  recargar.mockClear()
})

test('con otra versión publicada se recarga, y sólo una vez por sesión', async () => {
  publicar('index-2.js')
  // Both calls share the promise in progress, so one reload answers true to both. The third starts
  // afresh, finds the mark and gets false.
  expect(await Promise.all([recargarUnaVez(), recargarUnaVez()])).toEqual([true, true])
  expect(await recargarUnaVez()).toBe(false)
  expect(recargar).toHaveBeenCalledOnce()
})

test.each([
  ['la misma versión', () => publicar('index-1.js')],
  ['sin red', () => vi.stubGlobal('fetch', () => Promise.reject(new TypeError('sin red')))],
  [
    'sin dónde apuntar que ya se recargó',
    () => {
      publicar('index-2.js')
      vi.stubGlobal('sessionStorage', undefined)
    },
  ],
  [
    'alguien escribiendo',
    () => {
      publicar('index-2.js')
      document.body.appendChild(document.createElement('textarea')).focus()
    },
  ],
])('%s: la página se queda', async (_caso, preparar) => {
  preparar()
  expect(await recargarUnaVez()).toBe(false)
  expect(recargar).not.toHaveBeenCalled()
})
