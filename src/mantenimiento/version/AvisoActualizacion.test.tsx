/*
 * Opens the update notice on a pretend phone and checks when a new version is put on by itself,
 * offered, refused or announced. Each test signs `web` with a key pair made in beforeEach, puts it
 * in telefono.manifiesto and calls abrir, which loads the modules afresh. localStorage outlives
 * each opening, which is how a restart is played within one test. The download and set spies then
 * tell what was done.
 */
import { act, cleanup, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { crearClaves, firmar } from './firma.ts'

/** Un teléfono con el código de fábrica y sus complementos. */
const telefono = vi.hoisted(() => ({
  manifiesto: {} as object,
  download: vi.fn(async ({ version }: { version: string }) => ({ id: `el de ${version}` })),
  set: vi.fn(),
}))
vi.mock('@capacitor/core', () => ({
  Capacitor: { isNativePlatform: () => true },
  CapacitorHttp: { get: async () => ({ status: 200, data: telefono.manifiesto }) },
  // The same object answers for every plugin the code registers. Here origen gives no tienda, so
  // vieneDePlay is false, and build 122 lies within the 120 to 130 that `web` asks for.
  registerPlugin: () => ({
    getInfo: async () => ({ build: '122', version: '9.09' }),
    origen: async () => ({}),
    notifyAppReady: async () => {},
    current: async () => ({ bundle: { id: 'builtin' } }),
    list: async () => ({ bundles: [] }),
    download: telefono.download,
    set: telefono.set,
  }),
}))
vi.mock('../../personas/cuenta/moderar.ts', () => ({ moderaba: async () => false }))
vi.mock('../../salas/sesion.ts', () => ({ salaNativaQuizas: () => null }))

const web = {
  version: '9.10-bbbbbbb-222222',
  nombre: '9.10',
  publicado: '2027-02-01T00:00Z',
  novedades: ['Se ora mejor', '🔒 Panel nuevo'],
  nativo_minimo: 120,
  nativo: 130,
  url: 'https://pradelo.example/9.10.zip',
  checksum: 'abc',
}

/** En una máquina ocupada todo tarda, y eso no es un fallo. */
const CON_CALMA = { timeout: 30_000 }

let privada: string
beforeEach(async () => {
  // The clock moves along with real time, so findBy waits still end, yet a test can jump ahead
  // when it needs to.
  vi.useFakeTimers({ shouldAdvanceTime: true })
  const claves = await crearClaves()
  privada = claves.privada
  ponerEnLaPagina('configuracion', { claveDeVersiones: claves.publica })
})
afterEach(() => {
  cleanup()
  localStorage.clear()
  document.body.replaceChildren()
  vi.clearAllMocks()
  vi.useRealTimers()
})

function ponerEnLaPagina(id: string, datos: object) {
  const etiqueta = document.createElement('script')
  etiqueta.id = id
  etiqueta.type = 'application/json'
  etiqueta.textContent = JSON.stringify(datos)
  document.getElementById(id)?.remove()
  document.body.append(etiqueta)
}

/** Abre la aplicación, o la vuelve a abrir: sólo queda lo que guardó el teléfono. */
async function abrir({ libre = true, version = '9.09-aaaaaaa-111111' } = {}) {
  cleanup()
  // Drops state held in modules, such as the remembered origen promise. The import has to come
  // after this, or the component would come with the modules of the previous opening.
  vi.resetModules()
  ponerEnLaPagina('version', { version, fecha: '2027-01-01T00:00Z' })
  const { AvisoActualizacion } = await import('./AvisoActualizacion.tsx')
  render(<AvisoActualizacion libre={libre} />)
}

test('al abrir, la versión nueva se pone sola, y al arrancar se cuenta una vez', async () => {
  telefono.manifiesto = { web: { ...web, firma: await firmar(web, privada) } }
  await abrir()
  await screen.findByRole('button', { name: 'Actualizando…' }, CON_CALMA)
  expect(telefono.set).toHaveBeenCalledExactlyOnceWith({ id: `el de ${web.version}` })

  await abrir({ version: web.version })
  await screen.findByText('✓ Pradelo se actualizó a la 9.10', {}, CON_CALMA)
  expect(screen.getByRole('status').textContent).toContain('Se ora mejor')
  expect(screen.getByRole('status').textContent).not.toContain('Panel')

  await abrir({ version: web.version })
  // Gives the notice a second to appear; checked at once, its absence would prove nothing.
  await act(async () => void (await vi.advanceTimersByTimeAsync(1000)))
  expect(screen.queryByText(/se actualizó/)).toBeNull()
  expect(telefono.set).toHaveBeenCalledOnce()
})

test('con una letra cambiada en la firma no se baja nada', async () => {
  const firma = await firmar(web, privada)
  // Swaps the first letter for another valid base 64 one, so the signature still decodes and it is
  // the check itself that fails.
  telefono.manifiesto = { web: { ...web, firma: (firma[0] === 'A' ? 'B' : 'A') + firma.slice(1) } }
  vi.spyOn(console, 'error').mockImplementation(() => {})
  await abrir()
  dispatchEvent(new Event('pradelo:buscar-actualizacion'))
  await screen.findByText(/^Hay una versión nueva \(la 9\.10\), pero no se pudo bajar/, {}, CON_CALMA)
  expect(telefono.download).not.toHaveBeenCalled()
})

test('a quien escribe, o está en algo, se le ofrece; lo que deja para luego vuelve cuando lo busca', async () => {
  telefono.manifiesto = { web: { ...web, firma: await firmar(web, privada) } }
  await abrir({ libre: false })
  const ahoraNo = await screen.findByRole('button', { name: 'Ahora no' }, CON_CALMA)
  act(() => ahoraNo.click())
  expect(screen.queryByRole('alertdialog')).toBeNull()
  dispatchEvent(new Event('pradelo:buscar-actualizacion'))
  await screen.findByRole('button', { name: 'Actualizar' }, CON_CALMA)
  expect(telefono.set).not.toHaveBeenCalled()

  vi.advanceTimersByTime(31_000)
  // abrir leaves this textarea in place, since cleanup removes only what render drew. libre is
  // true this time, so the written text is what must hold the update back.
  const carta = document.body.appendChild(document.createElement('textarea'))
  carta.value = 'Querida Ana'
  await abrir()
  await screen.findByRole('button', { name: 'Actualizar' }, CON_CALMA)
  expect(telefono.set).not.toHaveBeenCalled()
})

test('la que no arrancó no se vuelve a poner', async () => {
  telefono.manifiesto = { web: { ...web, firma: await firmar(web, privada) } }
  vi.spyOn(console, 'error').mockImplementation(() => {})
  // Must be stored before opening: with this mark left behind, the version counts as tried and not
  // started.
  localStorage.setItem('brisel.codigo.probando', web.version)
  await abrir()
  dispatchEvent(new Event('pradelo:buscar-actualizacion'))
  await screen.findByText(/^La 9\.10 se intentó poner y no arrancó/, {}, CON_CALMA)
  expect(telefono.download).not.toHaveBeenCalled()
})
