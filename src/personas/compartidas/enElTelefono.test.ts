/*
 * Checks how a shared alarm becomes a task on this phone, when it rings after its creator changes
 * it, and which marks are still to be told to the others. `samuel` is the phone's owner and
 * `marta` the usual creator, so his answer decides whether the alarm rings. The first cases call
 * `sincronizar` directly; the hour changes go through `alSincronizar`, whose document and memory
 * of what rang feed the next call, and `porSonar` turns the result into moments. The last table
 * calls `porContar` alone.
 */
import { expect, test } from 'vitest'
import { datosIniciales } from '../../documento/documento.ts'
import type { DatosLocales } from '../../documento/tipos.ts'
import { type Pospuesta, porSonar } from '../../rutina/alarmas/porSonar.ts'
import { alSincronizar, type Puestas, porContar, sincronizar } from './enElTelefono.ts'
import { type AlarmaCompartida, alarmaDeDoc, personaDeDoc } from './registros.ts'

/**
 * `cambios` goes on top of what `alarmaDeDoc` returns, so it is taken as written. With no `hora`
 * given, the alarm rings at 05:00.
 */
const alarma = (id: string, cambios: Partial<AlarmaCompartida> = {}) => ({
  ...alarmaDeDoc(id, {
    creador: 'marta',
    titulo: 'Orar',
    icono: '🙏',
    tipo: 'orar',
    fecha: '2027-03-01',
    dias: [1, 3],
  }),
  ...cambios,
})
const contesto = (estado: string) => personaDeDoc('samuel', { estado })
/**
 * Without tasks of its own, so every id that `puestas` lists comes from a shared alarm.
 */
const vacio: DatosLocales = { ...datosIniciales(), tareas: [] }
const puestas = (datos: DatosLocales) => datos.tareas.map(({ id }) => id)

test('suena como una tarea más, y sin cambios el documento es el mismo', () => {
  const datos = sincronizar(vacio, [alarma('a')], 'samuel', { a: contesto('aceptada') })
  expect(datos.tareas).toEqual([
    {
      id: 'compartida-a',
      fecha: '2027-03-01',
      nombre: '🙏 Orar',
      hora: '05:00',
      duracionMin: 30,
      categoria: 'fe',
      timbre: 'diana',
      repiteHasta: 'siempre',
      diasSemana: [1, 3],
    },
  ])
  // `toBe` and not `toEqual`: a task that has not changed must stay the same object, because
  // `alSincronizar` looks it up by identity to keep its `desde`.
  expect(sincronizar(datos, [alarma('a')], 'samuel', { a: contesto('aceptada') })).toBe(datos)
  // With no days the keys are left out, not set to undefined, a difference that `toEqual` would
  // not notice.
  const unaVez = sincronizar(datos, [alarma('a', { dias: [] })], 'samuel', { a: contesto('aceptada') })
  expect(unaVez.tareas[0]).not.toHaveProperty('repiteHasta')
})

const aceptada = sincronizar(vacio, [alarma('a')], 'samuel', { a: contesto('aceptada') })
// In the fourth column `undefined` means the answer is not known, so whatever was there stays,
// while `null` means he is known not to have answered, which removes the task.
test.each([
  [
    'mientras no se sabe qué contestó, la que estaba sigue',
    aceptada,
    alarma('a'),
    undefined,
    ['compartida-a'],
  ],
  ['y la que no estaba no se pone', vacio, alarma('a'), undefined, []],
  ['si aún no contestó, no suena', aceptada, alarma('a'), null, []],
  ['si se salió, no suena', aceptada, alarma('a'), contesto('salio'), []],
  ['en pausa no suena', aceptada, alarma('a', { activa: false }), contesto('aceptada'), []],
  [
    'la que creó suena aunque no conste que la aceptó',
    vacio,
    alarma('a', { creador: 'samuel' }),
    undefined,
    ['compartida-a'],
  ],
])('%s', (_caso, datos, suya, mia, esperadas) =>
  expect(puestas(sincronizar(datos, [suya], 'samuel', { a: mia }))).toEqual(esperadas),
)

/** La aceptó el domingo; el lunes, a esas horas, le llega cada cambio de quien la creó. Cuándo le suena desde el último. */
test.each<[string, [string, Partial<AlarmaCompartida>][], string[]]>([
  ['la víspera', [['2027-02-28T21:00', { hora: '05:30' }]], ['1 05:30', '3 05:30']],
  ['diez minutos antes', [['2027-03-01T04:50', { hora: '05:30' }]], ['1 05:30', '3 05:30']],
  [
    'diez minutos antes, y aquí llega cuando ya sonó',
    [['2027-03-01T05:05', { hora: '05:30', cambiada: +new Date('2027-03-01T04:50') }]],
    ['1 05:30', '3 05:30'],
  ],
  [
    'una y otra vez, diciendo que fue antes',
    [2, 3, 4].map(n => [`2027-03-01T05:0${n}`, { hora: `05:0${n + 1}`, cambiada: 1 }]),
    ['3 05:05'],
  ],
  ['cuando ya sonó', [['2027-03-01T05:01', { hora: '05:30' }]], ['3 05:30']],
  ['una y otra vez', [1, 2, 3].map(n => [`2027-03-01T05:0${n}`, { hora: `05:0${n + 1}` }]), ['3 05:04']],
  [
    'pausándola en medio',
    [
      ['2027-03-01T05:01', { activa: false }],
      ['2027-03-01T05:02', { hora: '05:30' }],
    ],
    ['3 05:30'],
  ],
  [
    'si hoy se puso cuando su hora ya había pasado',
    [
      ['2027-02-28T22:00', { activa: false }],
      ['2027-03-01T10:00', {}],
      ['2027-03-01T15:00', { hora: '20:00' }],
    ],
    ['1 20:00', '3 20:00'],
  ],
])('quien la creó le cambia la hora: %s', (_caso, cambios, esperadas) => {
  // The pair that each sync returns is spread into the next one; without the second half, a pause
  // would erase that the alarm already rang today.
  let estado: [DatosLocales, Puestas] = [vacio, {}]
  // `cambio` comes after `cambiada`, so a case can claim an earlier change than its arrival. With
  // `cambiada: 1`, the sync at 05:02 believes it and moves the alarm to 05:03; at 05:03 that hour
  // has rung and the day's one late change is spent, so only Wednesday is left.
  for (const [cuando, cambio] of [['2027-02-28T12:00', {}] as const, ...cambios])
    estado = alSincronizar(
      ...estado,
      [alarma('a', { cambiada: +new Date(cuando), ...cambio })],
      'samuel',
      { a: contesto('aceptada') },
      +new Date(cuando),
    )
  // Looks from the last change to Wednesday night. The alarm repeats on Monday the 1st and
  // Wednesday the 3rd, so a missing "1" means it does not ring again today.
  const suenan = porSonar(estado[0], [], +new Date(cambios.at(-1)![0]), +new Date('2027-03-03T23:00'))
  expect(suenan.map(({ momento }) => new Date(momento)).map(enCorto)).toEqual(esperadas)
})
const enCorto = (cuando: Date) => `${cuando.getDate()} ${cuando.toTimeString().slice(0, 5)}`

test('los minutos de más que alguien pidió siguen valiendo aunque le cambien la hora', () => {
  // Synced at moment 1, long before 05:00 on the 1st, so by 05:02 the alarm counts as having rung
  // and 05:30 must not sound that day.
  const puesta = alSincronizar(vacio, {}, [alarma('a')], 'samuel', { a: contesto('aceptada') }, 1)
  const a = (hora: string) => +new Date(`2027-03-01T${hora}`)
  const [datos] = alSincronizar(
    ...puesta,
    [alarma('a', { hora: '05:30', cambiada: a('05:02') })],
    'samuel',
    { a: contesto('aceptada') },
    a('05:02'),
  )
  // Still carries minute 300, the 05:00 it had before the change, and has to ring at 05:10 all the
  // same.
  const pospuesta: Pospuesta = {
    id: 'compartida-a',
    tipo: 'inicio',
    fecha: '2027-03-01',
    minuto: 300,
    momento: a('05:10'),
  }
  expect(porSonar(datos, [pospuesta], a('05:02'), a('23:00')).map(({ momento }) => momento)).toEqual([
    a('05:10'),
  ])
})

// Today is 2027-03-05. A mark that was told but is no longer recorded is withdrawn only for today
// or yesterday: the 5th gives an entry without `marca`, hence the trailing space, and the 1st
// gives nothing.
test.each([
  ['lo marcado sin red', { '2027-03-02|compartida-a': 'cumplido' }, [], ['2027-03-02 cumplido']],
  ['nada, si ya se contó', { '2027-03-02|compartida-a': 'cumplido' }, ['a|2027-03-02|cumplido'], []],
  [
    'lo que se cambió',
    { '2027-03-05|compartida-a': 'saltado' },
    ['a|2027-03-05|cumplido'],
    ['2027-03-05 saltado'],
  ],
  ['que se arrepintió', {}, ['a|2027-03-05|cumplido'], ['2027-03-05 ']],
  ['nada de lo que este aparato ya no recuerda', {}, ['a|2027-03-01|cumplido'], []],
  ['nada de lo que no es compartido', { '2027-03-05|otra': 'cumplido' }, [], []],
])('a los demás se les cuenta %s', (_caso, marcas, apuntado, esperado) => {
  const registros = Object.fromEntries(
    Object.entries(marcas).map(([clave, estado]) => [clave, { estado: estado as 'cumplido', momento: 7 }]),
  )
  const pendiente = porContar(registros, ['a'], apuntado, '2027-03-05')
  expect(pendiente.map(({ fecha, marca = '' }) => `${fecha} ${marca}`)).toEqual(esperado)
})
