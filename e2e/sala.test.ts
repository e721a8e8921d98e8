import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { boton, DIAS_DE_HOY, ponerSala, SALA, seOye } from './ponerSala.ts'

const sala = ponerSala()

/** Quien lee abre su micrófono y, al acabar, pasa el turno. */
async function lee(pagina: Page) {
  await boton(pagina, 'Abrir mi micro').click()
  await boton(pagina, 'Terminé ✓').click()
}

/** Marta contesta por el orden en que la pidieron, y Rosa se entera; calla a Samuel, que sabe quién fue, y así sigue hasta que se lo permite. */
async function pidenLaPalabra(marta: Page, rosa: Page, samuel: Page) {
  await boton(rosa, 'Pedir palabra').click()
  await boton(marta, 'Dársela a Rosa: la palabra').waitFor()
  await boton(samuel, 'Pedir palabra').click()
  await marta.getByText('Rosa pide la palabra · y 1 más').first().waitFor()
  await boton(marta, 'Dársela a Rosa: la palabra').click()
  await boton(marta, 'Bajarle la mano a Samuel').click()
  await boton(samuel, 'Pedir palabra').waitFor()
  await rosa.getByRole('heading', { name: 'Marta te da la palabra' }).waitFor()
  await boton(rosa, 'Abrir mi micro').click()
  await seOye(marta, 'Rosa')
  await boton(rosa, 'Terminé').click()

  await boton(marta, /^Ver quién está/).click()
  await boton(marta, 'Silenciar a Samuel Rojas').click()
  await samuel.getByText('Quien dirige cerró tu micrófono.').first().waitFor()
  await boton(samuel, /^(Micro abierto|Abrir micro)/).waitFor({ state: 'detached' })
  await boton(marta, 'Que no pueda abrirlo').click()
  await marta.keyboard.press('Escape')
  await boton(marta, 'Permitir a todos').waitFor()
  await vuelveCallado(samuel)
  await boton(marta, 'Permitir a todos').click()
  await boton(samuel, /^Abrir micro/).waitFor()
}

/** Salir y volver a entrar no abre lo que cerró quien dirige. */
async function vuelveCallado(pagina: Page) {
  await pagina.reload()
  await boton(pagina, 'Pedir palabra').waitFor()
  expect(await boton(pagina, /^Abrir micro/).count()).toBe(0)
}

/** Con la sala al pie de la aplicación siguen a mano el micrófono y la ayuda. */
async function saleYVuelve(pagina: Page) {
  await boton(pagina, 'Ir a la app sin salir de la sala').click()
  for (const nombre of [/^Necesito ayuda ahora/, 'Abrir mi micrófono'])
    await boton(pagina, nombre).click({ trial: true })
  await boton(pagina, /Toca para volver/).click()
}

/** Corre en la página: en este teléfono falla, una vez, lo que pinta el paso del turno. */
function romperLaLectura() {
  const { animate } = Element.prototype
  Element.prototype.animate = function (...movimiento) {
    if (!this.closest('.turnos')) return animate.apply(this, movimiento)
    Element.prototype.animate = animate
    throw new Error('roto')
  }
}

/** Lo que se lee no se mueve de su sitio al cambiar la letra. */
async function seSigueViendo(lectura: Locator, letra: Locator) {
  const alto = async () => (await lectura.boundingBox())!.y
  const antes = await alto()
  await letra.click()
  // El texto se recoloca con el fotograma siguiente.
  await expect.poll(async () => Math.abs((await alto()) - antes)).toBeLessThan(10)
}

/** Con otro nombre, y desde Juntos: quien la abre ya está dentro, y los demás la encuentran allí. */
async function abreOtra(marta: Page, samuel: Page) {
  await boton(marta, 'Volver').click()
  await boton(marta, 'Abrir un devocional').click()
  await marta.getByPlaceholder('Devocional de la mañana').fill('Vigilia de jóvenes')
  await marta.keyboard.press('Enter')
  await boton(samuel, 'Volver').click()
  // Recargó la página, y al volver está en Hoy.
  await boton(samuel, /^Juntos/).click()
  await boton(samuel, /^Vigilia de jóvenes/).click()
  await boton(samuel, /^Ver quién está en la sala: 1\./).waitFor()
}

test('se abre la reunión, se oyen, leen por turnos pase lo que pase, y termina para todos', async () => {
  const { marta, samuel, rosa } = await sala.seReunen()

  await boton(samuel, /^Abrir micro/).click()
  await seOye(marta, 'Samuel')
  await seOye(rosa, 'Samuel')

  await pidenLaPalabra(marta, rosa, samuel)
  await saleYVuelve(rosa)

  await boton(marta, new RegExp(`^Empezar la lectura del día (${DIAS_DE_HOY.join('|')})$`)).click()
  await rosa.emulateMedia({ reducedMotion: 'no-preference' })
  await rosa.evaluate(romperLaLectura)
  await lee(marta)
  // A quien se le rompe un panel sigue en la llamada, y lee como los demás.
  await rosa.getByText('Esta parte no se pudo mostrar. La sala sigue.').first().waitFor()
  await boton(samuel, 'Abrir mi micro').click()
  await rosa.locator('.panel-perdido').getByRole('button', { name: 'Reintentar' }).click()
  for (const pagina of [marta, rosa]) await seOye(pagina, 'Samuel')
  await seSigueViendo(samuel.getByText('2. Punto 2 · ahora'), boton(samuel, /letra más grande$/))
  await boton(samuel, 'Terminé ✓').click()

  // A quien le toca se le apaga el teléfono: el turno pasa solo.
  await boton(rosa, 'Abrir mi micro').waitFor()
  await rosa.context().close()
  await lee(marta)

  // El servidor se reinicia a media lectura, y nadie tiene que tocar nada para seguir.
  await samuel.getByText('4. Punto 4 · ahora').first().waitFor()
  await sala.reiniciar()
  await boton(samuel, 'Abrir mi micro').click()
  await seOye(marta, 'Samuel')
  await boton(samuel, 'Terminé ✓').click()
  await lee(marta)
  for (const pagina of [marta, samuel]) await pagina.getByText('Terminó la lectura').first().waitFor()

  await boton(marta, 'Salir').click()
  await boton(marta, 'Finalizar para todos').click()
  await boton(marta, '¿Finalizar para todos? Toca otra vez').click()
  await samuel.getByText('La reunión terminó').first().waitFor()
  expect(sala.pradelo.base.leer(SALA)).toMatchObject({ abierta: false })
  // La lista se vacía después de cerrar.
  await expect.poll(() => sala.pradelo.base.listar(`${SALA}/dentro`)).toEqual([])
  await abreOtra(marta, samuel)
})
