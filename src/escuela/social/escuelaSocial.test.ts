/*
 * Tests the layer that asks the server about lesson comments: how long an answer is kept, which
 * message a refusal turns into, and who may delete what others wrote. `fetch`, the session and the
 * clock are faked, and emptying `sesion.token` means there is no account. Tests that read use
 * different lessons, because what was read stays in the module from one test to the next.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { usarCuenta } from '../../nube/sesion.ts'
import { leerFicha } from '../../personas/cuenta/moderar.ts'
import {
  comentar,
  darMeGusta,
  denunciarComentario,
  leerSocial,
  masRespuestas,
  puedoBorrarAjenos,
  socialGuardado,
  ultimaSeguida,
} from './escuelaSocial.ts'
import type { ComentarioEscuela } from './tipos.ts'

const sesion = vi.hoisted(() => ({ token: 'abc' }))
vi.mock('../../nube/sesion.ts', async original => ({
  ...(await original<object>()),
  huboSesion: () => sesion.token !== '',
  miUid: async () => sesion.token || null,
  tokenDeSesion: async () => sesion.token,
}))
vi.mock('../../personas/cuenta/moderar.ts', () => ({ leerFicha: vi.fn() }))

const fetch = vi.fn<typeof globalThis.fetch>()
/**
 * Builds a new `Response` for each call, since a body can be read only once.
 */
const contesta = (estado: number, cuerpo: object) =>
  fetch.mockImplementation(async () => Response.json(cuerpo, { status: estado }))

beforeEach(() => {
  vi.useFakeTimers({ now: Date.UTC(2026, 2, 10) })
  vi.stubGlobal('fetch', fetch)
  sesion.token = 'abc'
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
  fetch.mockReset()
  localStorage.clear()
})

const comentario = { id: '1', texto: 'Amén', foto: '/escuela-social/foto?de=x' }

test('lo leído vale un rato, y con lo que se cambia no se hace más nuevo', async () => {
  contesta(200, { megusta: 3, yo: false, total: 1, lista: [comentario], mas: false })
  expect((await leerSocial('1.1'))?.lista[0].foto).toBe(`${location.origin}/escuela-social/foto?de=x`)
  // These 44 seconds and the one further down add up to 45, when the reading expires. The like and
  // the report in between change its contents but do not restart the count.
  vi.advanceTimersByTime(44_000)
  contesta(429, { error: 'despacio', porque: 'Espera.', megusta: 7, yo: false })
  // A quien va deprisa también se le dice cómo está.
  expect(await darMeGusta('1.1', true)).toEqual({ megusta: 7, yo: false })
  contesta(200, {})
  await denunciarComentario('1.1', '1', '', '')
  // The reported comment leaves `lista` while `total` stays at 1, and the 7 likes come from the
  // 429 answer.
  expect(socialGuardado('1.1')).toMatchObject({ megusta: 7, total: 1, lista: [] })
  vi.advanceTimersByTime(1000)
  expect(socialGuardado('1.1')).toBeUndefined()
})

test('lo que no se pudo leer no se pregunta otra vez en seguida, salvo que alguien lo pida', async () => {
  contesta(500, {})
  // `null` means that a recent read failed, and the second call gets it without a request.
  // `undefined` means nothing is remembered and it may be asked again, which happens here after 30
  // seconds.
  expect([await leerSocial('1.2'), await leerSocial('1.2'), socialGuardado('1.2')]).toEqual([
    null,
    null,
    null,
  ])
  expect(fetch).toHaveBeenCalledTimes(1)
  await leerSocial('1.2', true)
  expect(fetch).toHaveBeenCalledTimes(2)
  vi.advanceTimersByTime(30_000)
  expect(socialGuardado('1.2')).toBeUndefined()
})

// The message depends on the status and the error code; the server's own `porque` is not shown. A
// 200 without a comment counts as a failure too.
test.each([
  [401, { error: 'sin-cuenta' }, 'Entra con tu cuenta para comentar.'],
  [429, { error: 'despacio', porque: 'Otra cosa.' }, 'Espera un momento antes de comentar otra vez.'],
  [404, { error: 'sin-padre' }, 'Ese comentario ya no está.'],
  [500, { error: 'fallo', porque: 'No se pudo.' }, 'No se pudo enviar. Inténtalo otra vez.'],
  [200, {}, 'No se pudo enviar. Inténtalo otra vez.'],
])('un %d con %o al comentar se explica', async (estado, cuerpo, porque) => {
  contesta(estado, cuerpo)
  expect(await comentar('1.3', 'Hola', 'Ana')).toEqual({ ok: false, porque })
})

test('sin cuenta no se manda nada, y una red que calla no deja esperando', async () => {
  sesion.token = ''
  expect(await comentar('1.3', 'Hola', '')).toEqual({
    ok: false,
    porque: 'Entra con tu cuenta para comentar.',
  })
  expect(fetch).not.toHaveBeenCalled()
  sesion.token = 'abc'
  // This promise never settles, so only a time limit in the code under test can end the wait,
  // within the 6 seconds advanced below.
  fetch.mockImplementation(() => new Promise(() => {}))
  const enviado = comentar('1.3', 'Hola', '')
  await vi.advanceTimersByTimeAsync(6000)
  expect(await enviado).toEqual({ ok: false, porque: 'Sin conexión. Inténtalo en un rato.' })
})

test('lo que se acaba de contestar no tapa las respuestas que faltan por traer', async () => {
  contesta(200, { comentario: { id: '9', padre: '1' }, total: 9 })
  await comentar('1.4', 'Amén', '', '1')
  // Reply 9 has just been written here, while those between 2 and 9 may not have been fetched. The
  // next page must therefore start after 2; once a page read from the server includes 9, the run
  // is unbroken up to it.
  const resp = ['2', '9'].map(id => ({ id }) as ComentarioEscuela)
  expect([ultimaSeguida(resp), ultimaSeguida()]).toEqual(['2', 0])
  contesta(200, { lista: [{ id: '3' }, { id: '9' }], mas: false })
  await masRespuestas('1.4', '1', '2')
  expect(ultimaSeguida(resp)).toBe('9')
})

test('si alguien borra lo de otros se pregunta de vez en cuando, y se olvida cuando sale', async () => {
  usarCuenta.setState({ uid: 'abc' }, true)
  vi.mocked(leerFicha).mockRejectedValueOnce(new Error('sin-conexion'))
  // A failed check answers false but is not remembered, since the very next call asks again and
  // gets true.
  expect(await puedoBorrarAjenos()).toBe(false)
  vi.mocked(leerFicha).mockResolvedValue({ permisos: { borrar: true } })
  expect(await puedoBorrarAjenos()).toBe(true)
  vi.mocked(leerFicha).mockResolvedValue(undefined)
  // A yes is kept for 12 hours: one millisecond earlier it still holds, although the server would
  // now say no. The no that follows is still kept just short of 3 hours later.
  vi.advanceTimersByTime(12 * 60 * 60_000 - 1)
  expect(await puedoBorrarAjenos()).toBe(true)
  vi.advanceTimersByTime(1)
  expect(await puedoBorrarAjenos()).toBe(false)
  vi.mocked(leerFicha).mockResolvedValue({ dueno: true })
  vi.advanceTimersByTime(3 * 60 * 60_000 - 1)
  expect(await puedoBorrarAjenos()).toBe(false)
  expect(localStorage.getItem('pradelo.recuerdos')).toContain('pradelo:escuela-borra')
})
