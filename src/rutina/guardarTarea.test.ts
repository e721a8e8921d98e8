import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Tarea } from '../documento/tipos.ts'
import { cambiarDocumento, leerDocumento } from '../documento/usarDocumento.ts'
import { abrirCapa, usarCapas } from '../shell/estado/capas.ts'
import { borrarTarea, guardarTarea } from './guardarTarea.ts'

const celebrarDia = vi.hoisted(() => vi.fn())
vi.mock('./frases/celebrar.ts', () => ({ celebrarDia }))

const avisos: string[] = []
const apuntar = ({ detail }: WindowEventMap['pradelo:aviso']) => avisos.push(detail.texto)
beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2026-03-09T07:00') })
  addEventListener('pradelo:aviso', apuntar)
})
afterEach(() => {
  vi.useRealTimers()
  removeEventListener('pradelo:aviso', apuntar)
})

const orar = {
  id: 'orar',
  fecha: '2026-03-09',
  nombre: 'Orar',
  hora: '08:00',
  duracionMin: 30,
  categoria: 'fe',
  timbre: 'campana',
} satisfies Tarea

test('la primera alarma se guarda, cierra el editor, dice cuándo suena y se celebra; la segunda, sin fiesta', () => {
  const dePrueba: Tarea = { ...orar, id: 'alarma-de-prueba', nombre: '⏰ Alarma de prueba', hora: '07:10' }
  cambiarDocumento(datos => ({ ...datos, rutina: [], tareas: [dePrueba] }))
  abrirCapa('editor', {})

  guardarTarea(orar)
  guardarTarea({ ...orar, id: 'leer', nombre: 'Leer' })

  expect(leerDocumento().tareas.map(({ nombre }) => nombre)).toEqual(['⏰ Alarma de prueba', 'Orar', 'Leer'])
  expect(usarCapas.getState().editor).toBeUndefined()
  expect(avisos).toEqual([
    '🎉 ¡Tu primera alarma! «Orar» te sonará hoy a las 08:00.',
    '⏰ Lista. «Leer» te sonará hoy a las 08:00.',
  ])
  expect(celebrarDia).toHaveBeenCalledOnce()

  abrirCapa('editor', { tarea: 'orar' })
  borrarTarea('orar')
  expect(leerDocumento().tareas.map(({ nombre }) => nombre)).toEqual(['⏰ Alarma de prueba', 'Leer'])
  expect(usarCapas.getState().editor).toBeUndefined()
})

test('lo que se marca en una tarea recién cambiada sigue siendo suyo si otra pestaña guardó mientras tanto', () => {
  const diaria: Tarea = { ...orar, fecha: '2026-03-02', repiteHasta: 'siempre' }
  cambiarDocumento(datos => ({ ...datos, tareas: [diaria] }))
  vi.runAllTimers()
  guardarTarea({ ...diaria, diasSemana: [1] })
  const { id } = leerDocumento().tareas[1]
  cambiarDocumento(datos => ({
    ...datos,
    registros: { [`2026-03-09|${id}`]: { estado: 'cumplido', momento: 0 } },
  }))

  localStorage.setItem('brisel.datos', JSON.stringify({ tareas: [diaria], notas: [] }))
  dispatchEvent(new StorageEvent('storage', { key: 'brisel.datos' }))
  expect(leerDocumento()).toMatchObject({ notas: [], tareas: [{ sigue: id }, { id }] })
})
