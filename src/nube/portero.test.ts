/*
 * Pins down where requests to the portero go, which credential they carry and what error each kind
 * of failure becomes. The session and `fetch` are replaced, so the tests see the exact address and
 * body that would leave the device. With no stored copy of the community settings, the address
 * falls back to `anfitrion`.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { configuracion } from '../shell/configuracion.ts'
import { avisarAlPortero, dondeEstaElPortero, pedirAlPortero } from './portero.ts'

/**
 * `afterEach` does not reset this token: the tests after the one that sets 'abc' rely on it to get
 * as far as `fetch`.
 */
const sesion = vi.hoisted(() => ({ token: '' }))
vi.mock('./sesion.ts', () => ({ tokenDeSesion: async () => sesion.token }))

Object.assign(configuracion, { anfitrion: 'https://app.ejemplo.org', dominioPortero: 'obra.ejemplo.dev' })

afterEach(() => {
  localStorage.clear()
  vi.unstubAllGlobals()
})

// The host is compared with a dot in front of both sides, so `.malobra.ejemplo.dev` does not end
// in `.obra.ejemplo.dev`, while the bare domain and its subdomains do. A rejected address falls
// back to `anfitrion` without raising an error.
test.each([
  ['un subdominio de la casa', 'https://uno.dos.obra.ejemplo.dev', true],
  ['la casa misma, con barra final', 'https://obra.ejemplo.dev/', true],
  ['sin cifrar', 'http://obra.ejemplo.dev', false],
  ['otro dominio que termina igual', 'https://malobra.ejemplo.dev', false],
  ['la casa como parte de otro nombre', 'https://obra.ejemplo.dev.otro.org', false],
  ['lo que no es una dirección', 'obra.ejemplo.dev', false],
])('el portero de comunidad.json: %s', (_caso, portero, vale) => {
  localStorage.setItem('brisel.comunidad', JSON.stringify({ portero }))
  expect(dondeEstaElPortero()).toBe(vale ? portero.replace(/\/$/, '') : configuracion.anfitrion)
})

function responder(estado: number, cuerpo: string) {
  const fetch = vi.fn<typeof globalThis.fetch>(async () => new Response(cuerpo, { status: estado }))
  vi.stubGlobal('fetch', fetch)
  return fetch
}

test('la petición lleva quién la hace, y sin cuenta no sale', async () => {
  const fetch = responder(200, '{"acuses":[]}')
  sesion.token = ''
  await expect(pedirAlPortero('/probar', {})).rejects.toThrow('sin-cuenta')
  expect(fetch).not.toHaveBeenCalled()

  sesion.token = 'abc'
  expect(await pedirAlPortero('/llamar/acuses', { llamada: 'una' })).toEqual({ acuses: [] })
  await pedirAlPortero('/rtc/sesion', { pase: 'xyz' }, { credencial: 'pase' })
  // With a 'pase' credential the token is undefined, and JSON leaves undefined fields out, so the
  // second body carries only the pass.
  expect(fetch.mock.calls.map(([direccion, peticion]) => [direccion, peticion?.body])).toEqual([
    ['https://app.ejemplo.org/llamar/acuses', '{"token":"abc","llamada":"una"}'],
    ['https://app.ejemplo.org/rtc/sesion', '{"pase":"xyz"}'],
  ])
})

// The message is taken in order from `porque`, `error` and `siNo`; a body that is not JSON counts
// as empty and leaves just the last.
test.each([
  ['{"error":"lleno","porque":"La sala está llena."}', 'La sala está llena.'],
  ['{"error":"lleno"}', 'lleno'],
  ['<html>', 'No se pudo llamar.'],
])('una negativa con %s dice «%s»', async (cuerpo, mensaje) => {
  responder(403, cuerpo)
  const peticion = pedirAlPortero('/probar', {}, { siNo: 'No se pudo llamar.' })
  await expect(peticion).rejects.toMatchObject({ message: mensaje, cause: { estado: 403 } })
})

// The status is 200, so it is the failed JSON parse that turns this page into a connection error.
test('la página de una red que pide registrarse no es una respuesta', async () => {
  responder(200, '<html>')
  await expect(pedirAlPortero('/probar', {})).rejects.toThrow('sin-conexion')
})

test('si el portero no contesta se dice que no hay conexión, y no se espera sin fin', async () => {
  const fetch = vi.fn<typeof globalThis.fetch>(async () => Promise.reject(new TypeError('Failed to fetch')))
  vi.stubGlobal('fetch', fetch)
  await expect(pedirAlPortero('/probar', {})).rejects.toThrow('sin-conexion')
  expect(fetch.mock.lastCall?.[1]?.signal).toBeInstanceOf(AbortSignal)
})

test('un recado que falla no molesta a nadie', async () => {
  const fetch = vi.fn(async () => Promise.reject(new TypeError('Failed to fetch')))
  vi.stubGlobal('fetch', fetch)
  avisarAlPortero('/avisar-lider', { id: 'una' })
  // The call returns nothing to await, so the test waits for the request; a rejection left
  // uncaught would make the run fail.
  await vi.waitFor(() => expect(fetch).toHaveBeenCalled())
})
