/*
 * Exercises the wrappers of base.ts against a fake Firestore that can answer late, from cache only
 * or not at all. Calls to the SDK land in the shared `sdk` mocks, and fake timers move the clock
 * to the 15-second limit. Together the cases fix what a caller may believe after `sin-conexion`:
 * when a read counts as answered, when a write may still happen and when a repeated one is the
 * same.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { configuracion } from '../shell/configuracion.ts'
import { addDoc, escribirAhora, getDocs, onSnapshot, setDoc } from './base.ts'

// El SDK de mentira: lo que un servidor que no contesta hace esperar.
const sdk = vi.hoisted(() => ({
  altas: 0,
  escribir: vi.fn(),
  escuchar: vi.fn(),
  leer: vi.fn(),
  llamar: vi.fn(async () => {}),
  enviar: vi.fn(),
}))
vi.mock('firebase/firestore', async importar => ({
  ...(await importar<object>()),
  // A fresh id for each reference lets a test tell a reused addition from a new one.
  doc: ({ firestore }: { firestore: object }) => ({ id: `alta-${++sdk.altas}`, firestore }),
  setDoc: sdk.escribir,
  onSnapshot: sdk.escuchar,
  getDocs: sdk.leer,
  // `enviar` stands for the commit: it is reached only if the callback finishes without throwing.
  runTransaction: async (_bd: object, cambiar: (transaccion: object) => Promise<void>) => {
    await cambiar({ get: sdk.leer, set() {}, update() {}, delete() {} })
    sdk.enviar()
  },
  disableNetwork: async () => {},
  enableNetwork: sdk.llamar,
}))

/**
 * Each call can carry its own `firestore` object under the same path; `COLECCION` keeps one for
 * repeated sends.
 */
const enBase = (firestore: object) => ({ path: 'chats/voz/mensajes', firestore }) as never
const COLECCION = enBase({})
const DOCUMENTO = {} as never
const nunca = () => new Promise<void>(() => {})
const lista = (textos: string[], fromCache: boolean) => ({
  docs: textos,
  size: textos.length,
  empty: textos.length === 0,
  docChanges: () => textos,
  metadata: { fromCache },
})

beforeEach(() => {
  vi.useFakeTimers()
  Object.assign(configuracion, { firebase: {} })
})
afterEach(() => {
  vi.runAllTimers()
  vi.useRealTimers()
  vi.restoreAllMocks()
})

test('una lista que sólo conoce el aparato no está vacía: aún no hay respuesta', async () => {
  const avisar = vi.fn()
  onSnapshot(DOCUMENTO, avisar)
  const [, opciones, recibir] = sdk.escuchar.mock.lastCall ?? []

  recibir(lista([], true))
  expect(avisar).not.toHaveBeenCalled()
  // Que el servidor confirme el vacío sólo se lo cuenta el SDK a quien pidió los metadatos.
  if (opciones.includeMetadataChanges) recibir(lista([], false))
  // The empty cached list was held back, so this first call comes from the empty list the server
  // confirmed. The later cached empty list adds none, and the cached one with text makes two.
  expect(avisar).toHaveBeenCalledTimes(1)
  recibir(lista([], true))
  expect(avisar).toHaveBeenCalledTimes(1)
  recibir(lista(['Amén'], true))
  expect(avisar).toHaveBeenCalledTimes(2)

  // Cached emptiness is the answer to every read here, so asking again cannot help and the read
  // fails.
  sdk.leer.mockResolvedValue(lista([], true))
  await expect(getDocs(DOCUMENTO)).rejects.toThrow('sin-conexion')
})

test('tras un corte, se vuelve a llamar al servidor antes de decir que no hay conexión', async () => {
  // Two answers in order: empty from cache, then empty from the server. Only the second proves
  // there is nothing, so the read succeeds.
  sdk.leer.mockResolvedValueOnce(lista([], true)).mockResolvedValueOnce(lista([], false))
  expect((await getDocs(DOCUMENTO)).empty).toBe(true)
})

test('sin red, una escritura falla en el acto y no queda pendiente', async () => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
  await expect(setDoc(DOCUMENTO, {})).rejects.toThrow('sin-conexion')
  expect(sdk.escribir).not.toHaveBeenCalled()
})

test.each([
  ['escribir', () => setDoc(DOCUMENTO, {})],
  ['leer', () => getDocs(DOCUMENTO)],
])('si el servidor no contesta, %s acaba a los 15 segundos', async (_caso, pedir) => {
  sdk.escribir.mockImplementation(nunca)
  sdk.leer.mockImplementation(nunca)
  // The rejection is expected before the clock moves; otherwise it would happen with nobody
  // handling it.
  const espera = expect(pedir()).rejects.toThrow('sin-conexion')
  await vi.advanceTimersByTimeAsync(14_999)
  // At 14,999 ms the one timer left is the deadline, and the next millisecond fires it.
  expect(vi.getTimerCount()).toBe(1)
  await vi.advanceTimersByTimeAsync(1)
  await espera
})

test('tras una escritura sin respuesta, la siguiente llama antes al servidor', async () => {
  sdk.escribir.mockImplementation(nunca)
  const primera = expect(setDoc(DOCUMENTO, {})).rejects.toThrow('sin-conexion')
  await vi.advanceTimersByTimeAsync(15_000)
  await primera

  sdk.llamar.mockClear()
  // The check runs inside the write itself, so it proves the order: the network was enabled again
  // before the write reached the SDK.
  sdk.escribir.mockImplementation(async () => expect(sdk.llamar).toHaveBeenCalledOnce())
  await setDoc(DOCUMENTO, {})
})

test('lo que se dio por fallido no ocurre cuando el servidor vuelve a contestar', async () => {
  let contestar = () => {}
  sdk.leer.mockImplementation(() => new Promise<void>(listo => (contestar = listo)))
  const quitar = () => escribirAhora(DOCUMENTO, transaccion => void transaccion.delete(DOCUMENTO))
  const primera = expect(quitar()).rejects.toThrow('sin-conexion')
  await vi.advanceTimersByTimeAsync(15_000)
  await primera
  // The read resolves after the caller was already told it failed; the commit must not follow.
  contestar()
  await vi.advanceTimersByTimeAsync(0)
  expect(sdk.enviar).not.toHaveBeenCalled()

  sdk.leer.mockResolvedValue(undefined)
  await quitar()
  expect(sdk.enviar).toHaveBeenCalledOnce()
})

test('repetir un alta que no se confirmó no la duplica; decir lo mismo más tarde, sí', async () => {
  // `cuando` differs by 15 seconds between the first send and the retry, so recognising the repeat
  // cannot depend on it.
  const enviar = () => addDoc(COLECCION, { texto: 'Amén', cuando: Date.now() })
  let llegar = () => {}
  sdk.escribir.mockClear().mockImplementation(() => new Promise<void>(listo => (llegar = listo)))

  const primera = expect(enviar()).rejects.toThrow('sin-conexion')
  await vi.advanceTimersByTimeAsync(15_000)
  await primera
  llegar()
  const { id } = await enviar()
  // The first write got through late, so the retry returns its id without writing again.
  expect(sdk.escribir).toHaveBeenCalledTimes(1)
  expect(sdk.escribir.mock.lastCall?.[0].id).toBe(id)

  sdk.escribir.mockResolvedValue(undefined)
  // With that addition settled, the same text is a new message and gets another id.
  expect((await enviar()).id).not.toBe(id)
})

test('un alta que quedó pendiente al salir no frena a quien vuelve a entrar', async () => {
  sdk.escribir.mockImplementation(nunca)
  const primera = expect(addDoc(COLECCION, { texto: 'Paz' })).rejects.toThrow('sin-conexion')
  await vi.advanceTimersByTimeAsync(15_000)
  await primera

  sdk.escribir.mockResolvedValue(undefined)
  // Same path and text but another `firestore` object: the addition left hanging on the first must
  // not hold this one up.
  await addDoc(enBase({}), { texto: 'Paz' })
})
