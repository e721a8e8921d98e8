/*
 * Renders the balloons with a fixed birthday, Luis Prado's, and changes only the stored record of
 * who was met.
 */
import { cleanup, render } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { CLAVE_CON_QUIEN } from '../../shell/estado/conQuien.ts'
import { GlobosDeCumple } from './GlobosDeCumple.tsx'

vi.mock('./usarCumples.ts', () => ({ usarCumplesDeHoy: () => [{ nombre: 'Luis Prado', dia: 4, mes: 1 }] }))

afterEach(cleanup)

test('los globos son para alguien a quien se conoce', () => {
  const hayGlobos = (conQuien: string) => {
    const estuve = {
      canal: 'devocional-madrugada',
      dia: '2027-01-04',
      gente: [{ uid: 'otro', nombre: conQuien }],
    }
    localStorage.setItem(CLAVE_CON_QUIEN, JSON.stringify(estuve))
    render(<GlobosDeCumple />)
    const hay = document.querySelector('.globos') !== null
    // Without this, balloons left by the first call would still be found in the second, which
    // expects none.
    cleanup()
    return hay
  }
  expect(hayGlobos('Luis Prado')).toBe(true)
  expect(hayGlobos('Samuel Ortega')).toBe(false)
})
