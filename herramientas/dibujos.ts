import { readFileSync, rmSync, writeFileSync } from 'node:fs'
import { chromium } from 'playwright-core'
import { buscarChromium } from './chromium.ts'

/** Dibuja los iconos y la imagen que se ve al mandar un enlace: `npx node herramientas/dibujos.ts` tras cambiar la gema. */
const gema = readFileSync('src/shell/aspecto/gema.svg', 'utf8')
const outfit = readFileSync(
  'node_modules/@fontsource-variable/outfit/files/outfit-latin-wght-normal.woff2',
  'base64',
)

const ESTILO = `
  @font-face { font-family: Outfit; src: url(data:font/woff2;base64,${outfit}); font-weight: 100 900 }
  body { margin: 0; height: 100vh; display: grid; place-content: center; justify-items: center;
    background: #0c1020; color: #eef2fa; font: 500 1px Outfit; text-align: center }`

/** Cabe en el círculo con que algunos teléfonos recortan los iconos. */
const ICONO = `<style>${ESTILO} svg { width: 66vmin }</style>${gema}`

const TARJETA = `<style>${ESTILO}
  body { background: radial-gradient(circle at 50% 30%, rgb(255 170 84 / .34), rgb(255 170 84 / .1) 32%, transparent 60%),
    linear-gradient(to top, #63383a, #2f2240 34%, #0c1020 76%) }
  svg { width: 190px } h1 { font-size: 92px; font-weight: 600; margin: 20px 0 6px; letter-spacing: -.02em }
  p { font-size: 42px; margin: 0 }</style>${gema}<h1>Pradelo</h1><p>Tu día con Dios, a su hora</p>`

const navegador = await chromium.launch({ executablePath: buscarChromium() })
const pagina = await navegador.newPage()
async function dibujar(archivo: string, width: number, height: number, dibujo: string) {
  await pagina.setViewportSize({ width, height })
  await pagina.setContent(dibujo)
  await pagina.evaluate(() => document.fonts.ready)
  await pagina.screenshot({ path: `publico/${archivo}`, ...(archivo.endsWith('jpg') && { quality: 82 }) })
}
for (const lado of [180, 192, 512]) await dibujar(`icono-${lado}.png`, lado, lado, ICONO)
await dibujar('favicon.png', 48, 48, ICONO)
await dibujar('compartir.jpg', 1200, 630, TARJETA)
await navegador.close()

// Un .ico es un índice de 22 octetos delante de la misma imagen.
const favicon = readFileSync('publico/favicon.png')
const indice = Buffer.alloc(22)
indice.set([0, 0, 1, 0, 1, 0, 48, 48, 0, 0, 1, 0, 32, 0])
indice.writeUInt32LE(favicon.length, 14)
indice.writeUInt32LE(22, 18)
writeFileSync('publico/favicon.ico', Buffer.concat([indice, favicon]))
rmSync('publico/favicon.png')
