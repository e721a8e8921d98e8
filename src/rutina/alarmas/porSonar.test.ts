/*
 * Checks which alarms ring in a time window, and the day names, countdowns and texts that go with
 * them. Each table builds a one-block document, asks porSonar for the firings between two moments
 * and compares them as short clock texts, so a case reads as a list of rings. The dates are local
 * times, so the results depend on the time zone in force; only the clock-change cases fix it.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { completarDatos } from '../../documento/completar.ts'
import type { BloqueRutina } from '../../documento/tipos.ts'
import { TODOS_LOS_DIAS } from '../../shell/fechas.ts'
import {
  cuandoEmpieza,
  diaDeAlarma,
  type Pospuesta,
  porSonar,
  proximaAlarma,
  textoDeAlarma,
  tiempoHastaAlarma,
} from './porSonar.ts'

// The zone set for the clock-change cases must not leak into the tests that run after them.
afterEach(() => void vi.unstubAllEnvs())

/**
 * Unchanged, this rings twice a day: 06:00 is minute 360, and ten minutes of notice give 05:50.
 */
const orar: BloqueRutina = {
  id: 'orar',
  nombre: 'Orar',
  hora: '06:00',
  dias: TODOS_LOS_DIAS,
  duracionMin: 30,
  activo: true,
  categoria: 'fe',
  timbre: 'campana',
  avisoPrevioMin: 10,
  porque: '',
}
const conBloque = (cambios: Partial<BloqueRutina> = {}, registros = {}) =>
  completarDatos({ rutina: [{ ...orar, ...cambios }], registros })

/** «9 05:50 previo»: el día, la hora que marca el reloj y si es el aviso. */
const entre = (
  datos: ReturnType<typeof conBloque>,
  desde: string,
  hasta: string,
  pospuestas: Pospuesta[] = [],
) =>
  porSonar(datos, pospuestas, +new Date(desde), +new Date(hasta)).map(({ momento, tipo }) => {
    const cuando = new Date(momento)
    return `${cuando.getDate()} ${cuando.toTimeString().slice(0, 5)}${tipo === 'previo' ? ' previo' : ''}`
  })

/**
 * The key joins day and block id, so it answers the 9th alone and leaves the 10th ringing.
 */
const hecho = { '2026-03-09|orar': { estado: 'cumplido', momento: 1 } }

// The window excludes its start and includes its end, so a 05:00 alarm is skipped on the 9th. A
// notice of 306 minutes before 05:05 (minute 305) would land on the previous day, so only the
// start rings.
test.each<[string, Partial<BloqueRutina>, object, string[]]>([
  ['un rato antes y a su hora', {}, {}, ['9 05:50 previo', '9 06:00', '10 05:50 previo', '10 06:00']],
  ['el aviso no cae en la víspera', { hora: '05:05', avisoPrevioMin: 306 }, {}, ['9 05:05', '10 05:05']],
  ['lo que sólo vibra también', { timbre: 'ninguno', avisoPrevioMin: 0 }, {}, ['9 06:00', '10 06:00']],
  ['lo hecho hoy vuelve mañana', {}, hecho, ['10 05:50 previo', '10 06:00']],
  ['lo de este mismo minuto ya sonó', { hora: '05:00', avisoPrevioMin: 0 }, {}, ['10 05:00']],
  ['antes de su primer día no', { desde: '2026-03-10', avisoPrevioMin: 0 }, {}, ['10 06:00']],
])('desde el lunes a las 05:00, dos días: %s', (_caso, bloque, registros, esperadas) =>
  expect(entre(conBloque(bloque, registros), '2026-03-09T05:00', '2026-03-10T23:59')).toEqual(esperadas),
)

// In Madrid, 02:30 does not exist on 29 March and becomes 03:30; on 25 October it happens twice.
// The notice is subtracted in elapsed milliseconds, which is why 03:05 in March gives 01:55.
test.each([
  ['la hora que no existe suena en la siguiente', '02:30', '2026-03-29', ['29 03:20 previo', '29 03:30']],
  [
    'el aviso de después del salto, diez minutos antes',
    '03:05',
    '2026-03-29',
    ['29 01:55 previo', '29 03:05'],
  ],
  ['la hora que se repite suena una vez', '02:30', '2026-10-25', ['25 02:20 previo', '25 02:30']],
  ['el aviso no se adelanta una hora', '03:05', '2026-10-25', ['25 02:55 previo', '25 03:05']],
])('la noche en que cambia el reloj, %s', (_caso, hora, dia, esperadas) => {
  vi.stubEnv('TZ', 'Europe/Madrid')
  const disparos = entre(conBloque({ hora }), `${dia}T00:00`, `${dia}T12:00`)
  expect(disparos).toEqual(esperadas)
  const [previo, inicio] = porSonar(
    conBloque({ hora }),
    [],
    +new Date(`${dia}T00:00`),
    +new Date(`${dia}T12:00`),
  )
  // The texts alone cannot tell the two 02:55 of October apart; comparing the moments shows the
  // notice is ten minutes early and not seventy.
  expect(inicio.momento - previo.momento).toBe(600_000)
})

// The window opens at 23:56, past the original 23:55 ring. Moving the block to 23:58 makes minute
// 1438 exceed the stored 1435, so the postponed ring is dropped and the new hour rings.
test.each<[string, Partial<Pospuesta>, Partial<BloqueRutina>, object, string[]]>([
  ['suena otra vez, pasada la medianoche', {}, {}, {}, ['10 00:05', '10 23:55']],
  ['si se respondió, no', {}, {}, hecho, ['10 23:55']],
  ['si se borró, tampoco', { id: 'otra' }, {}, {}, ['10 23:55']],
  ['si se dejó para más tarde, manda la nueva hora', {}, { hora: '23:58' }, {}, ['9 23:58', '10 23:58']],
])('pospuesta: %s', (_caso, pospuesta, bloque, registros, esperadas) => {
  const datos = conBloque({ hora: '23:55', avisoPrevioMin: 0, ...bloque }, registros)
  const momento = +new Date('2026-03-10T00:05')
  const otraVez: Pospuesta = {
    id: 'orar',
    tipo: 'inicio',
    fecha: '2026-03-09',
    minuto: 1435,
    momento,
    ...pospuesta,
  }
  expect(entre(datos, '2026-03-09T23:56', '2026-03-10T23:59', [otraVez])).toEqual(esperadas)
})

test('la próxima se busca hasta el mismo día de la semana que viene, y lo que anuncia es cuándo empieza', () => {
  const ahora = new Date(2026, 2, 9, 7)
  // Monday's 05:50 and 06:00 have passed by 07:00, so the search must reach the following Monday.
  const proxima = proximaAlarma(conBloque({ dias: [1] }), ahora)!
  expect(new Date(proxima.momento)).toEqual(new Date(2026, 2, 16, 5, 50))
  expect(cuandoEmpieza(proxima)).toEqual(new Date(2026, 2, 16, 6))
  expect(textoDeAlarma(proxima)).toEqual({
    titulo: 'En unos minutos: Orar',
    cuerpo: 'Ve terminando lo que tienes entre manos.',
  })
  expect(proximaAlarma(conBloque({ activo: false }), ahora)).toBeNull()
})

// Calendar days decide, not elapsed hours: from 22:00, midnight is two hours away and already
// «mañana».
test.each([
  [new Date(2026, 2, 9, 23, 59), 'hoy'],
  [new Date(2026, 2, 10, 0, 0), 'mañana'],
  [new Date(2026, 2, 14, 6), 'sábado'],
  [new Date(2026, 2, 16, 6), 'lunes'],
])('desde el lunes 9, %s es «%s»', (cuando, dia) =>
  expect(diaDeAlarma(cuando, new Date(2026, 2, 9, 22))).toBe(dia),
)

// Past moments stop at zero, and rounding comes before the split: 3599.5 becomes 3600 and gains an
// hour digit. Hours do not roll over into days.
test.each([
  [-5, '00:00'],
  [59.6, '01:00'],
  [3599, '59:59'],
  [3599.5, '1:00:00'],
  [90_065, '25:01:05'],
])('a %d segundos, «%s»', (segundos, texto) =>
  expect(tiempoHastaAlarma(new Date(segundos * 1000), new Date(0))).toBe(texto),
)
