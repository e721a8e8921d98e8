/*
 * Checks what TarjetaEscuela tells someone who has done the only lesson in the index, depending on
 * whether its module is listo. The card takes no props, so the index and the progress must be set
 * before it is rendered.
 */
import { cleanup, render, screen } from '@testing-library/preact'
import { afterEach, expect, test } from 'vitest'
import { cargarIndice } from '../contenido/cargar.ts'
import { cambiarProgreso } from '../progreso/progreso.ts'
import { vacio } from '../progreso/registro.ts'
import { registrarLeccion } from '../progreso/reglas.ts'
import { TarjetaEscuela } from './TarjetaEscuela.tsx'

// Without this the second case would find two buttons, and getByRole throws on more than one.
afterEach(cleanup)

test.each([
  ['falta un módulo, que viene', false, /Muy pronto, el siguiente módulo/],
  ['no falta ninguno, que puede volver', true, /Cada lección sigue aquí/],
])('a quien lo hizo todo, si %s', (_caso, listo, dice) => {
  const leccion = { id: '1.1', titulo: 'Una', lista: true, citas: [] }
  const modulo = { n: 1, nivel: 1, titulo: 'Módulo', emoji: '🐑', listo, lecciones: [leccion] }
  cargarIndice.poner({ niveles: [{ n: 1, titulo: 'Llegar' }], modulos: [modulo] })
  cambiarProgreso(() => registrarLeccion(vacio(), '1.1', [], '2025-03-03'))
  render(<TarjetaEscuela />)
  expect(screen.getByRole('button').textContent).toMatch(dice)
})
