/*
 * Checks the settings search and the alarm check-up. The search cases compare titles in order. The
 * check-up cases build a measurement with medir, pass it through revisar and compare both the
 * summary and the ids of what is wrong, with a fixed clock so that "mañana" and the pending alarm
 * do not depend on the day the tests run.
 */
import { expect, test } from 'vitest'
import { datosIniciales } from '../../documento/documento.ts'
import type { Tarea } from '../../documento/tipos.ts'
import type { EstadoDespertador } from '../../rutina/alarmas/despertador.ts'
import { proximaAlarma } from '../../rutina/alarmas/porSonar.ts'
import { buscarAjustes } from './buscar.ts'
import { type Medido, resumirRevision, revisar } from './comprobar/revisar.ts'

// Covers capitals, accents and trailing spaces, several words, pieces of words such as "son alar",
// no match, and blank text, which must give an empty list and not every setting.
test.each([
  ['TAMAÑO ', ['Tamaño de la letra']],
  ['letra grande', ['Letra de toda la app (más grande)', 'Tamaño de la letra']],
  ['clave', ['Código de seguridad (clave)', 'Mensajes por internet (OpenRouter)']],
  ['son alar', ['Comprobar la alarma']],
  ['xilófono', []],
  ['   ', []],
])('quien busca «%s» encuentra %j', (escrito, titulos) => {
  expect(buscarAjustes(escrito).map(({ titulo }) => titulo)).toEqual(titulos)
})

/**
 * Without a zone this is read as local time, like the task's date and hour, so the cases hold in
 * any time zone.
 */
const ahora = new Date('2026-03-09T21:40')
const orar = { id: 'orar', nombre: '🙏 Orar', duracionMin: 20, categoria: 'fe', timbre: 'campana' } as Tarea

/**
 * Starts from a browser page where everything is right, so each case states only what it breaks.
 * An empty hora leaves no tasks, and therefore nothing to sound.
 */
function medir(fecha: string, hora: string, pagina: Partial<Medido['pagina']> = {}): Medido {
  const datos = { ...datosIniciales(), tareas: hora ? [{ ...orar, fecha, hora }] : [] }
  return {
    ahora,
    proxima: proximaAlarma(datos, ahora),
    volumen: 0.7,
    pagina: { permiso: 'granted', instalada: true, seOye: true, ...pagina },
  }
}

/**
 * Everything here is in order except the do-not-disturb filter, so "silencio" must be the only
 * failure.
 */
const enSilencioTotal = {
  ...{ puedeExactas: true, exentaDeBateria: true, puedePantallaCompleta: true, avisosActivos: true },
  ...{ canalActivo: true, volumenAlarma: 9, volumenAlarmaMaximo: 15, enCola: 3, confirmadas: 3 },
  filtroNoMolestar: 'SILENCIO TOTAL',
} as EstadoDespertador

// At 21:40 on the 9th, an alarm at 22:10 is given by its hour alone, while 05:00 on the 10th needs
// "mañana". Setting pagina to undefined represents the phone, where the browser checks must not
// appear.
test.each([
  [
    'con todo listo dice cuál suena, y que la página ha de estar abierta',
    medir('2026-03-10', '05:00'),
    '✓ Todo en orden · «Orar» mañana a las 05:00, con la pantalla encendida',
    [],
  ],
  [
    'el navegador que aún calla a la página no deja decir que todo está bien',
    medir('2026-03-09', '22:10', { seOye: false }),
    'Una cosa por revisar',
    ['sonido'],
  ],
  [
    'sin nada por sonar, y en el navegador',
    medir('', '', { instalada: false }),
    '2 cosas por revisar',
    ['proxima', 'instalada'],
  ],
  [
    'a volumen cero no suena, aunque el navegador deje',
    { ...medir('2026-03-10', '05:00'), volumen: 0 },
    'Una cosa por revisar',
    ['sonido'],
  ],
  [
    'en el teléfono no se habla del navegador',
    { ...medir('2026-03-09', '22:10'), pagina: undefined },
    '✓ Todo en orden · «Orar» a las 22:10',
    [],
  ],
  [
    'con todos los permisos, el silencio total la calla',
    { ...medir('2026-03-09', '22:10'), pagina: undefined, telefono: enSilencioTotal },
    'Una cosa por revisar',
    ['silencio'],
  ],
])('%s', (_caso, medido, resumen, faltan) => {
  const lista = revisar(medido)
  expect(resumirRevision(lista, medido)).toBe(resumen)
  // Comparing ids as well as the summary catches a case where the count is right but the wrong
  // check failed.
  expect(lista.filter(({ bien }) => !bien).map(({ id }) => id)).toEqual(faltan)
})
