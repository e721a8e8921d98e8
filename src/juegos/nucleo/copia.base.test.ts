/*
 * Exercises copia.ts against a test database: merging achievements between phones, adding up the
 * weekly tournament, keeping records, and refusing writes that skip the app's own functions. Each
 * step runs as one signed-in person through como, and leer then shows what really ended up stored.
 * The phone's side lives in localStorage, which is emptied before each test.
 */
import { beforeEach, expect, test } from 'vitest'
import { conBase, conPerfil } from '../../nube/pruebas/conBase.ts'
import {
  miPuestoSemana,
  rankingSemana,
  subirLogros,
  subirRecord,
  sumarPuntosSemana,
  traerLogros,
} from './copia.ts'
import { semanaDelTorneo, semanaPasada } from './dias.ts'
import { guardarLogros, leerLogros, sonDe } from './logros.ts'

/**
 * What other phones already uploaded: a 10-day streak ending on day 70, so it began on day 61.
 */
const LEJOS = { insignias: { arca: 5 }, racha: 10, mejorRacha: 12, retoDia: 70, xp: 5000 }
const semana = `juegosSemana/${semanaDelTorneo()}/jugadores`
const { como, leer, sembrar } = await conBase({
  ...conPerfil('ana', 'eva', 'leo', 'rut'),
  'logrosJuegos/ana': { nombre: 'Ana', en: 1, ...LEJOS },
  'logrosJuegos/rut': { nombre: 'Rut', en: 1, ...LEJOS },
})
const ana = { uid: 'ana', nombre: 'Ana' }
const eva = { uid: 'eva', nombre: 'Eva' }

beforeEach(() => localStorage.clear())

/** Lo que se ganó en este teléfono antes de saber nada de la nube. */
const ganar = (cambio: object) => guardarLogros({ ...leerLogros(), ...cambio })

test('un teléfono nuevo que gana algo antes de traer lo suyo lo suma, no lo borra', async () => {
  sonDe('ana')
  // Day 71 touches the stored streak, so both become one from 61 to 71: 11 days, still under the
  // best of 12. Only the 50 in sinSubir is added to the cloud's 5000.
  ganar({ insignias: { david: 9 }, xp: 50, sinSubir: 50, retoHecho: 71, racha: 1, mejorRacha: 1 })
  await como('ana', () => subirLogros(ana))
  const junto = { insignias: { arca: 5, david: 9 }, racha: 11, mejorRacha: 12, xp: 5050 }
  expect(await leer('logrosJuegos/ana')).toMatchObject({ ...junto, retoDia: 71 })
  expect(leerLogros()).toMatchObject({ ...junto, retoHecho: 71, sinSubir: 0 })

  // Y otra vez, sin nada nuevo, no cuenta doble.
  await como('ana', () => subirLogros(ana))
  expect(await leer('logrosJuegos/ana')).toMatchObject({ xp: 5050 })
})

test('quien entra mientras sube lo de otra persona no se queda con ello', async () => {
  sonDe('ana')
  ganar({ insignias: { david: 9 }, xp: 50, sinSubir: 50 })
  const sube = como('ana', () => subirLogros(ana))
  // The owner changes while the upload is still pending. When it returns, sonSuyos no longer
  // answers for ana, and the merged result must not be saved over eva's.
  sonDe('eva')
  await sube
  expect(leerLogros()).toMatchObject({ xp: 0, insignias: {} })
})

test('al entrar llega lo de los otros teléfonos, y sube lo de aquí', async () => {
  // Days 39 and 40 do not reach day 61, where the cloud's streak starts, so the later streak wins
  // whole: 10 days up to 70.
  ganar({ xp: 30, sinSubir: 30, retoHecho: 40, racha: 2, mejorRacha: 2 })
  await como('rut', () => traerLogros({ uid: 'rut', nombre: '' }))
  expect(leerLogros()).toMatchObject({
    xp: 5030,
    sinSubir: 0,
    retoHecho: 70,
    racha: 10,
    insignias: { arca: 5 },
  })
  expect(await leer('logrosJuegos/rut')).toMatchObject({ nombre: 'Hermano', xp: 5030 })
})

test('el torneo suma lo justo, también dos cosas a la vez, y quien empata comparte puesto', async () => {
  // 22.6 rounds to 23 and is capped at 15, then 5 more make 20. Both go out together, so this
  // fails if one write overwrites the other instead of incrementing.
  await como('ana', () => Promise.all([sumarPuntosSemana(ana, 22.6), sumarPuntosSemana(ana, 5)]))
  await como('eva', () => Promise.all([sumarPuntosSemana(eva, 10), sumarPuntosSemana(eva, 10)]))
  // Rounds to 0, so no entry is created.
  await como('leo', () => sumarPuntosSemana({ uid: 'leo', nombre: 'Leo' }, 0.4))
  expect(await leer(`${semana}/leo`)).toBeUndefined()
  await como('eva', async () => {
    expect((await rankingSemana()).map(({ nombre, puntos }) => `${nombre} ${puntos}`).sort()).toEqual([
      'Ana 20',
      'Eva 20',
    ])
    // The place is 1 plus those with strictly more points; eva's equal 20 does not push ana down.
    expect(await miPuestoSemana('ana')).toEqual({ puesto: 1, puntos: 20 })
    expect(await miPuestoSemana('leo')).toBeNull()
  })
})

test('un récord sólo sube', async () => {
  const subir = (puntos: number) => como('eva', () => subirRecord(eva, 'reto', puntos))
  // 12 is stored, 9 is lower, 12.7 floors to 12 and does not beat it, and 0 leaves before reaching
  // the database.
  for (const puntos of [12, 9, 12.7, 0]) await subir(puntos)
  expect(await leer('recordJuegos/eva')).toMatchObject({ nombre: 'Eva', reto: 12 })
  await subir(13.2)
  expect(await leer('recordJuegos/eva')).toMatchObject({ reto: 13 })
})

test('nadie hace trampa escribiendo por su cuenta', async () => {
  const { nube } = await import('../../nube/nube.ts')
  // Writes straight to the database, without the caps and checks of copia.ts, and turns acceptance
  // or refusal into a word that can be compared.
  const pone = (quien: string, ruta: string, datos: object) =>
    como(quien, async () => {
      const { bd, doc, setDoc } = await nube()
      return setDoc(doc(bd, ruta), datos).then(
        () => 'sí',
        () => 'no',
      )
    })
  const entrada = (puntos: number) => ({ nombre: 'Leo', puntos, en: 1 })
  await sembrar({
    [`juegosSemana/${semanaPasada()}/jugadores/leo`]: entrada(3),
    // Más de lo que nadie hace en siete días.
    [`${semana}/rut`]: entrada(2800),
  })
  const logros = { nombre: 'Ana', en: 1, ...LEJOS }
  // The last write is an ordinary one, 15 points in one's own entry this week. Its 'sí' proves
  // that the refusals before it come from the data and not from a database that rejects
  // everything.
  expect([
    await pone('leo', `${semana}/leo`, entrada(900)),
    await pone('leo', `${semana}/ana`, entrada(1)),
    await pone('leo', `juegosSemana/${semanaPasada()}/jugadores/leo`, entrada(4)),
    await pone('leo', `juegosSemana/${semanaDelTorneo()}-bis/jugadores/leo`, entrada(4)),
    await pone('rut', `${semana}/rut`, entrada(2815)),
    await pone('leo', 'logrosJuegos/ana', { ...logros, xp: 9000 }),
    await pone('ana', 'logrosJuegos/ana', { ...logros, xp: 1 }),
    await pone('leo', 'recordJuegos/leo', { nombre: 'Leo', reto: 16, en: 1 }),
    await pone('leo', `${semana}/leo`, entrada(15)),
  ]).toEqual(['no', 'no', 'no', 'no', 'no', 'no', 'no', 'no', 'sí'])
})
