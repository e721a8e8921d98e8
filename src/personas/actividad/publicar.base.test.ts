/*
 * Publishes and withdraws activity as ana against a test base, and reads the result back through
 * leerActividadDeUno. State lives in two places: the documents, deleted after each test, and the
 * localStorage list of keys already published, cleared before each one. Both matter, since a key
 * left in that list stops a publication before it reaches the base.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { cambiarDocumento } from '../../documento/usarDocumento.ts'
import { conBase, conPerfil } from '../../nube/pruebas/conBase.ts'
import { borrarMiActividad } from './dejarDeCompartir.ts'
import { leerActividadDeUno } from './leer.ts'
import {
  publicarActividad,
  publicarAvancePlan,
  retirarActividad,
  retirarResaltosDe,
  seComparte,
} from './publicar.ts'

const { como } = await conBase(conPerfil('ana', 'eva'))
const contado = () => como('ana', () => leerActividadDeUno('ana'))
/**
 * Sorted as text, so the comparisons do not depend on the newest-first order of the reading.
 */
const ids = async () => (await contado()).map(({ id }) => id).sort()
const ana = (hacer: () => unknown) => como('ana', async () => void (await hacer()))

beforeEach(() => localStorage.removeItem('pradelo.actividad.publicados'))
// With privada set no type is shared, so borrarMiActividad removes all that ana has.
afterEach(() => ana(() => borrarMiActividad({ privada: true })))

test('lo que se cuenta va sin lo vacío, sin pasarse de largo y una sola vez', async () => {
  const campos = { ref: 'a'.repeat(100), texto: 'a'.repeat(800), color: '', fuente: undefined, valor: 0 }
  const contarlo = () => publicarActividad('plan', 'Génesis 1', campos)
  await ana(contarlo)
  expect(await contado()).toEqual([
    {
      id: 'ana_plan-Genesis-1',
      uid: 'ana',
      nombre: 'Ana',
      usuario: 'ana',
      tipo: 'plan',
      cuando: expect.any(Number),
      gustan: [],
      comentarios: 0,
      ref: 'a'.repeat(80),
      texto: 'a'.repeat(700),
      valor: 0,
      leida: expect.any(Number),
    },
  ])

  // This deletes the document but leaves its key in the local list, so the next attempt returns
  // early. retirarActividad forgets the key as well, which is why the last attempt writes again.
  await ana(() => borrarMiActividad({ privada: true }))
  await ana(contarlo)
  expect(await ids()).toEqual([])
  await ana(() => retirarActividad('plan', 'Génesis 1'))
  await ana(contarlo)
  expect(await ids()).toEqual(['ana_plan-Genesis-1'])
})

test('un versículo subrayado de otro color se cuenta con el nuevo, y lo demás sigue', async () => {
  await ana(async () => {
    // nombraAlguno splits "16_17" and finds 17, so the whole entry goes. The dash that closes
    // "resalto-JOH-3-" keeps chapter 31 out of the match.
    for (const clave of ['JOH-3-16_17', 'JOH-3-6', 'JOH-31-16', 'JOH-3-18'])
      await publicarActividad('resalto', clave, { color: 'oro' })
    await retirarResaltosDe('JOH', 3, [17, 18])
  })
  expect(await ids()).toEqual(['ana_resalto-JOH-3-6', 'ana_resalto-JOH-31-16'])
  await ana(() => publicarActividad('resalto', 'JOH-3-16_17', { color: 'cielo' }))
  expect(await contado()).toContainEqual(
    expect.objectContaining({ id: 'ana_resalto-JOH-3-16_17', color: 'cielo' }),
  )
})

test('de lo que se cambia deprisa queda contado lo último, y nada a nombre de quien entró después', async () => {
  const subrayar = (color?: string) => {
    // Both calls join the queue at once and in this order, so the old document is gone before the
    // new colour is written to the same id.
    const retirado = retirarResaltosDe('JOH', 3, [16])
    return color ? publicarActividad('resalto', 'JOH-3-16', { color }) : retirado
  }
  await ana(() => {
    // Left without await on purpose: the queue runs one task at a time, so waiting for the second
    // call also waits for this one.
    subrayar('oro')
    return subrayar('cielo')
  })
  expect(await contado()).toMatchObject([{ id: 'ana_resalto-JOH-3-16', color: 'cielo' }])
  await ana(() => {
    subrayar('oro')
    return subrayar()
  })
  expect(await ids()).toEqual([])

  await como('ana', async entrar => {
    const contado = subrayar('oro')
    // enOrden asked for the uid when subrayar was called and compares it again when its turn
    // comes; if eva is already in by then, the task does nothing.
    await entrar('eva')
    await contado
  })
  expect(await como('eva', () => leerActividadDeUno('eva'))).toEqual([])
  // Lo de ella pudo salir antes.
  await ana(() => subrayar())
  expect(await ids()).toEqual([])
})

test('lo que la persona no comparte no sale del teléfono', async () => {
  const ponerPrivacidad = (actividad: object) =>
    cambiarDocumento(datos => ({ ...datos, ajustes: { ...datos.ajustes, actividad } }))
  // Turns off only the versiculos group, which covers gusta; racha belongs to logros and still
  // goes out.
  ponerPrivacidad({ versiculos: false })
  await ana(() => publicarActividad('gusta', 'JOH-3-16', {}))
  await ana(() => publicarActividad('racha', 'plan-30', {}))
  expect(await ids()).toEqual(['ana_racha-plan-30'])
  ponerPrivacidad({})
  expect([seComparte('racha', { privada: true }), seComparte('racha')]).toEqual([false, true])
})

test('de un plan se cuenta el primer día, cada semana y el último', async () => {
  await ana(() => {
    // Day 0 is also a multiple of 7, and only the dia > 0 condition keeps it out; day 2 meets no
    // condition.
    for (const dia of [0, 1, 2, 7, 14, 20]) publicarAvancePlan('Salmos', dia, 20)
  })
  // In text order "14" and "20" come before "7", matching the sort in ids.
  const contados = [1, 14, 20, 7].map(dia => `ana_plan-Salmos-${dia}`)
  // publicarAvancePlan does not return its promise, so the writes may still be queued when ana
  // finishes; hence the polling.
  await vi.waitFor(async () => expect(await ids()).toEqual(contados), { timeout: 60_000 })
})
