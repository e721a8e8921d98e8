import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import type { BloqueRutina, MotivoPorque } from '../../documento/tipos.ts'
import { anadirMotivo, borrarMotivo, hacerPrincipal } from '../motivos.ts'
import { bloqueNuevo, conDia, diasDelBloque } from './bloques.ts'
import { MiRutina } from './MiRutina.tsx'

afterEach(cleanup)

test.each([
  [[0, 1, 2, 3, 4, 5, 6], 'todos los días'],
  [[1, 2, 3, 4, 5], 'de lunes a viernes'],
  [[0, 6], 'S D'],
  [[1, 2, 3, 4, 6], 'L M X J S'],
])('los días %o se leen «%s»', (dias, texto) => expect(diasDelBloque(dias)).toBe(texto))

test('los días se ponen y se quitan en el orden de la semana', () => {
  expect(conDia([1, 5], 3)).toEqual([1, 3, 5])
  expect(conDia([1, 3, 5], 3)).toEqual([1, 5])
})

test('siempre hay un solo motivo principal', () => {
  const principal = (motivos: MotivoPorque[]) =>
    motivos.filter(({ ancla }) => ancla).map(({ texto }) => texto)
  const tres = ['Mis hijos', ' Mi salud ', 'Mi iglesia'].reduce(anadirMotivo, [])
  expect(principal(tres)).toEqual(['Mis hijos'])
  const salud = hacerPrincipal(tres, tres[1].id)
  expect(principal(salud)).toEqual(['Mi salud'])
  expect(principal(borrarMotivo(salud, tres[0].id))).toEqual(['Mi salud'])
  expect(principal(borrarMotivo(salud, tres[1].id))).toEqual(['Mis hijos'])
  expect(borrarMotivo([tres[0]], tres[0].id)).toEqual([])
})

const levantarse: BloqueRutina = { ...bloqueNuevo(false), id: 'a', nombre: 'Levantarse', sala: 'canal' }

function abrirRutina(abrir: string | null) {
  const alCambiar = vi.fn()
  const alAbrir = vi.fn()
  render(
    <MiRutina
      rutina={[levantarse]}
      volumen={1}
      onCambiar={alCambiar}
      onBorrar={() => {}}
      abrir={abrir}
      onAbierto={alAbrir}
    />,
  )
  return { alCambiar, alAbrir }
}

test('desde Hoy se llega al editor del bloque; al guardar conserva lo que el editor no enseña', () => {
  const { alCambiar, alAbrir } = abrirRutina('a')
  expect(alAbrir).toHaveBeenCalled()
  fireEvent.change(screen.getByLabelText('Nombre'), { target: { value: 'Arriba' } })
  fireEvent.click(screen.getByRole('button', { name: 'Guardar' }))
  expect(alCambiar).toHaveBeenCalledWith([{ ...levantarse, nombre: 'Arriba' }])
  expect(screen.queryByRole('dialog')).toBeNull()
})

test('si el bloque ya no existe se ve la lista, y uno nuevo se suma a ella', () => {
  const { alCambiar, alAbrir } = abrirRutina('otro')
  expect(alAbrir).toHaveBeenCalled()
  expect(screen.queryByRole('dialog')).toBeNull()

  fireEvent.click(screen.getByRole('button', { name: '+ Nuevo bloque' }))
  fireEvent.change(screen.getByLabelText('Nombre'), { target: { value: 'Leer' } })
  fireEvent.click(screen.getByRole('button', { name: 'Guardar' }))
  expect(alCambiar).toHaveBeenCalledWith([
    levantarse,
    expect.objectContaining({ nombre: 'Leer', hora: '07:00' }),
  ])
})
