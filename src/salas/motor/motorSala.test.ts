/*
 * These tests drive the voice façade through a fake phone plugin whose listeners are kept in a
 * plain record, so a test can fire an event by calling its entry. Modules are imported afresh in
 * every test because the platform check and the choice of engine live in module state. That makes
 * the order matter: set the platform flag first, import second, then act.
 */
import { beforeEach, expect, test, vi } from 'vitest'

const nativo = vi.hoisted(() => ({ hay: true }))
const oyentes: Record<string, (dicho: object) => void> = {}
const Sala = {
  entrar: vi.fn(async (_datos: object) => ({ habla: true, microfono: true })),
  micro: vi.fn(async () => {}),
  altavoz: vi.fn(async () => {}),
  volumenSala: vi.fn(async () => {}),
  modoTransmision: vi.fn(async () => ({})),
  grabaciones: vi.fn(async () => ({ lista: [{ ruta: 'a' }], grabando: true, desde: 7 })),
  async addListener(evento: string, avisar: (dicho: object) => void) {
    oyentes[evento] = avisar
    return { remove: () => void delete oyentes[evento] }
  },
}
vi.mock('@capacitor/core', () => ({
  Capacitor: { isNativePlatform: () => nativo.hay },
  // In a browser the façade gets the small web object, which lacks most operations, so the
  // platform check has to answer before they are called.
  registerPlugin: (_nombre: string, { web }: { web: object }) => (nativo.hay ? Sala : web),
}))

beforeEach(() => {
  vi.resetModules()
  vi.clearAllMocks()
  nativo.hay = true
})
const abrir = async () => ({ ...(await import('./motorSala.ts')), ...(await import('./delTelefono.ts')) })

test('con la voz por el portero, el micrófono es de la página y el altavoz sigue siendo del teléfono', async () => {
  const motor = await abrir()
  await motor.miMicro(true)
  expect(Sala.micro).toHaveBeenCalledWith({ abierto: true })

  motor.hablarPorElPortero(true)
  // The rejection comes from the page's own engine, which nobody has entered; the phone's count
  // stays at the one call made before the switch.
  await expect(motor.miMicro(true)).rejects.toThrow('no-estas-dentro')
  expect(Sala.micro).toHaveBeenCalledOnce()
  expect(await motor.modoTransmision(true)).toBe(true)
  expect(Sala.modoTransmision).not.toHaveBeenCalled()
  await motor.porElAltavoz(false)
  expect(Sala.altavoz).toHaveBeenCalledWith({ puesto: false })
  Sala.altavoz.mockRejectedValue(new Error('no existe'))
  await expect(motor.porElAltavoz(true)).rejects.toThrow('altavoz-sin-apk')
})

test('sin permiso del micrófono se entra igual, a escuchar', async () => {
  const { motorSala } = await abrir()
  const datos = { appId: '', canal: 'sala', token: '', cuenta: 'ana', habla: true, nombre: 'Sala' }
  // The code is matched as part of the message, so a prefix does not hide it. The retry's own
  // answer says it may speak, yet the result is still false for both fields.
  Sala.entrar.mockRejectedValueOnce(new Error('java: sin-microfono'))
  expect(await motorSala.entrar(datos)).toEqual({ habla: false, microfono: false })
  expect(Sala.entrar).toHaveBeenLastCalledWith({ ...datos, habla: false })
  Sala.entrar.mockRejectedValueOnce(new Error('no-se-pudo-entrar'))
  await expect(motorSala.entrar(datos)).rejects.toThrow('no-se-pudo-entrar')
})

test('se sabe quién llega y quién sale, aunque el teléfono lo diga a trozos', async () => {
  const { verLlegadasYSalidas } = await abrir()
  const sucesos: string[] = []
  const soltar = verLlegadasYSalidas({
    alEntrar: uid => sucesos.push(`entra ${uid}`),
    alSalir: uid => sucesos.push(`sale ${uid}`),
  })
  // Number 7 has no account yet, so nothing is reported until the pairing arrives. Reason 2 then
  // means staying to listen, and only reason 0 counts as leaving.
  oyentes.alguienEntro({ uid: 7 })
  expect(sucesos).toEqual([])
  oyentes.seSupoQuienEs({ uid: 7, cuenta: 'ana' })
  oyentes.alguienSalio({ uid: 7, motivo: 2 })
  oyentes.alguienSalio({ uid: 7, motivo: 0 })
  expect(sucesos).toEqual(['entra ana', 'sale ana'])

  // Held before letting go, since removal deletes the entry; calling it afterwards shows that a
  // late event is dropped.
  const { alguienEntro } = oyentes
  soltar()
  alguienEntro({ uid: 8, cuenta: 'beto' })
  expect(sucesos).toHaveLength(2)
  await vi.waitFor(() => expect(Object.keys(oyentes)).toEqual([]))
})

test('un navegador responde que no a lo que sólo puede el teléfono', async () => {
  nativo.hay = false
  const motor = await abrir()
  expect(await motor.volumenSala(1)).toBe(false)
  expect(await motor.modoTransmision(true)).toBe(false)
  expect(await motor.puedoGrabar()).toBe(false)
  expect(await motor.listarGrabaciones()).toEqual({ lista: [], grabando: false })
  expect(await motor.microfonoPermitido()).toBeNull()
  expect(motor.hayVoz()).toBe(false)
  motor.hablarPorElPortero(true)
  await motor.porElAltavoz(true)
})
