/*
 * Exercises the yearly plan card through its buttons against the real document state, with only
 * the celebration and the publishing mocked. A click changes the document, the small wrapper picks
 * the new plan up and the card is drawn again, so the tests can read the result on screen. The
 * last test skips the card and calls terminarLectura directly.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import type { DatosBiblia } from '../../documento/tipos.ts'
import { usarDocumento } from '../../documento/usarDocumento.ts'
import { publicarAvancePlan } from '../../personas/actividad/publicar.ts'
import { celebrarDia } from '../../rutina/frases/celebrar.ts'
import { cambiarBiblia, leerBiblia } from '../cambiarBiblia.ts'
import { TOTAL_CAPITULOS } from '../porciones.ts'
import { TarjetaPlanBiblia } from './TarjetaPlanBiblia.tsx'
import { terminarLectura } from './terminarLectura.ts'

// Vitest hoists these mocks above the imports, so terminarLectura already receives the fakes when
// it loads.
vi.mock('../../rutina/frases/celebrar.ts', () => ({ celebrarDia: vi.fn() }))
vi.mock('../../personas/actividad/publicar.ts', () => ({ publicarAvancePlan: vi.fn() }))

const HOY = '2026-03-09'
const alLeer = vi.fn()

function Plan() {
  // Subscribing to the document is what lets a click show up; a plan passed once as a fixed value
  // would leave the card in its first state.
  const plan = usarDocumento(({ biblia }) => biblia?.plan)
  return <TarjetaPlanBiblia plan={plan} hoy={HOY} alLeer={alLeer} />
}
function abrir(biblia: Partial<DatosBiblia> = {}) {
  cambiarBiblia(() => ({ marcas: [], leidos: [], ...biblia }))
  render(<Plan />)
}
/**
 * The detail of a click is its count within a multiple tap, so 2 imitates the second half of a
 * double tap.
 */
const tocar = (nombre: string, veces = 1) =>
  fireEvent.click(screen.getByRole('button', { name: nombre }), { detail: veces })

// Clearing the mocks keeps the «called once» checks to a single test. The document is not reset
// here: abrir overwrites it.
afterEach(() => {
  cleanup()
  vi.clearAllMocks()
})

test('se empieza por el Génesis, se lee, se marca una vez y se puede deshacer', () => {
  abrir()
  tocar('Empezar hoy')
  expect(screen.getByText('Génesis 1–3')).toBeTruthy()
  tocar('Leer')
  expect(alLeer).toHaveBeenCalledWith('GEN', 1)

  tocar('Ya la leí')
  // El segundo toque de un toque doble no lo deshace.
  tocar('Deshacer', 2)
  // 3 of 1189 is about 0.25 %, shown as 0, and one day less than 357 leaves 356. Still seeing 3
  // proves the second tap undid nothing.
  expect(screen.getByText('3 de 1189 capítulos · 0 % · faltan ~356 días')).toBeTruthy()
  expect(screen.getByRole('progressbar').getAttribute('aria-valuenow')).toBe('3')
  expect(publicarAvancePlan).toHaveBeenCalledExactlyOnceWith('La Biblia en un año', 1, 365)
  expect(celebrarDia).toHaveBeenCalledOnce()

  tocar('Deshacer')
  expect(screen.getByText('0 de 1189 capítulos · 0 % · faltan ~357 días')).toBeTruthy()
})

test('quien la leyó entera puede empezar otra vez sin perder los días de su racha', () => {
  const plan = { inicio: HOY, siguiente: TOTAL_CAPITULOS, dias: ['2026-03-07', '2026-03-08'] }
  abrir({ leidos: ['2026-03-08', HOY], plan })
  expect(screen.getByText('Gloria a Dios. 2 días de lectura.')).toBeTruthy()
  tocar('Empezar otra vez')
  // 8 March is in both lists and is kept once; the plan itself is gone.
  expect(leerBiblia()).toEqual({ marcas: [], leidos: ['2026-03-07', '2026-03-08', HOY] })
})

test('si hoy ya se marcó en otro teléfono, no se ofrece marcarlo otra vez', () => {
  abrir({ plan: { inicio: HOY, siguiente: 3, dias: [HOY] } })
  // Today is among the days, but nothing says which portion was read, so the card shows the next
  // one and hides the mark button.
  expect(screen.getByText('Génesis 4–6')).toBeTruthy()
  expect(screen.queryByRole('button', { name: 'Ya la leí' })).toBeNull()
})

test('lo que ya estaba leído ni se guarda ni se celebra', () => {
  const antes = leerBiblia()
  // Today is already marked, so marcarTramoLeido returns the same plan and terminarLectura stops
  // there. Checking with toBe proves the document was not even replaced by an equal copy.
  terminarLectura({ inicio: HOY, siguiente: 3, dias: [HOY] }, HOY)
  expect(leerBiblia()).toBe(antes)
  expect(celebrarDia).not.toHaveBeenCalled()
})
