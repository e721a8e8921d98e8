import { mkdirSync, writeFileSync } from 'node:fs'
import { chromium } from 'playwright-core'
import { createServer } from 'vite'
import { buscarChromium } from '../chromium.ts'
import { enLamina } from './campana.ts'
import { PIEZAS } from './piezas.ts'

/** Dibuja las láminas de la campaña, o sólo las que se nombren: `npx node herramientas/campana/dibujar.ts manana-si`. */
const pedidas = process.argv.slice(2)
const DESTINO = 'publico/campana'

// Dentro de la página están la letra y el lienzo con que se dibuja todo lo que se comparte.
const vite = await createServer({ server: { port: 0, host: '127.0.0.1', ws: false }, logLevel: 'error' })
await vite.listen()
const navegador = await chromium.launch({ executablePath: buscarChromium() })
const pagina = await navegador.newPage()
await pagina.goto(new URL('piezas.html', vite.resolvedUrls!.local[0]).href)

for (const pieza of PIEZAS.filter(({ id }) => !pedidas.length || pedidas.includes(id))) {
  const imagenes = await pagina.evaluate(
    async lamina => {
      const modulo = '/herramientas/campana/lamina.ts'
      const { dibujarLaminas }: typeof import('./lamina.ts') = await import(/* @vite-ignore */ modulo)
      return dibujarLaminas(lamina)
    },
    { escena: pieza.escena, ...enLamina(pieza) },
  )
  for (const [formato, datos] of Object.entries(imagenes)) {
    mkdirSync(`${DESTINO}/${formato}`, { recursive: true })
    writeFileSync(`${DESTINO}/${formato}/${pieza.id}.jpg`, Buffer.from(datos, 'base64'))
  }
}
await navegador.close()
await vite.close()
