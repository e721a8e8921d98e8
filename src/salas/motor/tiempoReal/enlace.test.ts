/*
 * Feeds the link a scripted run of server replies and checks when it declares itself lost.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { abrirEnlace } from './enlace.ts'

afterEach(() => vi.unstubAllGlobals())

test('se da por perdido a los cuatro fallos seguidos, o en cuanto el servidor dice que lo olvidó', async () => {
  const portero = vi.fn(async () => Response.json({ sesion: 's', sello: 'x', pista: 'micro' }))
  vi.stubGlobal('fetch', portero)
  // An empty class is enough, because checking the link asks for no tracks and never touches the
  // peer connection.
  vi.stubGlobal('RTCPeerConnection', class {})
  const perdidos: string[] = []
  const enlace = await abrirEnlace({
    pase: () => 'pase',
    alCambiar() {},
    alPerderse: motivo => perdidos.push(motivo),
  })
  async function responder(...estados: number[]) {
    for (const status of estados) {
      const error = status === 502 ? 'fallo' : 'sesion-perdida'
      portero.mockResolvedValueOnce(Response.json(status === 200 ? {} : { error }, { status }))
      await enlace.comprobar()
    }
  }
  // The 200 resets the count, so neither run of three reaches four.
  await responder(502, 502, 502, 200, 502, 502, 502)
  expect(perdidos).toEqual([])
  await responder(502)
  expect(perdidos).toEqual(['4 fallos seguidos del servidor'])
  // The count is back at zero here; the lost-session error alone triggers the notice.
  await responder(200, 410)
  expect(perdidos.at(-1)).toBe('el servidor olvidó la sesión')
})
