/*
 * Exercises the proposed replies panel with its requests, link opening and clipboard mocked. The
 * first test follows edits and changes of state through a failed and a successful save, the second
 * checks the link and the copied text for each kind of recipient, and the last checks the rounding
 * in haceRato.
 */
import { cleanup, fireEvent, render, screen, within } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { haceRato } from '../../cifras/hace.ts'
import { PanelRespuestas } from './PanelRespuestas.tsx'

const { pedir, abrirEnlace, copiar } = vi.hoisted(() => ({
  pedir: vi.fn(),
  abrirEnlace: vi.fn(),
  copiar: vi.fn(),
}))
vi.mock('../../pedir.ts', () => ({ pedirParaElPanel: pedir }))
// The cloud stays silent: the subscription returns an empty unsubscribe function and the
// connection promise never settles.
vi.mock('../../../nube/nube.ts', () => ({ escuchar: () => () => {}, nube: () => new Promise(() => {}) }))
vi.mock('../../../shell/compartir/abrirEnlace.ts', () => ({ abrirEnlace }))
vi.mock('../../../shell/compartir/compartir.ts', () => ({ copiar }))

afterEach(cleanup)

const tarjeta = (id: string, mas = {}) => ({
  id,
  n: 1,
  chat: id,
  cuenta: 'personal',
  grupo: false,
  creada: Date.now(),
  estado: 'pendiente',
  propuesta: '¡Hola!',
  ...mas,
})
/**
 * Finds a card by its aria-label, which is the chat name. It works because each chat name here is
 * used once.
 */
const de = (chat: string) => within(screen.getByRole('article', { name: chat }))
const corregir = (chat: string, value: string) =>
  fireEvent.input(de(chat).getByLabelText('Respuesta propuesta'), { target: { value } })

test('si no se puede guardar que se envió, vuelve esa tarjeta, y nada de lo corregido se pierde', async () => {
  pedir.mockResolvedValueOnce({ tarjetas: [tarjeta('Rosa'), tarjeta('Samuel')] })
  render(<PanelRespuestas />)
  await screen.findByText('Pendientes · 2')
  corregir('Rosa', 'Amén, Rosa')
  corregir('Samuel', 'Amén, Samuel')

  // Holding the save open lets the test see the card leave the pending list before the outcome is
  // known.
  const guardando = Promise.withResolvers<void>()
  pedir.mockReturnValueOnce(guardando.promise)
  fireEvent.click(de('Rosa').getByText('✓ Ya la envié'))
  await screen.findByText('Pendientes · 1')
  expect(pedir).toHaveBeenLastCalledWith('/respuestas/estado', {
    id: 'Rosa',
    estado: 'enviada',
    propuesta: 'Amén, Rosa',
  })
  // The rejection must bring back Rosa's card, with both corrections still in their fields.
  guardando.reject(new Error('No se pudo. Mira tu conexión.'))
  await screen.findByText('Pendientes · 2')
  for (const chat of ['Rosa', 'Samuel']) de(chat).getByDisplayValue(`Amén, ${chat}`)

  // Sin corregir nada, la propuesta no va.
  corregir('Samuel', '¡Hola!')
  pedir.mockResolvedValueOnce(undefined)
  fireEvent.click(de('Samuel').getByText('Descartar'))
  expect(pedir).toHaveBeenLastCalledWith('/respuestas/estado', { id: 'Samuel', estado: 'descartada' })
  await screen.findByText('Resueltas · 1')
})

// '+58 412-000 0000' is reduced to 584120000000, while 'no tiene' has no digits and so takes the
// same route as a group: a link without a number, plus the copied text.
test.each([
  ['a su número', { telefono: '+58 412-000 0000' }, 'https://wa.me/584120000000?text=%C2%A1Hola!', false],
  ['sin número que valga', { telefono: 'no tiene' }, 'https://wa.me/?text=%C2%A1Hola!', true],
  ['a un grupo', { telefono: '584120000000', grupo: true }, 'https://wa.me/?text=%C2%A1Hola!', true],
])('enviar %s', async (chat, mas, enlace, seCopia) => {
  pedir.mockResolvedValue({ tarjetas: [tarjeta(chat, mas)] })
  copiar.mockReset().mockResolvedValue('copiado')
  // The list lives at module level with a dura of 1000, so the clock jumps two seconds to get past
  // what the previous case left there.
  vi.setSystemTime(Date.now() + 2000)
  render(<PanelRespuestas />)
  await screen.findByRole('article', { name: chat })
  fireEvent.click(de(chat).getByText('Enviar desde mi WhatsApp'))
  // The link is opened after awaiting the copy when there is no number, so the call may come later
  // than the click.
  await vi.waitFor(() => expect(abrirEnlace).toHaveBeenLastCalledWith(enlace))
  expect(copiar).toHaveBeenCalledTimes(seCopia ? 1 : 0)
  expect(de(chat).queryByText(/^📋 Copiado/) !== null).toBe(seCopia)
})

// Rounding is to the nearest unit, with 1 min as the floor: 90 minutes is 1.5 h and reads 2 h, and
// 23 h 40 min rounds to 24 h, which becomes 1 d.
test.each([
  [0.5, 'hace 1 min'],
  [59, 'hace 59 min'],
  [90, 'hace 2 h'],
  [23 * 60 + 40, 'hace 1 d'],
  [36 * 60, 'hace 2 d'],
])('lo de hace %d minutos', (minutos, dicho) => expect(haceRato(0, minutos * 60_000)).toBe(dicho))
