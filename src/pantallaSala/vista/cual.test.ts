/*
 * Renders the hook over a room store that is replaced whole, and reads the choice back from
 * localStorage. That choice stays with the phone when the rights change, so both have to count.
 */
import { act, renderHook } from '@testing-library/preact'
import { expect, test } from 'vitest'
import { type Derechos, enSala, SIN_DERECHOS } from '../../salas/enSala/estado.ts'
import { salaDePrueba } from '../../salas/pruebas/salaDePrueba.ts'
import { cambiarDeVista, usarVistaClasica } from './cual.ts'

test('sólo quien lleva la aplicación ve la sala de antes, y sólo si la eligió', () => {
  const con = (derechos: Partial<Derechos>) =>
    enSala.setState(salaDePrueba({ derechos: { ...SIN_DERECHOS, ...derechos } }), true)
  con({ dueno: true })
  const { result } = renderHook(usarVistaClasica)
  expect(result.current).toBe(false)
  act(cambiarDeVista)
  expect(result.current).toBe(true)
  expect(localStorage.getItem('pradelo:sala-pradela')).toBe('0')
  // Con el mismo teléfono entra después un moderador.
  act(() => con({ modera: true, sala: true, micros: true }))
  expect(result.current).toBe(false)
  act(cambiarDeVista)
  // The toggle flips the stored choice even for someone who cannot see its effect.
  expect(localStorage.getItem('pradelo:sala-pradela')).toBe('1')
})
