/*
 * Renders the private chat over mocked data and checks two texts for each friendship state: the
 * line under the name and the explanation after a failed send. Each row fills the shared `hay`
 * object before rendering, because the mocked usarVinculos reads it during render.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { ChatConHermano } from './ChatConHermano.tsx'

/**
 * Hoisted because vi.mock factories are moved above the imports and could not reach an ordinary
 * constant.
 */
const hay = vi.hoisted(() => ({ fase: '', estado: '' }))
vi.mock('../actividad/usarVinculos.ts', () => ({
  usarVinculos: () => ({ fase: hay.fase, estadoCon: () => hay.estado || undefined }),
}))
vi.mock('../chat/hilo.ts', async original => ({
  ...(await original<object>()),
  usarHilo: () => ({ fase: 'cargando' }),
}))
vi.mock('../cuenta/perfil.ts', () => ({ leerPerfil: async () => null }))
// Sending is rejected each time, so the click on Enviar leads to the failure text.
vi.mock('./privados.ts', () => ({ escribir: () => Promise.reject(new Error('no')) }))
afterEach(cleanup)

test.each([
  ['lista', 'aceptada', 'Mensaje privado · solo entre amigos', /Solo se escriben los amigos/],
  ['lista', '', 'Solo lo leen ustedes dos', /quizá ya no puedan escribirse/],
  ['cargando', '', 'Mensaje privado', /Revisa la conexión/],
])('con la amistad en «%s» «%s» dice sólo lo que consta', async (fase, estado, deQuien, siNo) => {
  Object.assign(hay, { fase, estado })
  const [yo, otro] = ['ana', 'eva'].map(uid => ({ uid, nombre: uid }))
  render(<ChatConHermano yo={yo} otro={otro} onCerrar={() => {}} />)
  expect(screen.getByText(deQuien, { exact: true })).toBeTruthy()
  await act(async () => void fireEvent.input(screen.getByRole('textbox'), { target: { value: 'Hola' } }))
  await act(async () => void fireEvent.click(screen.getByRole('button', { name: 'Enviar' })))
  expect(await screen.findByText(siNo)).toBeTruthy()
})
