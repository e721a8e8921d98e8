import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { LIBROS } from '../src/bibliaApp/libros.ts'
import { nuevaPartida, PARTIDA_FRASE } from '../src/juegos/frase/partida.ts'
import { PREGUNTAS_RETO, VARIANTES_RETO } from '../src/juegos/reto/banco/preparado/preguntas.ts'
import { VERSOS_RETO } from '../src/juegos/reto/banco/preparado/versos.ts'
import { pasaElTiempoHasta, yaInvitada } from './apoyo.ts'
import { abrirConGente, boton } from './gente.ts'
import { TELEFONO_QUIETO } from './navegador.ts'

const pradelo = abrirConGente()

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
    pagina.locator('.juego h1').innerText(),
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
  await pagina.getByRole('button', { name: /^Reto Preguntas/ }).click()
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

test('lo que alguien escriba en la partida de una sala no deja sin alarma a quien abre su enlace', async () => {
  const ahora = Date.now()
  const partida = nuevaPartida({
    frases: [0, 1, 2, 3, 4],
    orden: ['mala', '__proto__', 'constructor'],
    ahora,
  })
  pradelo.base.escribir({ 'frasePalabra/juego-mala': PARTIDA_FRASE.escribir(partida) })
  const rosa = await pradelo.entrar('Rosa Méndez', new Date())
  await rosa.goto(`${pradelo.origen}/app?juego=MALA`)
  await rosa.getByRole('list', { name: 'Quién va ganando' }).getByText('Hermano').first().waitFor()
  // La de prueba, que se deja puesta a quien no tiene ninguna.
  await rosa.clock.fastForward('05:00')
  await pasaElTiempoHasta(rosa.getByText(/· sonando/))
})

test('tres en tres casas: contesta el primero que toca, y quien se va no para el juego', async () => {
  const marta = await pradelo.entrar('Marta Rivas')
  await boton(marta, 'Más').click()
  await boton(marta, /^Juegos de la Palabra/).click()
  await boton(marta, /^JUGAR/).click()
  await boton(marta, '✨ Crear una sala').click()
  const codigo = await marta.locator('.codigo-de-sala').innerText()
  const llegar = async (nombre: string) => {
    const pagina = await pradelo.entrar(nombre)
    await pagina.goto(`${pradelo.origen}/app?juego=${codigo}`)
    return pagina
  }
  const [rosa, samuel] = await Promise.all([llegar('Rosa Méndez'), llegar('Samuel Rojas')])
  for (const pagina of [marta, rosa, samuel]) {
    await boton(pagina, 'Saltar').click()
    await pagina.getByRole('list', { name: 'En la sala' }).getByRole('listitem').nth(2).waitFor()
  }

  await boton(marta, '🏆 Empezar el reto').click()
  await samuel.getByText('Nivel 1/15').waitFor()
  await rosa.getByText('Nivel 1/15').waitFor()
  await Promise.all([
    samuel.getByText('Rosa respondió primero').waitFor(),
    rosa.getByText('¡Fuiste el primero!').waitFor(),
    acertar(rosa),
  ])
  await samuel.getByText('¡Bien, Rosa! +1').waitFor()

  // Llevaba el reloj.
  await marta.close()
  await samuel.getByText('Nivel 2/15').waitFor()
  await acertar(samuel)
  await rosa.getByText('¡Bien, Samuel! +1').waitFor()
  await rosa.getByText('Nivel 3/15').waitFor()
  // Samuel entra en un túnel, y sale.
  const sinRed = samuel.getByText(/^Sin conexión/)
  await samuel.context().setOffline(true)
  await sinRed.waitFor()
  await samuel.context().setOffline(false)
  await sinRed.waitFor({ state: 'hidden' })
  const puntos = rosa.getByRole('list', { name: 'Quién va ganando' }).getByRole('listitem')
  expect((await puntos.allInnerTexts()).map(texto => texto.replace(/\s+/g, ' '))).toEqual([
    expect.stringMatching(/ 1$/),
    expect.stringMatching(/ 1$/),
  ])

  await boton(rosa, 'Minimizar el reto').click()
  await boton(rosa, 'Jugar La frase escondida').click()
  await boton(rosa, 'Empezar otro').click()
  await boton(rosa, 'Empezar la partida').click()
  await samuel.getByText('Turno de Rosa').waitFor()
  await boton(rosa, 'Salir').click()
  await samuel.getByText('¡Te toca!').waitFor()
})
