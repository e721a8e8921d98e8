import type { Browser, Page } from 'playwright-core'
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

/** Los versículos que tocan la altura a la que se lee. */
const leyendo = (pagina: Page) =>
  pagina.locator('.verso').evaluateAll(versos =>
    versos
      .filter(verso => {
        const { top, bottom } = verso.getBoundingClientRect()
        return top <= 105 && bottom >= 95
      })
      .map(({ id }) => id),
  )

test('se sigue leyendo por el mismo versículo con otra letra, con el teléfono girado y al volver', async () => {
  const telefono = await navegador.newContext(TELEFONO)
  const pagina = await telefono.newPage()
  const abrir = async () => {
    await pagina.goto(pradelo.origen)
    await pagina.getByRole('button', { name: 'Biblia', exact: true }).click()
    await pagina.locator('#v-176').waitFor({ state: 'attached' })
  }
  await pagina.goto(pradelo.origen)
  await pagina.evaluate(() =>
    localStorage.setItem('brisel.biblia.pos', JSON.stringify({ cod: 'PSA', cap: 119, v: 90 })),
  )
  await abrir()
  await expect.poll(() => leyendo(pagina)).toContain('v-90')

  for (let i = 0; i < 3; i++) await pagina.getByRole('button', { name: 'Letra más grande' }).click()
  await expect.poll(() => leyendo(pagina)).toContain('v-90')
  await pagina.setViewportSize({ width: 915, height: 412 })
  await expect.poll(() => leyendo(pagina)).toContain('v-90')

  await abrir()
  await expect.poll(() => leyendo(pagina)).toContain('v-90')
})
