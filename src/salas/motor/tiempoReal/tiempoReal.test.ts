/*
 * Runs the voice engine against a fake connection, a fake microphone and a fake fetch, with timers
 * under the test's control. Requests end in `portero`, which answers by route and records what was
 * asked, while `Conexion.abiertas` holds the connections not yet closed. The tests hold back or
 * fail chosen answers to check that late results don't disturb newer state. That set outlives each
 * test, so every test must finish by leaving the room or the next counts would be wrong.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { EstadoDeSesion } from '../contrato.ts'
import { crearTiempoReal } from './tiempoReal.ts'

vi.mock('../../../nube/sesion.ts', () => ({ tokenDeSesion: async () => '' }))

interface Linea {
  mid: string
  pista: object
  stop(): void
  sender: { replaceTrack(pista: object): Promise<void> }
}

/** Lo justo de una conexión para publicar por ella. */
class Conexion {
  static abiertas = new Set<Conexion>()
  signalingState = 'stable'
  localDescription = { type: 'offer', sdp: '' }
  lineas: Linea[] = []
  constructor() {
    Conexion.abiertas.add(this)
  }
  addTransceiver(pista: object) {
    // Its `mid` is its position as text: the first line is "0", the second "1".
    const linea: Linea = {
      mid: `${this.lineas.length}`,
      pista,
      stop() {},
      sender: {
        async replaceTrack(otra) {
          // Swapping the track here lets a test read from the line which microphone is really
          // being published.
          linea.pista = otra
        },
      },
    }
    this.lineas.push(linea)
    return linea
  }
  getTransceivers = () => this.lineas
  async setLocalDescription() {}
  async setRemoteDescription() {}
  getStats = async () => new Map()
  close() {
    this.signalingState = 'closed'
    Conexion.abiertas.delete(this)
  }
}

const pista = { enabled: true, stop: vi.fn() }
const getUserMedia = vi.fn()
/** Lo que responde el portero a cada ruta, y lo que se le pidió. */
const portero = vi.fn(async (_ruta: string): Promise<Response> => Response.json({}))
const pedidas = (ruta: string) => portero.mock.calls.filter(([pedida]) => pedida === ruta).length

beforeEach(() => {
  vi.useFakeTimers()
  getUserMedia.mockReset().mockResolvedValue({ getAudioTracks: () => [pista] })
  // Every route gets the same body, holding the fields of several answers at once; tests override
  // it when one route must differ.
  portero
    .mockReset()
    .mockImplementation(async () => Response.json({ sesion: 's', sello: 'x', pista: 'micro' }))
  vi.stubGlobal('RTCPeerConnection', Conexion)
  // Only the path is kept, so tests compare routes such as `/rtc/pistas` whatever the host.
  vi.stubGlobal('fetch', (direccion: string) => portero(new URL(direccion).pathname))
  vi.stubGlobal('navigator', { mediaDevices: { getUserMedia }, userAgent: '' })
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

const DATOS = { appId: '', token: '', cuenta: 'ana', nombre: 'Madrugada', habla: true, pase: 'pase' }

function crear() {
  const estados: EstadoDeSesion[] = []
  const { motor } = crearTiempoReal(estado => estados.push(estado))
  return { motor, estados }
}

test('entra, publica su micrófono cerrado y, al salir, no deja nada abierto', async () => {
  const { motor, estados } = crear()
  expect(await motor.entrar({ ...DATOS, canal: 'una' })).toEqual({ habla: true, microfono: true })
  // The track is published once but disabled: entering with the right to speak does not open the
  // microphone.
  expect([pista.enabled, pedidas('/rtc/pistas')]).toEqual([false, 1])
  await motor.micro({ abierto: true })
  expect(pista.enabled).toBe(true)
  expect(estados.at(-1)).toEqual({ activo: true, nombre: 'Madrugada', conMicrofono: true })

  await motor.salir()
  // No connection and no pending timer may survive leaving.
  expect([Conexion.abiertas.size, vi.getTimerCount()]).toEqual([0, 0])
  expect(pista.stop).toHaveBeenCalled()
  expect(estados.at(-1)?.activo).toBe(false)
  await expect(motor.micro({ abierto: true })).rejects.toThrow('no-estas-dentro')
})

test('sin micrófono se entra a escuchar, y al querer hablar se dice por qué no se puede', async () => {
  getUserMedia.mockRejectedValue(new DOMException('Permission denied', 'NotAllowedError'))
  const { motor } = crear()
  expect(await motor.entrar({ ...DATOS, canal: 'una' })).toEqual({ habla: false, microfono: false })
  await expect(motor.micro({ abierto: true })).rejects.toThrow('sin-microfono')
  await expect(motor.rol({ habla: true, pase: 'otro' })).rejects.toThrow('sin-microfono')
  // The earlier refusal must not stick: once the device is granted, asking for the role again
  // publishes.
  getUserMedia.mockResolvedValue({ getAudioTracks: () => [pista] })
  await motor.rol({ habla: true, pase: 'otro' })
  expect(pedidas('/rtc/pistas')).toBe(1)
  await motor.salir()
})

test('quien calla y vuelve a hablar en seguida no se queda con el micrófono que ya soltó', async () => {
  const { motor } = crear()
  await motor.entrar({ ...DATOS, canal: 'una', habla: false })
  const { promise, resolve } = Promise.withResolvers<Response>()
  // Holds back the answer to the first publication, so the speaker can go quiet while it is still
  // in flight.
  portero.mockReturnValueOnce(promise)
  const primera = motor.rol({ habla: true, pase: 'otro' })
  // The held answer must already be taken by `/rtc/pistas`; otherwise another request could use it
  // up.
  await vi.waitFor(() => expect(pedidas('/rtc/pistas')).toBe(1))
  await motor.rol({ habla: false })
  const nueva = { ...pista, id: 'nueva' }
  getUserMedia.mockResolvedValue({ getAudioTracks: () => [nueva] })
  const segunda = motor.rol({ habla: true, pase: 'otro' })
  // The stale answer arrives after the second attempt has begun; only the new track may remain on
  // a line.
  resolve(Response.json({}))
  await Promise.all([primera, segunda])
  expect([...Conexion.abiertas].flatMap(({ lineas }) => lineas.map(({ pista }) => pista))).toEqual([nueva])
  expect(pedidas('/rtc/cerrar')).toBe(0)
  await motor.salir()
})

test('una entrada que responde tarde no toca la sala siguiente', async () => {
  const { motor } = crear()
  const { promise, resolve } = Promise.withResolvers<Response>()
  portero.mockReturnValueOnce(promise)
  // The catch is attached at once, so the rejection is handled while the second entry is awaited,
  // and `primera` resolves to its message.
  const primera = motor.entrar({ ...DATOS, canal: 'una' }).catch(fallo => fallo.message)
  await motor.entrar({ ...DATOS, canal: 'otra' })
  resolve(Response.json({ sesion: 'tarde', sello: 'x', pista: 'micro' }))
  expect(await primera).toBe('ya-no')
  expect(Conexion.abiertas.size).toBe(1)
  await motor.micro({ abierto: true })
  await motor.salir()
})

test('si el servidor no puede con un enlace, se publica por otro', async () => {
  const { motor } = crear()
  const falla = async () => Response.json({ error: 'fallo', porque: 'No se pudo.' }, { status: 502 })
  // Taken before the mock is replaced; looked up later, it would return the new implementation and
  // call itself.
  const conceder = portero.getMockImplementation()!
  let fallos = 1
  // The counter only drops for `/rtc/pistas`, because the route is tested first. The first
  // publication gets a 502, the second goes through, hence two sessions and one open connection.
  portero.mockImplementation(ruta => (ruta === '/rtc/pistas' && fallos-- > 0 ? falla() : conceder(ruta)))
  expect(await motor.entrar({ ...DATOS, canal: 'una' })).toEqual({ habla: true, microfono: true })
  expect([pedidas('/rtc/sesion'), Conexion.abiertas.size]).toEqual([2, 1])
  await motor.salir()
})
