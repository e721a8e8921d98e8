/*
 * Checks the owner's panel from the outside, under a clock stopped at noon on a fixed day. Each
 * test that uses the portero gets a fresh one over an in-memory database, and the same database
 * handle stays in the test. Activity therefore arrives in two ways, through requests like a
 * phone's or as rows written straight into the tables, and the panel request then has to add both
 * up. The last test needs no portero: it opens a cuaderno over a database with the older table of
 * minutes.
 */
import { DatabaseSync } from 'node:sqlite'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { DatosPanel } from '../../../src/mantenimiento/metricas/datosPanel.ts'
import { sumarDiasAClave } from '../../../src/shell/fechas.ts'
import { LIMITES } from '../limites.ts'
import { servirPortero } from '../porteroDePrueba.ts'
import { abrirCuaderno } from './cuaderno.ts'

const HOY = '2026-10-20'
const hace = (dias: number) => sumarDiasAClave(HOY, -dias)
/**
 * Noon at Caracas's offset, so the instant falls on the same day in Caracas and in UTC.
 */
const momento = (dia: string) => Date.parse(`${dia}T12:00-04:00`)

let almacen: DatabaseSync
let portero: Awaited<ReturnType<typeof servirPortero>>
beforeEach(async () => {
  // Only intervals and Date are faked. Promises and setTimeout keep running for real, so awaited
  // requests can finish while the clock stands still.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'], now: momento(HOY) })
  almacen = new DatabaseSync(':memory:')
  portero = await servirPortero(
    {
      'moderadores/duena': { dueno: true },
      'usuarios/ana': { nombre: 'Ana Torres' },
      'salas/devocional-madrugada': { anfitrion: 'duena', micLibre: true },
      'salas/devocional-madrugada~a1': { anfitrion: 'duena', padre: 'devocional-madrugada' },
      'comunidad/voz/miembros/ana': { nombre: 'Ana' },
    },
    almacen,
  )
})
// Closing comes before the real timers return: an interval made with the fake setInterval has to
// be cleared by the fake clearInterval.
afterEach(async () => {
  await portero.cerrar()
  vi.useRealTimers()
})

const pedirPanel = (dia?: unknown) => portero.pedir('/metricas/panel', { token: 'duena', dia })
const panel = (): Promise<DatosPanel> => pedirPanel()
/**
 * Values go in by position, one placeholder for each, so a row must give its table's columns in
 * order and complete.
 */
function poner(tabla: string, ...filas: (string | number)[][]) {
  for (const fila of filas)
    almacen.prepare(`INSERT INTO ${tabla} VALUES (${fila.map(() => '?').join()})`).run(...fila)
}

test('dos personas tres minutos en una sala son seis minutos en todas partes, también en un grupo y con dos aparatos', async () => {
  for (const [token, canal] of [
    ['ana', 'devocional-madrugada'],
    ['ana', 'devocional-madrugada'],
    ['beto', 'devocional-madrugada~a1'],
  ]) {
    const { pase } = await portero.pedir('/', { token, canal })
    expect(await portero.pedir('/rtc/sesion', { pase })).toMatchObject({ estado: 200 })
  }
  // Moves the clock and fires the intervals due in those three minutes, which is how the voice
  // time gets counted.
  vi.advanceTimersByTime(3 * 60_000)

  const datos = await panel()
  // Ana's two devices count once, so it is 2 people × 3 minutes = 6, with a peak of 2. Beto is in
  // the group `~a1`, and his time goes to the parent room.
  const sala = { min: 6, pico: 2, personas: 2 }
  expect(datos.hoy.campos.minutosVoz).toBe(6)
  expect(datos.dias.at(-1)).toMatchObject({ dia: HOY, campos: { minutosVoz: 6 } })
  expect(datos.voz?.dias).toEqual([{ dia: HOY, personas: 2, salas: { 'devocional-madrugada': sala } }])
  expect(datos.producto.asistenciaPorDia).toEqual([{ dia: HOY, personas: 2 }])
  // This limit counts sessions and not people: Ana's two and Beto's one make 3.
  expect(datos.limites.at(-1)).toMatchObject({ nombre: 'Voz a la vez', usado: 3, tope: LIMITES.sesiones })

  // También lo que habló justo antes de borrar su cuenta, que aún no estaba apuntado.
  vi.advanceTimersByTime(5000)
  portero.borradas.add('beto')
  // Five seconds are less than the minute between writes, so Beto's last stretch must be written
  // before he is forgotten. Otherwise it would bring him back as a second person.
  expect((await panel()).voz?.dias[0]).toMatchObject({
    personas: 1,
    salas: { 'devocional-madrugada': { personas: 1 } },
  })
})

test('el primer día no hay porcentajes, ni teléfonos que revisar, ni una sala que no hubo', async () => {
  const datos = await panel()
  const { retencion, voz, stickiness, curr, activacion, sinFallos, enUltima } = datos.producto
  const porcientos = [retencion.d1.pct, retencion.d7.pct, retencion.d30.pct, ...Object.values(voz)]
  // A set made of all the figures equals the set of null only if every one of them is null; a
  // single 0 would fail here.
  expect(new Set([...porcientos, stickiness, curr, activacion, sinFallos, enUltima])).toEqual(new Set([null]))
  expect(datos).toMatchObject({
    hoy: { activos: 1 },
    producto: { serieDau: [{ dia: HOY, n: 1 }], dau: 1, wau: 1, mau: 1 },
    proyeccion: { dias: 0 },
    voz: { dias: [{ dia: HOY, salas: {} }] },
    reporteDia: { semana: [], faltaron: [] },
  })
  // These keys must be absent altogether, not present and empty.
  for (const falta of ['permisos', 'ruta', 'contenido']) expect(datos).not.toHaveProperty(falta)
  expect(datos.producto).not.toHaveProperty('dauMedio')
})

test('lo que mide el producto sale de quién vino, y no de lo que diga quien no tiene cuenta', async () => {
  const cuenta = (uid: string, creada: string, entro: number | null = 1) => ({
    uid,
    creada: momento(creada),
    entro,
  })
  portero.cuentas.push(cuenta('ana', hace(10)), cuenta('beto', hace(10)), cuenta('fiel', hace(80)))
  // La de ayer aún puede venir hoy: de su segundo día no se sabe nada.
  portero.cuentas.push(cuenta('ejemplo', hace(10), null), cuenta('nueva', hace(1)))
  // Ana's account is ten days old, so her visits nine and three days ago are her day 1 and day 7.
  // Beto came only on the day he joined: one of two gives the 50 in both retentions.
  poner('visitas', ...[9, 3, 0].map(dias => [hace(dias), 'ana']), [hace(10), 'beto'])
  poner('visitas', ...Array.from({ length: 40 }, (_, dias) => [hace(dias), 'fiel']))
  poner('vozGente', [hace(8), 'devocional-madrugada', 'ana'], [hace(8), 'devocional-madrugada', 'beto'])
  poner('cifras', [hace(3), 'ana', 'vozUnionOk', 9], [hace(3), 'ana', 'vozUnionFallo', 1])
  poner('cifras', [hace(3), 'ana', 'vozUnionMs', 18_000], [hace(2), 'fiel', 'fallosApp', 2])
  poner('cifras', [hace(2), '', 'lecturas', 400], [hace(1), '', 'lecturas', 200])
  poner(
    'aparatos',
    [hace(3), 'ana', '{"version":"9.10-a1b-c"}'],
    [hace(2), 'fiel', '{"version":"9.9-a1b-c"}'],
  )
  // The last three names are not in TOPES, so the server drops them. The first two are accepted
  // names, with values within the limit for one report.
  const forjado = { vozUnionFallo: 100, vozUnionMs: 3e6, lecturas: 9e9, minutosVoz: 9e9, 'l:usuarios': 9e9 }
  // With neither token nor pase these go under the empty uid, shared by everyone without an
  // account, and must not move the product's figures.
  for (let vez = 0; vez < 5; vez++) await portero.pedir('/metricas/consumo', { campos: forjado })

  const { producto, proyeccion, hoy, reporteDia } = await panel()
  // Joining worked 9 times out of 10, hence 90, and 18,000 ms over 9 joins is 2000. Fiel's
  // failures leave two of the week's three people without any, 66.7. Versions compare by number,
  // so 9.10 is newer than 9.9.
  expect(producto).toMatchObject({
    wau: 3,
    mau: 4,
    retencion: { d1: { pct: 50, base: 2 }, d7: { pct: 50, base: 2 }, d30: { pct: null, base: 0 } },
    curr: 100,
    activacion: 50,
    voz: { exito: 90, msMedio: 2000, abandono: 0 },
    sinFallos: 66.7,
    enUltima: 50,
    masNueva: '9.10',
  })
  // Only Fiel came on those two days: 400 + 200 reads over two person-days are 300.
  expect(proyeccion).toMatchObject({ dias: 2, porPersona: { lecturas: 300, minutosVoz: 0 } })
  expect(hoy.campos).not.toHaveProperty('lecturas')
  // The account that never signed in is left out, so five become 4.
  expect(reporteDia).toMatchObject({ registradas: 4, faltaron: [{ uid: 'beto', ultimo: hace(10) }] })

  // Con cuenta tampoco se pasa de lo que cabe en un día, por muchas veces que se mande.
  const { pase } = await portero.pedir('/metricas/consumo', { token: 'ana' })
  for (let vez = 0; vez < 5; vez++) await portero.pedir('/metricas/consumo', { pase, campos: forjado })
  // Five reports of 100 failures still count as 100 for the day, which gives 8; all 500 would give
  // 2. The failure from three days ago does not change the rounded figure.
  expect((await panel()).producto.voz.exito).toBe(Math.round((9 / (9 + 100)) * 100))
})

// Both edges are tried: 60 days back is accepted and 61 is not, and today is accepted but tomorrow
// is not.
test.each([
  ['hoy', HOY, 200],
  ['hace dos meses', hace(60), 200],
  ['antes', hace(61), 400],
  ['mañana', hace(-1), 400],
  ['un día que no hay', '2026-09-31', 400],
  ['otra cosa', 7, 400],
])('se pide el reporte de %s', async (_caso, dia, estado) => {
  const datos = await pedirPanel(dia)
  expect(datos.estado).toBe(estado)
  // De antes de empezar a apuntar no hay nada que decir.
  expect('reporteDia' in datos).toBe(dia === HOY)
})

test('los minutos que apuntó una versión anterior siguen ahí', () => {
  const viejo = new DatabaseSync(':memory:')
  viejo.exec(`
    CREATE TABLE cifras (dia TEXT NOT NULL, uid TEXT NOT NULL, nombre TEXT NOT NULL, valor REAL NOT NULL, PRIMARY KEY (dia, uid, nombre));
    INSERT INTO cifras VALUES ('${HOY}', 'ana', 'v:oracion-ayuno', 2), ('${HOY}', 'beto', 'v:oracion-ayuno~a1', 1.5),
      ('${HOY}', '', 'minutosVoz', 3.5), ('${HOY}', 'ana', 'fallosApp', 1);
  `)
  // Opened twice because the second opening finds the rows already moved and must not add them
  // again.
  for (const _vez of [1, 2]) {
    const { filas } = abrirCuaderno(viejo)
    // The room's 2 minutes and its group's 1.5 become one row of 3.5 × 60 = 210 seconds. The old
    // rows held no peak, so it stays at 0.
    expect(filas('SELECT * FROM voz')).toEqual([{ dia: HOY, sala: 'oracion-ayuno', segundos: 210, pico: 0 }])
    expect(filas('SELECT uid FROM vozGente')).toEqual([{ uid: 'ana' }, { uid: 'beto' }])
    expect(filas('SELECT nombre FROM cifras')).toEqual([{ nombre: 'fallosApp' }])
  }
})
