/*
 * Simulates repeated visits to the page while the Bible is being stored for offline use. `red`,
 * `guardados` and `texto` stand for the network, the cache and the published text; they outlast
 * each call to `abrirBiblia`, which installs the browser stubs, reloads the module and counts
 * requests.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { ponerAhorro } from '../../shell/ahorro.ts'

let red: 'hay' | 'no hay' | 'contesta una página'
let guardados: Map<string, string>
let texto: string

beforeEach(() => {
  localStorage.clear()
  red = 'hay'
  guardados = new Map()
  publicar('primera')
})

/** Otra compilación de la página, con ese texto. */
function publicar(nuevo: string) {
  texto = nuevo
  vi.stubGlobal('HUELLAS_DEL_TEXTO', { rv1909: nuevo })
}

/** Abre la página y, en ella, la Biblia. Dice cuántos libros se pidieron. */
async function abrirBiblia(): Promise<number> {
  let pedidos = 0
  const caja = {
    // Cache keys carry absolute URLs, and the code under test compares only their path.
    keys: async () => [...guardados.keys()].map(url => ({ url })),
    put: async (ruta: string, libro: Response) =>
      void guardados.set(new URL(ruta, location.href).href, await libro.text()),
  }
  vi.stubGlobal('fetch', async () => {
    pedidos++
    if (red === 'no hay') throw new TypeError('Failed to fetch')
    const tipo = red === 'hay' ? 'application/json' : 'text/html'
    return new Response(texto, { headers: { 'content-type': tipo } })
  })
  vi.stubGlobal('caches', { open: async () => caja })
  vi.stubGlobal('requestIdleCallback', queueMicrotask)
  Object.defineProperty(navigator, 'serviceWorker', {
    value: { ready: Promise.resolve() },
    configurable: true,
  })
  // Without a reset, the module would remember the version as already started and the second visit
  // would return at once.
  vi.resetModules()
  const { guardarBiblia } = await import('./guardar.ts')
  await guardarBiblia('rv1909')
  return pedidos
}

test('los trae una vez; si el texto cambia, todos de nuevo, y los de antes sirven hasta que llegan', async () => {
  expect(await abrirBiblia()).toBe(66)
  expect(await abrirBiblia()).toBe(0)

  publicar('corregida')
  // The loop assigns the outer `red`, which the `fetch` stub reads. The HTML answer has status
  // 200, so only its content type gives it away. Either way the first book fails, the old copies
  // stay and the new fingerprint is not saved.
  for (red of ['no hay', 'contesta una página'] as const) {
    await abrirBiblia()
    expect([...guardados.values()]).toEqual(Array(66).fill('primera'))
  }
  red = 'hay'
  expect(await abrirBiblia()).toBe(66)
  expect([...guardados.values()]).toEqual(Array(66).fill('corregida'))
})

test('con ahorro de datos no trae nada', async () => {
  ponerAhorro(true)
  expect(await abrirBiblia()).toBe(0)
  ponerAhorro(false)
  Object.defineProperty(navigator, 'connection', { value: { saveData: true }, configurable: true })
  expect(await abrirBiblia()).toBe(0)
})
