import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import type { BloqueRutina, MotivoPorque } from '../../documento/tipos.ts'
import { anadirMotivo, borrarMotivo, hacerPrincipal } from '../motivos.ts'
import { bloqueNuevo, comoTarea, conDia, diasDelBloque, tareasQueSeRepiten } from './bloques.ts'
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

const orar = comoTarea({ ...levantarse, id: 'o', nombre: 'Orar', hora: '05:00' }, '2026-03-01')

function abrirRutina(abrir?: string) {
  const alEditarTarea = vi.fn()
  const alCambiar = vi.fn()
  render(
    <MiRutina
      rutina={[levantarse]}
      tareas={[orar]}
      hoy="2026-03-09"
      onEditarTarea={alEditarTarea}
      volumen={1}
      onCambiar={cambio => alCambiar(cambio([levantarse]))}
      onBorrar={() => {}}
      abrir={abrir}
    />,
  )
  return { alCambiar, alEditarTarea }
}

test('desde Hoy se llega al editor del bloque; al guardar conserva lo que el editor no enseña', () => {
  const { alCambiar } = abrirRutina('a')
  fireEvent.change(screen.getByLabelText('Nombre'), { target: { value: 'Arriba' } })
  fireEvent.click(screen.getByRole('button', { name: 'Guardar' }))
  expect(alCambiar).toHaveBeenCalledWith([{ ...levantarse, nombre: 'Arriba' }])
  expect(screen.queryByRole('dialog')).toBeNull()
})

test('si el bloque ya no existe se ve la lista, y uno nuevo se suma a ella', () => {
  const { alCambiar } = abrirRutina('otro')
  expect(screen.queryByRole('dialog')).toBeNull()

  fireEvent.click(screen.getByRole('button', { name: '+ Nueva alarma' }))
  fireEvent.change(screen.getByLabelText('Nombre'), { target: { value: 'Leer' } })
  fireEvent.click(screen.getByRole('button', { name: 'Guardar' }))
  expect(alCambiar).toHaveBeenCalledWith([
    levantarse,
    expect.objectContaining({ nombre: 'Leer', hora: '07:00' }),
  ])
})

test('lo que se repite está en una sola lista, se pusiera donde se pusiera', () => {
  const { alEditarTarea } = abrirRutina()
  const filas = screen.getAllByRole('button', { name: /todos los días/ })
  expect(filas.map(fila => fila.textContent)).toEqual([
    '05:00 Orartodos los días · 30 min',
    '07:00 Levantarsetodos los días · 30 min',
  ])
  fireEvent.click(filas[0])
  expect(alEditarTarea).toHaveBeenCalledWith('o')

  const cambiada = { ...orar, id: 'antes', repiteHasta: '2026-03-20', sigue: 'o' }
  const acabada = { ...orar, id: 'fin', repiteHasta: '2026-03-08' }
  const deUnDia = { ...orar, id: 'uno', repiteHasta: undefined }
  expect(tareasQueSeRepiten([cambiada, orar, acabada, deUnDia], '2026-03-09')).toEqual([orar])
})

test('lo escrito en el editor y descartado se recupera, también desde otra pantalla', () => {
  let deshacer = () => {}
  addEventListener('pradelo:aviso', ({ detail }) => (deshacer = detail.hacer!), { once: true })
  abrirRutina('a')
  fireEvent.change(screen.getByLabelText('Nombre'), { target: { value: 'Arriba' } })
  fireEvent.click(screen.getByRole('button', { name: 'Cerrar' }))
  cleanup()
  deshacer()
  const { alCambiar } = abrirRutina()
  fireEvent.click(screen.getByRole('button', { name: 'Guardar' }))
  expect(alCambiar).toHaveBeenCalledWith([{ ...levantarse, nombre: 'Arriba' }])
})
