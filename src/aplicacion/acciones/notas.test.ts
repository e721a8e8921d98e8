/*
 * Follows diary notes and their copies on the wall through rewriting, deleting, publishing,
 * retiring and checking. The document and the actions are real; the wall module is four hoisted
 * mocks. Each test starts from the same three notes, with just one marked public, and avisos keeps
 * the whole notice, so a test can press its button by calling hacer. reescribirNota does not
 * return the wall's promise, so what depends on that answer is awaited with vi.waitFor.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { NotaDiario } from '../../documento/tipos.ts'
import { cambiarDocumento, leerDocumento } from '../../documento/usarDocumento.ts'
import { guardarEnElDiario, reescribirNota } from './notas.ts'
import { publicarDesdeElDiario, retirarDelMuro, revisarLasPublicadas } from './publicar.ts'

const muro = vi.hoisted(() => ({
  publicarNota: vi.fn(),
  corregirNota: vi.fn(),
  despublicarNota: vi.fn(),
  leerNota: vi.fn(),
}))
vi.mock('../../personas/muro/notas.ts', () => muro)

const nota = (id: string, publica?: boolean): NotaDiario => ({
  id,
  fecha: '2026-03-09',
  texto: id,
  momento: 0,
  publica,
})
const [privada, publica, otra] = [nota('privada'), nota('publica', true), nota('otra')]

let avisos: WindowEventMap['pradelo:aviso']['detail'][]
const apuntar = ({ detail }: WindowEventMap['pradelo:aviso']) => avisos.push(detail)
beforeEach(() => {
  avisos = []
  muro.publicarNota.mockReset().mockResolvedValue(undefined)
  muro.despublicarNota.mockReset().mockResolvedValue(undefined)
  muro.corregirNota.mockReset().mockResolvedValue(true)
  cambiarDocumento(datos => ({ ...datos, notas: [privada, publica, otra] }))
  addEventListener('pradelo:aviso', apuntar)
})
afterEach(() => removeEventListener('pradelo:aviso', apuntar))

const textos = () => leerDocumento().notas?.map(({ texto }) => texto)
const esPublica = ({ id }: NotaDiario) =>
  Boolean(leerDocumento().notas?.find(nota => nota.id === id)?.publica)
const sinRed = () => Promise.reject(new Error('sin-conexion'))

test('la copia del muro cambia con su nota; lo privado no sale', () => {
  reescribirNota(privada, 'mía')
  reescribirNota(publica, 'de todos')
  expect(textos()).toEqual(['mía', 'de todos', 'otra'])
  expect(muro.corregirNota.mock.calls).toEqual([[{ ...publica, texto: 'de todos' }]])
})

test('la que retiró quien modera no vuelve al muro por corregirla, y el diario deja de llamarla pública', async () => {
  // False means the wall no longer had the copy. The new text stays in the diary and only the
  // public mark is taken off.
  muro.corregirNota.mockResolvedValue(false)
  reescribirNota(publica, 'de todos')
  await vi.waitFor(() => expect(esPublica(publica)).toBe(false))
  expect(muro.publicarNota).not.toHaveBeenCalled()
})

test('una nota borrada vuelve a su sitio y al muro, también si el muro no contestó', async () => {
  // The deletion fails on the wall but not in the diary. The second notice covers the first, so it
  // has to carry the same undo.
  muro.despublicarNota.mockImplementation(sinRed)
  reescribirNota(publica, '')
  expect(textos()).toEqual(['privada', 'otra'])
  await vi.waitFor(() => expect(avisos).toHaveLength(2))
  expect(avisos.map(({ texto }) => texto)).toEqual([
    'Nota borrada',
    'No se pudo actualizar la copia del muro. Prueba luego.',
  ])
  // Both undos run on purpose. The first puts the note back at index 1, where it was; the second
  // finds it there and must not duplicate it.
  for (const { hacer } of avisos) hacer?.()
  expect(leerDocumento().notas).toEqual([privada, publica, otra])
  expect(muro.publicarNota).toHaveBeenCalledWith(publica)
})

test('mientras se publica no se publica otra vez, y lo escrito entretanto se queda', async () => {
  // The promise stays open until llega.resolve(), which leaves time to try a second publication
  // and to write another note while the first is on its way.
  const llega = Promise.withResolvers<void>()
  muro.publicarNota.mockReturnValue(llega.promise)
  const publicada = publicarDesdeElDiario(privada)
  publicarDesdeElDiario(privada)
  // Si la página se cerrara ahora, el diario no diría que es privada.
  expect(esPublica(privada)).toBe(true)
  guardarEnElDiario('nueva')
  llega.resolve()
  await publicada
  expect(muro.publicarNota).toHaveBeenCalledOnce()
  expect([esPublica(privada), textos()]).toEqual([true, ['nueva', 'privada', 'publica', 'otra']])
})

// The first two errors have a phrase of their own; sin-conexion has none and falls to the general
// one. In the three cases the mark set before sending goes back to what the note had.
test.each([
  ['sin-cuenta', 'Para publicar hace falta entrar: Más → Mi cuenta.'],
  ['sin-perfil', 'Primero completa tu perfil en Más → Mi cuenta.'],
  ['sin-conexion', 'No se ha publicado. Sin conexión. La cuenta necesita internet; el resto de la app no.'],
])('si publicar falla con «%s», la nota sigue privada y se dice', async (error, frase) => {
  muro.publicarNota.mockRejectedValue(new Error(error))
  await publicarDesdeElDiario(privada)
  expect([esPublica(privada), avisos.map(({ texto }) => texto)]).toEqual([false, [frase]])
})

test('se retira, y si no se puede sigue diciendo que es pública', async () => {
  // Only the first attempt fails; the second falls back to the answer set in beforeEach.
  muro.despublicarNota.mockImplementationOnce(sinRed)
  await retirarDelMuro(publica)
  expect(esPublica(publica)).toBe(true)
  await retirarDelMuro(publica)
  expect(esPublica(publica)).toBe(false)
})

test('al abrir el diario, la que retiró quien modera deja de ser pública; sin red no se sabe', async () => {
  // Three answers for three rounds: a failure proves nothing and the mark stays, a note found
  // confirms it, and only null takes it off.
  muro.leerNota.mockImplementationOnce(sinRed).mockResolvedValueOnce(publica).mockResolvedValueOnce(null)
  const sigue = []
  for (let vez = 0; vez < 3; vez++) {
    await revisarLasPublicadas()
    sigue.push(esPublica(publica))
  }
  expect(sigue).toEqual([true, true, false])
})
