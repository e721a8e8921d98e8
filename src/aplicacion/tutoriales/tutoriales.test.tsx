/*
 * Checks how a tutorial ends and how it is shared. Finishing notes it as seen and leaving with
 * Escape does not, but either way the alarm one stops opening by itself. Storage is cleared before
 * each test so that no mark passes to the next.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { datosIniciales } from '../../documento/documento.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { Tutoriales } from './Tutoriales.tsx'
import { TUTORIALES, textoDeTutorial } from './tutoriales.ts'
import { tocaTutorialAlarma, tutorialesVistos } from './vistos.ts'

beforeEach(() => localStorage.clear())
afterEach(cleanup)
/**
 * Throws unless exactly one button has that name, so each press also checks that it is there.
 */
const pulsar = (nombre: string) => fireEvent.click(screen.getByRole('button', { name: nombre }))

test('al acabar el de la alarma se crea la primera, y ya no se abre solo', () => {
  expect(tocaTutorialAlarma(datosIniciales())).toBe(true)
  render(<Tutoriales abierto="alarma" />)
  // Seven steps take six presses; the last one offers the alarm button instead of «Siguiente».
  for (let paso = 1; paso < 7; paso++) pulsar('Siguiente')
  pulsar('⏰ Crear mi primera alarma')
  expect(usarCapas.getState().editor).toEqual({})
  expect([...tutorialesVistos()]).toEqual(['alarma'])
  expect(tocaTutorialAlarma(datosIniciales())).toBe(false)
})

test('quien sale con «atrás» no lo ha visto, pero tampoco se le abre otra vez', () => {
  render(<Tutoriales abierto="alarma" />)
  fireEvent.keyDown(window, { key: 'Escape' })
  expect(tutorialesVistos().size).toBe(0)
  expect(tocaTutorialAlarma(datosIniciales())).toBe(false)
})

test('se comparte entero, paso a paso', () => {
  // The gap skips the blank second line, leaving one string for each step of the third tutorial.
  const [titulo, , ...pasos] = textoDeTutorial(TUTORIALES[2]).split('\n')
  expect(titulo).toBe('📖 *La Biblia* — paso a paso en Pradelo')
  expect(pasos).toHaveLength(3)
  expect(pasos[0]).toMatch(/^1\. \*Sigue donde lo dejaste\*: /)
})
