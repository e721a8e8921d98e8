/*
 * Drives PrimerosPasos through its real sheets, with sign-in, profile, membership and network
 * calls replaced by doubles. abrir fixes what queFalta answers, renders and lets the fake clock
 * run; the tests then act by accessible name and read the label of the top sheet with hoja. The
 * stores are module state that outlives a test, so whatever a test leaves in them has to be put
 * back.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { DatosLocales, Tarea } from '../../documento/tipos.ts'
import { cambiarDocumento } from '../../documento/usarDocumento.ts'
import { usarDisparos } from '../../rutina/alarmas/memoria.ts'
import { usarAbiertos } from '../../shell/capas/atras.ts'
import { contestar } from './contestar.ts'
import { PrimerosPasos } from './PrimerosPasos.tsx'
import { usarTeDespierto } from './teDespierto.ts'

/**
 * vi.mock factories are hoisted above the imports, so the doubles they use must come from
 * vi.hoisted; plain constants would not be initialised yet.
 */
const { queFalta, unirmeA, pedirEntrarSala, entrarConGoogle, leerPerfil } = vi.hoisted(() => ({
  queFalta: vi.fn(),
  unirmeA: vi.fn(),
  pedirEntrarSala: vi.fn(),
  entrarConGoogle: vi.fn(),
  leerPerfil: vi.fn(),
}))
vi.mock('./queFalta.ts', () => ({ queFalta, faltaUnirse: async () => null }))
vi.mock('../../personas/cuenta/entrar.ts', () => ({ entrarConGoogle }))
vi.mock('../../personas/cuenta/perfil.ts', () => ({ leerPerfil }))
// The real module is kept and just miUid is fixed, since other code still needs the rest of its
// exports.
vi.mock('../../nube/sesion.ts', async importar => ({
  ...(await importar<object>()),
  miUid: async () => 'ana',
}))
// Loading fails here on purpose: ticking the age box must swallow that rejection and leave the
// sheet usable.
vi.mock('../../nube/nube.ts', () => ({ nube: async () => Promise.reject(new Error('sin-conexion')) }))
vi.mock('../../comunidad/comunidades/membresia.ts', () => ({ unirmeA }))
vi.mock('../../comunidad/comunidades/solicitudes.ts', async importar => ({
  ...(await importar<object>()),
  pedirEntrarSala,
}))

const ANA = { uid: 'ana', nombre: 'Ana Torres', usuario: 'ana.t' }
const irACuenta = vi.fn()

beforeEach(() => {
  // Local noon leaves the 11:50 task of hayQueOrar ten minutes old, inside its 15 minutes.
  vi.useFakeTimers({ now: new Date(2026, 2, 9, 12) })
  // mockReset also drops rejections set by an earlier test. queFalta is not in the list because
  // abrir sets it on each call.
  for (const doble of [unirmeA, pedirEntrarSala, entrarConGoogle]) doble.mockReset().mockResolvedValue({})
  leerPerfil.mockReset().mockResolvedValue(null)
  irACuenta.mockReset()
  localStorage.clear()
  sessionStorage.clear()
  contestar()
})
afterEach(() => {
  // The queue is emptied inside act while the component is still mounted, so its effects settle
  // before cleanup removes it.
  act(() => usarDisparos.setState({ fila: [] }))
  cleanup()
  vi.useRealTimers()
})

/**
 * The async variant lets pending promises settle as well as timers, and act applies the renders
 * they cause.
 */
const dejarPasar = (ms = 700) => act(async () => void (await vi.advanceTimersByTimeAsync(ms)))

/**
 * sigueEnCalma is created once per call and keeps its identity across renders; a new function
 * would make PrimerosPasos ask queFalta again.
 */
async function abrir(falta: object, sigueEnCalma = () => true) {
  queFalta.mockResolvedValue(falta)
  render(<PrimerosPasos sigueEnCalma={sigueEnCalma} onIrACuenta={irACuenta} />)
  await dejarPasar()
}
async function tocar(nombre: string | RegExp) {
  fireEvent.click(screen.getByRole('button', { name: nombre }))
  await dejarPasar()
}
/**
 * Without registros the task is still unanswered; passing one lets a test cover a prayer already
 * begun.
 */
function hayQueOrar(registros: DatosLocales['registros'] = {}) {
  const orar: Tarea = {
    id: 'orar',
    fecha: '2026-03-09',
    nombre: 'Orar',
    hora: '11:50',
    duracionMin: 15,
    categoria: 'fe',
    timbre: 'campana',
  }
  cambiarDocumento(datos => ({ ...datos, tareas: [orar], registros }))
}
/**
 * Sheets can be stacked, as the request is over the invitation, so the last dialog is the one that
 * counts. Gives undefined when none is open.
 */
const hoja = () => screen.queryAllByRole('dialog').at(-1)?.getAttribute('aria-label')

// In the first row calm itself is false. The others keep it true, so hayAlgoDelante is what must
// hold the invitation back.
test.each([
  ['quien ya está tocando algo', () => {}, () => false],
  ['lo que ya está abierto', () => usarAbiertos.setState([{ cerrar() {} }], true), () => true],
  ['lo que Hoy pregunta', () => usarTeDespierto.setState({ paso: 'por-contestar' }), () => true],
  ['la alarma que se viene a contestar', () => hayQueOrar(), () => true],
  [
    'la oración que ya empezó',
    () => hayQueOrar({ '2026-03-09|orar': { estado: 'cumplido', momento: 0, empezado: true } }),
    () => true,
  ],
])('no se pone delante de %s', async (_caso, preparar, sigueEnCalma) => {
  preparar()
  await abrir({ paso: 'registro' }, sigueEnCalma)
  expect(hoja()).toBeUndefined()
  // beforeEach does not restore the open layers or the document, and either would keep the
  // invitation away in the tests that follow.
  usarAbiertos.setState([], true)
  cambiarDocumento(datos => ({ ...datos, tareas: [], registros: {} }))
})

test('una alarma que suena se la lleva, y no vuelve al contestarla', async () => {
  await abrir({ paso: 'registro' })
  expect(hoja()).toBe('Únete a tu comunidad')
  const disparo = { clave: 'orar' } as ReturnType<typeof usarDisparos.getState>['fila'][number]
  // Two separate acts, so that a render sees the queue filled. In a single batch suena would go
  // from false to false and the sheet would stay.
  act(() => usarDisparos.setState({ fila: [disparo] }))
  act(() => usarDisparos.setState({ fila: [] }))
  expect(hoja()).toBeUndefined()
})

test('se entra tras decir que se es mayor de edad, y quien no tiene perfil va a completarlo', async () => {
  await abrir({ paso: 'registro' })
  const google = screen.getByRole<HTMLButtonElement>('button', { name: /Google/ })
  expect(google.getAttribute('aria-disabled')).toBe('true')
  fireEvent.click(screen.getByRole('checkbox'))
  expect(google.getAttribute('aria-disabled')).toBeNull()
  await tocar(/Google/)
  expect(localStorage.getItem('pradelo.mayor.confirmado')).not.toBeNull()
  // With leerPerfil giving null the next step is 'perfil', and after signing in that goes straight
  // to the account, without the PasoPerfil sheet.
  expect(irACuenta).toHaveBeenCalledOnce()
})

test.each([
  ['entrar', { paso: 'registro' }, /Google/, entrarConGoogle],
  ['unirse', { paso: 'devocional', perfil: ANA }, 'Sí, quiero unirme', unirmeA],
])(
  'a quien lo cerró mientras tardaba en %s no se le lleva a otra parte',
  async (_caso, falta, boton, pide) => {
    // Keeps the request pending until after «Ahora no», so its answer reaches a sheet that is
    // already closed.
    const respuesta = Promise.withResolvers()
    pide.mockReturnValue(respuesta.promise)
    await abrir(falta)
    // The age box exists on the registration sheet but not on the devotional one.
    const casilla = screen.queryByRole('checkbox')
    if (casilla) fireEvent.click(casilla)
    await tocar(boton)
    await tocar('Ahora no')
    // By now the step in view is null and no longer the one that made the request, so siSigueAqui
    // drops the answer.
    respuesta.resolve({ uid: 'ana' })
    await dejarPasar()
    expect(irACuenta).not.toHaveBeenCalled()
    expect(hoja()).toBeUndefined()
  },
)

test.each([
  ['auth/popup-closed-by-user', ''],
  ['The user Cancelled the sign-in flow', ''],
  ['auth/popup-blocked', 'El navegador bloqueó la ventana de Google. Vuelve a tocar «Continuar con Google».'],
  ['auth/network-request-failed', 'No se pudo entrar. Mira tu conexión y vuelve a intentarlo.'],
])('si no entra por «%s» se dice «%s»', async (mensaje, frase) => {
  entrarConGoogle.mockRejectedValue(new Error(mensaje))
  await abrir({ paso: 'registro' })
  fireEvent.click(screen.getByRole('checkbox'))
  await tocar(/Google/)
  expect(screen.queryByRole('alert')?.textContent ?? '').toBe(frase)
})

test('a quien aún no admitieron se le abre la solicitud, y al enviarla se le dice', async () => {
  const avisos: string[] = []
  addEventListener('pradelo:aviso', ({ detail }) => avisos.push(detail.texto), { once: true })
  unirmeA.mockRejectedValue(new Error('sin-aprobacion'))
  await abrir({ paso: 'devocional', perfil: ANA })
  await tocar('Sí, quiero unirme')
  expect(hoja()).toBe('Pedir entrar a la sala')

  const enviar = screen.getByRole<HTMLButtonElement>('button', { name: 'Enviar mi solicitud' })
  // Checked before each tap: with two of the three answers given, the button must still be locked.
  for (const respuesta of ['Sí, me comprometo', 'Acepto las reglas', 'No, entro por mi cuenta']) {
    expect(enviar.getAttribute('aria-disabled')).toBe('true')
    await tocar(respuesta)
  }
  // Applies to the first send alone; the second falls back to the resolved value from beforeEach,
  // which shows that the sheet survives a failure.
  pedirEntrarSala.mockRejectedValueOnce(new Error('ya-pedida'))
  await tocar('Enviar mi solicitud')
  expect(screen.getByRole('alert').textContent).toMatch(/^Tu solicitud ya está enviada/)
  await tocar('Enviar mi solicitud')
  expect(pedirEntrarSala).toHaveBeenLastCalledWith('no')
  expect(hoja()).toBeUndefined()
  expect(avisos).toEqual([expect.stringMatching(/^Solicitud enviada/)])
})

test('quien entra es ya parte, aunque a su teléfono no se le pueda llamar', async () => {
  // The detail behind the colon checks that the code is searched for within the message, not
  // compared whole.
  unirmeA.mockRejectedValue(new Error('sin-avisos-de-google:sin servicios'))
  await abrir({ paso: 'devocional', perfil: ANA })
  await tocar('Sí, quiero unirme')
  expect(hoja()).toBe('¡Ya eres parte!')
  expect(screen.getByText(/Mirad cuán bueno/)).toBeTruthy()
})
