/*
 * Exercises the comments panel through the activity card that opens it, with the comment reads and
 * writes mocked. Each test opens a card, acts on the panel, and checks the list, the field and the
 * card's counter together. Writes hang on one promise, so the tests can look at the screen before
 * the answer arrives and again after it is rejected.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { TarjetaActividad } from './ListaActividad.tsx'
import type { EntradaActividad } from './leer.ts'

/**
 * Sending and deleting share this promise, so rejecting it fails whichever write the test started.
 */
const base = vi.hoisted(() => ({ escribir: Promise.withResolvers<unknown>() }))
vi.mock('./comentarios.ts', () => ({
  TOPE_COMENTARIO: 500,
  // Can use comentario, declared further down, because it runs only when a panel reads, after the
  // module has finished loading.
  leerComentarios: async () => [comentario('eva', 'Amén'), comentario('yo', 'Gracias')],
  comentar: () => base.escribir.promise,
  borrarComentario: () => base.escribir.promise,
}))

const comentario = (uid: string, texto: string) => ({
  id: texto,
  uid,
  nombre: uid,
  usuario: uid,
  texto,
  cuando: 1,
})
/**
 * Gives each card a new id, such as luis_1 and then yo_2, so counters and drafts kept by id don't
 * pass from one test to the next.
 */
let veces = 0

async function abrir(autor: string, yo = 'yo', id = `${autor}_${++veces}`) {
  const entrada = {
    id,
    uid: autor,
    nombre: 'Luis Mora',
    tipo: 'plan',
    gustan: [] as string[],
  }
  const completa = {
    ...entrada,
    usuario: autor,
    comentarios: 2,
    cuando: 1,
    leida: 1,
  } satisfies EntradaActividad
  render(<TarjetaActividad entrada={completa} yo={yo} />)
  // The button is found by its count, which therefore has to match the 2 in the entry. The async
  // act lets the mocked read finish.
  await act(async () => void fireEvent.click(screen.getByRole('button', { name: '2 comentarios' })))
}
/**
 * Anchored at both ends so that 2 doesn't match 12; the optional s covers "1 comentario".
 */
const cuenta = (cuantos: number) =>
  screen.getByRole('button', { name: new RegExp(`^${cuantos} comentarios?$`) })
const campo = () => screen.getByLabelText('Tu comentario') as HTMLTextAreaElement

beforeEach(() => {
  base.escribir = Promise.withResolvers()
})
afterEach(cleanup)

// On luis's entry the viewer can delete only their own 'Gracias'; on their own entry, eva's 'Amén'
// as well.
test.each([
  ['luis', 1],
  ['yo', 2],
])('en lo que contó %s se pueden borrar %i', async (autor, cuantos) => {
  await abrir(autor)
  expect(screen.getAllByRole('button', { name: 'Borrar' })).toHaveLength(cuantos)
})

test('lo que se comenta se ve ya; si no sale, vuelve al campo y dice qué hacer', async () => {
  await abrir('luis')
  fireEvent.input(campo(), { target: { value: 'Ánimo, hermano' } })
  await act(async () => void fireEvent.click(screen.getByRole('button', { name: 'Enviar' })))
  // The tag tells the comment in the list from the same text still sitting in the textarea.
  expect(screen.getByText('Ánimo, hermano').tagName).toBe('SPAN')
  expect([campo().value, Boolean(cuenta(3))]).toEqual(['', true])

  await act(async () => base.escribir.reject(new Error('sin-perfil')))
  expect((await screen.findByRole('alert')).textContent).toContain('crea antes tu perfil')
  expect([campo().value, Boolean(cuenta(2))]).toEqual(['Ánimo, hermano', true])
})

test('lo que se deja a medias espera a quien lo escribió, y no lo ve quien entre después', async () => {
  // A fixed id, because the draft has to be looked for on the same entry by two different people.
  await abrir('luis', 'yo', 'una')
  fireEvent.input(campo(), { target: { value: 'Oro por' } })
  cleanup()
  await abrir('luis', 'eva', 'una')
  expect(campo().value).toBe('')
  cleanup()
  await abrir('luis', 'yo', 'una')
  expect(campo().value).toBe('Oro por')
})

test('lo que se borra se va ya, y vuelve a su sitio si no se pudo', async () => {
  await abrir('luis')
  await act(async () => void fireEvent.click(screen.getByRole('button', { name: 'Borrar' })))
  expect([screen.queryByText('Gracias'), Boolean(cuenta(1))]).toEqual([null, true])
  await act(async () => base.escribir.reject(new Error('sin-conexion')))
  await vi.waitFor(() => cuenta(2))
  // 'Gracias' was second, so index 1 proves it returned to its place and not just to the list.
  expect(screen.getAllByRole('listitem')[1].textContent).toContain('Gracias')
})
