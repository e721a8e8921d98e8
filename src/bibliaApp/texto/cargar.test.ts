/*
 * Checks the book loader against a fake `fetch`: shared requests, retry after a failure, fallback
 * when a translation is not installed, and the remembered choice. Each test gets its modules
 * through `abrir`, because the loader keeps its books in module-level maps that would otherwise
 * carry over from one test to the next.
 */
import { beforeEach, expect, test, vi } from 'vitest'

const pedir = vi.fn<(ruta: string) => Promise<Response>>()
const libro = (texto: string) => Response.json({ c: [[texto]] })

/** El cargador recién abierto, con la Nueva Biblia Viva instalada o sin ella. */
async function abrir({ nbv }: { nbv: boolean }) {
  vi.stubGlobal('AVISO_DEL_TEXTO_NBV', nbv ? ['Derechos'] : [])
  // The global is set before this, so the freshly imported modules find it already in place.
  vi.resetModules()
  return { ...(await import('./cargar.ts')), ...(await import('../versiones.ts')) }
}

beforeEach(() => {
  localStorage.clear()
  pedir.mockReset()
  vi.stubGlobal('fetch', pedir)
})

test('dos que piden el mismo libro comparten una petición y el resultado', async () => {
  const { cargarLibroCompleto } = await abrir({ nbv: true })
  // Both calls would receive this same Response, whose body can be read only once, so a second
  // request would fail as well as be counted.
  pedir.mockResolvedValue(libro('Y DIJO'))
  const [uno, otro] = await Promise.all([
    cargarLibroCompleto('JOH', 'nbv'),
    cargarLibroCompleto('JOH', 'nbv'),
  ])
  expect(uno).toBe(otro)
  expect(uno).toEqual({ c: [['Y DIJO']], r: [] })
  expect(pedir.mock.calls).toEqual([['/biblia-nbv/JOH.json']])
})

test('un libro que falló se vuelve a pedir', async () => {
  const { cargarLibro } = await abrir({ nbv: false })
  pedir.mockResolvedValueOnce(new Response('', { status: 404 })).mockResolvedValueOnce(libro('Y DIJO'))
  await expect(cargarLibro('JOH')).rejects.toThrow('No se pudo leer JOH (404)')
  // The failed promise has left the map, so this asks again. The capitals change because the 1909
  // text goes through `modernizar`.
  expect(await cargarLibro('JOH')).toEqual([['Y dijo']])
})

test('sin la Nueva Biblia Viva, quien la pide recibe la Reina-Valera y nadie busca su carpeta', async () => {
  const { cargarLibroCompleto, versionBiblia, AVISO_NBV } = await abrir({ nbv: false })
  pedir.mockResolvedValue(libro('Y DIJO'))
  expect(await cargarLibroCompleto('JOH', 'nbv')).toBe(await cargarLibroCompleto('JOH', 'rv1909'))
  expect(pedir.mock.calls).toEqual([['/biblia/JOH.json']])
  expect(versionBiblia()).toBe('rv1909')
  expect(AVISO_NBV).toEqual([])
})

test('la traducción elegida se recuerda y avisa a quien escucha', async () => {
  const { versionBiblia, ponerVersionBiblia, escucharVersion } = await abrir({ nbv: true })
  expect(versionBiblia()).toBe('nbv')
  const avisar = vi.fn()
  const soltar = escucharVersion(avisar)
  ponerVersionBiblia('rv1909')
  soltar()
  ponerVersionBiblia('rv1909')
  expect(avisar).toHaveBeenCalledTimes(1)
  // Reopening discards module state but not `localStorage`, so the choice must come from storage.
  expect((await abrir({ nbv: true })).versionBiblia()).toBe('rv1909')
})
