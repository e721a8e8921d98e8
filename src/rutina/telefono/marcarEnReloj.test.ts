import { expect, test } from 'vitest'
import type { BloqueRutina, Tarea } from '../../documento/tipos.ts'
import { cambiarDocumento, leerDocumento } from '../../documento/usarDocumento.ts'
import { marcarEnReloj } from './marcarEnReloj.ts'

test('al reloj del teléfono van los bloques y las tareas con hora que se llaman así', () => {
  const orar = { id: 'orar', nombre: 'Orar', hora: '07:00', duracionMin: 30 } as Tarea
  const bloque = { ...orar, id: 'bloque', nombre: 'Orar ' } as unknown as BloqueRutina
  const yaEstaba = { ...orar, id: 'ya estaba', enReloj: true }
  const sinHora = { ...orar, id: 'sin hora', hora: null }
  const otra = { ...orar, id: 'otra', nombre: 'Leer' }
  cambiarDocumento(datos => ({ ...datos, rutina: [bloque], tareas: [orar, yaEstaba, sinHora, otra] }))

  expect(marcarEnReloj([' Orar'])).toBe(2)
  const { rutina, tareas } = leerDocumento()
  expect([...rutina, ...tareas].filter(({ enReloj }) => enReloj).map(({ id }) => id)).toEqual([
    'bloque',
    'orar',
    'ya estaba',
  ])
  expect(marcarEnReloj(['Orar'])).toBe(0)
})
