/*
 * Checks that undoing a deletion restores the item, its place and its records while keeping
 * whatever was added in between. Both cases run one sequence on the shared document: seed, delete,
 * add, then call the undo function received through the `pradelo:aviso` event.
 */
import { expect, test } from 'vitest'
import type { BloqueRutina, DatosLocales, Tarea } from '../documento/tipos.ts'
import { cambiarDocumento, leerDocumento } from '../documento/usarDocumento.ts'
import { borrarBloque } from './borrarBloque.ts'
import { borrarTarea } from './guardarTarea.ts'

const tarea = (id: string, sigue?: string) => ({ id, nombre: id, ...(sigue && { sigue }) }) as Tarea
const hecho = { estado: 'cumplido', momento: 1 } as const

/**
 * 'orar antes' hangs from 'orar' through `sigue`, so deleting 'orar' leaves only 'leer'; undo must
 * bring both back to first and last place.
 */
const antes = {
  tareas: [tarea('orar antes', 'orar'), tarea('leer'), tarea('orar')],
  rutina: ['levantarse', 'correr', 'dormir'].map(id => ({ id }) as BloqueRutina),
  registros: { '2024-03-09|orar antes': hecho, '2026-03-08|orar': hecho, '2026-03-08|leer': hecho },
} satisfies Partial<DatosLocales>

test.each([
  ['la tarea', () => borrarTarea('orar'), ['leer', 'nueva'], ['levantarse', 'correr', 'dormir']],
  [
    'el bloque',
    () => borrarBloque('correr'),
    [...antes.tareas.map(({ id }) => id), 'nueva'],
    ['levantarse', 'dormir'],
  ],
])('%s se borra y vuelve con su pasado; lo hecho entretanto se queda', (_caso, borrar, tareas, rutina) => {
  let deshacer = () => {}
  // Has to listen before the deletion runs, as that is when the undo function is handed out.
  addEventListener('pradelo:aviso', ({ detail }) => (deshacer = detail.hacer!), { once: true })
  cambiarDocumento(datos => ({ ...datos, ...antes }))
  borrar()
  cambiarDocumento(datos => ({
    ...datos,
    tareas: [...datos.tareas, tarea('nueva')],
    registros: { ...datos.registros, '2026-03-09|nueva': hecho },
  }))
  const ids = () => [leerDocumento().tareas, leerDocumento().rutina].map(lista => lista.map(({ id }) => id))
  expect(ids()).toEqual([tareas, rutina])

  deshacer()
  expect(leerDocumento()).toMatchObject({ ...antes, tareas: [...antes.tareas, tarea('nueva')] })
  // toMatchObject tolerates extra keys, so the records are compared exactly here.
  expect(leerDocumento().registros).toEqual({ ...antes.registros, '2026-03-09|nueva': hecho })
})
