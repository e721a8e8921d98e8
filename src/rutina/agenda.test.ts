import { expect, test } from 'vitest'
import type { DatosLocales, SucesoAgenda, Tarea } from '../documento/tipos.ts'
import { agendaDelDia, diasEnPalabras, proximaFechaDeTarea, proximoSuceso, tocaEnFecha } from './agenda.ts'

const SIEMPRE = { repiteHasta: 'siempre' }
const QUINCENA = { ...SIEMPRE, cada: 'quincena' } as const
const MES = { ...SIEMPRE, cada: 'mes' } as const

test.each<[string, Partial<Tarea>, string, string]>([
  ['la de un día, sólo ese', { fecha: '2026-03-09', diasSemana: [2] }, '2026-03-09', '2026-03-10'],
  [
    'hasta su último día incluido',
    { fecha: '2026-03-02', repiteHasta: '2026-03-09' },
    '2026-03-09',
    '2026-03-10',
  ],
  [
    'el primer día, sólo si es de los suyos',
    { ...SIEMPRE, fecha: '2026-03-04', diasSemana: [1, 4] },
    '2026-03-05',
    '2026-03-04',
  ],
  [
    'cada quincena, también tras el cambio de hora',
    { ...QUINCENA, fecha: '2026-03-16' },
    '2026-03-30',
    '2026-03-23',
  ],
  ['la quincena no cuenta hacia atrás', { ...QUINCENA, fecha: '2026-03-16' }, '2026-03-16', '2026-03-02'],
  ['el mes sin día 31, el último', { ...MES, fecha: '2026-01-31' }, '2026-04-30', '2026-03-30'],
  ['en febrero, el 28', { ...MES, fecha: '2026-01-31' }, '2026-02-28', '2026-02-27'],
  ['o el 29', { ...MES, fecha: '2028-01-31' }, '2028-02-29', '2028-02-28'],
  [
    '`cada` manda sobre los días de la semana',
    { ...MES, fecha: '2026-02-15', diasSemana: [1] },
    '2026-03-15',
    '2026-03-16',
  ],
])('cuándo toca: %s', (_caso, tarea, si, no) => {
  expect(tocaEnFecha(tarea as Tarea, si)).toBe(true)
  expect(tocaEnFecha(tarea as Tarea, no)).toBe(false)
})

test.each<[string, Partial<Tarea>, string | null]>([
  ['la que ya pasó, ninguna', { fecha: '2026-03-08' }, null],
  ['la que aún no llega, la suya', { fecha: '2026-04-20' }, '2026-04-20'],
  ['semanal', { ...SIEMPRE, fecha: '2026-03-01', diasSemana: [0] }, '2026-03-15'],
  [
    'semanal a la que ya no le queda ninguna',
    { fecha: '2026-03-01', repiteHasta: '2026-03-14', diasSemana: [0] },
    null,
  ],
  ['mensual del 8, la del mes que viene', { ...MES, fecha: '2026-03-08' }, '2026-04-08'],
])('próxima fecha desde el lunes 9: %s', (_caso, tarea, fecha) =>
  expect(proximaFechaDeTarea(tarea as Tarea, '2026-03-09')).toBe(fecha),
)

const bloque = { activo: true, dias: [1], avisoPrevioMin: 0, timbre: 'campana', porque: '' }

test('la agenda junta planes, rutina y tareas por hora, y lo que no tiene hora va al final', () => {
  const datos = {
    planes: [
      {
        id: 'pureza',
        activo: true,
        desde: '2026-03-09',
        categoria: 'fe',
        proposito: 'Vencer',
        compromisos: [{ ...bloque, id: 'compromiso', hora: '07:00' }],
      },
      {
        activo: true,
        desde: '2026-03-10',
        compromisos: [{ ...bloque, id: 'plan que no ha empezado', hora: '07:00' }],
      },
    ],
    rutina: [
      { ...bloque, id: 'bloque', hora: '07:00', sala: 'madrugada' },
      { ...bloque, id: 'apagado', hora: '07:00', activo: false },
      { ...bloque, id: 'de los martes', hora: '07:00', dias: [2] },
    ],
    tareas: [
      { id: 'sin hora', fecha: '2026-03-09', hora: null },
      { id: 'tarea', fecha: '2026-03-09', hora: '07:00', enReloj: true },
      { id: 'temprana', fecha: '2026-03-09', hora: '05:30' },
      { id: 'de ayer', fecha: '2026-03-08', hora: '07:00' },
    ],
    registros: {
      '2026-03-09|tarea': { estado: 'cumplido', momento: 1 },
      '2026-03-08|bloque': { estado: 'saltado' },
    },
  } as unknown as DatosLocales

  expect(agendaDelDia(datos, '2026-03-09')).toMatchObject([
    { id: 'temprana', minuto: 330, registro: null },
    { id: 'compromiso', minuto: 420, origen: 'rutina', plan: 'pureza', porque: 'Vencer', categoria: 'fe' },
    { id: 'bloque', minuto: 420, origen: 'rutina', sala: 'madrugada', registro: null },
    { id: 'tarea', minuto: 420, origen: 'tarea', enReloj: true, registro: { estado: 'cumplido' } },
    { id: 'sin hora', minuto: null },
  ])
})

test.each<[string, number, Partial<SucesoAgenda>, string | undefined]>([
  ['primero el aviso previo', 435, {}, 'previo 435'],
  ['pasado el aviso, el inicio', 436, {}, 'inicio 450'],
  ['pasado el inicio, nada', 451, {}, undefined],
  ['lo respondido no avisa', 0, { registro: { estado: 'cumplido', momento: 1 } }, undefined],
  ['sin timbre ni aviso previo, tampoco', 0, { timbre: 'ninguno', avisoPrevioMin: 0 }, undefined],
  ['sin timbre pero con aviso previo, a las dos', 440, { timbre: 'ninguno' }, 'inicio 450'],
  ['el aviso no cae en la víspera', 0, { minuto: 5 }, 'inicio 5'],
])('próximo suceso: %s', (_caso, ahora, cambios, esperado) => {
  const item = {
    minuto: 450,
    avisoPrevioMin: 15,
    timbre: 'campana',
    registro: null,
    ...cambios,
  } as SucesoAgenda
  const proximo = proximoSuceso([{ ...item, minuto: null }, item], ahora)
  expect(proximo ? `${proximo.tipo} ${proximo.minuto}` : undefined).toBe(esperado)
})

test.each([
  [[], 'ningún día'],
  [[0, 1, 2, 3, 4, 5, 6], 'todos los días'],
  [[5, 4, 3, 2, 1], 'de lunes a viernes'],
  [[6], 'todos los sábados'],
  [[4, 1], 'los lunes y jueves'],
  [[0, 3, 1], 'los lunes, miércoles y domingos'],
])('los días %j son «%s»', (dias, palabras) => expect(diasEnPalabras(dias)).toBe(palabras))
