import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { LIBROS } from '../src/bibliaApp/libros.ts'
import { PREGUNTAS_RETO, VARIANTES_RETO } from '../src/juegos/reto/banco/preparado/preguntas.ts'
import { VERSOS_RETO } from '../src/juegos/reto/banco/preparado/versos.ts'
import { abrirPradelo, yaInvitada } from './apoyo.ts'
import { TELEFONO_QUIETO } from './navegador.ts'

const pradelo = abrirPradelo()

async function abrir(juego: string) {
  const telefono = await pradelo.navegador.newContext(TELEFONO_QUIETO)
  await telefono.clock.install({ time: '2027-01-01T17:00:00Z' })
  await telefono.addInitScript(yaInvitada)
  const pagina = await telefono.newPage()
  await pagina.goto(`${pradelo.origen}/app?jugar=${juego}`)
  return pagina
}

/** Toca la buena, como quien conoce la Biblia. */
async function acertar(pagina: Page) {
  const [pregunta, partidas] = await Promise.all([
    pagina.locator('.pregunta').innerText(),
    pagina.locator('.respuestas button > span').allInnerTexts(),
  ])
  const opciones = partidas.map(opcion => opcion.replaceAll('\u00AD', ''))
  const tocar = (buena: (opcion: string) => boolean) =>
    pagina.locator('.respuestas button').nth(opciones.findIndex(buena)).click()
  const escrita = PREGUNTAS_RETO.find(({ id, p }) => [p, ...VARIANTES_RETO[id].p].includes(pregunta))
  if (escrita) return tocar(opcion => opcion === escrita.o[escrita.c])
  const verso = (await pagina.locator('.versiculo p').innerText()).slice(1, -1)
  const deEste = VERSOS_RETO.find(([, , , , texto]) =>
    [verso, ...opciones.map(opcion => verso.replace('?', opcion))].includes(texto),
  )!
  const libro = LIBROS.find(({ cod }) => cod === deEste[0])!.nombre
  return tocar(
    opcion => opcion === libro || (verso.includes('?') && verso.replace('?', opcion) === deEste[4]),
  )
}

test('sin red y sin cuenta se juega un reto entero, y la insignia espera a que se cierre la victoria', async () => {
  const pagina = await abrir('dia')
  await pagina.getByText('VERSÍCULO DEL DÍA #73').waitFor()
  await pagina.getByRole('button', { name: 'Juegos', exact: true }).click()
  await pagina.getByText('NV 1').waitFor()
  await pagina.context().setOffline(true)
  await pagina.getByRole('button', { name: 'JUGAR', exact: true }).click()
  await pagina.getByRole('button', { name: 'Saltar' }).click()
  for (let nivel = 1; nivel <= 15; nivel++) {
    await pagina.getByText(`Nivel ${nivel}/15`).waitFor()
    await acertar(pagina)
    // Con el teclado se sigue desde ahí.
    await pagina.locator('[role=status]:focus', { hasText: '¡Muy bien! +1' }).waitFor()
    await pagina.getByText(/^— .+ · RVR 1909$/).waitFor()
    await pagina.getByRole('button', { name: /^(Siguiente|Ver mis puntos)/ }).click()
  }
  const victoria = pagina.getByRole('dialog', { name: 'Victoria' })
  await victoria.getByText('+25 XP').waitFor()
  expect(await pagina.getByText('¡NUEVA INSIGNIA!').count()).toBe(0)
  await victoria.getByRole('button', { name: 'CONTINUAR' }).click()
  await pagina.getByRole('button', { name: '¡NUEVA INSIGNIA! Primer reto' }).click()
  await pagina.getByText('15 de 15 correctas · Tu récord: 15').waitFor()
})

test('en la frente y quieto no pasa ninguna tarjeta; cada vez que se inclina, una', async () => {
  const pagina = await abrir('quiensoy')
  const sensor = await pagina.context().newCDPSession(pagina)
  await pagina.evaluate(() => {
    addEventListener('deviceorientation', ({ beta }) => {
      document.documentElement.dataset.beta = String(Math.round(beta ?? 0))
    })
  })
  /** El navegador lo cuenta cuando puede: sin esperarlo, una postura breve no llega al juego. */
  async function inclinar(beta: number, gamma: number) {
    await sensor.send('DeviceOrientation.setDeviceOrientationOverride', { alpha: 0, beta, gamma })
    await pagina.locator(`html[data-beta="${beta}"]`).waitFor({ state: 'attached' })
  }
  await inclinar(90, 0)
  await pagina.getByRole('button', { name: '¡A jugar!' }).click()
  const tarjeta = pagina.locator('.quien-soy h1')
  await tarjeta.waitFor()
  await pagina.clock.runFor(2800)
  await pagina.getByRole('button', { name: '¡La adiviné!' }).waitFor()
  const primera = await tarjeta.innerText()
  // De pie, la mano tiembla un grado y el ángulo de lado salta entero.
  for (const [beta, gamma] of [
    [89, 70],
    [91, -85],
    [90, 45],
    [89, -50],
  ]) {
    await inclinar(beta, gamma)
    await pagina.clock.runFor(1000)
  }
  expect(await tarjeta.innerText()).toBe(primera)
  await inclinar(145, 0)
  await pagina.getByText('✓ 1').waitFor()
  // Sigue inclinado: es la misma respuesta.
  for (const beta of [146, 144, 150]) {
    await pagina.clock.runFor(1000)
    await inclinar(beta, 0)
  }
  await pagina.clock.runFor(1000)
  const segunda = await tarjeta.innerText()
  await inclinar(90, 0)
  await pagina.clock.runFor(1000)
  await inclinar(35, 0)
  await expect.poll(() => tarjeta.innerText()).not.toBe(segunda)
  await pagina.getByText('✓ 1').waitFor()
})
