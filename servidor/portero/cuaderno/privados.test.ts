/*
 * Checks the notice left for whoever receives a private message, by calling the routes of a test
 * portero. Both tests share one portero, so the second starts from the chat as the first left it:
 * last written by ana and already read by eva.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { servirPortero } from '../porteroDePrueba.ts'

const chat = (uid: string, cuando: number, leido = {}) => ({
  personas: ['ana', 'eva'],
  nombres: { ana: 'Pastora Ana' },
  ultimo: { uid, texto: 'Mi madre está en el hospital', cuando },
  cuando,
  leido,
})

let portero: Awaited<ReturnType<typeof servirPortero>>
beforeAll(async () => {
  portero = await servirPortero({
    'privados/ana_eva': chat('ana', 1000),
    'privados/ana_cain': { ...chat('cain', 1000), personas: ['ana', 'cain'] },
    'usuarios/ana': { nombre: 'Ana Torres' },
    'usuarios/ana/bloqueados/cain': { cuando: 1 },
  })
})
afterAll(() => portero.cerrar())

const avisar = (token: string, par: string) => portero.pedir('/buzon/privado', { token, par })
const buzon = async (token: string) => (await portero.pedir('/buzon/leer', { token })).mensajes

test('quien recibe un mensaje tiene un aviso hasta que lo lee, sin lo que dice', async () => {
  // The second pass withdraws the notice whose id ends in 1000, as both ids begin with
  // `privado-ana_eva-`. Eva is left with one, dated 2000.
  for (const cuando of [1000, 2000]) {
    portero.escribir({ 'privados/ana_eva': chat('ana', cuando) })
    expect(await avisar('ana', 'ana_eva')).toEqual({ estado: 200, push: false })
  }
  expect(await buzon('eva')).toMatchObject([{ titulo: 'Ana Torres te escribió', en: 2000 }])
  expect(JSON.stringify(await buzon('eva'))).not.toContain('hospital')
  portero.escribir({ 'privados/ana_eva': chat('ana', 2000, { eva: 2000 }) })
  expect(await buzon('eva')).toEqual([])
})

test('nadie avisa de lo que no es suyo, ni a quien lo bloqueó', async () => {
  // leo is not among the `personas`, and the slash in the third par fails the pattern before the
  // base is read: both give 403. With an empty token it is 401.
  for (const [token, par] of [
    ['leo', 'ana_eva'],
    ['', 'ana_eva'],
    ['ana', '../usuarios/ana'],
  ])
    expect(await avisar(token, par)).toMatchObject({ estado: token ? 403 : 401 })
  // La última en escribir fue la otra.
  await avisar('eva', 'ana_eva')
  // ana has cain blocked, so `avisar` returns before writing anything in the cuaderno.
  await avisar('cain', 'ana_cain')
  expect(await buzon('ana')).toEqual([])
})
