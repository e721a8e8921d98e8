/*
 * Checks the day calculations with fixed clocks and hand-made marks, without a database. The
 * current time is passed in as `ahora`, so results do not depend on when the tests run. Most cases
 * use the hour of the process; the last test sets its zone and compares it with people elsewhere.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { fechaDeClave } from '../../shell/fechas.ts'
import { diasFallados, diasQueTocaron, estadisticas, estadoDelDia } from './dias.ts'
import type { MarcasDelDia } from './registros.ts'

// The zone test changes `TZ` for the whole process, so it is restored here.
afterEach(() => vi.unstubAllEnvs())

/**
 * 1 March 2027 is a Monday, so the 5th, used as today throughout, is a Friday.
 */
const CADA_DIA = { dias: [0, 1, 2, 3, 4, 5, 6], fecha: '2027-03-01', hora: '05:00' }
/**
 * Without a zone suffix the text is read as local time, so it follows the stubbed `TZ`.
 */
const a = (dia: string, hora: string) => new Date(`${dia}T${hora}:00`)
/**
 * A `respondio` of 0 counts as not known, and days are then counted from the alarm's own date.
 */
const persona = (dias: Record<string, MarcasDelDia>, respondio = 0) =>
  ({ estado: 'aceptada', dias, respondio }) as const
const SI = { cumplido: 1 }

test.each([
  ['cada día', CADA_DIA, ['2027-03-05', '2027-03-04', '2027-03-03']],
  ['lunes y viernes', { ...CADA_DIA, dias: [1, 5] }, ['2027-03-05', '2027-03-01']],
  ['un día que ya fue', { ...CADA_DIA, dias: [], fecha: '2027-03-02' }, ['2027-03-02']],
  ['un día que no ha llegado', { ...CADA_DIA, dias: [], fecha: '2027-03-09' }, []],
])('los últimos tres días que tocó, si suena %s', (_caso, alarma, esperados) =>
  expect(diasQueTocaron(alarma, 3, a('2027-03-05', '04:00'))).toEqual(esperados),
)

// Grace never drops below 30 minutes: with 20 given, 05:29 still rings and 05:31 is lost, while 45
// keeps 05:40 ringing. A fulfilled mark wins even before the hour.
test.each<[hora: string, marcas: MarcasDelDia, gracia: number, estado: string]>([
  ['04:59', {}, 20, 'espera'],
  ['05:29', {}, 20, 'sonando'],
  ['05:29', { pospuesto: 1 }, 20, 'pospuso'],
  ['05:31', {}, 20, 'no'],
  ['05:40', {}, 45, 'sonando'],
  ['05:10', { saltado: 1 }, 20, 'no'],
  ['04:00', SI, 20, 'cumplio'],
])('a las %s, con %j y %i minutos de gracia: %s', (hora, marcas, gracia, estado) => {
  const dia = '2027-03-05'
  expect(estadoDelDia(CADA_DIA, persona({ [dia]: marcas }), dia, a(dia, hora), gracia)).toBe(estado)
})

test('la racha cuenta los días que tocaba, y hoy sólo cuando se sabe cómo acabó', () => {
  const dias = { '2027-03-01': SI, '2027-03-02': SI, '2027-03-03': SI }
  const temprano = a('2027-03-05', '04:00')
  // At 04:00 today is still waiting and is left out. Newest first, the days read lost, done, done,
  // done: a current streak of 0 and a best of 3.
  expect(estadisticas(CADA_DIA, persona(dias), temprano)).toEqual({
    racha: 0,
    mejor: 3,
    cumplidos: 3,
    fallos: 1,
    pospuestos: 0,
  })
  const conHoy = persona({ ...dias, '2027-03-05': { ...SI, pospuesto: 1 } })
  expect(estadisticas(CADA_DIA, conHoy, temprano)).toMatchObject({ racha: 1, cumplidos: 4, pospuestos: 1 })
  expect(diasFallados(CADA_DIA, conHoy, temprano)).toEqual(['2027-03-04'])
})

test('a quien la aceptó hoy no se le cuenta lo de antes, salvo lo que cumplió', () => {
  // Accepted at midnight on the 5th, so the unmarked 1st, 3rd and 4th are dropped, while the 2nd
  // stays because it was fulfilled.
  const hoy = fechaDeClave('2027-03-05').getTime()
  const nueva = persona({ '2027-03-02': SI }, hoy)
  expect(diasFallados(CADA_DIA, nueva, a('2027-03-05', '04:00'))).toEqual([])
  expect(estadisticas(CADA_DIA, nueva, a('2027-03-05', '04:00'))).toMatchObject({ cumplidos: 1, fallos: 0 })
})

test('de quien está en otra zona se dice lo que es cierto allí', () => {
  vi.stubEnv('TZ', 'Europe/Madrid')
  const enCaracas = { ...persona({ '2027-03-03': SI, '2027-03-04': SI }), zona: 'America/Caracas' }
  const estado = (hora: string, suya: Parameters<typeof estadoDelDia>[1], dia = '2027-03-05') =>
    estadoDelDia(CADA_DIA, suya, dia, a('2027-03-05', hora))
  // A las nueve de Madrid son allí las cuatro.
  expect([estado('09:00', enCaracas), estado('10:10', enCaracas), estado('10:40', enCaracas)]).toEqual([
    'espera',
    'sonando',
    'no',
  ])
  // Today is still pending in Caracas, so the streak is the 4th and 3rd, broken by the 2nd.
  expect(estadisticas(CADA_DIA, enCaracas, a('2027-03-05', '09:00')).racha).toBe(2)
  expect(diasFallados(CADA_DIA, enCaracas, a('2027-03-05', '09:00'))).toEqual(
    ['2027-03-02', '2027-03-01'].reverse(),
  )
  // Pasada la medianoche de Madrid, en Caracas aún es la víspera, y en Sídney ya es de día.
  const deNoche = { ...CADA_DIA, hora: '22:00' }
  // 00:30 on the 6th in Madrid is 19:30 on the 5th in Caracas, before the 22:00 alarm.
  expect(estadoDelDia(deNoche, enCaracas, '2027-03-05', a('2027-03-06', '00:30'))).toBe('espera')
  const enSidney = { ...persona({ '2027-03-06': SI }), zona: 'Australia/Sydney' }
  // 21:00 in Madrid is already 07:00 on the 6th in Sydney, so that day's mark counts.
  expect(estadisticas(CADA_DIA, enSidney, a('2027-03-05', '21:00')).racha).toBe(1)
  // De quien no dijo dónde está, o lo dijo mal, vale la hora de aquí.
  for (const zona of [undefined, '', 'Zona/Rara'])
    expect(estado('09:00', { ...persona({}), zona })).toBe('no')
})
