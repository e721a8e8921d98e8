/*
 * Exercises the control panel and its summary card through what they render, with the modules that
 * reach the server replaced by stubs. Tests steer the stubs through two mutable objects, portero
 * and hay, which beforeEach resets along with the cached questions, localStorage, the session and
 * a fake clock. A test sets an answer, opens a screen or calls elPanel directly, and uses esperar
 * to let promises and effects settle. Several cases hold an answer back on purpose to check what
 * happens when replies arrive out of order.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { entendido } from '../../mantenimiento/buzon/buzon.ts'
import type { DatosPanel, ReporteBuzon } from '../../mantenimiento/metricas/datosPanel.ts'
import { usarCuenta } from '../../nube/sesion.ts'
import { vaciarPreguntas } from '../../shell/cargar/pregunta.ts'
import { NADA_POR_ATENDER, ponerPorAtender, usarSesion } from '../../shell/estado/sesion.ts'
import { NOCHE, PRIMER_DIA } from '../pruebas/primerDia.ts'
import { AccesoPanel } from './AccesoPanel.tsx'
import { decidirReporte, elPanel } from './elPanel.ts'
import { PantallaConsumo } from './PantallaConsumo.tsx'
import { abrirPanel } from './sitio.ts'

/** Lo que se le pide al portero, y cómo contesta. */
const portero = vi.hoisted(() => ({
  // Lives in vi.hoisted because the vi.mock factories are lifted above the imports and need it
  // ready. This rejection is only a starting value: beforeEach replaces it.
  leer: (_dia?: string): Promise<unknown> => Promise.reject(new Error('sin-red')),
  marcar: (): Promise<void> => Promise.resolve(),
  pedidos: [] as (string | undefined)[],
}))
// The stubs look up portero at call time, so a test can swap leer or marcar half way and the next
// call takes the new one. The day is noted before answering, so failed and hanging reads count
// too.
vi.mock('../../mantenimiento/metricas/panel.ts', () => ({
  leerPanel: (dia?: string) => {
    portero.pedidos.push(dia)
    return portero.leer(dia)
  },
  marcarReporte: () => portero.marcar(),
}))
/** Lo que hay en el buzón, y lo que falta por poner. */
const hay = vi.hoisted(() => ({ avisos: [] as object[] | null, telefonos: true }))
vi.mock('../../nube/portero.ts', () => ({
  async pedirAlPortero() {
    // null means the mailbox cannot be read, while an empty list means it was read and nobody is
    // waiting.
    if (!hay.avisos) throw new Error('sin-red')
    return { mensajes: hay.avisos }
  },
}))
// The real pregunta is imported inside the factory, which runs hoisted and cannot lean on the
// imports at the top. The value is inverted: telefonos true answers that none are missing.
vi.mock('../../comunidad/ayuda/contactos.ts', async () => {
  const { pregunta } = await import('../../shell/cargar/pregunta.ts')
  return { faltanTelefonos: pregunta(async () => !hay.telefonos, { dura: 0 }) }
})
vi.mock('../../devocional/textoQueToca.ts', async () => {
  const { pregunta } = await import('../../shell/cargar/pregunta.ts')
  return { elTextoQueToca: pregunta(async () => ({ cuando: 'mañana', texto: {} }), { dura: 0 }) }
})
// With alDia true and neither hay nor fallo, the backup adds nothing to what is waiting.
vi.mock('../vistas/respaldo/estado.ts', async () => {
  const { pregunta } = await import('../../shell/cargar/pregunta.ts')
  const estadoDelRespaldo = pregunta(async () => ({}), { dura: 0 })
  return { estadoDelRespaldo, leerRespaldo: () => ({ alDia: true }) }
})
vi.mock('../../escuela/social/escuelaSocial.ts', () => ({ leerModeracion: async () => null }))

const REPORTE: ReporteBuzon = {
  id: 'r1',
  estado: 'nuevo',
  automatico: false,
  nombre: 'Rosa Méndez',
  uid: 'rosa',
  en: NOCHE,
  aparato: 'moto g',
  version: '7.4',
  capturas: 0,
  texto: 'No suena',
}
const conReporte: DatosPanel = { ...PRIMER_DIA, reportes: [REPORTE] }
/**
 * Only the day of the report changes, so the heading on screen tells which answer is being shown.
 */
const deDia = (dia = '2027-01-05'): DatosPanel => ({
  ...PRIMER_DIA,
  reporteDia: { ...PRIMER_DIA.reporteDia!, dia },
})

beforeEach(() => {
  vi.useFakeTimers({ now: NOCHE })
  // Answers are remembered outside the components, so without this one test would start with what
  // another one read.
  vaciarPreguntas()
  localStorage.clear()
  // The second argument replaces the whole state instead of merging into it.
  usarCuenta.setState({ uid: 'yo' }, true)
  portero.pedidos = []
  portero.leer = async () => PRIMER_DIA
  portero.marcar = async () => {}
  Object.assign(hay, { avisos: [], telefonos: true })
  usarSesion.setState({ porAtender: NADA_POR_ATENDER, contados: true })
})
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

/**
 * Even with 0 ms, timers already due and pending promises get to run.
 */
async function esperar(ms = 0) {
  await act(async () => void (await vi.advanceTimersByTimeAsync(ms)))
  // Lo que hay que preguntar se pregunta después de pintar.
  await act(async () => void (await vi.advanceTimersByTimeAsync(0)))
}
const boton = (name: string | RegExp) => screen.getByRole('button', { name })
async function tocar(name: string | RegExp) {
  fireEvent.click(boton(name))
  await esperar()
}
async function abrir(vista?: Parameters<typeof abrirPanel>[0]) {
  // Goes before rendering because it also resets the section, day and person left by an earlier
  // test.
  abrirPanel(vista)
  render(<PantallaConsumo onVolver={() => {}} />)
  await esperar()
}
const donde = () => boton(/^Secciones del panel/).getAttribute('aria-label')

test('se abre por el buzón si alguien espera, y quien decide el último sigue ahí', async () => {
  portero.leer = async () => conReporte
  await abrir()
  expect(donde()).toBe('Secciones del panel: Buzón')
  // No section was chosen, so decidirReporte fixes 'buzon' first. Otherwise, with no new reports
  // left, the panel would move to today's section.
  await act(() => decidirReporte(REPORTE, 'aprobado'))
  expect(donde()).toBe('Secciones del panel: Buzón')
  // El panel llega aparte.
  await vi.waitFor(() => screen.getByText('Buzón al día'))
})

test('una decisión no la deshace una lectura de antes; si no se pudo mandar, vuelve', async () => {
  portero.leer = async () => conReporte
  await elPanel()
  const estado = () => elPanel.sabida().carga.valor?.datos.reportes[0].estado
  let responder = (_datos: DatosPanel) => {}
  portero.leer = () => new Promise(resolver => (responder = resolver))
  // Starts another read although one has just finished, and it hangs until responder is called.
  const leyendo = elPanel.conVigencia(0)()
  const decidiendo = decidirReporte(REPORTE, 'aprobado')
  // This answer still carries the report as 'nuevo' and arrives after the decision was made.
  responder(conReporte)
  await leyendo
  expect(estado()).toBe('aprobado')
  await decidiendo
  expect(estado()).toBe('aprobado')

  portero.marcar = () => Promise.reject(new Error('portero-500'))
  await decidirReporte(REPORTE, 'descartado')
  // It goes back to the last decision that was sent, not to 'nuevo'.
  expect(estado()).toBe('aprobado')
})

test('de dos decisiones seguidas queda la segunda, tarde lo que tarde y falle o no la primera', async () => {
  portero.leer = async () => conReporte
  await elPanel()
  const estado = () => elPanel.sabida().carga.valor?.datos.reportes[0].estado
  for (const acabar of ['resolve', 'reject'] as const) {
    const primera = Promise.withResolvers<void>()
    portero.marcar = () => primera.promise
    const una = decidirReporte(REPORTE, 'aprobado')
    // Lets the first decision reach marcar before the stub is swapped; otherwise it would take the
    // instant one and nothing would be held back.
    await esperar()
    portero.marcar = async () => {}
    const otra = decidirReporte(REPORTE, 'resuelto')
    await esperar()
    // The second is already visible although it is still queued behind the first.
    expect(estado()).toBe('resuelto')
    // In the second round this rejects, and undoing the first must not drag the second along.
    primera[acabar]()
    await Promise.all([una, otra])
    expect(estado()).toBe('resuelto')
  }
})

test('una lectura que falla tapa el panel, y lo que se escribía sigue ahí al volver', async () => {
  await abrir('proyeccion')
  const campo = () => screen.getByLabelText<HTMLInputElement>(/Cuántas personas/)
  fireEvent.input(campo(), { target: { value: '1.500 personas' } })
  expect(campo().value).toBe('1.500')
  portero.leer = () => Promise.reject(new Error('sin-red'))
  // A minute is enough for the open panel to read again by itself, now without success.
  await esperar(60_000)
  screen.getByText('No se pudo leer. Mira tu conexión.')
  // The field is hidden through an ancestor, not unmounted, which is why its text survives to the
  // end of the test.
  expect(campo().closest('[hidden]')).not.toBeNull()
  // elPanel picks its message by this exact error text.
  portero.leer = () => Promise.reject(new Error('solo-dueno'))
  await tocar('Reintentar')
  screen.getByText('Sólo el dueño ve el panel.')
  portero.leer = async () => PRIMER_DIA
  await tocar('Reintentar')
  expect(screen.queryByRole('button', { name: 'Reintentar' })).toBeNull()
  expect(campo().closest('[hidden]')).toBeNull()
  expect(campo().value).toBe('1.500')
})

test('el reporte de un día no sale bajo otro, llegue cuando llegue', async () => {
  portero.leer = async dia => deDia(dia)
  await abrir('dia')
  let deAyer = (_datos: DatosPanel) => {}
  // Only the request with a day hangs; today's is answered at once.
  portero.leer = dia => (dia ? new Promise(resolver => (deAyer = resolver)) : Promise.resolve(deDia()))
  await tocar('Ayer')
  expect(portero.pedidos).toEqual([undefined, '2027-01-04'])
  expect(screen.queryByText(/^Reporte del martes/)).toBeNull()
  await tocar('Hoy')
  expect(portero.pedidos.at(-1)).toBeUndefined()
  // Yesterday's answer lands when today is chosen again, and must not replace it.
  deAyer(deDia('2027-01-04'))
  await esperar()
  screen.getByText('Reporte del martes, 5 de enero')
})

test('de madrugada, el aviso del reporte abre el del día que acabó, aunque se acabe de leer el de hoy', async () => {
  // Half past midnight on the 6th in Caracas, when the finished report is still that of the 5th.
  vi.setSystemTime(Date.parse('2027-01-06T00:30-04:00'))
  portero.leer = async (dia = '2027-01-06') => deDia(dia)
  await elPanel()
  await abrir('dia')
  // The first request is the direct read, the second the dated one from abrirPanel: a fresh answer
  // for today does not serve for another day.
  expect(portero.pedidos).toEqual([undefined, '2027-01-05'])
  expect(boton('Ayer').getAttribute('aria-pressed')).toBe('true')
  screen.getByText('Reporte del martes, 5 de enero')
})

test('las columnas se eligen también con el teclado, y dicen su día', async () => {
  // Readings grow by 100 per day, so each column has its own label: the last is 3000 and the one
  // before it 2900.
  const dias = PRIMER_DIA.dias.map(({ dia }, i) => ({ dia, campos: { lecturas: 100 * (i + 1) } }))
  portero.leer = async () => ({ ...PRIMER_DIA, dias })
  await abrir('resumen')
  const hoy = boton('5 ene: 3 mil lecturas')
  fireEvent.keyDown(hoy, { key: 'ArrowLeft' })
  const ayer = boton('4 ene: 2,9 mil lecturas')
  // Only the chosen column stays in the tab order, so both attributes have to move together.
  expect([hoy, ayer].map(dia => [dia.getAttribute('aria-pressed'), dia.tabIndex])).toEqual([
    ['false', -1],
    ['true', 0],
  ])
  expect(document.activeElement).toBe(ayer)
})

// Each row holds the case, the age in seconds, the reads expected and the final text. The ages sit
// one second either side of two minutes.
test.each([
  ['lo de hace 119 s basta', 119, 0, /7 conectadas hoy · 3 más que ayer/],
  ['lo de hace 121 s se lee otra vez', 121, 1, /1 conectada hoy/],
])('la tarjeta de Más: %s', async (_caso, segundos, lecturas, dice) => {
  const guardado = {
    texto: 'Todo en calma',
    tono: 'bien',
    personas: 7,
    comparado: '3 más que ayer',
    serie: [7],
  }
  const en = NOCHE - segundos * 1000
  localStorage.setItem('pradelo:panel-resumen', JSON.stringify({ ...guardado, reportesNuevos: 0, en }))
  render(<AccesoPanel />)
  // What was saved is shown at once in both cases, before any new read answers.
  expect(boton(/Panel de control/).textContent).toContain('7 conectadas hoy')
  await vi.waitFor(() => expect(portero.pedidos).toHaveLength(lecturas))
  await esperar()
  expect(boton(/Panel de control/).textContent).toMatch(dice)
})

test('sin red, la tarjeta de Más no llama de hoy a lo de ayer', () => {
  const ayer = { texto: 'Todo en calma', tono: 'bien', personas: 7, comparado: '3 más que ayer', serie: [7] }
  // Exactly 24 hours earlier, so the summary belongs to 4 January.
  const en = NOCHE - 86_400_000
  localStorage.setItem('pradelo:panel-resumen', JSON.stringify({ ...ayer, reportesNuevos: 0, en }))
  render(<AccesoPanel />)
  // Checked right after rendering, before a read can answer. textContent joins the pieces without
  // a space, and 'Abrir' straight after the date shows that the comparison with yesterday is left
  // out.
  expect(boton(/Panel de control/).textContent).toContain('7 conectadas el 4 eneAbrir')
})

const PIDE_ROSA = {
  id: 'delicada-ayuda/rosa/1-yo',
  tipo: 'importante',
  titulo: 'Rosa Méndez necesita hablar contigo',
  texto: '',
  en: NOCHE,
  pidio: NOCHE,
  persona: { uid: 'rosa', nombre: 'Rosa Méndez' },
}

test('quien pide ayuda va delante de lo demás también tras «Entendido», y su nombre no se guarda con el resumen', async () => {
  hay.avisos = [PIDE_ROSA]
  // Acknowledged before anything is rendered: the request must lead all the same.
  entendido(PIDE_ROSA)
  portero.leer = async () => conReporte
  render(<AccesoPanel />)
  await vi.waitFor(() => expect(boton(/Panel de control/).textContent).toMatch(/Rosa pidió ayuda a las/))
  boton('Hablar con Rosa')
  for (const clave of ['pradelo:panel-resumen', 'pradelo:panel-falta'])
    expect(localStorage.getItem(clave)).not.toContain('Rosa')
  // Removes the card so that its buttons are not found together with those of the panel.
  cleanup()

  await abrir()
  // There is a new report too, but a request for help wins over opening on the mailbox.
  expect(donde()).toBe('Secciones del panel: Hoy')
  screen.getByRole('heading', { name: /^Rosa pidió ayuda a las .* Llámale\.$/ })
  screen.getByText('Después: 1 reporte por decidir.')
})

test('sólo hay calma cuando se sabe que nada espera', async () => {
  // While the counts are not confirmed, zeros are dropped as unknown, so calm cannot be claimed.
  usarSesion.setState({ contados: false })
  await abrir('resumen')
  screen.getByRole('heading', { name: 'Aún no se sabe si algo espera' })
  act(() => usarSesion.setState({ contados: true }))
  screen.getByRole('heading', { name: 'Todo en calma' })
  hay.avisos = null
  // Forgets the earlier good answer; with the mailbox now failing, the number of requests becomes
  // unknown instead of 0.
  vaciarPreguntas()
  await esperar()
  screen.getByRole('heading', { name: 'Aún no se sabe si algo espera' })
  hay.avisos = []
  vaciarPreguntas()
  await esperar()
  screen.getByRole('heading', { name: 'Todo en calma' })
  act(() => ponerPorAtender('escuela', 1))
  screen.getByRole('heading', { name: '1 comentario de la escuela por revisar' })
  cleanup()
  hay.telefonos = false
  await abrir('resumen')
  screen.getByRole('heading', { name: 'Faltan los teléfonos de ayuda' })
  screen.getByText('Después: 1 comentario de la escuela por revisar.')
})
