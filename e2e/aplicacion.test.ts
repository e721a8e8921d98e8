import { gzipSync } from 'node:zlib'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { abrirPradelo, quedaGuardada, recargar, yaInvitada } from './apoyo.ts'
import { TELEFONO } from './navegador.ts'

const pradelo = abrirPradelo()

async function abrirTelefono() {
  const telefono = await pradelo.navegador.newContext(TELEFONO)
  await telefono.addInitScript(yaInvitada)
  return telefono
}

async function abrir(): Promise<{ pagina: Page; pedidos: string[]; fallos: string[] }> {
  const pagina = await (await abrirTelefono()).newPage()
  const pedidos: string[] = []
  const fallos: string[] = []
  pagina.on('request', peticion => pedidos.push(peticion.url()))
  pagina.on('pageerror', error => fallos.push(error.message))
  pagina.on('console', mensaje => mensaje.type() === 'error' && fallos.push(mensaje.text()))
  await pagina.goto(pradelo.origen)
  return { pagina, pedidos, fallos }
}

test('abierta una vez, se abre también sin red', async () => {
  const telefono = await abrirTelefono()
  const pagina = await telefono.newPage()
  await pagina.goto(pradelo.origen)
  await quedaGuardada(pagina)
  // Ya llegó todo: pedirlo en cientos de trozos detiene un teléfono (herramientas/trozos.ts).
  expect(await pagina.evaluate(() => performance.getEntriesByType('resource').length)).toBeLessThan(100)

  await telefono.setOffline(true)
  await recargar(pagina)
  await pagina.getByRole('button', { name: '+ Crear una' }).click()
  await pagina.getByLabel('Qué hay que hacer').waitFor()
})

test('la página cabe en lo primero que recibe un teléfono, y Hoy se ve con poco código', async () => {
  const pagina = await (await abrirTelefono()).newPage()
  // Lo que se pide después de verse Hoy no la retrasa.
  await pagina.addInitScript(() => {
    const mirar = new MutationObserver(() => {
      if (!document.querySelector('h1')) return
      mirar.disconnect()
      performance.mark('hoy')
    })
    mirar.observe(document, { childList: true, subtree: true })
  })
  await pagina.goto(pradelo.origen)
  await pagina.getByRole('heading', { level: 1 }).first().waitFor()
  const codigo = await pagina.evaluate(() => {
    const [{ startTime: seVe }] = performance.getEntriesByName('hoy')
    const pedido = performance.getEntriesByType('resource').filter(({ startTime }) => startTime < seVe)
    return pedido.map(({ name }) => name).filter(nombre => nombre.endsWith('.js'))
  })
  expect(codigo.length).toBeGreaterThan(0)
  const pesa = async (url: string) => gzipSync(await (await fetch(url)).bytes()).length
  const pesos = await Promise.all(codigo.map(pesa))
  expect(
    pesos.reduce((suma, peso) => suma + peso),
    'Lo que Hoy no enseña llega después, con `aparte` o `import()`',
  ).toBeLessThan(64 * 1024)
  // Lo que un teléfono recibe de una vez.
  expect(await pesa(pradelo.origen), 'De más suele haber estilos: mira `aspecto.css`').toBeLessThan(14_000)
})

test('sin cuenta se recorre entera, lee la Biblia y no pide nada al servidor de datos', async () => {
  const { pagina, pedidos, fallos } = await abrir()
  const titulo = () => pagina.getByRole('heading', { level: 1 })
  await pagina.getByRole('button', { name: 'Biblia', exact: true }).click()
  await pagina.getByText('principio era el Verbo').first().waitFor()
  await pagina.getByRole('button', { name: 'Juntos' }).click()
  await titulo().filter({ hasText: 'Comunidad' }).waitFor()
  await pagina.getByRole('button', { name: 'Diario' }).click()
  await titulo().filter({ hasText: 'Mi diario' }).waitFor()

  expect(fallos).toEqual([])
  const deFuera = pedidos.filter(url => !url.startsWith(pradelo.origen))
  expect(deFuera).toEqual([])
  expect(pedidos.filter(url => /googleapis|firestore|arranque|\/cuentas/.test(url))).toEqual([])
})

test('con la red lenta, la pestaña que se toca antes de tiempo es con la que se abre', async () => {
  const pagina = await (await pradelo.navegador.newContext(TELEFONO)).newPage()
  const tocada = Promise.withResolvers<void>()
  await pagina.route('**/*.js', async peticion => {
    await tocada.promise
    await peticion.continue()
  })
  await pagina.goto(pradelo.origen, { waitUntil: 'commit' })
  await pagina.getByRole('button', { name: 'Diario' }).click()
  tocada.resolve()
  await pagina.getByRole('heading', { name: 'Mi diario' }).first().waitFor()
})

test('quien abre Pradelo por primera vez tiene su alarma con un toque, y nada se le pone delante', async () => {
  const telefono = await pradelo.navegador.newContext({ ...TELEFONO, timezoneId: 'America/Caracas' })
  await telefono.clock.install({ time: '2027-01-01T20:50-04:00' })
  const pagina = await telefono.newPage()
  await pagina.goto(pradelo.origen)
  const si = pagina.getByRole('button', { name: 'Sí, despiértame' })
  await si.waitFor()
  await pagina.clock.runFor(20 * 60_000)
  await si.click()
  await pagina
    .getByRole('heading', { name: 'mañana a las 05:00 te suena, con la pantalla encendida.' })
    .waitFor()

  await recargar(pagina)
  await pagina.clock.pauseAt('2027-01-02T05:00-04:00')
  await pagina.getByRole('alertdialog', { name: 'Devocionales 5 a. m.' }).first().waitFor()
})

test('«atrás» va a Más, luego a Hoy y sólo entonces sale de la página', async () => {
  const { pagina } = await abrir()
  const pestana = (nombre: string) => pagina.getByRole('button', { name: nombre, exact: true })
  const estaEn = (nombre: string) => pagina.locator('[aria-current=page]', { hasText: nombre }).waitFor()
  await pagina.goto(`${pradelo.origen}/piezas.html`)
  await pagina.goto(pradelo.origen)
  await pestana('Biblia').click()
  await pestana('Diario').click()
  await pestana('Más').click()
  const cuenta = pagina.getByRole('button', { name: /^Mi cuenta/ })
  await cuenta.click()
  await pagina.getByRole('heading', { name: 'Mi cuenta' }).first().waitFor()

  await pagina.goBack()
  await cuenta.waitFor()
  await pagina.goBack()
  await estaEn('Hoy')
  await pagina.goBack()
  await pagina.waitForURL('**/piezas.html')
})

test('desde otra pantalla se abre un versículo, y «atrás» vuelve a ella', async () => {
  const { pagina } = await abrir()
  await pagina.getByRole('button', { name: 'Diario', exact: true }).click()
  await pagina.evaluate(() =>
    dispatchEvent(new CustomEvent('pradelo:biblia', { detail: { cod: 'JOH', cap: 3, v: 16 } })),
  )
  await pagina.getByRole('button', { name: 'Volver a Diario' }).first().waitFor()
  await pagina.goBack()
  await pagina.getByRole('heading', { name: 'Mi diario' }).first().waitFor()
})

test('se entra con una cuenta, sigue dentro al volver y se sale', async () => {
  const { pagina, fallos } = await abrir()
  const irACuenta = async () => {
    await pagina.getByRole('button', { name: 'Más' }).click()
    await pagina.getByRole('button', { name: 'Mi cuenta' }).click()
  }
  await irACuenta()
  await pagina.getByRole('checkbox', { name: 'Confirmo que tengo 18 años o más' }).check()
  await pagina.getByRole('button', { name: 'Entrar con Google' }).click()
  await pagina.getByRole('button', { name: 'Marta Rivas' }).click()
  await pagina.getByRole('button', { name: 'Editar mi perfil' }).first().waitFor()
  // La primera persona que entra es la dueña.
  expect(pradelo.base.leer('moderadores/ejemplo-marta')).toMatchObject({ dueno: true })

  await recargar(pagina)
  await pagina
    .getByText(/^Buen.*, Marta/)
    .first()
    .waitFor()
  await irACuenta()
  await pagina.getByRole('heading', { name: 'Marta Rivas' }).first().waitFor()
  await expect.poll(() => pagina.evaluate(() => localStorage.getItem('pradelo:es-dueno'))).toBe('1')

  // Lo que pasa en una pestaña se ve ya en la otra.
  const otra = await pagina.context().newPage()
  await otra.goto(pradelo.origen)
  await otra
    .getByText(/^Buen.*, Marta/)
    .first()
    .waitFor()
  await otra.getByRole('button', { name: 'Más' }).click()
  await otra.getByRole('button', { name: 'Mi cuenta' }).click()
  await otra.getByRole('button', { name: 'Editar mi perfil' }).first().waitFor()
  // Chromium pinta una pestaña de detrás muy de vez en cuando.
  await pagina.bringToFront()
  await pagina.getByRole('button', { name: /^cerrar/i }).click()
  await pagina.getByRole('button', { name: 'Salir de la cuenta' }).click()
  await pagina.getByRole('button', { name: 'Entrar con Google' }).first().waitFor()
  await otra.bringToFront()
  // Puede venir otra persona: también ella dice su edad.
  await otra.getByRole('checkbox').first().check()
  await otra.getByRole('button', { name: 'Entrar con Google' }).click()
  await otra.getByRole('button', { name: 'Samuel Rojas' }).click()
  await otra.getByRole('button', { name: 'Editar mi perfil' }).first().waitFor()
  await pagina.getByRole('heading', { name: 'Samuel Rojas' }).first().waitFor()
  expect(fallos).toEqual([])
})

test('los ajustes valen en todas las pestañas, y con código no se ve nada hasta ponerlo', async () => {
  const telefono = await abrirTelefono()
  await telefono.clock.install({ time: '2026-03-09T07:00' })
  const [pagina, otra] = [await telefono.newPage(), await telefono.newPage()]
  await Promise.all([pagina.goto(pradelo.origen), otra.goto(pradelo.origen)])
  await pagina.bringToFront()
  const boton = (nombre: string | RegExp) => pagina.getByRole('button', { name: nombre })
  const buscar = async (palabra: string, ajuste: string) => {
    await pagina.getByLabel('Buscar un ajuste').fill(palabra)
    await boton(ajuste).click()
  }
  await boton('Más').click()
  await boton(/^Ajustes/).click()
  await buscar('letra', 'Letra de toda la app')
  await boton('Muy grande').click()
  await buscar('claro', 'Tema: claro')
  await pagina.getByLabel('Colores de la app').selectOption('Claro siempre')
  await otra.locator('html:not([data-tema])[style*="125%"]').waitFor({ state: 'attached' })

  await buscar('clave', 'Código de seguridad')
  await boton('Poner un código').click()
  await pagina.getByLabel('Cuatro números').fill('0412')
  await pagina.getByLabel('Otra vez').fill('0412')
  await boton('Guardar').click()
  await pagina.getByText('Código guardado.').first().waitFor()

  const nueva = await telefono.newPage()
  const pideCodigo = () => nueva.getByRole('dialog', { name: 'Tu código' }).first().waitFor()
  await nueva.goto(pradelo.origen)
  await pideCodigo()
  await nueva.keyboard.type('1111')
  await nueva.getByText('Ese no es.').first().waitFor()
  await recargar(nueva)
  await pideCodigo()

  await nueva.clock.pauseAt('2026-03-09T07:05')
  await nueva.getByRole('alertdialog', { name: 'Alarma de prueba' }).first().waitFor()
  expect(await nueva.locator('main').count()).toBe(0)
  await nueva.clock.resume()
  await nueva.getByRole('button', { name: 'Empiezo ahora' }).click()
  await pideCodigo()
  expect(await nueva.locator('main').count()).toBe(0)
  await nueva.keyboard.type('0412')
  await nueva.locator('html:not([data-tema])[style*="125%"] main').waitFor()
})
