import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { reuniones } from '../../../publico/comunidad.json'
import { cambiarDocumento, leerDocumento } from '../../documento/usarDocumento.ts'
import { usarMenorAqui } from '../../personas/cuenta/menores.ts'
import { usarCierres } from '../../shell/estado/cierres.ts'
import { usarPresentes } from '../../shell/estado/presentes.ts'
import { CAMBIO_DE_COMUNIDAD } from './membresia.ts'
import { TusComunidades } from './TusComunidades.tsx'

/** Lo que la base contesta de quien mira. */
const { quien } = vi.hoisted(() => ({
  quien: {
    uid: 'ana' as string | null,
    perfil: { nombre: 'Ana', usuario: 'ana.s' } as object | null,
    dueno: false,
    miembro: [] as string[] | null,
    invitado: false as boolean | null,
    quitada: false,
    solicitud: null as object | null,
  },
}))
const DE_SIEMPRE = { ...quien }
const unirmeA = vi.hoisted(() => vi.fn())

vi.mock('../../nube/sesion.ts', async importar => ({
  ...(await importar<typeof import('../../nube/sesion.ts')>()),
  miUid: async () => quien.uid,
  conCuenta:
    (hacer: (yo: string | null, ...resto: unknown[]) => unknown) =>
    (...resto: unknown[]) =>
      hacer(quien.uid, ...resto),
  huboSesion: () => quien.uid !== null,
  recordar: (clave: string, texto: string, de: string) =>
    de === quien.uid && localStorage.setItem(clave, texto),
}))
vi.mock('../../personas/cuenta/perfil.ts', () => ({ leerPerfil: async () => quien.perfil }))
vi.mock('../../personas/cuenta/moderar.ts', () => ({
  soyDueno: async () => quien.dueno,
  usarPuedoModerar: () => quien.dueno,
}))
vi.mock('../../nube/nube.ts', () => ({ escuchar: () => () => {}, nube: () => {} }))
vi.mock('./solicitudes.ts', () => ({ miSolicitudSala: async () => quien.solicitud }))
vi.mock('./SolicitudSala.tsx', () => ({
  SolicitudSala: ({ onEnviada }: { onEnviada: (solicitud: object) => void }) => (
    <button type="button" onClick={() => onEnviada(pedida)}>
      Enviar mi solicitud
    </button>
  ),
}))
vi.mock('./membresia.ts', () => ({
  CAMBIO_DE_COMUNIDAD: 'pradelo:comunidad',
  PUEDE_VOLVER: 'Puedes volver',
  avisarDelCambio: () => dispatchEvent(new Event('pradelo:comunidad')),
  soyMiembroDe: async (id: string) => quien.miembro?.includes(id) ?? null,
  estoyInvitado: async () => quien.invitado,
  meQuitaronDe: async () => quien.quitada,
  unirmeA,
}))

beforeEach(() => {
  localStorage.clear()
  vi.stubEnv('TZ', 'America/Caracas')
  Object.assign(quien, structuredClone(DE_SIEMPRE))
  unirmeA.mockReset().mockImplementation(async (id: string) => {
    quien.miembro?.push(id)
    dispatchEvent(new Event(CAMBIO_DE_COMUNIDAD))
  })
})
afterEach(() => {
  cleanup()
  vi.unstubAllEnvs()
})

/** Y espera a lo que se pide al pintarse, dos veces seguidas: unirse hace que se vuelva a mirar. */
async function hacer(algo: () => void) {
  act(algo)
  for (const _vez of [1, 2]) await act(() => new Promise<void>(seguir => setTimeout(seguir)))
}

const onEntrar = vi.fn()
async function abrir(conSala = false, hora = '2027-01-07T10:00') {
  const nada = () => {}
  await hacer(() => {
    render(
      <TusComunidades
        reuniones={reuniones}
        ahora={new Date(hora)}
        onIrACuenta={nada}
        onPonerEnRutina={nada}
        onEntrar={conSala ? onEntrar : undefined}
        onLeer={nada}
      />,
    )
  })
}
const botones = () => screen.getAllByRole('button').map(boton => boton.textContent?.trim())

test('la que se cerró antes de su hora sigue delante, con la hora de mañana y lo que hoy se leyó', async () => {
  quien.miembro = ['voz']
  usarCierres.setState({ 'devocional-madrugada': Date.parse('2027-01-07T05:18') })
  await abrir(true, '2027-01-07T05:20')
  expect(screen.getByText('La de hoy ya terminó · mañana a las')).toBeTruthy()
  expect(botones()).toContain('Leer lo de hoy')
  expect(botones().filter(boton => boton?.startsWith('Entrar'))).toEqual([])
  cleanup()
  // Quien puede abrirla otra vez, entra.
  quien.dueno = true
  await abrir(true, '2027-01-07T05:20')
  expect(botones()).toContain('Entrar a la sala')
  usarCierres.setState({}, true)
})

test.each([
  ['media hora antes, quien la dirige la abre', '04:31', true, 'Abrir la reunión'],
  ['diez minutos antes se entra', '04:50', false, 'Entrar a la sala'],
  ['antes, que suene', '04:31', false, 'Que me suene a su hora'],
])('%s', async (_caso, hora, dueno, boton) => {
  Object.assign(quien, { miembro: ['voz'], dueno })
  usarPresentes.setState({ voz: [] })
  await abrir(true, `2027-01-07T${hora}`)
  expect(botones()[0]).toBe(boton)
  usarPresentes.setState({}, true)
})

const pedida = { estado: 'pendiente', alarma: 'si' }
test.each([
  ['media hora antes', '04:30', {}, ['Entrar a escuchar', 'Pedir entrar a la sala']],
  ['a su hora', '05:10', {}, ['Entrar a escuchar', 'Pedir entrar a la sala']],
  ['mientras le contestan', '05:10', { solicitud: pedida }, ['Entrar a escuchar']],
  ['sin cuenta todavía', '05:10', { uid: null }, ['Entrar a escuchar', 'Crear mi cuenta para unirme']],
  ['si la quitaron, no', '05:10', { quitada: true }, ['Pedir entrar otra vez']],
])('quien no es de la de madrugada entra a escuchar, y pedirlo va después: %s', async (...caso) => {
  const [, hora, cambios, esperados] = caso
  Object.assign(quien, cambios)
  await abrir(true, `2027-01-07T${hora}`)
  expect(botones().slice(0, esperados.length)).toEqual(esperados)
})

test.each([
  ['Entrar a escuchar', {}],
  ['Abrir la reunión', { miembro: ['voz'], dueno: true }],
])('«%s» lleva a la llamada, y no a mirarla desde fuera', async (boton, cambios) => {
  Object.assign(quien, cambios)
  usarPresentes.setState({ voz: [] })
  await abrir(true, '2027-01-07T05:10')
  await hacer(() => void fireEvent.click(screen.getByRole('button', { name: boton })))
  expect(onEntrar).toHaveBeenLastCalledWith('devocional-madrugada', expect.anything(), '06:00', true)
  usarPresentes.setState({}, true)
})

test.each([
  ['sin cuenta', { uid: null }, 'Crear mi cuenta para unirme'],
  ['sin perfil', { perfil: null }, 'Completar mi perfil para unirme'],
  ['a la de madrugada se entra pidiéndolo', {}, 'Pedir entrar a la sala'],
  ['quien lleva la aplicación no se lo pide a sí misma', { dueno: true }, 'Unirme'],
  ['mientras no contestan, sólo queda esperar', { solicitud: pedida }, undefined],
  ['si dijeron que no', { solicitud: { ...pedida, estado: 'rechazada' } }, 'Volver a pedir entrar'],
  ['si la quitaron', { quitada: true, solicitud: { estado: 'rechazada' } }, 'Pedir entrar otra vez'],
  ['si la quitaron y lo pidió otra vez', { quitada: true, solicitud: pedida }, undefined],
  ['sin sala, a quien ya es parte no se le ofrece entrar', { miembro: ['voz'] }, 'Que me suene a su hora'],
])('%s', async (_caso, cambios, boton) => {
  Object.assign(quien, cambios)
  await abrir()
  const [primero] = botones()
  // Sin nada que hacer en ella, el primer botón ya es la fila de otra comunidad.
  if (boton) expect(primero).toBe(boton)
  else expect(primero).toMatch(/Oración y ayuno/)
})

test('a quien dijo que tiene menos de 18 no se le ofrece crear una cuenta', async () => {
  quien.uid = null
  usarMenorAqui.setState({ hasta: Date.now() + 1e6 })
  await abrir()
  usarMenorAqui.setState({ hasta: 0 })
  expect(botones()).not.toContain('Crear mi cuenta para unirme')
  screen.getByText(/^La sala es para mayores de 18/)
})

test('lo que se pidió se ve también sin abrir la comunidad', async () => {
  quien.solicitud = pedida
  await abrir(false, '2027-01-08T12:00')
  expect(screen.getByRole('button', { name: /Devocionales/ }).textContent).toContain('solicitud enviada')
})

test('quien paró a crear su cuenta para unirse, al volver ya está unido', async () => {
  quien.uid = null
  await abrir(true, '2027-01-08T12:00')
  fireEvent.click(screen.getByRole('button', { name: 'Crear mi cuenta para unirme' }))
  cleanup()
  quien.uid = 'ana'
  quien.miembro = []
  await abrir(true, '2027-01-08T12:00')
  expect(unirmeA).toHaveBeenCalledExactlyOnceWith('oracion', quien.perfil)
})

test('a quien le suena se le dice, aunque aún no la hayan admitido', async () => {
  quien.solicitud = pedida
  const alarma = { id: 'a', sala: 'devocional-madrugada', activo: true, hora: '05:00' }
  cambiarDocumento(datos => ({ ...datos, rutina: [alarma] as typeof datos.rutina }))
  await abrir()
  screen.getByText('✓ Te suena a las 05:00')
  cambiarDocumento(datos => ({ ...datos, rutina: [] }))
})

test('la reunión privada sólo existe para los invitados', async () => {
  await abrir()
  expect(screen.queryByText('Reunión semanal de oración')).toBeNull()
  quien.invitado = true
  await hacer(() => void dispatchEvent(new Event(CAMBIO_DE_COMUNIDAD)))
  expect(screen.queryByText('Reunión semanal de oración')).not.toBeNull()
  // No haber podido preguntar no retira la invitación.
  quien.invitado = null
  await hacer(() => void dispatchEvent(new Event(CAMBIO_DE_COMUNIDAD)))
  expect(screen.queryByText('Reunión semanal de oración')).not.toBeNull()
})

test('a quien retiran la invitación se le dice, y su alarma de esa reunión calla', async () => {
  const avisos: string[] = []
  const apuntar = ({ detail }: CustomEvent<{ texto: string }>) => void avisos.push(detail.texto)
  addEventListener('pradelo:aviso', apuntar)
  const alarma = { id: 'a', sala: 'oracion-semanal', activo: true }
  cambiarDocumento(datos => ({ ...datos, rutina: [alarma] as typeof datos.rutina }))
  Object.assign(quien, { invitado: true, miembro: ['semanal'] })
  await abrir()
  Object.assign(quien, { invitado: false, miembro: [] })
  for (const _vez of [1, 2]) await hacer(() => void dispatchEvent(new Event(CAMBIO_DE_COMUNIDAD)))
  removeEventListener('pradelo:aviso', apuntar)
  expect(avisos).toEqual([
    expect.stringMatching(/^Ya no estás en «Reunión semanal.*ya no te suena.*invitación/),
  ])
  expect(leerDocumento().rutina).toEqual([])
})

test.each([
  ['se la negaron', 'Todavía no', /^Tu solicitud anterior no fue aprobada: «Todavía no»/],
  ['la quitaron y ya puede volver', 'Puedes volver', /^Puedes volver\.$/],
])('quien puede pedirlo otra vez lee por qué: %s', async (_caso, motivo, frase) => {
  quien.solicitud = { ...pedida, estado: 'rechazada', motivo }
  await abrir()
  screen.getByText(frase)
})

test('la que está reunida va delante a cualquier hora, y unirse a ella es entrar', async () => {
  usarPresentes.setState({ oracion: [{ uid: 'eva', nombre: 'Eva', enLlamada: true }] }, true)
  await abrir(true, '2027-01-07T04:50')
  expect(screen.getByRole('heading').textContent).toBe('Oración y ayuno')
  await hacer(() => void fireEvent.click(screen.getByRole('button', { name: 'Unirme y entrar ahora' })))
  expect(unirmeA).toHaveBeenCalledWith('oracion', quien.perfil)
  expect(onEntrar).toHaveBeenCalledWith('oracion-ayuno', 'Oración y ayuno', '20:00', true)
  expect(botones()[0]).toBe('Entrar ahora')
  // Se fueron: manda otra vez el reloj.
  act(() => usarPresentes.setState({}, true))
  expect(screen.getByRole('heading').textContent).toBe('Devocionales 5\u00a0a.\u00a0m.')
})

test.each([
  ['no', /^¡Aprobaron tu entrada!.*que no te suene/],
  ['si', /^¡Aprobaron tu entrada!.*suena con Pradelo abierto/],
])('a quien admitieron se le apunta como lo pidió, y se le dice: que suene, %s', async (alarma, dicho) => {
  quien.miembro = []
  quien.solicitud = { estado: 'aprobada', alarma }
  await abrir()
  expect(unirmeA).toHaveBeenCalledExactlyOnceWith('voz', quien.perfil, { alarma })
  expect(screen.getByText(dicho).getAttribute('role')).toBe('status')
})

test('a quien admitieron y no se pudo apuntar no se le dice que lo revisan, y prueba otra vez', async () => {
  quien.miembro = []
  quien.solicitud = { estado: 'aprobada', alarma: 'no' }
  unirmeA.mockRejectedValueOnce(new Error('sin-conexion'))
  await abrir()
  screen.getByText('Ya te dejaron entrar.')
  await hacer(() => void fireEvent.click(screen.getByRole('button', { name: 'Probar otra vez' })))
  expect(unirmeA).toHaveBeenLastCalledWith('voz', quien.perfil, { alarma: 'no' })
  expect(botones()[0]).toBe('Que me suene a su hora')
})

test('sin poder preguntar ni saberlo de antes, no se le ofrece unirse a donde quizá ya está', async () => {
  quien.miembro = null
  await abrir()
  screen.getByText(/^No se pudo mirar en cuáles estás/)
  expect(screen.queryByText(/Unirme|Pedir entrar/)).toBeNull()
})

test('sin poder preguntar, quien era parte lo sigue siendo y nadie entra solo', async () => {
  quien.miembro = ['oracion']
  await abrir()
  cleanup()
  quien.miembro = null
  quien.solicitud = { estado: 'aprobada', alarma: 'si' }
  await abrir(false, '2027-01-08T12:00')
  expect(botones()[0]).toBe('Que me suene a su hora')
  expect(unirmeA).not.toHaveBeenCalled()
})

test('lo que se sabe cuando ya salió de su cuenta no queda en el teléfono', async () => {
  const respuesta = Promise.withResolvers<null>()
  Object.assign(quien, { invitado: true, miembro: ['semanal'], solicitud: respuesta.promise })
  await abrir()
  await hacer(() => {
    quien.uid = null
    respuesta.resolve(null)
  })
  expect(localStorage.getItem('pradelo.juntos.sitios')).toBeNull()
})
