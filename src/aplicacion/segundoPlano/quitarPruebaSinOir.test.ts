/*
 * Checks when the trial alarm of a new document is taken out again. Each case sets the clock, lays
 * one change over the same starting document, runs the function and counts the tasks left.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { datosIniciales } from '../../documento/documento.ts'
import type { DatosLocales } from '../../documento/tipos.ts'
import { cambiarDocumento, leerDocumento } from '../../documento/usarDocumento.ts'
import { quitarPruebaSinOir } from './quitarPruebaSinOir.ts'

afterEach(() => void vi.useRealTimers())

// Se abrió a las ocho de la tarde, y la de prueba era a las 20:05.
const datos = datosIniciales(new Date(2026, 2, 9, 20))
const [prueba] = datos.tareas
/**
 * The key is date|id, the form the function looks up, so this one record is enough to keep the
 * task.
 */
const contestada: DatosLocales['registros'] = {
  '2026-03-09|alarma-de-prueba': { estado: 'cumplido', momento: 0 },
}

test.each<[string, Partial<DatosLocales>, number, boolean]>([
  ['pasada sin que nadie la oyera, se va', {}, 21, false],
  ['a las 20:00 aún ha de sonar', {}, 20, true],
  ['contestada, sigue en su día', { registros: contestada }, 21, true],
  [
    'hecha suya para cada día, es una alarma más',
    { tareas: [{ ...prueba, repiteHasta: 'siempre' }] },
    21,
    true,
  ],
])('la alarma de prueba, %s', (_caso, cambio, hora, sigue) => {
  // At 21 the end (20:05 plus duration and grace minutes) has passed; at 20 it is still ahead.
  vi.useFakeTimers({ now: new Date(2026, 2, 9, hora) })
  cambiarDocumento(() => ({ ...datos, ...cambio }))
  quitarPruebaSinOir()
  expect(leerDocumento().tareas).toHaveLength(sigue ? 1 : 0)
})
