/*
 * Checks how a devotional day travels between the database and the phone's storage: when a stored
 * copy is good enough, what a failed read gives back, what a follower is told and which days
 * survive pruning. The database is replaced by the functions in `base`, while the storage code
 * runs for real against `localStorage`. The clock is fake, so a copy's age, the current plan day
 * and the saving order are all set by the tests. `beforeEach` sets the clock, the account and a
 * default answer, and `afterEach` empties the storage so that no copy leaks into the next test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { usarCuenta } from '../nube/sesion.ts'
import { type DiaDevocional, escucharDia, guardarDia, guardarSemana, leerDia } from './dias.ts'
import { guardarDiaLeido } from './diasGuardados.ts'

/**
 * Hoisted because `vi.mock` is moved above the imports, and its factory could not otherwise reach
 * these functions.
 */
const base = vi.hoisted(() => ({
  leer: vi.fn(),
  escribir: vi.fn(),
  avisar: (_foto: object) => {},
  soltar: vi.fn(),
}))
vi.mock('../nube/nube.ts', () => ({
  nube: async () => ({ doc: () => 'dia', getDoc: base.leer, setDoc: base.escribir }),
  // Runs `empezar` at once, so `base.avisar` is already the code's own listener when `escucharDia`
  // returns, and a test can send snapshots by calling it.
  escuchar: (empezar: (nube: object) => () => void) =>
    empezar({
      doc: () => 'dia',
      onSnapshot: (_dia: string, avisar: typeof base.avisar) => {
        base.avisar = avisar
        return base.soltar
      },
    }),
}))

/**
 * 10 March, the date on the fake clock: 31 + 28 + 10 = 69.
 */
const HOY = 69
/**
 * Without `datos` it stands for a document that does not exist; `fromCache` marks an answer the
 * server has not confirmed.
 */
const foto = (datos?: object, fromCache = false) => ({
  exists: () => datos !== undefined,
  data: () => datos,
  metadata: { fromCache },
})
const dia = (numero: number, tema = ''): DiaDevocional => ({
  dia: numero,
  fecha: '',
  tema,
  capitulos: [],
  trozos: [],
})
const HORA = 3_600_000

beforeEach(() => {
  // Fakes `Date` too, so advancing the timers also ages the stored copies.
  vi.useFakeTimers({ now: new Date('2026-03-10T12:00Z') })
  usarCuenta.setState({ uid: 'ana' }, true)
  base.leer.mockReset().mockResolvedValue(foto({ tema: 'nuevo' }))
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
  localStorage.clear()
})

const sinRed = new Error('sin-conexion')
const sinPermiso = Object.assign(new Error('no'), { code: 'permission-denied' })

// A copy lasts 12 hours, so 11 and 13 fall on either side of the limit. With 90 hours and no
// network the read fails and the old copy is returned, but a permission error is rethrown even
// though a copy exists. The rejection is turned into a value so that both outcomes fit the same
// `toBe`.
test.each([
  ['lo de hace 11 horas vale', 11, {}, undefined, 'viejo'],
  ['lo de hace 13 se lee otra vez', 13, {}, undefined, 'nuevo'],
  ['si se quiere fresco, siempre', 0, { fresco: true }, undefined, 'nuevo'],
  ['sin red vale lo que haya', 90, {}, sinRed, 'viejo'],
  ['a quien ya no tiene permiso no se le enseña', 13, {}, sinPermiso, sinPermiso],
])('%s', async (_caso, horas, opciones, fallo, esperado) => {
  guardarDiaLeido(dia(HOY, 'viejo'))
  vi.advanceTimersByTime(horas * HORA)
  if (fallo) base.leer.mockRejectedValue(fallo)
  expect(
    await leerDia(HOY, opciones).then(
      leido => leido?.tema,
      fallo => fallo,
    ),
  ).toBe(esperado)
})

// A missing day is not stored, so the second `leerDia` asks the database again. In the damaged
// one, a `capitulos` that is not a list becomes empty, the pieces with neither `ref` nor `texto`
// are dropped, and the number 5 is read as '5'.
test('un día que nadie ha puesto es null, y uno dañado se lee como se puede', async () => {
  base.leer.mockResolvedValueOnce(foto())
  expect(await leerDia(HOY)).toBeNull()
  base.leer.mockResolvedValueOnce(
    foto({ capitulos: 'Isaías', trozos: [null, 'x', { tipo: 'pasaje', texto: 5 }] }),
  )
  expect(await leerDia(HOY)).toEqual({ ...dia(HOY), trozos: [{ tipo: 'pasaje', ref: '', texto: '5' }] })
})

// An answer from the database's own cache is returned but not stored. Had it been stored, the
// second read would find a copy of age zero and give 'recordado' again.
test('lo que la base recordaba sin red no pasa por recién leído', async () => {
  base.leer.mockResolvedValueOnce(foto({ tema: 'recordado' }, true))
  expect((await leerDia(HOY))?.tema).toBe('recordado')
  expect((await leerDia(HOY))?.tema).toBe('nuevo')
})

test('quien sigue un día lo ve al momento, y el mismo texto confirmado es el mismo objeto', async () => {
  guardarDiaLeido(dia(HOY, 'copia'))
  const avisar = vi.fn()
  const soltar = escucharDia(HOY, avisar)
  expect(avisar).not.toHaveBeenCalled()
  // The stored copy is delivered in a microtask, after `escucharDia` has returned; this wait lets
  // it run before the snapshots arrive.
  await Promise.resolve()
  // Missing from the cache does not prove that the day is missing, so this snapshot causes no
  // call. The last one, confirmed by the server, does, and gives null.
  base.avisar(foto(undefined, true))
  base.avisar(foto({ tema: 'copia' }))
  base.avisar(foto({ tema: 'corregido' }))
  base.avisar(foto())
  expect(avisar.mock.calls.map(([dia, deLaCopia]) => [dia?.tema, deLaCopia])).toEqual([
    ['copia', true],
    ['copia', false],
    ['corregido', false],
    [undefined, false],
  ])
  expect(avisar.mock.calls[1][0]).toBe(avisar.mock.calls[0][0])
  soltar()
  expect(base.soltar).toHaveBeenCalled()
})

const guardados = () =>
  Object.keys(localStorage)
    .filter(clave => clave.startsWith('pradelo.devocional'))
    .sort()
const clave = (numero: number) => `pradelo.devocional.caminemos-2026.${numero}`

// Days 68 and 71 are within two of 69 and do not count towards the ten. The last one saved, 101,
// is spared as well, which leaves 102 to 111 as the ten newest: eleven far days in total. The key
// without a plan has no readable date, counts as 0 and goes first; the one ending in 'leido' has
// no number and is not touched.
test('se guardan los días cercanos a hoy y los diez últimos de los demás', () => {
  localStorage['pradelo.devocional.leido'] = '{}'
  localStorage['pradelo.devocional.12'] = '{}'
  for (const numero of [68, 71, ...Array.from({ length: 14 }, (_, i) => 114 - i)]) {
    // One millisecond apart, so that the saving dates differ and the order of pruning is certain.
    vi.advanceTimersByTime(1)
    guardarDiaLeido(dia(numero))
  }
  const quedan = [68, 71, ...Array.from({ length: 11 }, (_, i) => 101 + i)].map(clave)
  expect(guardados()).toEqual([...quedan, 'pradelo.devocional.leido'].sort())
})

test('sin sitio en el teléfono, el día nuevo ocupa el de los viejos', () => {
  guardarDiaLeido(dia(200))
  // Fails once: the first attempt to save throws, the far days are removed, and the second attempt
  // goes through.
  const guardar = vi.spyOn(localStorage, 'setItem').mockImplementationOnce(() => {
    throw new Error('lleno')
  })
  guardarDiaLeido(dia(HOY))
  expect(guardar).toHaveBeenCalled()
  guardar.mockRestore()
  expect(guardados()).toEqual([clave(HOY)])
})

// `aprendi` is not part of what is written, and `subido` can be compared exactly because the clock
// stands still.
test('el día que se pone se lee en seguida de este teléfono', async () => {
  await guardarDia({ ...dia(HOY, 'puesto'), aprendi: '' })
  expect(base.escribir).toHaveBeenCalledWith('dia', { ...dia(HOY, 'puesto'), subido: Date.now() })
  expect(await leerDia(HOY)).toMatchObject({ tema: 'puesto' })
  expect(base.leer).not.toHaveBeenCalled()
})

// On day 3 the seven requested days shrink to 3, 2 and 1. Day 3 gets the empty answer, so there
// are three reads but two days found.
test('para leer sin red se guardan los últimos días, sin pasar del primero', async () => {
  vi.setSystemTime(new Date('2026-01-03T12:00Z'))
  base.leer.mockResolvedValueOnce(foto())
  expect(await guardarSemana()).toBe(2)
  expect(base.leer).toHaveBeenCalledTimes(3)
})
