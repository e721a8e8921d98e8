/*
 * Plays whole visits to the wake-up question and to a friend's invitation: the clock is fixed, the
 * page is rendered, buttons are tapped by their visible name, and then the texts and the alarms
 * due in the next 24 hours are checked. The stores live outside the components and are shared by
 * all the tests, so they are reset around each one. What a test wants found on arrival, such as
 * storage, session or network answers, has to be in place before `llegar` renders.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import publicada from '../../../publico/comunidad.json'
import { aQueVenia, olvidarAQueVenia, recordarAQueVenia } from '../../comunidad/comunidades/aQueVenia.ts'
import { datosIniciales } from '../../documento/documento.ts'
import { leerDocumento, reemplazarDocumento } from '../../documento/usarDocumento.ts'
import { marcarSesion } from '../../nube/sesion.ts'
import { usarMenorAqui } from '../../personas/cuenta/menores.ts'
import { porSonar } from '../../rutina/alarmas/porSonar.ts'
import { cerrarAlarma, revisarAlarmas } from '../../rutina/alarmas/sonar.ts'
import { CapaConfirmacion } from '../../shell/avisos/CapaConfirmacion.tsx'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { usarCierres } from '../../shell/estado/cierres.ts'
import { CLAVE_CON_QUIEN } from '../../shell/estado/conQuien.ts'
import { horaDe } from '../../shell/minutos.ts'
import { CapaTutoriales } from '../capas/CapaTutoriales.tsx'
import { Invitacion } from './Invitacion.tsx'
import { entrarYa } from './pedirCuenta.ts'
import { TeDespierto } from './TeDespierto.tsx'
import { hayPregunta, usarTeDespierto } from './teDespierto.ts'

/**
 * The next 05:00 meeting is tomorrow's, 19 hours away.
 */
const DIEZ_DE_LA_MANANA = '2027-01-01T10:00-04:00'
const TRES_Y_MEDIA = '2027-01-01T03:30-04:00'

beforeEach(() => {
  // The hours on screen and in `horaDe` are local: with another zone, 05:00 would read differently
  // on each machine.
  vi.stubEnv('TZ', 'America/Caracas')
  vi.useFakeTimers()
  // Each call builds a new Response, because a body can be read just once.
  vi.stubGlobal('fetch', async () => new Response('{"vienen":12}'))
  localStorage.clear()
  sessionStorage.clear()
  // With the community already stored, the meeting hour is known without the network; its date is
  // later than the clock of any test here.
  localStorage.setItem('brisel.comunidad', JSON.stringify(publicada))
  localStorage.setItem('brisel.comunidad.fecha', `${Date.parse('2028-01-01')}`)
  // The store looks at localStorage only when it is created, so emptying storage does not bring
  // the question back.
  usarTeDespierto.setState({ paso: 'por-contestar' })
  usarMenorAqui.setState({ hasta: 0 })
})
afterEach(() => {
  cleanup()
  olvidarAQueVenia()
  // `true` replaces the whole state instead of merging, so a tutorial or invitation left open does
  // not reach the next test.
  usarCapas.setState({}, true)
  usarCierres.setState({}, true)
  vi.unstubAllEnvs()
  vi.unstubAllGlobals()
  vi.useRealTimers()
})

/**
 * Moves the clock and lets pending promises settle, inside `act` so that the page is up to date
 * when it returns.
 */
const pasar = (ms: number) => act(async () => void (await vi.advanceTimersByTimeAsync(ms)))
/**
 * Throws unless exactly one button has that name; the 800 ms give time to whatever the tap sets
 * off.
 */
const tocar = async (nombre: string | RegExp) => {
  fireEvent.click(screen.getByRole('button', { name: nombre }))
  await pasar(800)
}
/**
 * The initial document has nothing of the person's own, which `hayPregunta` requires. It neither
 * unmounts an earlier page nor resets the step, so whoever arrives twice calls `cleanup` in
 * between.
 */
async function llegar(cuando: string) {
  vi.setSystemTime(new Date(cuando))
  reemplazarDocumento(datosIniciales())
  render(
    <>
      <TeDespierto />
      <CapaTutoriales />
    </>,
  )
  await pasar(10_000)
}
/** Lo que sonará en las próximas 24 horas. */
const sonara = () => {
  const ahora = Date.now()
  return porSonar(leerDocumento(), [], ahora, ahora + 86_400_000).map(
    ({ momento, suceso: { nombre, sala } }) => [horaDe(new Date(momento)), nombre, sala],
  )
}

test('con un toque hay una alarma, suena una vez y a la hora que se dijo', async () => {
  await llegar(DIEZ_DE_LA_MANANA)
  expect(sonara()).toEqual([])
  screen.getByText(/^La última vez fueron 12\./)
  await tocar('Sí, despiértame')
  screen.getByRole('heading', { name: 'mañana a las 05:00 te suena, con la pantalla encendida.' })
  // From 10:00 the 24-hour window takes in a single 05:00, so one row means the alarm was not
  // added twice.
  expect(sonara()).toEqual([['05:00', 'Devocionales 5 a. m.', 'devocional-madrugada']])
  await tocar('Ahora no')
  expect(hayPregunta()).toBe(false)
  await pasar(10_000)
  expect(usarCapas.getState().tutorial).toBeUndefined()
})

test.each([
  ['de día', DIEZ_DE_LA_MANANA, [['10:05', '⏰ Alarma de prueba', undefined]]],
  ['de noche no suena nada', TRES_Y_MEDIA, []],
])('a quien dice que ahora no se le enseña cómo se hace, y no antes: %s', async (_caso, cuando, suena) => {
  await llegar(cuando)
  expect(usarCapas.getState().tutorial).toBeUndefined()
  await tocar('Ahora no')
  // By day the trial alarm lands five minutes after arriving, 10:00 to 10:05; at 03:30
  // `callaDeNoche` keeps `ahoraNo` from adding it.
  expect(sonara()).toEqual(suena)
  await pasar(4000)
  expect(usarCapas.getState().tutorial).toBe('alarma')
})

test('sin saber cuándo se juntan no se pregunta nada', async () => {
  // Removes the community that the setup stored; as the network fails too, no meeting hour is left
  // to ask about.
  localStorage.clear()
  vi.stubGlobal('fetch', async () => Response.error())
  await llegar(DIEZ_DE_LA_MANANA)
  expect(hayPregunta()).toBe(false)
})

test.each([
  ['con cuenta se sabe que se cerró', true, 0],
  ['sin ella, que ya no hay nadie', false, 3],
])('a la reunión que acabó antes de su hora no se ofrece entrar: %s', async (_caso, conCuenta, reunidos) => {
  marcarSesion(conCuenta)
  vi.stubGlobal('fetch', async () => new Response(JSON.stringify({ vienen: 12, reunidos })))
  await llegar('2027-01-01T05:30-04:00')
  screen.getByRole('button', { name: 'Entrar' })
  // With an account the ending arrives through the store of closings; without one, only through
  // the next count, which falls from 3 to 0.
  if (conCuenta)
    act(() => usarCierres.setState({ 'devocional-madrugada': Date.parse('2027-01-01T05:02-04:00') }))
  else vi.stubGlobal('fetch', async () => new Response('{"vienen":12,"reunidos":0}'))
  // The count is asked for again every 60 seconds, so a full minute has to pass before the change
  // can be noticed.
  await pasar(60_000)
  // Y lo que contestan a lo que se preguntó.
  await pasar(1000)
  expect(screen.queryByRole('button', { name: /^Entrar/ })).toBeNull()
  screen.getByText(/^mañana a las 05:00 oran juntos/)
  // The shared cleanup does not touch the session, so a test that opens it closes it again.
  marcarSesion(false)
})

test.each([
  ['media hora antes', '2027-01-01T04:30-04:00', 0, 'A las 05:00 oran juntos. ¿Entras?'],
  ['a la hora, aunque aún no la hayan abierto', '2027-01-01T05:00-04:00', 0, /^Es la hora/],
  ['mientras oran, sea o no su hora', DIEZ_DE_LA_MANANA, 3, 'Están orando ahora. ¿Entras?'],
])('a quien llega despierto se le pregunta si entra: %s', async (_caso, cuando, reunidos, pregunta) => {
  vi.stubGlobal('fetch', async () => new Response(JSON.stringify({ vienen: 12, reunidos })))
  await llegar(cuando)
  screen.getByRole('heading', { name: pregunta })
  await tocar('Entrar')
  // Without an account, entering only notes the room and asks for the account; the question stays
  // there, which is why it can still be answered below.
  expect(aQueVenia()).toMatchObject({ sala: DEVOCIONAL.canal })
  // Y a quien hoy no, por la siguiente.
  await tocar('Ahora no')
  screen.getByRole('heading', { name: 'mañana a las 05:00 oran juntos. ¿Te despierto?' })
})

test('a quien ya está despierto y prefiere ir mañana no le suena dentro de cinco minutos', async () => {
  await llegar('2027-01-01T04:55-04:00')
  await tocar('Despiértame mañana')
  screen.getByRole('heading', { name: /^mañana a las 05:00 te suena/ })
  // At 04:55 the window closes at 04:55 tomorrow, just short of the next 05:00, so an empty list
  // proves that today's will not ring.
  expect(sonara()).toEqual([])
  // An empty list would also fit having no alarm at all; from noon the window does reach
  // tomorrow's 05:00.
  vi.setSystemTime(new Date('2027-01-01T12:00-04:00'))
  expect(sonara()).toHaveLength(1)
})

test('a quien es de la comunidad y ya está despierta no se le pregunta si la despierto: entra', async () => {
  marcarSesion(true)
  localStorage.setItem('pradelo.juntos.sitios', '{"voz":{"es":"dentro"}}')
  await llegar('2027-01-01T04:49-04:00')
  screen.getByRole('button', { name: 'Entrar' })
  cleanup()
  // Después de haber ido, se habla de mañana.
  const gente = [{ uid: 'eva', nombre: 'Eva' }]
  // The record of whom they prayed with carries today's date, and at 06:10 it turns the offer from
  // entering to tomorrow's alarm.
  localStorage.setItem(CLAVE_CON_QUIEN, JSON.stringify({ canal: DEVOCIONAL.canal, dia: '2027-01-01', gente }))
  await llegar('2027-01-01T06:10-04:00')
  screen.getByRole('button', { name: 'Sí, despiértame' })
  marcarSesion(false)
})

test('a quien entró como invitada y pidió su alarma se le cuenta que oró, y por qué mañana aún no le suena', async () => {
  marcarSesion(true)
  const solicitud = { estado: 'pendiente', alarma: 'si' }
  localStorage.setItem('pradelo.juntos.sitios', JSON.stringify({ voz: { es: 'por-admitir', solicitud } }))
  const gente = [{ uid: 'marta', nombre: 'Marta' }]
  localStorage.setItem(CLAVE_CON_QUIEN, JSON.stringify({ canal: DEVOCIONAL.canal, dia: '2027-01-01', gente }))
  await llegar('2027-01-01T06:10-04:00')
  screen.getByRole('img', { name: 'Oraste con ellos esta mañana.' })
  screen.getByText('Hoy ya oraste')
  screen.getByText(/^La alarma que pediste llega cuando te acepten/)
  await tocar('Sí, despiértame')
  // The request is still pending, yet the alarm set here by hand counts at once.
  expect(sonara()).toHaveLength(1)
  // Y sigue siendo verdad con la alarma ya puesta.
  screen.getByRole('img', { name: 'Oraste con ellos esta mañana.' })
  marcarSesion(false)
})

test('con el enlace de un amigo, a quien tiene 17 años le suena a la misma hora, y sin sala', async () => {
  recordarAQueVenia({ sala: 'devocional-madrugada', de: 'Marta' })
  usarCapas.setState({ invitacion: 'reunion' })
  await llegar(DIEZ_DE_LA_MANANA)
  render(
    <>
      <Invitacion />
      <CapaConfirmacion />
    </>,
  )
  screen.getByText('Marta te invita')
  await pasar(0)
  // The 12 expected include the friend who invites, hence 11 more.
  screen.getByText('a orar juntos: Marta y 11 más')
  await tocar('Quiero ir: despiértame')
  expect(sonara()).toHaveLength(1)
  screen.getByRole('heading', { name: /^mañana a las 05:00 puedes venir/ })
  screen.getByText(/la pantalla encendida\. Al acostarte, aquí te digo cómo dejarla así\./)
  await tocar('Tengo menos de 18')
  await tocar('Sí')
  // Saying so takes away the alarm with a room and puts the question back; answering it again
  // gives one at the same hour without a room.
  expect(sonara()).toEqual([])
  cleanup()
  render(<TeDespierto />)
  await tocar('Despiértame mañana a las 05:00')
  expect(sonara()).toEqual([['05:00', 'Leer la Biblia y orar', undefined]])

  // Con el enlace de otro amigo tampoco se le pide una cuenta.
  cleanup()
  // Starts again without the alarm just set, so the one counted below comes from this second
  // invitation. The note about age is kept.
  reemplazarDocumento(datosIniciales())
  recordarAQueVenia({ sala: 'devocional-madrugada', de: 'Eva' })
  usarCapas.setState({ invitacion: 'reunion' })
  render(<Invitacion />)
  await tocar('Que me suene a su hora')
  expect(sonara()).toEqual([['05:00', 'Leer la Biblia y orar', undefined]])
  expect(usarCapas.getState().invitacion).toBeUndefined()
})

test('a quien acaba de decir que ahora no crea su cuenta no se le pide otra vez', async () => {
  recordarAQueVenia({ sala: 'devocional-madrugada', de: 'Marta' })
  usarCapas.setState({ invitacion: 'reunion' })
  await llegar('2027-01-01T04:55-04:00')
  cleanup()
  render(<Invitacion />)
  await tocar('Entrar ahora')
  await tocar('Ahora no')
  cleanup()
  render(<TeDespierto />)
  await pasar(1000)
  await tocar('Despiértame mañana')
  await tocar('Ahora no')
  expect(hayPregunta()).toBe(false)
  // The account layer would show up here as an open invitation.
  expect(usarCapas.getState().invitacion).toBeUndefined()
})

test('con el enlace de un amigo se entra en la reunión que hay ahora, aunque no sea su hora', async () => {
  vi.stubGlobal('fetch', async () => new Response('{"vienen":12,"reunidos":3}'))
  recordarAQueVenia({ sala: 'devocional-madrugada', de: 'Marta' })
  usarCapas.setState({ invitacion: 'reunion' })
  await llegar(DIEZ_DE_LA_MANANA)
  render(<Invitacion />)
  await pasar(1000)
  screen.getByText('ahora mismo')
  await tocar('Entrar ahora')
  expect(sonara()).toEqual([])
  screen.getByText('La reunión es ahora')
  // The friend's name is still there after asking to enter, together with the wish to go in with
  // voice.
  expect(aQueVenia()).toEqual({ sala: 'devocional-madrugada', de: 'Marta', conVoz: true })
})

test('de la reunión que es por invitación no se cuenta nada a quien no ha dicho quién es', async () => {
  recordarAQueVenia({ sala: 'oracion-semanal', de: 'Marta' })
  usarCapas.setState({ invitacion: 'reunion' })
  vi.setSystemTime(new Date(DIEZ_DE_LA_MANANA))
  render(<Invitacion />)
  await pasar(1000)
  screen.getByText('Entra con tu nombre')
  // Looks at the whole page, not just the dialog, after a second in which late answers could have
  // revealed the day or the hour.
  expect(document.body.textContent).not.toMatch(/semanal|lunes|20:00/i)
})

test('a quien despierta su alarma sin cuenta se le dice que la reunión es ahora, y no mañana', async () => {
  await llegar('2027-01-01T05:01-04:00')
  cleanup()
  // Of these four values `entrarYa` notes only the room and the voice when there is no account, so
  // the 06:00 read below does not come from here.
  entrarYa('devocional-madrugada', 'Devocional de la madrugada', '06:00', true)
  render(<Invitacion />)
  screen.getByText('La reunión es ahora, hasta las 06:00')
  expect(screen.getByRole('dialog').textContent).not.toMatch(/mañana/i)
  expect(aQueVenia()).toEqual({ sala: 'devocional-madrugada', conVoz: true })
})

test('quien se durmió con la oferta de oírla delante entra en la sala al despertar', async () => {
  await llegar('2027-01-01T21:10-04:00')
  await tocar('Sí, despiértame')
  vi.setSystemTime(new Date('2027-01-02T05:00-04:00'))
  // Changing the clock fires no timers, so the check that makes the alarm ring is called by hand.
  act(() => revisarAlarmas(new Date(), { tecleando: false, enSala: false }))
  await act(async () => {
    cerrarAlarma()
    entrarYa(DEVOCIONAL.canal)
  })
  await pasar(1000)
  expect(aQueVenia()).toEqual({ sala: DEVOCIONAL.canal })
  // While the step is «puesta» there is a question whatever the document holds, so false means
  // that the offer to hear the alarm was withdrawn.
  expect(hayPregunta()).toBe(false)
})
