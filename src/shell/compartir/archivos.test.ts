/*
 * Checks the ways a text or an image leaves a phone, with the native plugins replaced by three
 * mocks. Each text case breaks one more exit, so the fallback order of `exportarTexto` shows:
 * file, then share, then clipboard, then an error phrase. The image cases check how a rejected
 * share is read.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { comoFue, exportarTexto } from './archivos.ts'
import { conFirma } from './firma.ts'
import { compartirImagen } from './imagen.ts'

/**
 * `vi.mock` is moved above the imports, so the mocks its factory uses must be created with
 * `vi.hoisted` to exist by then.
 */
const { writeFile, share, write } = vi.hoisted(() => ({ writeFile: vi.fn(), share: vi.fn(), write: vi.fn() }))
vi.mock('@capacitor/core', () => ({
  Capacitor: { isNativePlatform: () => true },
  // Whatever name is registered gets the same three functions, so `Filesystem`, `Share` and
  // `Clipboard` are all served by this object.
  registerPlugin: () => ({ writeFile, share, write }),
}))

beforeEach(() => {
  // The reset matters: a rejection set by `falla` lasts until replaced and would leak into the
  // next case.
  writeFile.mockReset().mockResolvedValue({ uri: 'file:///diario.txt' })
  share.mockReset().mockResolvedValue({})
  write.mockReset().mockResolvedValue(undefined)
})

const falla = (...funciones: ReturnType<typeof vi.fn>[]) => {
  for (const funcion of funciones) funcion.mockRejectedValue(new Error('no'))
}

test.each([
  ['queda en Documentos', () => {}, 'Guardado en Documentos como diario.txt'],
  ['aunque nadie lo comparta', () => falla(share), 'Guardado en Documentos como diario.txt'],
  ['sin dónde escribirlo se comparte', () => falla(writeFile), 'Compartido'],
  ['si tampoco, se copia', () => falla(writeFile, share), 'Copiado al portapapeles'],
  ['o se dice que no', () => falla(writeFile, share, write), 'No se pudo sacar el texto del teléfono.'],
])('un texto sale del teléfono: %s', async (_caso, preparar, frase) => {
  // Runs after `beforeEach`, so its rejections replace the working answers set there.
  preparar()
  expect(comoFue(await exportarTexto('Gracias.', 'diario.txt', 'Mi diario'))).toBe(frase)
  // Sólo va firmado lo que se comparte en vez del archivo.
  expect(writeFile.mock.lastCall?.[0]).toMatchObject({ data: 'Gracias.', encoding: 'utf8' })
  if (frase === 'Compartido') expect(share.mock.lastCall?.[0]).toMatchObject({ text: conFirma('Gracias.') })
  // The clipboard receives the bare text, without the signature added when sharing.
  if (frase.startsWith('Copiado')) expect(write).toHaveBeenCalledWith({ string: 'Gracias.' })
})

test('sin nada escrito no hay nada que sacar', async () => {
  expect(comoFue(await exportarTexto(' \n', 'diario.txt', 'Mi diario'))).toBe('No hay nada escrito todavía.')
  expect(writeFile).not.toHaveBeenCalled()
})

test.each([
  ['si la hoja se cierra, nadie quiere otra cosa', 'Share canceled', 'compartido'],
  ['si no llega a abrirse, no se da por compartida', 'No activity found', 'fallo'],
])('una imagen sale del teléfono: %s', async (_caso, error, resultado) => {
  // Both cases reject; the message alone separates a closed sheet from one that never opened.
  share.mockRejectedValue(new Error(error))
  expect(await compartirImagen(new Blob(['foto']), 'frase.jpg', 'Compartir')).toBe(resultado)
})
