import type { Browser } from 'playwright-core'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { encenderPrueba } from './apoyo.ts'
import { abrirNavegador, TELEFONO } from './navegador.ts'

let pradelo: Awaited<ReturnType<typeof encenderPrueba>>
let navegador: Browser
beforeAll(async () => {
  pradelo = await encenderPrueba()
  navegador = await abrirNavegador()
})
afterAll(async () => {
  await navegador?.close()
  await pradelo?.apagar()
})

test('un libro que se abrió una vez se lee también sin red', async () => {
  const telefono = await navegador.newContext(TELEFONO)
  const pagina = await telefono.newPage()
  await pagina.goto(pradelo.origen)
  await pagina.waitForFunction(() => navigator.serviceWorker.controller)
  const capitulos = (cod: string) =>
    pagina.evaluate(async cod => (await (await fetch(`/biblia/${cod}.json`)).json()).c.length, cod)
  expect(await capitulos('JOH')).toBe(21)

  await telefono.setOffline(true)
  expect(await capitulos('JOH')).toBe(21)
  await expect(capitulos('GEN')).rejects.toThrow('Failed to fetch')
})
