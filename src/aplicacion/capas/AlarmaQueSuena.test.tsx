/*
 * Runs the alarm layer against a fake clock, with the alarm screen swapped for plain buttons and
 * the tone for spies, while the queue, the document and the marks are the real ones. A typical
 * test saves a document, opens the application at a given time, lets minutes pass, presses a
 * button and looks at the heading and at what was recorded. Each opening reloads the modules, so
 * memory starts afresh and localStorage is what carries over. That is why saving goes before
 * opening, and stores are imported after it.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import publicada from '../../../publico/comunidad.json'
import type { PropsAlarma } from '../../rutina/sonando/PantallaAlarma.tsx'

vi.mock('../../rutina/sonando/PantallaAlarma.tsx', () => ({
  // The heading joins the names of everything sounding at once, which lets a test tell one shared
  // ring from two in a row. The buttons call the handlers directly, so what is exercised is how
  // AlarmaQueSuena answers, not how the screen looks.
  PantallaAlarma: ({ disparo, otros = [], onCumplir, onPosponer, onSaltar, onEntrarEnSala }: PropsAlarma) => (
    <>
      <h1>{[disparo, ...otros].map(({ suceso }) => suceso.nombre).join(' y ')}</h1>
      <button type="button" onClick={onCumplir}>
        Empiezo ahora
      </button>
      <button type="button" onClick={() => onPosponer(10)}>
        10 minutos más
      </button>
      <button type="button" onClick={onSaltar}>
        Hoy no puedo
      </button>
      <button type="button" onClick={onEntrarEnSala}>
        Entrar
      </button>
    </>
  ),
}))

// Abrir la aplicación otra vez registra otra vez sus «plugins», y el de verdad protesta.
vi.mock('@capacitor/core', () => ({
  Capacitor: { isNativePlatform: () => false },
  registerPlugin: () => ({}),
}))

/**
 * vi.mock is moved to the top of the file, and vi.hoisted moves these spies up with it so that its
 * factory can use them. The factory returns this same object after each module reset, so the
 * assertions see the calls of whichever copy of the application is running.
 */
const timbre = vi.hoisted(() => ({ sonarTimbre: vi.fn(), pararTimbre: vi.fn(), timbreEnMarcha: () => false }))
vi.mock('../../shell/sonido/timbre.ts', () => timbre)

/**
 * 9 March 2026 is a Monday, which matters for the item that repeats on dias: [1]. The 30 minutes
 * set how long an alarm's own time lasts: one at 08:00 runs until 08:30.
 */
const tarea = { fecha: '2026-03-09', duracionMin: 30, categoria: 'fe', timbre: 'campana' }

beforeEach(() => void vi.useFakeTimers())
// The globals are restored before localStorage.clear() because one test replaces localStorage with
// a proxy that throws on any access, and clearing that would throw too. Unmounting goes first,
// while the timers are still the fake ones.
afterEach(() => {
  cleanup()
  vi.unstubAllGlobals()
  vi.unstubAllEnvs()
  localStorage.clear()
  vi.restoreAllMocks()
  vi.useRealTimers()
})

/** Abre la aplicación a esa hora, o la vuelve a abrir: sólo queda lo que guardó el teléfono. */
async function abrir(momento: string) {
  cleanup()
  // The time is set before importing and rendering, so that the first look at the alarms already
  // sees it. Without a zone in the string it is read as local time, the same way as the hours of
  // the tasks.
  vi.setSystemTime(new Date(momento))
  vi.resetModules()
  const { AlarmaQueSuena } = await import('./AlarmaQueSuena.tsx')
  render(<AlarmaQueSuena />)
  // Imported after the reset, it comes from the same copy of the modules as the component just
  // rendered. A leerDocumento kept from an earlier opening would go on reading the old copy.
  return (await import('../../documento/usarDocumento.ts')).leerDocumento
}

/**
 * Replaces the whole saved document, tasks and marks, but leaves other keys alone. An application
 * already open isn't told, hence the call to abrir that follows.
 */
const guardar = (...tareas: object[]) =>
  localStorage.setItem('brisel.datos', JSON.stringify({ version: 1, tareas, registros: {} }))
/**
 * Gives undefined when nothing sounds, since there is no heading to read.
 */
const loQueSuena = () => screen.queryByRole('heading')?.textContent
const pulsar = (nombre: string) => fireEvent.click(screen.getByText(nombre))
const pasar = (minutos: number) => act(() => void vi.advanceTimersByTime(minutos * 60_000))

test('suena a su hora, y otra vez si la página se recarga antes de contestarla; pospuesta vuelve a sonar, también después de cerrar la aplicación', async () => {
  guardar({ ...tarea, id: 'orar', nombre: 'Orar', hora: '08:00' })
  await abrir('2026-03-09T07:59:30')
  expect(loQueSuena()).toBeUndefined()
  // 0.51 minutes are 30.6 seconds, enough to go from 07:59:30 to just past 08:00.
  pasar(0.51)
  expect(loQueSuena()).toBe('Orar')

  await abrir('2026-03-09T08:01:00')
  expect(loQueSuena()).toBe('Orar')
  await abrir('2026-03-09T08:05:00')
  expect(loQueSuena()).toBeUndefined()

  guardar({ ...tarea, id: 'leer', nombre: 'Leer', hora: '08:02' })
  await abrir('2026-03-09T08:02:25')
  pulsar('10 minutos más')
  expect(loQueSuena()).toBeUndefined()
  await abrir('2026-03-09T08:11:00')
  expect(loQueSuena()).toBeUndefined()
  // The clock reaches 08:12:00.6. Ten minutes counted from the tap at 08:02:25 would end at
  // 08:12:25, so this requires the postponement to be counted in whole minutes.
  pasar(1.01)
  expect(loQueSuena()).toBe('Leer')
})

test('la pospuesta que suena pasada la medianoche se apunta en su día', async () => {
  guardar({ ...tarea, id: 'dormir', nombre: 'Dormir', hora: '23:55' })
  await abrir('2026-03-09T23:55:00')
  pulsar('10 minutos más')
  const leerDocumento = await abrir('2026-03-10T00:05:00')
  pulsar('Empiezo ahora')
  expect(loQueSuena()).toBeUndefined()
  // The answer silences the alarm at once but records it through trasPintar, so the mark needs
  // this short wait before it can be read.
  pasar(0.01)
  // It was answered on the 10th at 00:05, yet the mark keeps the date on which the alarm was due.
  expect(Object.keys(leerDocumento().registros)).toEqual(['2026-03-09|dormir'])
})

// Both cases skip the alarm at 08:00 and undo it later. At 08:10 its half hour is still running,
// so it rings again; at 08:40 it has passed 08:30 and stays quiet. In both, undoing leaves no mark
// at all.
test.each([
  ['vuelve a sonar si su rato sigue corriendo', 10, 'Orar'],
  ['se queda sin marcar si ya pasó', 40, undefined],
])('«Hoy no puedo» se deshace, y %s', async (_caso, minutos, suena) => {
  guardar({ ...tarea, id: 'orar', nombre: 'Orar', hora: '08:00' })
  const leerDocumento = await abrir('2026-03-09T08:00:00')
  pulsar('Hoy no puedo')
  pasar(minutos)
  expect(loQueSuena()).toBeUndefined()
  const { usarCapas } = await import('../../shell/estado/capas.ts')
  const { deshacer } = await vi.waitUntil(() => usarCapas.getState().frase, 60_000)
  act(() => deshacer?.())
  pasar(1.01)
  expect(loQueSuena()).toBe(suena)
  expect(leerDocumento().registros).toEqual({})
})

test('lo que espera su turno suena al contestar lo primero, salvo que ya se haya respondido', async () => {
  const horas = { Uno: '08:00', Dos: '08:01', Tres: '08:01' }
  guardar(...Object.entries(horas).map(([nombre, hora]) => ({ ...tarea, id: nombre, nombre, hora })))
  await abrir('2026-03-09T08:01:00')
  const { marcarSuceso } = await import('../../rutina/marcar.ts')
  const { usarDisparos } = await import('../../rutina/alarmas/memoria.ts')
  // Marks Dos while it waits behind Uno, without going through the screen. Dos and Tres share
  // 08:01 and would have sounded together, so hearing «Tres» alone afterwards shows that the
  // answered one was dropped from its group.
  act(() => marcarSuceso(usarDisparos.getState().fila[1].suceso, 'cumplido', '2026-03-09'))
  expect(loQueSuena()).toBe('Uno')
  pulsar('Empiezo ahora')
  expect(loQueSuena()).toBe('Tres')
})

async function dosALaVez() {
  guardar(
    { ...tarea, id: 'levantarme', nombre: 'Levantarme', hora: '05:00' },
    { ...tarea, id: 'velar', nombre: 'Velar', hora: '05:00' },
  )
  const leerDocumento = await abrir('2026-03-09T05:00:00')
  expect(loQueSuena()).toBe('Levantarme y Velar')
  return leerDocumento
}

// Postponing moves both from 05:00 to 05:10 and they come back as one. Skipping then writes two
// marks, one for each alarm, but shows a single phrase whose deshacer removes both and makes them
// ring together again.
test('lo que toca en el mismo minuto es un solo timbre: una respuesta vale para todo, y un «Deshacer» lo trae todo', async () => {
  const leerDocumento = await dosALaVez()
  pulsar('10 minutos más')
  expect(loQueSuena()).toBeUndefined()
  pasar(10.01)
  expect(loQueSuena()).toBe('Levantarme y Velar')

  pulsar('Hoy no puedo')
  pasar(0.01)
  expect(loQueSuena()).toBeUndefined()
  const marcas = () => Object.keys(leerDocumento().registros)
  expect(marcas()).toEqual(['2026-03-09|levantarme', '2026-03-09|velar'])
  const { usarCapas } = await import('../../shell/estado/capas.ts')
  const { que, deshacer } = await vi.waitUntil(() => usarCapas.getState().frase, 60_000)
  expect(que).toBe('Hoy no: las dos alarmas')
  act(() => deshacer?.())
  expect(marcas()).toEqual([])
  pasar(1.01)
  expect(loQueSuena()).toBe('Levantarme y Velar')
})

// The meeting runs from 05:00 to 06:00. At 05:40 it would still be open, so what leaves it
// unmarked there is the closing at 05:18; at 06:10 it is its own end. Getting up is marked in all
// four cases, because the component takes just the first alarm, the meeting, out of the answer.
test.each<[caso: string, entra: string, sesion: boolean, cerrada: string | undefined, marcas: string[]]>([
  ['a tiempo', '05:03', true, undefined, ['devocional', 'levantarme']],
  ['sin cuenta aún no llega', '05:03', false, undefined, ['levantarme']],
  ['ya se había cerrado', '05:40', true, '05:18', ['levantarme']],
  ['ya era otra hora', '06:10', true, undefined, ['levantarme']],
])(
  'entrar en la reunión desde la alarma, %s: cuenta estar, y no tocar',
  async (_caso, entra, sesion, cerrada, marcas) => {
    const levantarme = { ...tarea, id: 'levantarme', nombre: 'Levantarme', hora: '05:00' }
    const devocional = {
      ...tarea,
      id: 'devocional',
      nombre: 'Devocional',
      hora: '05:00',
      duracionMin: 60,
      dias: [1],
      activo: true,
      porque: '',
      avisoPrevioMin: 0,
      sala: 'devocional-madrugada',
    }
    localStorage.setItem(
      'brisel.datos',
      JSON.stringify({ version: 1, rutina: [devocional], tareas: [levantarme], registros: {} }),
    )
    const leerDocumento = await abrir('2026-03-09T05:00:00')
    const { marcarSesion } = await import('../../nube/sesion.ts')
    const { usarCierres } = await import('../../shell/estado/cierres.ts')
    marcarSesion(sesion)
    if (cerrada) usarCierres.setState({ [devocional.sala]: Date.parse(`2026-03-09T${cerrada}`) })
    // Moves the clock without running any timer: the screen that opened at 05:00 is still there,
    // and the tap happens at the new time.
    vi.setSystemTime(new Date(`2026-03-09T${entra}`))
    pulsar('Entrar')
    pasar(0.01)
    expect(loQueSuena()).toBeUndefined()
    expect(Object.keys(leerDocumento().registros).sort()).toEqual(marcas.map(id => `2026-03-09|${id}`))
  },
)

test('quien entra en una sala por otra puerta no tiene encima lo que sonaba, y nada se da por hecho', async () => {
  const leerDocumento = await dosALaVez()
  const { callarTodo } = await import('../../rutina/alarmas/sonar.ts')
  act(callarTodo)
  pasar(5)
  expect(loQueSuena()).toBeUndefined()
  // Silencing isn't answering: after five minutes neither alarm has come back, and neither has a
  // mark.
  expect(leerDocumento().registros).toEqual({})
})

test('la que esperaba su turno al cerrarse la página suena al abrirla', async () => {
  const horas = { Uno: '23:58', Dos: '23:59' }
  guardar(...Object.entries(horas).map(([nombre, hora]) => ({ ...tarea, id: nombre, nombre, hora })))
  await abrir('2026-03-09T23:59:00')
  expect(loQueSuena()).toBe('Uno')
  // Dos rings 21 minutes late, while in the first test an alarm is no longer heard five minutes
  // after its time. The difference is that Dos was already in the queue, behind Uno, when the page
  // closed.
  await abrir('2026-03-10T00:20:00')
  expect(loQueSuena()).toBe('Dos')
  await abrir('2026-03-10T00:25:00')
  expect(loQueSuena()).toBeUndefined()
})

test('una que sólo vibra, sin contestar, no deja callada a la siguiente; pasada una hora, le deja el sitio', async () => {
  vi.stubGlobal('navigator', { vibrate: () => true })
  guardar(
    { ...tarea, id: 'acostarse', nombre: 'Acostarse', hora: '03:30', timbre: 'ninguno' },
    { ...tarea, id: 'velar', nombre: 'Velar', hora: '04:00' },
    { ...tarea, id: 'orar', nombre: 'Orar', hora: '05:00', timbre: 'diana' },
  )
  await abrir('2026-03-09T03:30:00')
  expect(timbre.sonarTimbre).toHaveBeenLastCalledWith('ninguno', 0.7)
  pasar(30.01)
  expect(loQueSuena()).toBe('Acostarse')
  // At 04:00 the screen still shows the one that vibrates, but the tone is already that of Velar,
  // which is waiting behind it. An hour after that, at 05:00, Orar takes both the screen and the
  // tone.
  expect(timbre.sonarTimbre).toHaveBeenLastCalledWith('campana', 0.7)
  pasar(60)
  expect(loQueSuena()).toBe('Orar')
  expect(timbre.sonarTimbre).toHaveBeenLastCalledWith('diana', 0.7)
})

test('suena también donde la página no puede guardar nada', async () => {
  const negar = () => {
    throw new DOMException('', 'SecurityError')
  }
  // Any property read on localStorage throws, including getItem and setItem, so the application
  // has to work from memory. With no document to load, what rings at 10:10 is the test alarm it
  // brings with it, and postponing also has to hold without storage.
  vi.stubGlobal('localStorage', new Proxy({}, { get: negar, ownKeys: negar }))
  vi.stubGlobal('BroadcastChannel', negar)
  vi.spyOn(console, 'error').mockImplementation(() => {})
  await abrir('2026-03-09T10:01:00')
  pasar(9.01)
  expect(loQueSuena()).toBe('⏰ Alarma de prueba')
  pulsar('10 minutos más')
  expect(loQueSuena()).toBeUndefined()
  pasar(10)
  expect(loQueSuena()).toBe('⏰ Alarma de prueba')
})

test.each([
  ['quien acaba de entrar en la reunión ya se levantó', '04:58', undefined],
  ['a quien quizá se durmió esperando se la despierta', '03:30', 'Levantarme'],
])('la de la misma hora que la reunión: %s', async (_caso, entra, suena) => {
  // The start of the meeting is converted to the device's local time, so the zone is pinned to
  // make it fall on the same 05:00 as the alarm.
  vi.stubEnv('TZ', 'America/Caracas')
  localStorage.setItem('brisel.comunidad', JSON.stringify(publicada))
  guardar(
    { ...tarea, id: 'levantarme', nombre: 'Levantarme', hora: '05:00' },
    { ...tarea, id: 'pastilla', nombre: 'Pastilla', hora: '05:10' },
  )
  await abrir(`2026-03-09T${entra}:00`)
  const { abrirCapa } = await import('../../shell/estado/capas.ts')
  const quien = { uid: 'ana', nombre: 'Ana', usuario: 'ana' }
  act(() => abrirCapa('sala', { canal: 'devocional-madrugada', quien }))
  // Advances to 05:01 from either start: 3 minutes for whoever entered at 04:58, and 91 for
  // whoever entered at 03:30, beyond the hour of DESPIERTA_MS. Pastilla, at 05:10, rings in both
  // cases, because being in the room holds back just the alarm that shares the meeting's minute.
  pasar((Date.parse('2026-03-09T05:01:00') - Date.now()) / 60_000)
  expect(loQueSuena()).toBe(suena)
  if (suena) pulsar('Empiezo ahora')
  pasar(10)
  expect(loQueSuena()).toBe('Pastilla')
})

test('a quien está escribiendo la alarma le espera a que pare, y nunca más de un minuto', async () => {
  guardar({ ...tarea, id: 'orar', nombre: 'Orar', hora: '08:00' })
  await abrir('2026-03-09T07:59:58')
  act(() => void fireEvent.input(document.body))
  // Three seconds after typing it is 08:00:01, due but held back. Three more exceed the five of
  // PAUSA_MS, and it rings.
  pasar(0.05)
  expect(loQueSuena()).toBeUndefined()
  pasar(0.05)
  expect(loQueSuena()).toBe('Orar')

  guardar({ ...tarea, id: 'leer', nombre: 'Leer', hora: '09:00' })
  await abrir('2026-03-09T08:59:58')
  // Typing every two seconds stays under the five-second pause, so the person counts as writing
  // for the whole loop, which ends at 09:00:56.
  for (let segundo = 0; segundo < 58; segundo += 2) {
    act(() => void fireEvent.input(document.body))
    pasar(2 / 60)
    if (segundo > 2) expect(loQueSuena()).toBeUndefined()
  }
  act(() => void fireEvent.input(document.body))
  pasar(5 / 60)
  expect(loQueSuena()).toBe('Leer')
})

test('en una sala calla la alarma de prueba; las demás suenan sin mover la pantalla que hay detrás', async () => {
  guardar(
    { ...tarea, id: 'alarma-de-prueba', nombre: 'Prueba', hora: '08:00' },
    { ...tarea, id: 'orar', nombre: 'Orar', hora: '08:01' },
  )
  await abrir('2026-03-09T07:59:50')
  const { abrirCapa } = await import('../../shell/estado/capas.ts')
  const { irAPantalla, usarNavegacion } = await import('../../shell/estado/navegacion.ts')
  act(() => {
    irAPantalla('diario')
    abrirCapa('sala', {
      canal: 'voz',
      quien: { uid: 'ana', nombre: 'Ana', usuario: 'ana' },
      minimizada: true,
    })
  })
  pasar(0.5)
  expect(loQueSuena()).toBeUndefined()
  expect(timbre.sonarTimbre).not.toHaveBeenCalled()
  pasar(1)
  expect(loQueSuena()).toBe('Orar')
  // With a room open, even minimised, the component doesn't go back to Hoy when an alarm rings, so
  // the diary stays behind it.
  expect(usarNavegacion.getState().pantalla).toBe('diario')
})

test('quien la prueba desde Ajustes sigue en Ajustes', async () => {
  guardar()
  await abrir('2026-03-09T08:00:00')
  const { irAPantalla, usarNavegacion } = await import('../../shell/estado/navegacion.ts')
  const { probarAlarma } = await import('../../rutina/alarmas/sonar.ts')
  act(() => {
    irAPantalla('ajustes')
    probarAlarma()
  })
  expect(loQueSuena()).toBe('Prueba de alarma')
  expect(usarNavegacion.getState().pantalla).toBe('ajustes')
})

test('con dos pestañas abiertas suenan las dos, y contestar en una calla a la otra', async () => {
  guardar({ ...tarea, id: 'orar', nombre: 'Orar', hora: '08:00' })
  await abrir('2026-03-09T08:00:00')
  // Taken before the second opening, this store belongs to the first copy of the modules and plays
  // the part of the other tab: its component is unmounted by then, but its queue lives on.
  const { usarDisparos: enLaOtra } = await import('../../rutina/alarmas/memoria.ts')
  localStorage.removeItem('brisel.disparadas.2026-03-09')
  await abrir('2026-03-09T08:00:01')
  expect([loQueSuena(), enLaOtra.getState().fila[0]?.suceso.nombre]).toEqual(['Orar', 'Orar'])
  pulsar('10 minutos más')
  // The answer reaches the other copy asynchronously, so the check is retried until its queue is
  // empty.
  await vi.waitFor(() => expect(enLaOtra.getState().fila).toEqual([]))
})
