/*
 * Checks the calculations on attendance with a fixed date and hand-made rows, without a database:
 * the leader's summary, the report sent to the group, name matching, moving between meetings and
 * today's streaks.
 */
import { afterEach, expect, test, vi } from 'vitest'
import publicada from '../../../publico/comunidad.json'
import type { FilaAsistencia } from '../../personas/asistencia/asistencia.ts'
import { COMUNIDADES } from '../../shell/comunidades.ts'
import { sumarDiasAClave } from '../../shell/fechas.ts'
import { comoVanHoy, empezoEl, informeDe, nombresCoinciden, otraReunion, textoDelInforme } from './informe.ts'
import { resumenDelLider } from './resumen.ts'

afterEach(() => vi.unstubAllEnvs())

const HOY = '2026-03-11'
const hace = (dias: number) => sumarDiasAClave(HOY, -dias)
/** Vino los días que se dicen, contados hacia atrás desde hoy. */
const fila = (uid: string, vino: number[], racha = 1): FilaAsistencia => {
  // Sorted because the day keys go oldest first, and `ultimo` takes the one at the end.
  const dias = vino.map(hace).sort()
  return { uid, nombre: uid, usuario: uid, dias, protegidos: [], racha, faltas: 0, ultimo: dias.at(-1) ?? '' }
}

test('se distingue a quien se apaga de quien viene a saltos, y a quien acaba de llegar no se le apunta nada', () => {
  const resumen = resumenDelLider(
    [
      fila('tres', [3]),
      fila('cinco', [5, 6]),
      fila('lejos', [46]),
      fila('saltos', [0, 1, 3, 5, 7, 9, 11, 12]),
      fila('pocos', [1, 3, 5]),
      fila('nueva', [0, 4]),
      fila('fiel', [0, 1, 2, 3, 4, 5, 6]),
      fila('yo', [8]),
    ],
    HOY,
    'yo',
  )
  // Today counts saltos, nueva and fiel; yesterday, saltos, pocos and fiel.
  expect(resumen).toMatchObject({ hoy: 3, ayer: 3, promedio: 2, total: 8 })
  expect(resumen.apagandose.map(({ quien, hace }) => `${quien.uid} ${hace}`)).toEqual(['tres 3', 'cinco 5'])
  expect(resumen.intermitentes.map(({ quien, vino, de }) => `${quien.uid} ${vino} de ${de}`)).toEqual([
    'saltos 7 de 12',
  ])
})

test('el informe de un día dice quién vino, quién faltó de los que ya estaban y quién lee sin cuenta', () => {
  // Without a date `desde` is 0, so that member was already there for whatever meeting is tested.
  const miembro = (uid: string, desde?: string) => ({
    uid,
    nombre: uid,
    usuario: uid,
    desde: desde ? new Date(desde).getTime() : 0,
  })
  // Must come before any date is built: the join times carry no zone and are read as local time.
  vi.stubEnv('TZ', 'America/Caracas')
  const [madrugada] = publicada.reuniones
  const informe = informeDe(
    { dia: hace(1), empezo: empezoEl(hace(1), madrugada) },
    [fila('ana', [1], 1), fila('rosa', [1], 4), fila('leo', [2])],
    [
      miembro('ana'),
      miembro('leo'),
      miembro('eva', `${hace(1)}T04:50`),
      miembro('tarde', `${hace(1)}T20:00`),
    ],
    [
      { id: '1', nombre: 'carmen díaz' },
      { id: '2', nombre: 'Ana' },
      { id: '3', nombre: 'Otra', uid: 'x' },
    ],
  )
  // Eva joined at 04:50, before the start, and is missed; «tarde» joined at 20:00 and is not.
  // Among the readers, «Ana» matches a member and «Otra» has an account, so only Carmen is left.
  expect(textoDelInforme(COMUNIDADES[0], hace(1), informe)).toBe(`🌅 *Devocionales 5 a. m.*
📅 Martes 10 de marzo

✅ *Se conectaron (2)*
1. Rosa 🔥4
2. Ana

💛 *No se conectaron (2)*
1. Eva
2. Leo

📲 *Aún sin registrarse en la app (1)*
1. Carmen Díaz

¡Los extrañamos! Los esperamos en la próxima. 🙏`)
  // Antes de que acabe, nadie ha faltado.
  const aTiempo = textoDelInforme(COMUNIDADES[0], hace(1), informe, true)
  expect(aTiempo).toContain('Aún no se conectan (2)')
  expect(aTiempo).not.toMatch(/No se conectaron|extrañamos/)
})

// «María» and «Mario» differ only in the last letter, which makes them two people, while
// «Guadlupe» lacks one in the middle. With surnames on both sides, one must be shared.
test.each([
  ['José Pérez', 'jose perez gil', true],
  ['Ana María Ruiz', 'Ana Ruiz', true],
  ['Guadlupe', 'Guadalupe Etcheverría', true],
  ['María Ruiz', 'Mario Ruiz', false],
  ['Ana Ruiz', 'Ana Gil', false],
  ['', 'Ana', false],
])('«%s» y «%s» son la misma persona: %s', (uno, otro, misma) => {
  // Compared in both directions, since the order of the names must not change the answer.
  expect([nombresCoinciden(uno, otro), nombresCoinciden(otro, uno)]).toEqual([misma, misma])
})

test.each([
  ['la de los viernes, hacia atrás', '2026-03-06', -1, '2026-02-27'],
  ['la que aún no ha llegado, no', '2026-03-06', 1, '2026-03-06'],
] as const)('otra reunión: %s', (_caso, dia, paso, esperado) => {
  // Going forward from Friday the 6th, the search passes today, the 11th, before finding another
  // Friday, and so returns the starting day.
  expect(otraReunion(dia, paso, HOY, [5])).toBe(esperado)
})

// «lejos» last came 5 days ago: the 4 days since then are absences, today is not yet one, and the
// recorded 60 drops to 0.
test('en Asistencia cada racha es la de hoy, y no la de la última vez que vino', () => {
  const van = comoVanHoy([fila('lejos', [5, 6, 7], 60), fila('ayer', [1, 2], 2)], HOY, [])
  expect(van.map(({ uid, racha, faltas }) => [uid, racha, faltas])).toEqual([
    ['ayer', 2, 0],
    ['lejos', 0, 4],
  ])
})
