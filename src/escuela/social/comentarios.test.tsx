/*
 * Tests likes, comments and the moderation panel by clicking through the rendered components.
 * `pedirSocial` is replaced by a fake that records each request and answers from a table keyed by
 * operation, so a test chooses what succeeds by filling in that table. Time is faked as well:
 * delays pass only when `esperar` moves the clock. The account, the table and the record are set
 * anew before each test.
 */
import { act, cleanup, fireEvent, render, screen, within } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { usarCuenta } from '../../nube/sesion.ts'
import { LineaSocial } from './BotonesSociales.tsx'
import { PanelEscuela } from './PanelEscuela.tsx'
import type { CasoModeracion, ComentarioEscuela } from './tipos.ts'

/** El portero: lo que contesta a cada cosa, y lo que se le pidió. */
const portero = vi.hoisted(() => ({
  contesta: {} as Record<string, unknown>,
  pedido: [] as [op: string, pide: object][],
}))
vi.mock('./pedir.ts', () => ({
  pedirSocial: async (op: string, pide: object) => {
    portero.pedido.push([op, pide])
    const datos = portero.contesta[op]
    // An operation with no entry answers as if the network were down, so leaving one out is how a
    // test makes it fail. An empty object is enough for success when the reply's contents do not
    // matter.
    return datos ? { ok: true, datos } : { ok: false, estado: 0, error: 'sin-red' }
  },
}))
const pedidos = (op: string) => portero.pedido.filter(([otra]) => otra === op).map(([, pide]) => pide)

/**
 * `en` is taken from the id, so ids must be numeric, and a higher id also means a later comment.
 */
const comentario = (id: string, nombre: string, mas: Partial<ComentarioEscuela> = {}): ComentarioEscuela => ({
  id,
  nombre,
  texto: `Lo dijo ${nombre}`,
  en: Number(id),
  dueno: false,
  mio: false,
  oculto: false,
  yo: false,
  mg: 0,
  ...mas,
})
/**
 * `nresp` has to agree with the length of `resp`. These two comments plus Eva's make the `total`
 * of 3 that `beforeEach` serves.
 */
const HILO = comentario('1', 'Rosa', { resp: [comentario('2', 'Samuel', { padre: '1' })], nresp: 1 })

/**
 * Never reset: each `abrir` gets a lesson of its own (`1.1`, `1.2`, …), because what was read of a
 * lesson outlives the component and would leak into the next test.
 */
let veces = 0
beforeEach(() => {
  vi.useFakeTimers()
  usarCuenta.setState({ uid: 'yo' }, true)
  portero.pedido = []
  portero.contesta = {
    leer: {
      megusta: 7,
      yo: false,
      total: 3,
      lista: [comentario('3', 'Eva', { mio: true }), HILO],
      mas: false,
    },
  }
})
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

/**
 * Moves the clock inside `act`, so the renders it causes are done before the next check. Even 0 ms
 * lets pending promises run, which is what `tocar` relies on after each click.
 */
const esperar = (ms = 0) => act(async () => void (await vi.advanceTimersByTimeAsync(ms)))
const boton = (name: string | RegExp) => screen.getByRole('button', { name })
async function tocar(name: string | RegExp) {
  fireEvent.click(boton(name))
  await esperar()
}
async function abrir() {
  const pantalla = render(<LineaSocial l={`1.${++veces}`} nombre="Yo" titulo="Lección" onEnviar={() => {}} />)
  await esperar()
  return pantalla
}

test('un me gusta que no se pudo guardar vuelve atrás, y el que espera sale aunque se cierre la lección', async () => {
  const { unmount } = await abrir()
  await tocar('Me gusta')
  expect(boton('Quitar el me gusta').textContent).toBe('8')
  // The save leaves only after 450 ms of calm. `megusta` has no entry in the table, so it fails
  // and the count goes from 8 back to 7.
  await esperar(450)
  expect(boton('Me gusta').textContent).toBe('7')

  portero.pedido = []
  portero.contesta.megusta = { megusta: 8, yo: true }
  // On, off and on again ends in the same wish as a single tap, so one request with `si: true` is
  // expected. It leaves after `unmount`, which shows that the pending save does not depend on the
  // component.
  for (const nombre of ['Me gusta', 'Quitar el me gusta', 'Me gusta']) await tocar(nombre)
  unmount()
  expect(pedidos('megusta')).toEqual([])
  await esperar(450)
  expect(pedidos('megusta')).toEqual([expect.objectContaining({ si: true })])
})

test('quien contesta a una respuesta la nombra, y lo suyo queda en el hilo; si no sale, no se pierde', async () => {
  await abrir()
  await tocar('Comentarios (3)')
  const deSamuel = screen.getByText('Lo dijo Samuel').closest('article')!
  fireEvent.click(within(deSamuel).getByText('Responder'))
  const campo = screen.getByLabelText('Tu respuesta') as HTMLTextAreaElement
  fireEvent.input(campo, { target: { value: ' Un abrazo ' } })
  await tocar('Enviar la respuesta')
  screen.getByText('Sin conexión. Inténtalo en un rato.')
  // After a failure the draft is kept exactly as typed, outer spaces included; they are trimmed
  // only in what is sent.
  expect(campo.value).toBe(' Un abrazo ')

  const mia = comentario('9', 'Yo', { padre: '1', mio: true })
  portero.contesta.comentar = { comentario: mia, total: 4 }
  await tocar('Enviar la respuesta')
  // The request names Samuel's comment, `2`, as `padre`, while the stored reply comes back with
  // `1`, the head of the thread, and so lands among Rosa's replies.
  expect(pedidos('comentar').at(-1)).toMatchObject({ texto: '@Samuel Un abrazo', padre: '2' })
  expect(campo.value).toBe('')
  screen.getByText('4 comentarios')
  within(screen.getByRole('list', { name: 'Respuestas' })).getByText('Lo dijo Yo')
})

test('lo denunciado deja de verse con su hilo, y los demás lo siguen contando', async () => {
  portero.contesta.denunciar = {}
  await abrir()
  await tocar('Comentarios (3)')
  // Eva's comment is marked `mio`, and one's own comment offers no report button.
  expect(screen.queryByRole('button', { name: 'Denunciar el comentario de Eva' })).toBeNull()
  await tocar('Denunciar el comentario de Rosa')
  await tocar('Enviar denuncia')
  expect(pedidos('denunciar')).toEqual([expect.objectContaining({ id: '1', motivo: '', detalle: '' })])
  expect(screen.queryByText(/Lo dijo (Rosa|Samuel)/)).toBeNull()
  // Two comments have gone from view, yet the total stays at 3: a report hides them only for the
  // person who made it.
  screen.getByText('3 comentarios')
  screen.getByText(/^🙏 Gracias/)
})

test('quien cuenta en una denuncia que está en peligro encuentra ayuda ahí mismo', async () => {
  await abrir()
  await tocar('Comentarios (3)')
  await tocar('Denunciar el comentario de Rosa')
  // Checked before typing, so that the later match proves it was the text that brought the button
  // up.
  expect(screen.queryByRole('button', { name: /Necesito ayuda ahora/ })).toBeNull()
  const detalle = screen.getByLabelText('Detalle de la denuncia (opcional)')
  fireEvent.input(detalle, { target: { value: 'Me quiero morir' } })
  boton(/Necesito ayuda ahora/)
})

test('si no ve ninguno porque denunció los que hay, no se le dice que es quien empieza', async () => {
  // A `total` of 1 with an empty `lista` means that comments exist but this reader sees none of
  // them.
  portero.contesta.leer = { megusta: 0, yo: false, total: 1, lista: [], mas: false }
  await abrir()
  await tocar('Comentarios (1)')
  screen.getByText(/lo que denunciaste/)
  expect(screen.queryByText('Sé el primero en comentar')).toBeNull()
})

test('borrar pide dos toques seguidos', async () => {
  portero.contesta.borrar = { total: 2 }
  await abrir()
  await tocar('Comentarios (3)')
  await tocar('Borrar mi comentario')
  // By now the first tap has expired, so the next one only arms the button again and nothing has
  // been requested. The tap after that deletes.
  await esperar(3500)
  await tocar('Borrar mi comentario')
  expect(pedidos('borrar')).toEqual([])
  await tocar('Tocar otra vez para borrar')
  expect(screen.queryByText('Lo dijo Eva')).toBeNull()
  screen.getByText('2 comentarios')
})

test('sin cuenta no se pide nada, y se dice qué falta', async () => {
  usarCuenta.setState(null, true)
  await abrir()
  await tocar('Me gusta')
  await tocar('Comentarios')
  screen.getByText('Entra con tu cuenta (Más → Mi cuenta) para comentar.')
  // Without this wait the check would prove little, since a queued like would be sent only after
  // 450 ms.
  await esperar(450)
  expect(portero.pedido).toEqual([])
})

test('quien lleva Pradelo deja un comentario o lo borra del todo, y su cuenta baja', async () => {
  const caso = (id: string, mas: Partial<CasoModeracion>): CasoModeracion => ({
    l: '1.1',
    id,
    estado: 'visible',
    nombre: 'Luis',
    en: 1,
    texto: `Caso ${id}`,
    denuncias: 1,
    motivos: [{ motivo: '', en: 1 }],
    ...mas,
  })
  const casos = [
    caso('1', {}),
    caso('2', { estado: 'oculto' }),
    caso('3', { estado: 'borrado' }),
    caso('4', { estado: 'borrado', borradoPor: 'autor' }),
  ]
  // `denunciados` counts cases 1 and 2, visible and hidden alike; `borrados` counts 3 and 4. The
  // buttons' numbers come from these fields, so they must match the list.
  portero.contesta = { moderacion: { casos, denunciados: 2, borrados: 2 }, moderar: {} }
  render(<PanelEscuela />)
  await esperar()
  expect(screen.queryByText('Caso 3')).toBeNull()
  // Only the visible case has this label; the hidden one offers `Restaurar` instead.
  await tocar('Dejarlo')
  boton(/Denunciados 1$/)
  await tocar('Borrar del todo')
  // The single request is the earlier `Dejarlo`; the first tap on purging has sent nothing.
  expect(pedidos('moderar')).toHaveLength(1)
  await tocar('¿Seguro? Toca otra vez')
  screen.getByText('Ninguna denuncia pendiente')
  await tocar(/Borrados 2$/)
  await tocar('Restaurar')
  // Lo que alguien quitó de lo suyo no se le vuelve a poner.
  expect(screen.queryByRole('button', { name: 'Restaurar' })).toBeNull()
  await tocar('Borrar del todo')
  await tocar('¿Seguro? Toca otra vez')
  screen.getByText('Nada borrado por revisar')
  expect(pedidos('moderar')).toEqual([
    { l: '1.1', id: '1', accion: 'restaurar' },
    { l: '1.1', id: '2', accion: 'purgar' },
    { l: '1.1', id: '3', accion: 'restaurar' },
    { l: '1.1', id: '4', accion: 'purgar' },
  ])
})
