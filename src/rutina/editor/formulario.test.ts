import { describe, expect, test } from 'vitest'
import type { Tarea } from '../../documento/tipos.ts'
import {
  elegirFecha,
  enElDiaQueSuena,
  type Formulario,
  formularioDe,
  formularioNuevo,
  sonarDentroDe,
  tareaDelFormulario,
  tocarDia,
} from './formulario.ts'
import { explicacion, textoDeGuardar } from './textos.ts'

const LUNES = '2026-03-09'
const ahora = new Date(2026, 2, 9, 7)
const tarea: Tarea = {
  id: 'orar',
  fecha: '2026-02-03',
  nombre: 'Orar',
  hora: '05:00',
  duracionMin: 45,
  categoria: 'familia',
  timbre: 'pulso',
}
const nuevo = (cambio: Partial<Formulario> = {}) => ({ ...formularioNuevo(LUNES, false, ahora), ...cambio })
const guardar = (formulario: Formulario) => tareaDelFormulario(formulario, LUNES)

test.each<[string, Partial<Tarea>]>([
  ['de un día', {}],
  ['de varios días', { repiteHasta: '2026-03-20' }],
  ['de cada día', { repiteHasta: 'siempre' }],
  ['de cada semana', { repiteHasta: 'siempre', diasSemana: [0, 5] }],
  ['de cada semana, con fin', { repiteHasta: '2026-04-01', diasSemana: [1] }],
  ['de cada 15 días', { repiteHasta: 'siempre', cada: 'quincena' }],
  ['de cada mes', { repiteHasta: 'siempre', cada: 'mes' }],
  ['que sólo vibra, y está en el reloj del teléfono', { timbre: 'ninguno', enReloj: true }],
  ['sin hora', { hora: null, timbre: 'ninguno' }],
])('una tarea %s se guarda igual si nadie cambia nada', (_caso, cambio) => {
  const guardada = { ...tarea, ...cambio }
  expect(guardar(formularioDe(guardada, ahora))).toStrictEqual(guardada)
})

test('la que no tenía hora sonará al ponérsela, y la que la pierde deja de sonar', () => {
  const sinHora = formularioDe({ ...tarea, hora: null, timbre: 'ninguno' }, ahora)
  expect(guardar({ ...sinHora, conHora: true })).toMatchObject({ hora: '07:30', timbre: 'campana' })
  const perdida = guardar({ ...formularioDe({ ...tarea, enReloj: true }, ahora), conHora: false })
  expect(perdida).toMatchObject({ hora: null, timbre: 'ninguno' })
  expect(perdida).not.toHaveProperty('enReloj')
})

test.each([
  ['en punto', new Date(2026, 2, 9, 10, 0, 0), '10:30', LUNES],
  ['con el minuto empezado', new Date(2026, 2, 9, 10, 0, 20), '10:31', LUNES],
  ['cerca de medianoche', new Date(2026, 2, 9, 23, 45), '00:15', '2026-03-10'],
])('una nueva propone media hora más tarde: %s', (_caso, ahora, hora, fecha) => {
  expect(formularioNuevo(LUNES, false, ahora)).toMatchObject({ fecha, hora })
})

const aLas = (hora: string, cambio: Partial<Formulario> = {}) =>
  enElDiaQueSuena(nuevo({ hora, ...cambio }), ahora).fecha

test('la que hoy ya no sonaría es para mañana, mientras nadie elija el día', () => {
  expect(aLas('07:01')).toBe(LUNES)
  expect(aLas('07:00')).toBe('2026-03-10')
  expect(aLas('05:00', elegirFecha(nuevo(), LUNES))).toBe(LUNES)
  expect(aLas('05:00', { conHora: false })).toBe(LUNES)
  expect(aLas('05:00', { repite: 'siempre' })).toBe('2026-03-10')
  expect(aLas('05:00', { repite: 'mes' }), 'el día del mes lo elige la persona').toBe(LUNES)
  const semanal = enElDiaQueSuena(nuevo({ hora: '05:00', repite: 'semana' }), ahora)
  expect(guardar(semanal)).toMatchObject({ fecha: '2026-03-16', diasSemana: [1] })
})

describe('cada semana', () => {
  test('empieza el primer día elegido, y el botón lo dice', () => {
    const viernes = tocarDia(tocarDia(nuevo({ repite: 'semana' }), 5), 1)
    expect(guardar(viernes)).toMatchObject({ fecha: '2026-03-13', diasSemana: [5] })
    expect(textoDeGuardar(viernes, LUNES)).toBe('Añadir al viernes 13')
    expect(tocarDia(viernes, 5)).toBe(viernes)
  })

  test('la que ya empezó conserva su primer día hasta que se elige otro', () => {
    const empezada = formularioDe({ ...tarea, repiteHasta: 'siempre', diasSemana: [5] }, ahora)
    expect(guardar(empezada).fecha).toBe('2026-02-03')
    expect(guardar(elegirFecha(empezada, LUNES)).fecha).toBe('2026-03-13')
  })
})

test('lo que es para cada día no se añade a uno, aunque empiece mañana', () => {
  const deManana = elegirFecha(nuevo({ repite: 'siempre' }), '2026-03-10')
  expect(textoDeGuardar(deManana, LUNES)).toBe('Que suene cada día')
  expect(textoDeGuardar({ ...deManana, conHora: false }, LUNES)).toBe('Añadir cada día')
})

test('no termina antes de empezar', () => {
  expect(guardar(nuevo({ repite: 'varios', hasta: '2026-03-01' })).repiteHasta).toBe(LUNES)
})

describe('dentro de 5 minutos', () => {
  const noche = new Date(2026, 2, 9, 23, 58)
  const semanal = formularioDe({ ...tarea, repiteHasta: 'siempre', diasSemana: [5] }, ahora)
  test.each<[string, Formulario, Date, Partial<Tarea>]>([
    ['pasada la medianoche es mañana', nuevo(), noche, { fecha: '2026-03-10', hora: '00:03' }],
    [
      'la semanal sin días elegidos se queda sólo con ése',
      nuevo({ repite: 'semana' }),
      noche,
      { fecha: '2026-03-10', diasSemana: [2] },
    ],
    ['la semanal ya empezada suma hoy', semanal, ahora, { fecha: '2026-02-03', diasSemana: [1, 5] }],
    [
      'la que se empezó a escribir mirando un día pasado suena hoy',
      nuevo({ fecha: '2026-03-02', repite: 'quincena' }),
      ahora,
      { fecha: LUNES, hora: '07:05' },
    ],
  ])('%s', (_caso, formulario, ahora, esperado) => {
    expect(guardar(sonarDentroDe(formulario, 5, LUNES, ahora))).toMatchObject(esperado)
  })
})

test.each<[Partial<Formulario>, string]>([
  [{ repite: 'uno' }, 'Solo aparece ese día.'],
  [
    { repite: 'varios', fecha: '2026-03-10' },
    'Aparecerá cada día desde el martes 10 de marzo hasta el lunes 16 de marzo, con su alarma.',
  ],
  [{ repite: 'siempre' }, 'Aparecerá cada día, con su alarma, hasta que la borres.'],
  [
    { repite: 'siempre', fecha: '2026-03-10', conHora: false },
    'Aparecerá cada día desde el martes 10 de marzo, hasta que la borres.',
  ],
  [
    { repite: 'quincena' },
    'Sonará cada 15 días (cada dos semanas, los lunes) a las 07:30, desde hoy, hasta que la borres.',
  ],
  [
    { repite: 'mes', conHora: false },
    'Aparecerá cada mes, el día 9 (si el mes no lo tiene, el último día), hasta que la borres.',
  ],
  [{ repite: 'semana' }, 'Sonará todos los lunes a las 07:30, hasta que la borres.'],
  [
    { repite: 'semana', dias: [6, 3], conFin: true, hasta: '2026-03-31' },
    'Sonará los miércoles y sábados a las 07:30, desde el miércoles 11 de marzo, hasta el martes 31 de marzo.',
  ],
])('explica cuándo será: %o', (cambio, texto) => {
  expect(explicacion(nuevo(cambio), LUNES)).toBe(texto)
})
