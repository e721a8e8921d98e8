import { expect, test } from 'vitest'
import type { Tarea } from '../documento/tipos.ts'
import { mensajeAlGuardar } from './mensajeAlGuardar.ts'

const HOY = '2026-03-09'
const orar = { nombre: 'Orar', hora: '08:00', fecha: HOY } as Tarea
const diaria = { ...orar, repiteHasta: 'siempre' }
const lunes = { ...diaria, diasSemana: [1] }
const otroDia = { ...orar, fecha: '2026-03-12' }

// Hoy es lunes 9.
test.each<[string, string, Tarea, string, string]>([
  ['antes de su hora', '07:00', orar, HOY, 'hoy a las 08:00'],
  ['de un día, pasada su hora', '09:00', orar, HOY, 'hoy a las 08:00 (esa hora ya pasó)'],
  ['diaria, a su hora en punto', '08:00', diaria, HOY, 'mañana a las 08:00'],
  ['de los lunes, pasada su hora', '09:00', lunes, HOY, 'el lunes 16 de marzo a las 08:00'],
  [
    'diaria que acaba hoy, pasada su hora',
    '09:00',
    { ...diaria, repiteHasta: HOY },
    HOY,
    'hoy a las 08:00 (esa hora ya pasó)',
  ],
  ['mirando otro día en que toca', '09:00', otroDia, '2026-03-12', 'ese día a las 08:00'],
])('una alarma nueva dice cuándo suena: %s', (_caso, hora, tarea, diaVisto, cuando) => {
  const guardado = { ahora: new Date(`${HOY}T${hora}`), diaVisto, esNueva: true }
  expect(mensajeAlGuardar(tarea, { ...guardado, teniaAlarmas: true }).texto).toBe(
    `⏰ Lista. «Orar» te sonará ${cuando}.`,
  )
  expect(mensajeAlGuardar(tarea, { ...guardado, teniaAlarmas: false })).toEqual({
    texto: `🎉 ¡Tu primera alarma! «Orar» te sonará ${cuando}.`,
    esPrimeraAlarma: true,
  })
})

test.each<[string, Tarea, string, boolean, string | undefined]>([
  ['un cambio que ya se ve', orar, HOY, false, undefined],
  ['nueva sin hora, que ya se ve', { ...orar, hora: null }, HOY, true, undefined],
  ['para otro día', otroDia, HOY, true, 'Guardada para el jueves 12 de marzo. Te sonará a las 08:00.'],
  ['para otro día, sin hora', { ...otroDia, hora: null }, HOY, true, 'Guardada para el jueves 12 de marzo.'],
  [
    'diaria, desde mañana',
    { ...diaria, hora: '05:20', fecha: '2026-03-10' },
    HOY,
    true,
    'Cada día a las 05:20. La primera, dentro de 20\u00a0h\u00a020\u00a0min.',
  ],
  [
    'cada 15 días',
    { ...diaria, cada: 'quincena', fecha: '2026-03-12' },
    HOY,
    false,
    'Cada 15 días a las 08:00. La próxima, dentro de 2 días.',
  ],
  [
    'semanal',
    { ...lunes, diasSemana: [4, 2] },
    HOY,
    false,
    'Guardada. Sonará los martes y jueves a las 08:00; la próxima, el martes 10 de marzo.',
  ],
  [
    'semanal, sin hora',
    { ...lunes, hora: null, diasSemana: [0] },
    HOY,
    false,
    'Guardada. Aparecerá todos los domingos; la próxima, el domingo 15 de marzo.',
  ],
  [
    'semanal de hoy, con la hora pasada y mirando mañana',
    lunes,
    '2026-03-10',
    true,
    'Guardada. Sonará todos los lunes a las 08:00; la próxima, el lunes 16 de marzo.',
  ],
  [
    'se acabó',
    { ...diaria, fecha: '2026-03-01', repiteHasta: '2026-03-08' },
    HOY,
    false,
    'Guardada, pero ya no le queda ningún día por delante.',
  ],
  ['nueva en un día pasado', { ...orar, fecha: '2026-03-08' }, '2026-03-08', true, 'Guardada.'],
])('al guardar: %s', (_caso, tarea, diaVisto, esNueva, texto) => {
  const guardado = { ahora: new Date(`${HOY}T09:00`), diaVisto, esNueva, teniaAlarmas: false }
  expect(mensajeAlGuardar(tarea, guardado)).toEqual(texto ? { texto } : {})
})
