/*
 * Pins down which state the day's screen takes at a given time, according to marks, other tasks
 * and Bible reading. Each test builds the stored data, turns it into an agenda with agendaVista
 * and passes that to momentoDeHoy, comparing the state it returns. conSuReunion is applied
 * afterwards to the result, to check how a community meeting changes it. The times sit on both
 * sides of each limit, so moving a limit by one minute breaks a case.
 */
import { expect, test } from 'vitest'
import { completarDatos } from '../../documento/completar.ts'
import type { BloqueRutina, RegistroDia, Tarea } from '../../documento/tipos.ts'
import { claveDeFecha, TODOS_LOS_DIAS } from '../../shell/fechas.ts'
import { agendaVista } from '../agenda.ts'
import { proximaAlarma } from '../alarmas/porSonar.ts'
import { ABRE_MIN, conSuReunion, momentoDeHoy } from './momento.ts'

/** Puso la del devocional el viernes por la noche: la primera es la del sábado 2 de enero. */
const devocional = {
  id: 'devocional',
  nombre: 'Devocionales 5 a. m.',
  hora: '05:00',
  duracionMin: 60,
  dias: TODOS_LOS_DIAS,
  desde: '2027-01-02',
  activo: true,
  categoria: 'fe',
  porque: '',
  timbre: 'diana',
  avisoPrevioMin: 5,
  sala: 'devocional-madrugada',
} satisfies BloqueRutina
/**
 * The name doubles as the id, which lets the tables below key a mark by «Correr». A null hour
 * makes a task without a time.
 */
const otra = (nombre: string, hora: string | null) =>
  ({ id: nombre, nombre, hora, fecha: '2027-01-02', duracionMin: 30, categoria: 'cuerpo' }) as Tarea

/**
 * This differs from hecho just in empezado, and the results differ too: at 18:00 or noon vino
 * leads to its own states, while hecho stands for something ticked by hand.
 */
const vino: RegistroDia = { estado: 'cumplido', momento: 0, empezado: true }
const hecho: RegistroDia = { estado: 'cumplido', momento: 0 }
const hoyNo: RegistroDia = { estado: 'saltado', momento: 0 }

const puerta = 'entrar en Devocionales 5 a. m.'
const devocionalLuego = 'bloque: Devocionales 5 a. m.'

// The rows come in pairs around the limits. The door is closed at 04:49 and open at 04:50, though
// someone already marked as started gets it at 04:20. The meeting runs until 06:00, after which
// the mark decides between «oraste» and «aunEsHoy». Having read gives «leiste», unless another
// task is still undone. At 17:59 an unattended meeting is still «aunEsHoy»; at 18:00 the day is
// «terminado», or «completo» if all was fulfilled.
test.each<
  [
    cuando: string,
    paso: string,
    dice: string,
    marcas?: Record<string, RegistroDia>,
    mas?: Tarea[],
    leyo?: boolean,
  ]
>([
  ['viernes 20:50', 'acaba de poner la de mañana', 'vispera'],
  ['sábado 00:30', 'no se duerme', devocionalLuego],
  ['sábado 04:20', 'entró muy pronto, y espera', puerta, { devocional: vino }],
  ['sábado 04:49', 'se despertó sola', devocionalLuego],
  ['sábado 04:50', 'diez minutos antes', puerta],
  ['sábado 04:52', 'entró antes de hora, y salió un momento', puerta, { devocional: vino }],
  ['sábado 05:00', 'a su hora', puerta],
  ['sábado 05:00', 'con otra alarma suya a la vez', puerta, {}, [otra('Levantarme', '05:00')]],
  ['sábado 05:20', 'se le cortó, y la reunión sigue', puerta, { devocional: vino }],
  ['sábado 05:10', 'dijo que hoy no', 'descansa: Devocionales 5 a. m.', { devocional: hoyNo }],
  [
    'sábado 05:10',
    '… y ya hace otra cosa',
    'bloque: Correr',
    { devocional: hoyNo },
    [otra('Correr', '05:05')],
  ],
  [
    'sábado 05:40',
    'la dio por hecha, y luego corre',
    'bloque: Correr',
    { devocional: hecho },
    [otra('Correr', '07:00')],
  ],
  ['sábado 06:00', 'se acaba de terminar, y vino', 'oraste: Devocionales 5 a. m.', { devocional: vino }],
  ['sábado 06:30', 'se quedó dormida', 'aunEsHoy: Devocionales 5 a. m.'],
  ['sábado 06:30', 'había dicho que hoy no', 'aunEsHoy: Devocionales 5 a. m.', { devocional: hoyNo }],
  ['sábado 06:30', 'vino, y luego corre', 'bloque: Correr', { devocional: vino }, [otra('Correr', '07:00')]],
  ['sábado 12:00', 'vino', 'oraste: Devocionales 5 a. m.', { devocional: vino }],
  [
    'sábado 12:00',
    'no vino, y corrió',
    'aunEsHoy: Devocionales 5 a. m.',
    { Correr: hecho },
    [otra('Correr', '07:00')],
  ],
  [
    'sábado 12:00',
    'vino, y no corrió',
    'oraste: Devocionales 5 a. m.',
    { devocional: vino },
    [otra('Correr', '07:00')],
  ],
  ['sábado 12:00', 'no vino, y leyó la Biblia', 'leiste: Devocionales 5 a. m.', {}, [], true],
  [
    'sábado 12:00',
    'no vino, leyó la Biblia, y no corrió',
    'aunEsHoy: Correr',
    {},
    [otra('Correr', '07:00')],
    true,
  ],
  ['sábado 18:00', 'no vino, y leyó la Biblia', 'terminado', {}, [], true],
  ['sábado 17:59', 'no vino', 'aunEsHoy: Devocionales 5 a. m.'],
  ['sábado 18:00', 'no vino', 'terminado'],
  ['sábado 18:00', 'vino', 'completo', { devocional: vino }],
  [
    'sábado 18:00',
    'vino, y le queda algo sin hora',
    'terminado',
    { devocional: vino },
    [otra('Llamar', null)],
  ],
  ['miércoles 12:00', 'cuatro días fuera', 'aunEsHoy: Devocionales 5 a. m.'],
  ['miércoles 20:00', 'cuatro días fuera', 'terminado'],
])('%s, %s: %s', (cuando, _paso, dice, marcas = {}, mas = [], leyo = false) => {
  const [dia, hora] = cuando.split(' ')
  // These days match the real calendar of January 2027, and the single digit fits the date
  // template below.
  const fecha = { viernes: 1, sábado: 2, miércoles: 6 }[dia]!
  const ahora = new Date(`2027-01-0${fecha}T${hora}`)
  const hoy = claveDeFecha(ahora)
  // Marks are filed under the date being tested, so a Wednesday row with none stands for someone
  // whose earlier days are blank as well.
  const registros = Object.fromEntries(Object.entries(marcas).map(([id, marca]) => [`${hoy}|${id}`, marca]))
  const datos = { ...completarDatos({}), rutina: [devocional], tareas: mas, registros }
  // Whether an alarm remains is worked out from the same data instead of being fixed by hand, so
  // each row stays consistent with its own routine and tasks.
  const suena = proximaAlarma(datos, ahora) !== null
  const momento = momentoDeHoy(agendaVista(datos, hoy, ahora), ahora, suena, leyo)
  const nombre = 'suceso' in momento ? momento.suceso.nombre : ''
  // An open door replaces the state's name in the text, so a row expecting «entrar en» checks the
  // door and the event, not the state.
  const dicho = 'puerta' in momento && momento.puerta ? `entrar en ${nombre}` : `${momento.es}: ${nombre}`
  // States that carry no event leave «: » at the end, which is cut off so the table can say just
  // «vispera» or «terminado».
  expect(dicho.replace(/: $/, '')).toBe(dice)
})

test('sin ninguna reunión: lo de uno se hace, se deja para luego o no hay nada', () => {
  const correr = otra('Correr', '07:00')
  // Correr lasts from 07:00 to 07:30, so at 08:00 it is over: with a mark it is done, without one
  // it can still be done today, and with no tasks the day is free.
  const a = (hora: string, tareas: Tarea[], registro?: RegistroDia) => {
    const ahora = new Date(`2027-01-02T${hora}`)
    const registros: Record<string, RegistroDia> = registro ? { '2027-01-02|Correr': registro } : {}
    const datos = { ...completarDatos({}), rutina: [], tareas, registros }
    return momentoDeHoy(agendaVista(datos, '2027-01-02', ahora), ahora, false).es
  }
  expect([a('08:00', [correr], hecho), a('08:00', [correr]), a('08:00', [])]).toEqual([
    'hecho',
    'aunEsHoy',
    'libre',
  ])
})

// At 05:03 the community meeting displaces Correr, which is not due until 07:00. It does not
// displace the devotional, whether that one is under way or was declined for today.
test.each<[cuando: string, rutina: BloqueRutina[], registro: RegistroDia | undefined, dice: string]>([
  ['no la tiene entre sus alarmas, y luego corre', [], undefined, 'bloque: Oración'],
  ['a la vez hay otra a la que sí le suena', [devocional], undefined, `bloque: ${devocional.nombre}`],
  ['… a la que dijo que hoy no', [devocional], hoyNo, `descansa: ${devocional.nombre}`],
])('la reunión de su comunidad va arriba, suene o no: %s', (_caso, rutina, registro, dice) => {
  const ahora = new Date('2027-01-02T05:03')
  const registros: Record<string, RegistroDia> = registro ? { '2027-01-02|devocional': registro } : {}
  const datos = { ...completarDatos({}), rutina, tareas: [otra('Correr', '07:00')], registros }
  const sucesos = agendaVista(datos, '2027-01-02', ahora)
  // Copied from the first event to get a complete object, so it keeps that event's hour as well.
  // The agenda must not be empty here; the id, name and room are what tell it apart.
  const suya = { ...sucesos[0], id: 'oracion', nombre: 'Oración', sala: 'oracion-ayuno' }
  const momento = conSuReunion(momentoDeHoy(sucesos, ahora, true), suya)
  // A state without an event would print «false» here and fail the row.
  expect(`${momento.es}: ${'suceso' in momento && momento.suceso.nombre}`).toBe(dice)
})

test.each([
  ['04:29', 'bloque: devocional'],
  ['04:30', 'entrar en devocional'],
  ['05:10', 'entrar en devocional'],
])(
  'quien la dirige la abre antes de que lleguen, y no ve «Cumplido» de otra cosa: a las %s',
  (hora, dice) => {
    const ahora = new Date(`2027-01-02T${hora}`)
    const datos = { ...completarDatos({}), rutina: [devocional], tareas: [otra('Cenar', '21:00')] }
    // ABRE_MIN as the last argument widens the lead: the door opens at 04:30, thirty minutes
    // ahead, where the table above has it at 04:50. The dinner at 21:00 is there as something else
    // still pending.
    const momento = momentoDeHoy(agendaVista(datos, '2027-01-02', ahora), ahora, true, false, ABRE_MIN)
    // Throwing narrows the type so that puerta can be read below, and it puts the unexpected state
    // in the failure message.
    if (momento.es !== 'bloque') throw new Error(momento.es)
    expect(`${momento.puerta ? 'entrar en' : 'bloque:'} ${momento.suceso.id}`).toBe(dice)
  },
)

test('quien vino a la reunión sin tenerla entre sus alarmas lee que oró, y no que le falta levantarse', () => {
  const a = (hora: string) => {
    const ahora = new Date(`2027-01-02T${hora}`)
    const datos = { ...completarDatos({}), rutina: [], tareas: [otra('Levantarme', '05:00')] }
    const sucesos = agendaVista(datos, '2027-01-02', ahora)
    // The copy inherits 05:00 and 30 minutes from Levantarme, with the attended mark added. Its id
    // is not in the agenda, so momentoDeHoy alone knows nothing of it.
    const suya = { ...sucesos[0], id: 'oracion', sala: 'oracion-ayuno', registro: vino }
    const momento = momentoDeHoy(sucesos, ahora, true)
    return [momento.es, conSuReunion(momento, suya).es]
  }
  // The attended mark is present at both times, yet at 04:00 the pending block stays. At 06:30,
  // with the meeting over, it turns «aunEsHoy» into «oraste».
  expect([a('04:00'), a('06:30')]).toEqual([
    ['bloque', 'bloque'],
    ['aunEsHoy', 'oraste'],
  ])
})
