import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { ponerVozDePrueba } from '../src/bibliaApp/voz/pruebas/vozDePrueba.ts'
import { abrirPradelo } from './apoyo.ts'
import { TELEFONO } from './navegador.ts'

const pradelo = abrirPradelo()

/** Un teléfono nuevo con la Biblia abierta, que lee en voz alta sin sonar. */
async function abrir(posicion?: { cod: string; cap: number; v?: number }) {
  const telefono = await pradelo.navegador.newContext({
    ...TELEFONO,
    permissions: ['clipboard-read', 'clipboard-write'],
  })
  const pagina = await telefono.newPage()
  await pagina.addInitScript(ponerVozDePrueba, undefined)
  const boton = (nombre: string | RegExp) => pagina.getByRole('button', { name: nombre, exact: true })
  const irALaBiblia = async () => {
    await pagina.goto(pradelo.origen)
    await boton('Biblia').click()
    await pagina.locator('.verso').first().waitFor()
  }
  await pagina.goto(pradelo.origen)
  if (posicion) {
    await pagina.evaluate(texto => localStorage.setItem('brisel.biblia.pos', texto), JSON.stringify(posicion))
  }
  await irALaBiblia()
  const estaEn = (capitulo: string) => boton(new RegExp(`^${capitulo} ?\\. Cambiar de libro`)).waitFor()
  return { telefono, pagina, boton, irALaBiblia, estaEn }
}

test('empieza por Juan 1, y una cita tecleada lleva a su versículo', async () => {
  const { pagina, boton, estaEn } = await abrir()
  await pagina.getByText('En el principio era el Verbo').first().waitFor()
  await boton('Buscar en la Biblia').click()
  await pagina.getByLabel('Buscar libro, cita o palabras').fill('jn 3 16')
  await boton('Ir a Juan 3:16').click()
  await estaEn('Juan 3')
  await expect
    .poll(async () => {
      const { y, height } = (await pagina.locator('#v-16').boundingBox())!
      return Math.abs(y + height / 2 - TELEFONO.viewport.height / 2)
    })
    .toBeLessThan(120)
})

test('lo subrayado sigue ahí al volver, y lo copiado sale en orden con su cita', async () => {
  const { pagina, boton, irALaBiblia } = await abrir({ cod: 'PSA', cap: 23 })
  for (const v of [2, 1]) await pagina.locator(`#v-${v}`).click()
  await boton('Subrayar').click()
  await boton('Subrayar en cielo: quién es Dios').click()
  await pagina.locator('#v-1[data-marca=cielo]').waitFor()
  await irALaBiblia()
  await pagina.locator('#v-2[data-marca=cielo]').waitFor()

  for (const v of [5, 3, 4]) await pagina.locator(`#v-${v}`).click()
  await boton('Copiar').click()
  await pagina.getByText('Copiado.').first().waitFor()
  const copiado = await pagina.evaluate(() => navigator.clipboard.readText())
  const versos = await pagina.locator('#v-3, #v-4, #v-5').allInnerTexts()
  const texto = versos.map(verso => verso.replace(/^\d+\s/, '')).join(' ')
  expect(copiado).toContain(`«${texto}»\n— Salmos 23:3-5 (Reina-Valera 1909)`)
})

test('lo que se anota de un versículo se encuentra en el diario', async () => {
  const { pagina, boton } = await abrir({ cod: 'PSA', cap: 23 })
  await pagina.locator('#v-4').click()
  await boton('Nota').click()
  await pagina.getByRole('textbox').fill('No voy solo.')
  await boton('Guardar en el diario').click()
  await boton('Diario').click()
  await pagina
    .getByRole('article')
    .filter({ hasText: 'Salmos 23:4' })
    .getByText('No voy solo.')
    .first()
    .waitFor()
})

test('lee en voz alta el capítulo entero, y la página pasa con la voz', async () => {
  const { pagina, boton, estaEn } = await abrir({ cod: 'JOH', cap: 3 })
  await pagina.getByText('dura 4:36 · a 1×').first().waitFor()
  await boton('Escuchar').click()
  await boton('Pausar').waitFor()
  expect(await pagina.evaluate(() => vozDePrueba.ahora())).toBe('Juan, capítulo 3.')
  // El título y los 36 versículos.
  await pagina.evaluate(() => vozDePrueba.terminar(37))
  await estaEn('Juan 4')
  expect(await pagina.evaluate(() => vozDePrueba.ahora())).toBe('Juan, capítulo 4.')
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
  const { pagina, boton, irALaBiblia } = await abrir({ cod: 'PSA', cap: 119, v: 90 })
  await expect.poll(() => leyendo(pagina)).toContain('v-90')
  // Con `click`, si algo tapa el botón un instante, Playwright desplaza la página para alcanzarlo.
  for (let i = 0; i < 3; i++) await boton(/letra más grande$/).dispatchEvent('click')
  await expect.poll(() => leyendo(pagina)).toContain('v-90')
  await pagina.setViewportSize({ width: 915, height: 412 })
  await expect.poll(() => leyendo(pagina)).toContain('v-90')
  await irALaBiblia()
  await expect.poll(() => leyendo(pagina)).toContain('v-90')
})

test('al terminar la lectura de hoy queda dicho en su sitio, y la página no se mueve', async () => {
  const { pagina, boton, estaEn } = await abrir()
  await boton(/^Más: /).click()
  await boton('Empezar hoy').click()
  await boton('Leer').click()
  for (const capitulo of [2, 3]) {
    await boton('Siguiente').click()
    await estaEn(`Génesis ${capitulo}`)
  }
  const ultimo = pagina.locator('#v-24')
  await boton('Terminé la lectura de hoy ✓').scrollIntoViewIfNeeded()
  const antes = (await ultimo.boundingBox())!
  await boton('Terminé la lectura de hoy ✓').click()
  await pagina.getByText('Lectura de hoy, ya leída').first().waitFor()
  expect((await ultimo.boundingBox())!.y).toBeCloseTo(antes.y, 0)
})

test('abierta una vez, toda la Biblia se lee también sin red', async () => {
  const { telefono, pagina, irALaBiblia, boton, estaEn } = await abrir()
  const guardados = () =>
    pagina.evaluate(async () => (await (await caches.open('biblia-rv1909')).keys()).length)
  await expect.poll(guardados).toBe(66)
  await telefono.setOffline(true)
  await irALaBiblia()
  await boton('Buscar en la Biblia').click()
  await pagina.getByLabel('Buscar libro, cita o palabras').fill('apocalipsis 22')
  await boton('Ir a Apocalipsis 22').click()
  await estaEn('Apocalipsis 22')
  await pagina.locator('#v-21').waitFor()
})
