/*
 * Runs the attendance functions against a Map keyed by document path, so what one call stores is
 * what the next one reads. The mocks and the tests share two pieces of state: base holds the
 * records and sesion.uid says who is signed in. Most tests seed a record, act at a fixed instant,
 * then compare the returned summary with the stored record.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { sumarDiasAClave } from '../../shell/fechas.ts'
import { leerAsistenciaDe, leerMiAsistencia, listarAsistencia, marcarAsistencia } from './asistencia.ts'

/**
 * Vitest lifts vi.mock above the imports, so whatever its factories use has to be created in
 * vi.hoisted. The session is an object so that a test can change uid and the next call sees it.
 */
const { base, publicar, sesion } = vi.hoisted(() => ({
  base: new Map<string, object>(),
  publicar: vi.fn(),
  sesion: { uid: 'ana' as string | null },
}))
vi.mock('../../nube/sesion.ts', () => ({ miUid: async () => sesion.uid }))
vi.mock('../actividad/actividad.ts', () => ({ publicarActividad: publicar }))
vi.mock('../../nube/nube.ts', () => {
  const leer = async (ruta: string) => ({ data: () => base.get(ruta) })
  // A write replaces the whole record at once, with no retry and no rollback.
  const transaccion = { get: leer, set: (ruta: string, datos: object) => base.set(ruta, datos) }
  return {
    nube: async () => ({
      doc: (_bd: unknown, ...ruta: string[]) => ruta.join('/'),
      getDoc: leer,
      // Paths become plain strings, so a collection holds whatever starts with its path plus a
      // slash, and the last segment is the uid.
      collection: (_bd: unknown, ...ruta: string[]) => ruta.join('/'),
      getDocs: async (coleccion: string) => ({
        docs: [...base]
          .filter(([ruta]) => ruta.startsWith(`${coleccion}/`))
          .map(([ruta, datos]) => ({ id: ruta.split('/').at(-1), data: () => datos })),
      }),
      runTransaction: (_bd: unknown, hacer: (t: typeof transaccion) => unknown) => hacer(transaccion),
    }),
  }
})

const ana = { nombre: 'ANA torres', usuario: 'ana' }
const HOY = new Date(2026, 2, 6, 5)
/**
 * Consecutive days ending on 5 March, the eve of HOY: hasta(3) gives the 3rd, 4th and 5th.
 */
const hasta = (racha: number) =>
  Array.from({ length: racha }, (_, i) => sumarDiasAClave('2026-03-05', i + 1 - racha))

beforeEach(() => {
  base.clear()
  publicar.mockReset()
  sesion.uid = 'ana'
})
// One test changes the time zone, which would otherwise shift the local dates of those that
// follow.
afterEach(() => vi.unstubAllEnvs())

test('quien llega a cincuenta lo cuenta a sus hermanos, y también su piedra', async () => {
  base.set('comunidad/voz/asistencia/ana', { dias: hasta(49), mejor: 49 })
  expect(await marcarAsistencia(ana, 'voz', 'asistencia', HOY)).toMatchObject({ racha: 50, mejor: 50 })
  // The best goes from 49 to 50 and crosses a badge threshold, so both notices are due. The streak
  // key carries the day and the badge key does not, so a later streak of 50 gets a new key while
  // the badge keeps its own.
  expect(publicar.mock.calls).toEqual([
    ['racha', 'devocional-50-2026-03-06', { valor: 50, fuente: 'devocional' }],
    ['insignia', 'devocional-50', { valor: 50, fuente: 'devocional' }],
  ])
  expect(base.get('comunidad/voz/asistencia/ana')).toMatchObject({
    nombre: 'Ana Torres',
    ultimo: '2026-03-06',
  })
  expect(await leerMiAsistencia('voz', HOY)).toMatchObject({ racha: 50, hoy: true })
})

test('quien entra a escuchar se anota aparte, sin escudos y sin contarlo', async () => {
  base.set('comunidad/voz/oyentes/ana', { dias: hasta(6) })
  // Seven in a row would earn a member a shield; among listeners conEscudos is false and the count
  // stays at 0.
  expect(await marcarAsistencia(ana, 'voz', 'oyentes', HOY)).toMatchObject({ racha: 7, escudos: 0 })
  expect(Object.keys(base.get('comunidad/voz/oyentes/ana')!).sort()).toEqual([
    'dias',
    'faltas',
    'mejor',
    'nombre',
    'racha',
    'ultimo',
    'usuario',
  ])
  expect(publicar).not.toHaveBeenCalled()
  // Personal attendance is read from the members' list, where this visit left nothing.
  expect(await leerMiAsistencia('voz', HOY)).toBeNull()
})

test('la racha de los viernes se cuenta por viernes, también la de otra persona', async () => {
  // The stored 9 must not win: with fewer than 120 saved days the streak is counted from the days
  // themselves, which gives 2. There is no ultimo either, so the last saved day takes its place.
  base.set('comunidad/oracion/asistencia/eva', { dias: ['2026-02-20', '2026-02-27'], racha: 9 })
  expect(await leerAsistenciaDe('eva', 'oracion', HOY)).toEqual({
    racha: 2,
    faltas: 0,
    mejor: 2,
    ultimo: '2026-02-27',
    veces: 2,
  })
})

test('la reunión del viernes por la noche cuenta también donde ya es sábado', async () => {
  vi.stubEnv('TZ', 'Europe/Madrid')
  const viernes = ['2026-02-27', '2026-03-06']
  // 23:05 UTC is 00:05 on Saturday in Madrid but 19:05 on Friday in Caracas, whose date is the one
  // stored for this community.
  for (const dia of viernes) await marcarAsistencia(ana, 'oracion', 'asistencia', new Date(`${dia}T23:05Z`))
  const enLaReunion = new Date('2026-03-06T23:30Z')
  expect(await leerMiAsistencia('oracion', enLaReunion)).toMatchObject({ racha: 2, dias: viernes, hoy: true })
})

test('en la lista va delante la racha más larga, y no salen las fichas apartadas', async () => {
  const ponerFicha = (uid: string, racha: number, mas = {}) =>
    base.set(`comunidad/voz/asistencia/${uid}`, { nombre: uid, racha, ...mas })
  ponerFicha('leo', 3)
  ponerFicha('ana', 9, { oculta: true })
  // Ties with leo at 3, and Spanish collation sorts á with a; by raw character code álex would
  // come after leo.
  ponerFicha('álex', 3)
  ponerFicha('luz', 5)
  ponerFicha('eva', 8, { fusionadaEn: 'luz' })
  expect((await listarAsistencia()).map(({ uid }) => uid)).toEqual(['luz', 'álex', 'leo'])
})

test('sin cuenta no hay nada que anotar ni que leer', async () => {
  sesion.uid = null
  await expect(marcarAsistencia(ana)).rejects.toThrow('sin-cuenta')
  // Without a uid the read ends in null before asking the database.
  expect(await leerMiAsistencia()).toBeNull()
})
