/*
 * Tests how saved or imported data is turned into a whole document, along with the helpers that
 * build the first document and recognise the trial alarm and the example blocks. Broken values go
 * through completarDatos and the result is compared with the expected repair. toEqual ignores keys
 * holding undefined, so an optional field reset to undefined counts as absent.
 */
import { expect, test } from 'vitest'
import { cincoAnos } from '../rutina/pruebas/cincoAnos.ts'
import { completarDatos, leerDatosDeTexto, textoDeDatos } from './completar.ts'
import { bloquesDeEjemplo, datosIniciales, tieneAlarmaPropia } from './documento.ts'
import type { BloqueRutina, DatosLocales, Tarea } from './tipos.ts'

// Minutes are rounded up to a multiple of 5 and 5 more are added: 10:01 gives 5 + 5 = 10. At
// 10:00:59 the minute is still 0, so it rings at 10:05. At 23:57 the sum is 65, which rolls over
// into the next day.
test.each([
  ['2026-03-09T10:01', '2026-03-09', '10:10'],
  ['2026-03-09T10:00:59', '2026-03-09', '10:05'],
  ['2026-03-09T23:57', '2026-03-10', '00:05'],
])('quien empieza a las %s oye la alarma de prueba el %s a las %s', (ahora, fecha, hora) => {
  const datos = datosIniciales(new Date(ahora))
  expect(datos.tareas).toMatchObject([{ nombre: '⏰ Alarma de prueba', fecha, hora, timbre: 'campana' }])
  expect(tieneAlarmaPropia(datos)).toBe(false)
})

/**
 * The duration and ringtone differ from the fallbacks, 30 and «campana», so a needless replacement
 * would show up in the comparisons.
 */
const campos = { nombre: 'Orar', duracionMin: 15, categoria: 'fe', timbre: 'diana' } as const
const tarea: Tarea = { ...campos, id: 'a', fecha: '2026-03-09', hora: '08:00' }
const bloque: BloqueRutina = {
  ...campos,
  id: 'b',
  hora: '05:30',
  dias: [1],
  activo: true,
  porque: '',
  avisoPrevioMin: 0,
}

test.each<[string, Partial<DatosLocales>, boolean]>([
  ['una tarea que suena', { tareas: [tarea] }, true],
  ['una tarea sin hora', { tareas: [{ ...tarea, hora: null }] }, false],
  ['una tarea que sólo vibra', { tareas: [{ ...tarea, timbre: 'ninguno' }] }, false],
  ['un bloque activo', { rutina: [bloque] }, true],
  ['un bloque parado', { rutina: [{ ...bloque, activo: false }] }, false],
])('alarma propia: %s', (_caso, datos, propia) =>
  expect(tieneAlarmaPropia(completarDatos(datos))).toBe(propia),
)

test('lo guardado no cambia al completarlo', () => {
  // The unknown key has to survive, because completarDatos spreads what was saved before repairing
  // the fields it knows.
  const datos = { ...cincoAnos('2026-03-09'), deOtraVersion: [1] }
  expect(completarDatos(datos)).toEqual(datos)
  expect(leerDatosDeTexto(textoDeDatos(datos))).toEqual(datos)
})

test('lo que falta o no es de su clase toma su valor de siempre; lo demás se queda', () => {
  const malo = {
    rutina: { 0: bloque },
    tareas: 'ninguna',
    registros: [],
    motivos: 3,
    notas: null,
    biblia: { leidos: 'ayer', marcas: [null], plan: { dias: 7 } },
    historialDias: 'x',
    ajustes: { nombre: 'Marta', volumen: 'alto', frasesPropias: ['Ánimo.', null] },
  }
  const nuevo = datosIniciales()
  // The expected tasks are empty because the trial alarm belongs to a first start, not to a
  // repair. The reason gets a random id, so only its type can be compared.
  expect(completarDatos(malo as unknown as Partial<DatosLocales>)).toEqual({
    ...nuevo,
    tareas: [],
    motivos: [{ ...nuevo.motivos[0], id: expect.any(String) }],
    biblia: { leidos: [], marcas: [] },
    ajustes: { ...nuevo.ajustes, nombre: 'Marta', frasesPropias: ['Ánimo.'] },
  })
})

test('una entrada que no se puede leer se quita sin llevarse a las demás', () => {
  const datos = completarDatos({
    tareas: [null, { id: 'sinFecha' }, { ...tarea, hora: undefined }, tarea],
    rutina: [{ ...bloque, dias: undefined }, 'x', bloque],
    planes: [{ id: 'p', desde: '2026-01-01', compromisos: [{}, bloque] }, {}],
  } as unknown as DatosLocales)
  // A task without an hour stays with null, but a block without days is dropped, since nothing
  // would say when it is due.
  expect(datos.tareas).toEqual([{ ...tarea, hora: null }, tarea])
  expect(datos.rutina).toEqual([bloque])
  expect(datos.planes).toMatchObject([{ id: 'p', compromisos: [bloque], puntos: [] }])
})

// A last reading is kept only if desde + n equals siguiente: 0 + 5000 is not 3, so it goes. In the
// negative case desde fails before the sum is looked at.
test.each<[string, object, object]>([
  ['con el capítulo como texto', { siguiente: '12' }, { siguiente: 12 }],
  ['antes del primero', { siguiente: -3, ultimo: { dia: 'x', desde: -6, n: 3 } }, { siguiente: 0 }],
  ['sin saber por dónde va', { dias: ['2026-03-09', 3] }, { siguiente: 0, dias: ['2026-03-09'] }],
  ['con una última lectura que no cuadra', { siguiente: 3, ultimo: { desde: 0, n: 5000 } }, { siguiente: 3 }],
])('un plan de lectura %s se puede abrir', (_caso, plan, abierto) => {
  const marca = { cod: 'GEN', cap: 1, v: 1, momento: 1, color: 'oro' }
  // Each of the first three breaks one condition: no book, verse 0, chapter as text.
  const marcas = [{ ...marca, cod: undefined }, { ...marca, v: 0 }, { ...marca, cap: '1' }, marca]
  const guardado = { biblia: { marcas, leidos: [], plan: { inicio: '2026-03-09', dias: [], ...plan } } }
  expect(completarDatos(guardado as unknown as DatosLocales).biblia).toEqual({
    marcas: [marca],
    leidos: [],
    plan: { inicio: '2026-03-09', dias: [], ...abierto },
  })
})

test('un campo que no se puede leer toma su valor de siempre: la alarma se abre, y suena', () => {
  const datos = completarDatos({
    tareas: [{ ...tarea, nombre: {}, timbre: 'gong', repiteHasta: 3, diasSemana: 'lunes' }],
    rutina: [{ ...bloque, porque: null, duracionMin: '15', avisoPrevioMin: undefined }],
  } as unknown as DatosLocales)
  expect(datos.tareas).toEqual([{ ...tarea, nombre: '', timbre: 'campana' }])
  // The text '15' is not converted to a number; it falls back to 30.
  expect(datos.rutina).toEqual([{ ...bloque, duracionMin: 30 }])
})

// Date and moment are each derived from the other when one is missing; with neither, the moment is
// 0. The id comes from the position in the list.
test.each([
  ['sin fecha', { momento: Date.parse('2026-03-09T12:00') }, { fecha: '2026-03-09' }],
  ['sin momento', { fecha: '2026-03-09', momento: 'ayer' }, { momento: Date.parse('2026-03-09T00:00') }],
  ['sin nada más que su texto', {}, { id: 'nota-0', momento: 0 }],
])('una nota del diario %s se puede leer', (_caso, nota, leida) => {
  const notas = [{ texto: 'Gracias.', ...nota }]
  const [unica] = completarDatos({ notas } as unknown as DatosLocales).notas ?? []
  expect(unica).toMatchObject({ texto: 'Gracias.', id: 'nota-0', ...leida })
})

test.each(['{"tareas":[]}', '{"rutina":{}}', '[]', 'null', 'hola'])('%s no es una copia', texto =>
  expect(leerDatosDeTexto(texto)).toBeNull(),
)

test('un bloque de ejemplo que alguien cambió ya es suyo', () => {
  const ejemplo = {
    ...bloque,
    nombre: 'Comida',
    hora: '13:00',
    porque: 'Comer despacio también es disciplina.',
  }
  // Name, hour and reason must all match; the other fields do not count.
  expect(bloquesDeEjemplo([ejemplo, { ...ejemplo, hora: '14:00' }])).toEqual([ejemplo])
})
