import { expect, test, vi } from 'vitest'
import { completarDatos } from '../documento/completar.ts'
import type { BloqueRutina, DatosLocales, Tarea } from '../documento/tipos.ts'
import { sumarDiasAClave } from '../shell/fechas.ts'
import { agendaDelDia, diasEnPalabras, proximaFechaDeTarea, tocaEnFecha } from './agenda.ts'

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

test.each([
  ['con el cambio de hora de aquí', 'Europe/Madrid', '2026-07-03', ['sábado 01:00']],
  ['y en invierno', 'Europe/Madrid', '2026-01-09', ['sábado 00:00']],
  ['la misma noche del cambio, con la hora que aún vale', 'Europe/Madrid', '2026-03-27', ['sábado 00:00']],
  ['donde todavía es el mismo día', 'America/Bogota', '2026-07-03', ['viernes 18:00']],
])('la reunión del viernes a las 19:00 de Caracas suena con ella: %s', (_caso, zona, viernes, suena) => {
  vi.stubEnv('TZ', zona)
  const enZona = { zona: 'America/Caracas', hora: '19:00', dias: [5] }
  const reunion = { ...bloque, id: 'sala-x', hora: '03:00', dias: [2], enZona } as BloqueRutina
  const datos = completarDatos({ rutina: [reunion] })
  const dias = ['jueves', 'viernes', 'sábado', 'domingo'].flatMap((nombre, i) =>
    agendaDelDia(datos, sumarDiasAClave(viernes, i - 1)).map(({ hora }) => `${nombre} ${hora}`),
  )
  expect(dias).toEqual(suena)
  vi.unstubAllEnvs()
})

test.each([
  [[], 'ningún día'],
  [[0, 1, 2, 3, 4, 5, 6], 'todos los días'],
  [[5, 4, 3, 2, 1], 'de lunes a viernes'],
  [[6], 'todos los sábados'],
  [[4, 1], 'los lunes y jueves'],
  [[0, 3, 1], 'los lunes, miércoles y domingos'],
])('los días %j son «%s»', (dias, palabras) => expect(diasEnPalabras(dias)).toBe(palabras))
