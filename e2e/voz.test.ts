import { readFileSync } from 'node:fs'
import { stripTypeScriptTypes } from 'node:module'
import type { Browser } from 'playwright-core'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { servirPortero } from '../servidor/portero/porteroDePrueba.ts'
import type { entrarEnLaVoz } from './motorDeVoz.ts'
import { abrirNavegador } from './navegador.ts'

declare global {
  interface Window {
    entrarEnLaVoz: typeof entrarEnLaVoz
    voz: Awaited<ReturnType<typeof entrarEnLaVoz>>
  }
}

let portero: Awaited<ReturnType<typeof servirPortero>>
let navegador: Browser

beforeAll(async () => {
  portero = await servirPortero({ 'salas/madrugada': { anfitrion: 'ana', micLibre: true, abierta: true } })
  navegador = await abrirNavegador()
})
afterAll(async () => {
  await navegador?.close()
  await portero?.cerrar()
})

const motor = stripTypeScriptTypes(readFileSync(new URL('motorDeVoz.ts', import.meta.url), 'utf8'))
// Como dirección y no como texto, para que se espere a que el módulo haya corrido.
const url = `data:text/javascript,${encodeURIComponent(`${motor}\nwindow.entrarEnLaVoz = entrarEnLaVoz`)}`

/** Una persona con su propio navegador, ya dentro de la llamada y en silencio. */
async function llega(uid: string) {
  const pagina = await (await navegador.newContext()).newPage()
  await pagina.goto(portero.direccion)
  await pagina.addScriptTag({ type: 'module', url })
  await pagina.evaluate(async quien => {
    window.voz = await window.entrarEnLaVoz('madrugada', quien)
  }, uid)
  return {
    habla: () => pagina.evaluate(() => window.voz.hablar()),
    calla: () => pagina.evaluate(() => window.voz.callar()),
    sale: () => pagina.evaluate(() => window.voz.salir()),
    oyeA: (otro: string) =>
      expect.poll(() => pagina.evaluate(() => window.voz.oye()), ESPERA).toContain(otro),
    noOyeA(otro: string) {
      const plazo = { polling: 20, timeout: 1500 }
      const pitido = () => pagina.waitForFunction(quien => window.voz.oye().includes(quien), otro, plazo)
      return expect.poll(() => pitido().catch(() => 'calla'), ESPERA).toBe('calla')
    },
    soloTieneA: (...otros: string[]) =>
      expect.poll(() => pagina.evaluate(() => window.voz.remotas().sort()), ESPERA).toEqual(otros),
  }
}

/** El micrófono de mentira pita una vez por segundo: se mira a menudo hasta cazar el pitido. */
const ESPERA = { interval: 20 }

test('los de una sala se oyen, también al callar, volver a hablar e irse', async () => {
  const ana = await llega('ana')
  const beto = await llega('beto')
  await ana.habla()
  await beto.oyeA('ana')
  await beto.habla()
  await ana.oyeA('beto')

  // Quien llega más tarde oye a los que ya estaban.
  const caro = await llega('caro')
  await caro.oyeA('ana')
  await caro.oyeA('beto')
  await caro.habla()
  await ana.oyeA('caro')
  await beto.oyeA('caro')

  await ana.calla()
  await beto.soloTieneA('caro')
  await ana.habla()
  await beto.oyeA('ana')
  await caro.oyeA('ana')
  await ana.oyeA('beto')

  await beto.sale()
  await ana.soloTieneA('caro')
  await ana.oyeA('caro')
  await caro.oyeA('ana')

  // A quien pierde la palabra se le deja de oír, aunque su aplicación no haga caso.
  portero.guardado.set('salas/madrugada', { anfitrion: 'ana', micLibre: false })
  await ana.noOyeA('caro')
  await caro.oyeA('ana')
})
