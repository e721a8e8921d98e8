import { mkdirSync, mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Browser, Locator, Page } from 'playwright-core'
import { build } from 'vite'
import { afterAll, afterEach, beforeAll, beforeEach, expect, type TestContext } from 'vitest'
import { encender } from '../servidor/encender.ts'
import { abrirEstaticos } from '../servidor/estaticos.ts'
import { abrirNavegador } from './navegador.ts'

/** Pradelo entero en un puerto libre, con datos de ejemplo recién hechos que se borran al acabar. */
export async function encenderPrueba(pagina = 'dist') {
  const carpeta = mkdtempSync(join(tmpdir(), 'pradelo-'))
  const servidor = await encender({ pagina: abrirEstaticos(pagina), carpeta })
  return {
    ...servidor,
    async apagar() {
      await servidor.apagar()
      rmSync(carpeta, { recursive: true })
    },
  }
}

/** Pradelo y un navegador con que mirarlo. Cada prueba, y cada intento, estrena servidor: nada queda de la anterior. */
export function abrirPradelo(pagina?: () => Promise<string>) {
  const prueba = {} as Awaited<ReturnType<typeof encenderPrueba>> & { navegador: Browser }
  let carpeta: string | undefined
  beforeAll(async () => {
    carpeta = await pagina?.()
    prueba.navegador = await abrirNavegador()
  })
  beforeEach(async () => void Object.assign(prueba, await encenderPrueba(carpeta)))
  afterEach(async ({ task }) => {
    await siFalla(task, prueba.navegador)
    await Promise.all(prueba.navegador.contexts().map(telefono => telefono.close()))
    await prueba.apagar()
  })
  afterAll(() => prueba.navegador?.close())
  return prueba
}

/** Cuenta qué falló, aunque al segundo intento salga bien, y lo que tenía delante cada teléfono: casi siempre dice por qué. */
export async function siFalla({ result }: TestContext['task'], navegador: Browser) {
  if (result?.state !== 'fail') return
  console.log(result.errors?.at(-1)?.message)
  for (const pagina of navegador.contexts().flatMap(telefono => telefono.pages())) {
    const texto = await pagina
      .locator('body')
      .innerText()
      .catch(fallo => `${fallo}`)
    console.log(`${pagina.url()}\n${texto.replace(/\s+/g, ' ').slice(0, 1500)}`)
  }
}

/** Dónde dejar un archivo que no es de nadie más, tampoco de las pruebas que corren a la vez. */
export function sitioPropio(nombre: string): string {
  const carpeta = join(process.cwd(), 'node_modules/.cache/e2e', process.env.VITEST_POOL_ID ?? '')
  mkdirSync(carpeta, { recursive: true })
  return join(carpeta, nombre)
}

/** La página del banco de pruebas, que ofrece a los tests lo que la aplicación usa por dentro. */
export async function compilarBanco(): Promise<string> {
  const outDir = sitioPropio('banco')
  await build({
    root: 'e2e/banco',
    logLevel: 'error',
    build: { outDir, emptyOutDir: true, chunkSizeWarningLimit: 900 },
  })
  return outDir
}

/** Mientras estrena lo que guarda la página, Chromium corta alguna vez una recarga: se pide otra vez. */
export const recargar = (pagina: Page) => pagina.reload().catch(() => pagina.reload())

/** Hace correr el reloj de la página, que ya tiene que estar puesto, hasta que se vea: aquí nadie espera a que ella se canse. */
export const pasaElTiempoHasta = (algo: Locator) =>
  expect
    .poll(
      async () => {
        await algo.page().clock.runFor(1000)
        return algo.isVisible()
      },
      { interval: 20 },
    )
    .toBe(true)

/** Espera a que la página esté entera en el teléfono, y se abra también sin red. */
export const quedaGuardada = (pagina: Page) =>
  expect.poll(() => pagina.evaluate(async () => (await caches.match('/')) !== undefined)).toBe(true)

/** Desde Juntos. Según la hora, su reunión es la primera, con su botón, o una fila que abre una hoja con él. */
export async function irALaMadrugada(pagina: Page) {
  const suya = pagina.locator('#comunidad-de-voz')
  const entrar = { name: /^(Entrar|Abrir la reunión)/ }
  await suya.getByRole('button').first().waitFor()
  const fila = suya.getByRole('button', { name: /^Devocionales/ })
  if (await fila.count()) {
    await fila.click()
    await pagina.getByRole('dialog').getByRole('button', entrar).click()
  } else await suya.getByRole('button', entrar).click()
}

/** Corre en la página, antes que ella: a esta persona ya se la invitó a todo, y dijo que hoy no. */
export function yaInvitada() {
  localStorage.setItem('pradelo.intro', '1')
  localStorage.setItem('pradelo.primeros.te-despierto', '1')
  localStorage.setItem('pradelo.tutoriales.alarma-abierta-sola', '1')
  // La primera que entra lleva la aplicación, y a las nueve de la noche le sonaría una alarma en mitad de la prueba.
  localStorage.setItem('pradelo.compartir.alarma', '1')
  sessionStorage.setItem('pradelo.primeros.registro-ahora-no', '1')
  localStorage.setItem('pradelo.primeros.devocional-ahora-no', `${Date.now()}`)
  // Hoy ya vio la palabra del día y dijo que lee, y mañana también, por si llega la medianoche.
  for (const dia of [0, 1]) {
    const fecha = new Date(Date.now() + dia * 86_400_000)
    const corta = `${fecha.getFullYear()}-${fecha.getMonth() + 1}-${fecha.getDate()}`
    localStorage.setItem(`pradelo.leer.devocional-madrugada.${fecha.toDateString()}`, '1')
    localStorage.setItem(`pradelo.sala.palabra.devocional-madrugada.${corta}`, '1')
  }
}
