/*
 * Plays the phone's part against the reader's public functions: the platform is reported as native
 * and the plugin is an in-memory stub. Orders are checked on the stub's calls, and events are sent
 * by calling the handlers the code registered. Each test loads its own copy of the modules, so no
 * reading carries over.
 */
import { beforeEach, expect, test, vi } from 'vitest'

const avisos: Record<string, (dato: object) => void> = {}
const Lector = {
  addListener: vi.fn(async (evento: string, avisar: (dato: object) => void) => {
    avisos[evento] = avisar
  }),
  estadoActual: vi.fn(async () => ({})),
  reproducir: vi.fn(async () => {}),
  pausar: vi.fn(async () => {}),
  seguir: vi.fn(async () => {}),
  parar: vi.fn(async () => {}),
}
vi.mock('@capacitor/core', () => ({
  Capacitor: { isNativePlatform: () => true },
  registerPlugin: () => Lector,
}))

async function abrir() {
  vi.resetModules()
  // Listeners, order counter and reading state live in module variables, so both imports must
  // follow the same reset to share one state.
  const { estadoLector, usarLector } = await import('./estado.ts')
  return { ...(await import('./lector.ts')), estadoLector, usarLector }
}

const EN_JUAN = { cod: 'JOH', cap: 3, verso: 16, leyendo: true, caracteresQuedan: 900, caracteresTotal: 4000 }

beforeEach(() => void vi.clearAllMocks())

test('el teléfono lee, y lo que se enseña es lo que él cuenta', async () => {
  const { reproducir, parar, estadoLector, usarLector } = await abrir()
  await reproducir('JOH', 3, 15)
  expect(Lector.reproducir).toHaveBeenCalledWith({
    cod: 'JOH',
    nombre: 'Juan',
    cap: 3,
    verso: 15,
    velocidad: 1,
    voz: '',
    continuo: true,
    version: 'rv1909',
  })
  expect(estadoLector()).toMatchObject({ cod: 'JOH', verso: 15, leyendo: true, activo: true })
  // A version that is not a key of `VERSIONES` is dropped, while the other fields are adopted.
  avisos.estado({ ...EN_JUAN, version: 'otra' })
  avisos.rango({ verso: 16, inicio: 0, fin: 6 })
  expect(estadoLector()).toMatchObject({ ...EN_JUAN, activo: true, version: undefined })
  expect(usarLector.getState().rango).toEqual({ verso: 16, inicio: 0, fin: 6 })

  Lector.parar.mockRejectedValueOnce(new Error('ocupado'))
  await expect(parar()).rejects.toThrow('ocupado')
  // The state is turned off only after the plugin's stop resolves, so a refusal leaves the reading
  // active.
  expect(estadoLector().activo).toBe(true)
  await parar()
  expect(estadoLector()).toMatchObject({ leyendo: false, activo: false })
  expect(usarLector.getState().rango).toBeNull()
})

test('si no puede empezar, falla y queda lo que había', async () => {
  const { reproducir, estadoLector } = await abrir()
  const antes = estadoLector()
  Lector.reproducir.mockRejectedValueOnce(new Error('sin voces'))
  await expect(reproducir('JOH', 3)).rejects.toThrow('sin voces')
  expect(estadoLector()).toEqual(antes)
})

test('al volver a la aplicación se adopta lo que suena, y lo perdido se vuelve a empezar donde iba', async () => {
  const { sincronizarLector, seguir, estadoLector } = await abrir()
  // Answers once; later calls get `{}`, which counts as nothing loaded and makes `seguir` start
  // again at 3:16.
  Lector.estadoActual.mockResolvedValueOnce(EN_JUAN)
  await sincronizarLector()
  expect(estadoLector()).toMatchObject({ ...EN_JUAN, activo: true })

  await seguir()
  expect(Lector.reproducir).toHaveBeenCalledWith(expect.objectContaining({ cod: 'JOH', cap: 3, verso: 16 }))
  await sincronizarLector()
  expect(estadoLector()).toMatchObject({ leyendo: false, activo: false })
  // Listening was requested three times, yet each event is registered once.
  expect(Lector.addListener).toHaveBeenCalledTimes(2)
})
