/*
 * Checks compartirVideo on a phone and in a browser. A map of paths and sizes stands in for the
 * phone's cache, and the mocked Capacitor plugin reads and writes it, so the tests can see which
 * files remain. Downloads go through downloadFile first and through fetch when that fails or
 * leaves too little.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { VIDEO_MIN } from './bajarVideo.ts'
import { compartirVideo } from './video.ts'

/** El teléfono: lo que ocupa cada archivo de su caché, en el orden en que se guardó. */
const { archivos, telefono, share, enTelefono } = vi.hoisted(() => {
  // Created inside vi.hoisted because vi.mock is lifted above the imports and its factory needs
  // these objects already there.
  const archivos = new Map<string, number>()
  const poner = async ({ path, data }: { path: string; data: string }) => {
    // Data arrives in base64, so it is decoded to count real bytes; appended chunks add to the
    // size.
    archivos.set(path, (archivos.get(path) ?? 0) + atob(data).length)
  }
  const telefono = {
    downloadFile: vi.fn(async (_que: { path: string }) => {}),
    addListener: async () => ({ remove: async () => {} }),
    writeFile: poner,
    appendFile: poner,
    async stat({ path }: { path: string }) {
      if (!archivos.has(path)) throw new Error('no está')
      return { size: archivos.get(path) }
    },
    async rename({ from, to }: { from: string; to: string }) {
      // The new name enters at the end of the map, which makes a finished video the most recent.
      archivos.set(to, archivos.get(from)!)
      archivos.delete(from)
    },
    deleteFile: async ({ path }: { path: string }) => archivos.delete(path),
    getUri: async ({ path }: { path: string }) => ({ uri: `file:///${path}` }),
    // The position in the map serves as mtime, which podar sorts by. Names lose their folder
    // because podar puts it back.
    readdir: async () => ({
      files: [...archivos.keys()].map((path, mtime) => ({ name: path.replace('videos/', ''), mtime })),
    }),
    write: async () => {},
  }
  return { archivos, telefono, share: vi.fn(), enTelefono: vi.fn() }
})
vi.mock('@capacitor/core', () => ({
  Capacitor: { isNativePlatform: enTelefono },
  // Every registered plugin gets this same set of methods, so Filesystem and Share both find
  // theirs here.
  registerPlugin: () => ({ ...telefono, share }),
}))

const servidor = vi.fn()
const video = (bytes = VIDEO_MIN) =>
  new Response(new Uint8Array(bytes), { headers: { 'content-length': `${bytes}` } })
beforeEach(() => {
  archivos.clear()
  enTelefono.mockReturnValue(true)
  share.mockReset().mockResolvedValue({})
  servidor.mockReset().mockImplementation(async () => video())
  vi.stubGlobal('fetch', servidor)
  // Twice the minimum, because ocupa asks for strictly more than VIDEO_MIN before accepting a
  // file.
  telefono.downloadFile
    .mockReset()
    .mockImplementation(async ({ path }) => void archivos.set(path, 2 * VIDEO_MIN))
})
afterEach(() => vi.unstubAllGlobals())

const TEXTO = 'Míralo\n\n▶️ Mira el vídeo: https://p.test/1.mp4'
/**
 * The query is not part of the pathname, so the saved name is escuela-1-1.mp4.
 */
const mandar = (cual = '1-1') => compartirVideo(`/escuela/escuela-${cual}.mp4?v=3`, TEXTO, 'Lección')

test('en el teléfono se baja una vez, sin pasar por la página, y va sin su enlace; quedan los tres últimos', async () => {
  // Five sends but four videos: the repeated 1-4 is found in the cache and not downloaded again.
  for (const cual of ['1-1', '1-2', '1-3', '1-4', '1-4']) expect(await mandar(cual)).toBe('compartido')
  expect(telefono.downloadFile).toHaveBeenCalledTimes(4)
  expect(servidor).not.toHaveBeenCalled()
  expect(share.mock.lastCall?.[0]).toMatchObject({
    files: ['file:///videos/escuela-1-4.mp4'],
    text: 'Míralo',
  })
  // podar is not awaited by the share, so the count is polled until the oldest has gone.
  await expect.poll(() => [...archivos.keys()]).toHaveLength(3)
  expect(archivos.has('videos/escuela-1-1.mp4')).toBe(false)
})

test.each([
  [
    'si el teléfono no sabe bajarlo, se lo da la página',
    () => telefono.downloadFile.mockRejectedValue(new Error()),
    'compartido',
  ],
  [
    'quien cierra la hoja no lo compartió',
    () => share.mockRejectedValue(new Error('Share canceled')),
    'cancelado',
  ],
  [
    'una página en vez del vídeo no se comparte',
    () => {
      // Both routes must deliver the short file; otherwise the page would make up for the phone's
      // bad download.
      telefono.downloadFile.mockImplementation(async ({ path }) => void archivos.set(path, 900))
      servidor.mockImplementation(async () => video(900))
    },
    'fallo',
  ],
])('%s', async (_caso, preparar, resultado) => {
  preparar()
  expect(await mandar()).toBe(resultado)
  // Closing the sheet keeps the finished video for another try, while a failed download also
  // removes its .parte file.
  expect([...archivos.keys()]).toEqual(resultado === 'fallo' ? [] : ['videos/escuela-1-1.mp4'])
})

test('en el navegador, a quien se arrepiente no se le descarga; a quien ya no puede compartirlo, sí', async () => {
  enTelefono.mockReturnValue(false)
  const descargado = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(() => {})
  const compartir = vi.fn()
  vi.stubGlobal('navigator', {
    share: compartir,
    canShare: () => true,
    clipboard: { writeText: async () => {} },
  })
  compartir.mockRejectedValue(new DOMException('', 'AbortError'))
  expect(await mandar()).toBe('cancelado')
  expect(descargado).not.toHaveBeenCalled()
  // Any error other than AbortError falls through to compartirImagen, which tries share again, is
  // refused and downloads. That result counts as «compartido».
  compartir.mockRejectedValue(new DOMException('', 'NotAllowedError'))
  expect(await mandar()).toBe('compartido')
  expect(descargado).toHaveBeenCalledOnce()
})
