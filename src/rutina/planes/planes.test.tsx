import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { datosIniciales, tieneAlarmaPropia } from '../../documento/documento.ts'
import type { DatosLocales, PlanDisciplina } from '../../documento/tipos.ts'
import { agendaDelDia } from '../agenda.ts'
import { DetalleDePlan } from './DetalleDePlan.tsx'
import { claveDePlan, estadoDePlan, rachaDePlan } from './estado.ts'
import { MisPlanes } from './MisPlanes.tsx'
import { planDesdePlantilla, retomar } from './plantillas/empezar.ts'
import { PLANTILLAS_DE_PLAN } from './plantillas/plantillas.ts'
import { RepasoDelDia } from './RepasoDelDia.tsx'
import type { Repaso } from './repaso.ts'

afterEach(cleanup)

const AHORA = new Date()
const HOY = '2026-03-09'
const HECHO = { estado: 'cumplido', momento: 0 } as const
const datosCon = (...planes: PlanDisciplina[]): DatosLocales => ({ ...datosIniciales(), planes })
const nuevo = (plantilla: string, hoy = AHORA) =>
  planDesdePlantilla(PLANTILLAS_DE_PLAN.find(una => una.plantilla === plantilla)!, { hoy })
const tocar = (nombre: string | RegExp) => fireEvent.click(screen.getByRole('button', { name: nombre }))
const pantalla = (datos: DatosLocales, onCrear = (_plan: PlanDisciplina) => {}, ahora = AHORA) =>
  render(<MisPlanes datos={datos} ahora={ahora} onCrear={onCrear} onAbrir={() => {}} onRepasar={() => {}} />)

test('un plan empezado con una hora está en el día a esa hora', () => {
  const onCrear = vi.fn()
  pantalla(datosCon(), onCrear)
  tocar('Elegir mi primer plan')
  tocar(/^Madrugar para orar/)
  tocar('6:00 — al amanecer')
  const [plan] = onCrear.mock.calls[0]

  const datos = datosCon(plan)
  expect([datosCon(), datos].map(tieneAlarmaPropia)).toEqual([false, true])
  const enElDia = agendaDelDia(datos, plan.desde).find(suceso => suceso.plan === plan.id)
  expect(enElDia).toMatchObject({ nombre: 'Oración de la madrugada', hora: '06:00', categoria: 'fe' })
})

test.each([
  ['antes de su hora', 4, 'empezado hoy', 1],
  ['después, sin que hoy cuente como falta', 10, 'empieza mañana', 0],
])('un plan de las cinco empezado %s', (_caso, hora, dicho, cuantos) => {
  const ahora = new Date(2026, 2, 9, hora, 30)
  const datos = datosCon(nuevo('madrugar', ahora))
  expect(agendaDelDia(datos, HOY)).toHaveLength(cuantos)
  expect(agendaDelDia(datos, '2026-03-10')).toHaveLength(1)
  pantalla(datos, undefined, ahora)
  expect(screen.getByRole('button', { name: /Madrugar para orar/ }).textContent).toContain(dicho)
})

test('el plan propio empieza a contar cuando se le pone algo que repasar', () => {
  const plan = nuevo('personalizado')
  const onCambiar = vi.fn()
  const abrir = (plan: PlanDisciplina) => {
    cleanup()
    const nada = () => {}
    const hacer = { onRepasar: nada, onAnotar: nada, onEliminar: nada, onVolver: nada, onCambiar }
    render(<DetalleDePlan plan={plan} datos={datosCon(plan)} ahora={AHORA} {...hacer} />)
  }
  pantalla(datosCon(plan))
  expect(screen.getByRole('button', { name: /Plan propio/ }).textContent).not.toContain('0')

  abrir(plan)
  expect(screen.queryByText('racha')).toBeNull()
  fireEvent.input(screen.getByLabelText(/se conteste con sí o no/), { target: { value: ' Llamé a papá. ' } })
  tocar('Añadir')
  const [conPregunta] = onCambiar.mock.lastCall!
  expect(conPregunta.puntos).toMatchObject([{ texto: 'Llamé a papá.' }])

  abrir(conPregunta)
  screen.getByText('racha')
  screen.getByRole('button', { name: 'Hacer el repaso de hoy' })
  tocar('Quitar: Llamé a papá.')
  expect(onCambiar.mock.lastCall![0].puntos).toEqual([])
})

test('retomar un plan pasada su hora no le cuesta el día, ni a él ni a las tareas', () => {
  const plan = nuevo('madrugar', new Date(2026, 2, 1))
  const retomado = retomar({ ...plan, activo: false }, new Date(2026, 2, 9, 10))
  expect(agendaDelDia(datosCon(retomado), HOY)).toHaveLength(0)
  expect(estadoDePlan(retomado, HOY, datosCon(retomado), true)).toBe('sinNada')
  expect(agendaDelDia(datosCon(retomado), '2026-03-10')).toHaveLength(1)
  const antesDeSuHora = retomar(plan, new Date(2026, 2, 9, 4))
  expect(agendaDelDia(datosCon(antesDeSuHora), HOY)).toHaveLength(1)
  const yaHecho = { ...datosCon(retomado), registros: { [`${HOY}|${plan.compromisos[0].id}`]: HECHO } }
  expect(agendaDelDia(yaHecho, HOY)).toHaveLength(1)
})

test('antes de pausar un plan se lee que su racha termina, y termina', () => {
  const plan = nuevo('madrugar', new Date(2026, 2, 1, 4))
  const [{ id }] = plan.compromisos
  const datos = { ...datosCon(plan), registros: { [`2026-03-07|${id}`]: HECHO, [`2026-03-08|${id}`]: HECHO } }
  const onCambiar = vi.fn()
  const nada = () => {}
  const resto = { datos, onCambiar, onRepasar: nada, onAnotar: nada, onEliminar: nada, onVolver: nada }
  render(<DetalleDePlan plan={plan} ahora={new Date(2026, 2, 9, 10)} {...resto} />)
  screen.getByText('Con un día en pausa termina tu racha de 2 días.')
  tocar('Pausar este plan')
  const [pausado] = onCambiar.mock.lastCall!
  cleanup()
  expect(rachaDePlan(retomar(pausado, new Date(2026, 2, 10, 10)), datos, new Date(2026, 2, 10, 10))).toBe(0)
  render(<DetalleDePlan plan={pausado} ahora={new Date(2026, 2, 9, 10)} {...resto} />)
  expect(screen.queryByText(/en pausa termina/)).toBeNull()
})

test('cada plan trae las palabras de sus versículos', () => {
  for (const { versiculo, cita, puntos } of PLANTILLAS_DE_PLAN.map(plan => planDesdePlantilla(plan))) {
    for (const uno of [{ versiculo, cita }, ...puntos]) {
      expect(uno.versiculo).toMatch(/\S[.?!]$/)
      expect(uno.cita).toMatch(/^[\wÁÉÍÓÚáéíóúñ ]+ \d+:\d+(-\d+)?$/)
    }
  }
})

/** Abre el repaso de hoy y devuelve lo que se guarde. */
function repasar(plan: PlanDisciplina) {
  const guardado = vi.fn<(dia: string, repaso: Repaso, nota: string, publicar: boolean) => void>()
  render(<RepasoDelDia plan={plan} datos={datosCon(plan)} onGuardar={guardado} onCerrar={() => {}} />)
  return guardado
}

test('el día no se cierra hasta contestarlo todo, y un «hoy no» se dice sin reproche', () => {
  const plan = nuevo('gratitud')
  const guardado = repasar(plan)
  tocar('Sí, lo guardé')
  screen.getByText('Falta 1 por responder')
  expect(screen.queryByRole('button', { name: 'Cerrar el día' })).toBeNull()
  tocar('Hoy no')
  screen.getByText('Mañana es nuevo.')
  tocar('Cerrar el día')
  const [dia, repaso] = guardado.mock.calls[0]
  expect(Object.values(repaso.puntos)).toEqual([true, false])
  cleanup()

  const datos = datosCon(plan)
  pantalla({ ...datos, planesRegistros: { [claveDePlan(dia, plan.id)]: { ...repaso, repasado: 1 } } })
  const hoy = screen.getByText('hoy falló algo')
  expect(hoy.closest('.perdido')).toBeNull()
})

test('quien cae puede volver esa misma noche; y si no, el día queda caído aunque no diga dónde', () => {
  const guardado = repasar(nuevo('santidad'))
  tocar('Hoy caí')
  tocar('Seguir')
  tocar('Todavía no')
  tocar('Cerrar el día')
  expect(guardado.mock.lastCall?.[1]).toMatchObject({ cayo: true, restaurado: false, caidas: [] })
  tocar('Acabo de hacerlo')
  screen.getByText('Tu racha sigue en pie.')
  tocar('Cerrar el día')
  expect(guardado.mock.lastCall?.[1]).toMatchObject({ cayo: true, restaurado: true })
})

test('el repaso es del día en que se abre, aunque se cierre pasada la medianoche', () => {
  vi.useFakeTimers({ now: new Date(2026, 2, 9, 23, 58), toFake: ['Date'] })
  const guardado = repasar(nuevo('generosidad', new Date()))
  vi.setSystemTime(new Date(2026, 2, 10, 0, 3))
  tocar('Sí, lo guardé')
  tocar('Cerrar el día')
  expect(guardado.mock.calls[0][0]).toBe(HOY)
  vi.useRealTimers()
})
