import { cpSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { join } from 'node:path'
import { type Browser, chromium, type Page } from 'playwright-core'
import { afterAll, beforeAll, expect, onTestFinished, test } from 'vitest'
import { buscarChromium } from '../herramientas/chromium.ts'
import { abrirEstaticos } from '../servidor/estaticos.ts'
import { sitioPropio, yaInvitada } from './apoyo.ts'
import { abrirNavegador, TELEFONO } from './navegador.ts'
import { abrirSinDepurador } from './sinDepurador.ts'

let navegador: Browser
beforeAll(async () => {
  navegador = await abrirNavegador()
})
afterAll(() => navegador?.close())

/** El sitio público: no es la máquina de quien programa, y ahí se abre lo que ya está guardado. */
async function publicarSitio() {
  const pedidos: string[] = []
  let pagina = abrirEstaticos('dist')
  const servidor = createServer((peticion, respuesta) => {
    const direccion = new URL(`http://sitio${peticion.url}`)
    pedidos.push(direccion.pathname)
    if (!pagina.atender(peticion, respuesta, direccion)) respuesta.writeHead(404).end()
  }).listen(0, '127.0.0.1')
  await new Promise(listo => servidor.once('listening', listo))
  return {
    origen: `http://pradelo.localhost:${(servidor.address() as AddressInfo).port}`,
    pedidos,
    publicar(carpeta: string) {
      pagina = abrirEstaticos(carpeta)
    },
    cerrar() {
      servidor.close()
      servidor.closeAllConnections()
    },
  }
}

/** Cuál está abierta. */
const version = () => JSON.parse(document.getElementById('version')!.textContent!).version as string

/** La que se abrirá la próxima vez. */
async function versionGuardada() {
  const guardada = await (await caches.match('/'))?.text()
  return /"version":"([^"]+)/.exec(guardada ?? '')?.[1]
}

/** Otra compilación, en la que todas las piezas se llaman de otra manera. */
function otraVersion(nombre: string) {
  const carpeta = sitioPropio(nombre)
  rmSync(carpeta, { recursive: true, force: true })
  cpSync('dist', carpeta, { recursive: true, filter: ruta => !ruta.includes('biblia') })
  const assets = readdirSync(join(carpeta, 'assets')).filter(archivo => /\.(js|css)$/.test(archivo))
  const renombrar = (texto: string) =>
    texto
      .replace(/[\w-]+\.(js|css)\b/g, pieza => (assets.includes(pieza) ? `nueva-${pieza}` : pieza))
      .replace(/(9\.09-\w{7}-)\w{6}/g, '$1nuevas')
  for (const archivo of [...assets.map(pieza => `assets/${pieza}`), 'index.html', 'servicio.js']) {
    const ruta = join(carpeta, archivo)
    writeFileSync(ruta, renombrar(readFileSync(ruta, 'utf8')))
    if (archivo.startsWith('assets/')) renameSync(ruta, join(carpeta, 'assets', renombrar(archivo.slice(7))))
  }
  return { carpeta, piezas: assets.map(renombrar) }
}

test('visitada una vez, sin red se abren todas las pantallas y suena la alarma', async () => {
  const sitio = await publicarSitio()
  const telefono = await navegador.newContext(TELEFONO)
  await telefono.clock.install({ time: '2026-03-09T07:00' })
  await telefono.addInitScript(yaInvitada)
  const pagina = await telefono.newPage()
  const fallos: string[] = []
  pagina.on('pageerror', error => fallos.push(error.message))

  await pagina.goto(sitio.origen)
  await expect.poll(() => pagina.evaluate(versionGuardada)).toBe(await pagina.evaluate(version))
  sitio.cerrar()
  await pagina.reload()
  await recorrer(pagina)
  await pagina.getByRole('button', { name: 'Hoy', exact: true }).click()
  await pagina.getByRole('button', { name: '+ Crear una' }).click()
  await pagina.getByLabel('Qué hay que hacer').fill('Orar')
  await pagina.getByLabel(/^Hora/).fill('08:00')
  await pagina.getByRole('button', { name: 'Añadir al día' }).click()
  await pagina.getByText('¡Tu primera alarma!').first().waitFor()
  await pagina.clock.pauseAt('2026-03-09T08:00')
  await pagina.getByRole('alertdialog', { name: 'Orar' }).first().waitFor()
  expect(fallos).toEqual([])
})

test('la versión siguiente se abre cuando está entera, también sin red', async () => {
  const sitio = await publicarSitio()
  const telefono = await abrirSinDepurador(yaInvitada)
  onTestFinished(telefono.cerrar)
  const guardada = () => telefono.evaluar(versionGuardada)

  await telefono.abrir(sitio.origen)
  const primera = await telefono.evaluar(version)
  await expect.poll(guardada).toBe(primera)

  // Publicada a medias, no se usa.
  const { carpeta, piezas } = otraVersion('nueva')
  const falta = piezas.find(pieza => pieza.includes('Editor-'))!
  renameSync(join(carpeta, 'assets', falta), join(carpeta, falta))
  sitio.publicar(carpeta)
  await telefono.recargar()
  await expect.poll(() => sitio.pedidos).toContain(`/assets/${falta}`)
  const servicioNuevo = async () => Boolean((await navigator.serviceWorker.ready).installing)
  await expect.poll(() => telefono.evaluar(servicioNuevo)).toBe(false)
  expect(await guardada()).toBe(primera)

  renameSync(join(carpeta, falta), join(carpeta, 'assets', falta))
  await telefono.recargar()
  expect(await telefono.evaluar(version)).toBe(primera)
  await expect
    .poll(async () => {
      // Como quien vuelve a la aplicación: cada vez se pregunta, por si la anterior se quedó a medias.
      await telefono.evaluar(() => void document.dispatchEvent(new Event('visibilitychange')))
      return guardada()
    })
    .toMatch(/-nuevas$/)

  sitio.cerrar()
  await telefono.recargar()
  expect(await telefono.evaluar(version)).toMatch(/-nuevas$/)
  await expect.poll(() => telefono.evaluar(() => document.body.textContent)).toContain('+ Crear una')
})

test('Chromium la deja instalar', async () => {
  const sitio = await publicarSitio()
  // En una ventana de incógnito, como las de las demás pruebas, no se instala nada.
  const perfil = sitioPropio('perfil')
  rmSync(perfil, { recursive: true, force: true })
  const telefono = await chromium.launchPersistentContext(perfil, { executablePath: buscarChromium() })
  const pagina = await telefono.newPage()
  await pagina.goto(sitio.origen)
  const inspector = await telefono.newCDPSession(pagina)
  const { errors } = await inspector.send('Page.getAppManifest')
  const { installabilityErrors } = await inspector.send('Page.getInstallabilityErrors')
  await telefono.close()
  sitio.cerrar()
  expect([errors, installabilityErrors]).toEqual([[], []])
})

async function recorrer(pagina: Page) {
  const boton = (nombre: string | RegExp) => pagina.getByRole('button', { name: nombre, exact: true })
  const titulo = (nombre: string) => pagina.getByRole('heading', { name: nombre }).first().waitFor()
  await pagina.getByRole('button', { name: 'Juntos' }).click()
  await titulo('Comunidad')
  await boton('Diario').click()
  await titulo('Mi diario')
  await boton('Más').click()
  await boton(/^Mi cuenta/).click()
  await titulo('Mi cuenta')
  await boton('Biblia').click()
  await pagina.getByText('No se pudo abrir este libro.').first().waitFor()
}
