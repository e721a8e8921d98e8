import type { BrowserContextOptions, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { abrirPradelo, pasaElTiempoHasta, recargar, yaInvitada } from './apoyo.ts'
import { yaDentro } from './dentro.ts'
import { TELEFONO_QUIETO } from './navegador.ts'

const pradelo = abrirPradelo()

type Telefono = BrowserContextOptions & { conReloj?: true }

const boton = (pagina: Page, name: string | RegExp) => pagina.getByRole('button', { name })

/** Un teléfono recién abierto. Sin «service worker», lo que se pide se puede cambiar por el camino. */
async function abrirTelefono({ conReloj, ...opciones }: Telefono = {}): Promise<Page> {
  const telefono = await pradelo.navegador.newContext({ ...TELEFONO_QUIETO, ...opciones })
  await telefono.addInitScript(yaInvitada)
  // Con la página ya abierta no se dejaría cambiar.
  if (conReloj) await telefono.clock.install()
  const pagina = await telefono.newPage()
  await pagina.goto(pradelo.origen)
  return pagina
}

/** Marta lleva la aplicación: fue la primera en entrar. */
const abrirComoDuena = async (opciones: Telefono = {}) =>
  abrirTelefono({ ...opciones, storageState: await yaDentro(pradelo.origen, 'Marta Rivas') })

test('si una pantalla se rompe, la persona lee una frase amable y quien la lleva, qué falló, sin nada de lo que ella escribió', async () => {
  const pagina = await abrirTelefono({ serviceWorkers: 'block' })
  await boton(pagina, '+ Crear una').click()
  await pagina.getByLabel('Qué hay que hacer').fill('Llamar a Benjamín')
  await boton(pagina, /^Añadir al /).click()
  await pagina
    .getByText(/¡Tu primera alarma!|Guardada para/)
    .first()
    .waitFor()

  await pagina.route('**/assets/Porque-*.js', peticion =>
    peticion.fulfill({
      contentType: 'text/javascript',
      body: 'export function Porque() { throw new TypeError("no se pudo pintar Llamar a Benjamín") }',
    }),
  )
  await recargar(pagina)
  await boton(pagina, /^Más/).click()
  await boton(pagina, /^Mi porqué/).click()
  await pagina.getByText('No se pudo abrir esta pantalla.').first().waitFor()
  await expect.poll(() => pradelo.base.listar('fallos').length).toBe(1)

  const duena = await abrirComoDuena()
  await boton(duena, /^Avisos/).click()
  const fallo = duena.getByRole('article').filter({ hasText: 'TypeError: no se pudo pintar …' })
  await fallo.getByText('Versión web: 9.09').first().waitFor()
  await fallo.getByText('Dónde: pantalla').first().waitFor()
  await fallo.getByText('Navegador: Mozilla').first().waitFor()
  expect(JSON.stringify(pradelo.base.listar('fallos'))).not.toContain('Benjamín')
})

test('sin conexión, lo que se cuenta de un fallo no se pierde; con ella, llega con su captura', async () => {
  const pagina = await abrirComoDuena({ conReloj: true })
  await boton(pagina, /^Más/).click()
  const queja = `Toqué una alarma y no se abrió, a las ${new Date().toISOString()}`
  await boton(pagina, /^Avisar de un fallo/).click()
  const escrito = pagina.getByLabel('qué pasó')
  await escrito.fill(queja)
  await pagina.getByLabel('Añadir una captura').setInputFiles('publico/icono-512.png')
  await pagina.getByAltText('Captura 1').waitFor()

  await pagina.context().setOffline(true)
  await boton(pagina, 'Mandar el aviso').click()
  await pasaElTiempoHasta(pagina.getByText('No se pudo mandar. Mira tu conexión'))
  expect(await escrito.inputValue()).toBe(queja)

  await pagina.context().setOffline(false)
  await boton(pagina, 'Mandar el aviso').click()
  await pagina.getByText('Tu aviso llegó.').first().waitFor()
  const suyos = pradelo.base.listar('fallos').filter(({ datos }) => datos.texto === queja)
  expect(suyos).toHaveLength(1)
  const [{ datos }] = pradelo.base.listar(`fallos/${suyos[0].id}/capturas`)
  expect(datos.imagen).toMatch(/^data:image\/jpeg;base64,/)
})

test('lo que se avisa a todos lo ve también quien no tiene cuenta, y lo importante espera un «Entendido», una vez', async () => {
  const duena = await abrirComoDuena()
  await boton(duena, /^Avisos/).click()
  await boton(duena, /^Escribir un aviso a todos/).click()
  await duena.getByPlaceholder('Título').fill('Vigilia este viernes')
  await duena.getByPlaceholder('El mensaje').fill('Nos reunimos a las 23:00.')
  await boton(duena, 'Enviar a todos').click()
  await duena.getByText('✓ Enviado').first().waitFor()

  const otro = await abrirTelefono()
  const importante = otro.getByRole('alertdialog', { name: 'Vigilia este viernes' })
  await importante.getByText('Nos reunimos a las 23:00.').first().waitFor()
  await boton(otro, /^Entendido/).click()
  await importante.waitFor({ state: 'detached' })

  await recargar(otro)
  await boton(otro, /^Avisos/).click()
  await otro.getByText('Nos reunimos a las 23:00.').first().waitFor()
  await boton(otro, 'Cerrar').click()
  await boton(otro, /^Diario/).click()
  await boton(otro, 'Avisos').waitFor()
  expect(await importante.count()).toBe(0)
})
