import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { abrirConGente, boton, irAJuntos, irAMiCuenta } from './gente.ts'

const pradelo = abrirConGente()

test('dos personas se hacen hermanas y se escriben, y cada una lo ve sin recargar', async () => {
  // Sólo empieza a escribirse con otro quien lleva la aplicación, que es la primera que entra.
  pradelo.base.escribir({ 'moderadores/ejemplo-marta': undefined })
  const ana = await pradelo.estrenarCuenta('Ana Torres', 'ana@correo.test')
  const samuel = await pradelo.entrar('Samuel Rojas')
  await irAMiCuenta(samuel)
  await irAJuntos(ana, 'Hermanos')
  // En una máquina ocupada, la búsqueda no espera a todo lo que esta pantalla pide al abrirse.
  await ana.getByText('Terminé los Salmos.').first().waitFor()
  await ana.getByPlaceholder('Su nombre o su usuario').fill('samuel')
  await boton(ana, 'Buscar').click()
  await boton(ana, /^Agregar/).click()

  await samuel.getByText('Te han pedido').first().waitFor()
  await boton(samuel, /^Aceptar/).click()
  await boton(samuel, /^tus hermanos/i).click()
  await boton(samuel, /^Ver el perfil de Ana Torres/).waitFor()
  await irAMiCuenta(ana)
  await ana.getByText('1 · buscar a otro').first().waitFor()

  await boton(ana, /^tus hermanos/i).click()
  await boton(ana, /^Ver el perfil de Samuel Rojas/).click()
  await boton(ana, 'Escribir').click()
  await ana.getByPlaceholder('Escribe un mensaje…').fill('¿Vienes mañana?')
  await boton(ana, 'Enviar').click()
  await boton(samuel, 'Más').click()
  await boton(samuel, /^Mensajes privados ?1 sin leer/).click()
  await boton(samuel, /^Ana Torres/).click()
  await samuel.getByRole('log').getByText('¿Vienes mañana?').first().waitFor()

  // Sin red espera, y llega una sola vez.
  await samuel.context().setOffline(true)
  await samuel.getByPlaceholder('Escribe un mensaje…').fill('Ahí estaré')
  await boton(samuel, 'Enviar').click()
  await samuel.getByText('espera a que haya conexión').first().waitFor()
  await samuel.context().setOffline(false)
  await ana.getByRole('log').getByText('Ahí estaré').first().waitFor()
  await samuel.getByText('espera a que haya conexión').waitFor({ state: 'detached' })
  expect(await ana.getByRole('log').getByText('Ahí estaré').count()).toBe(1)

  // Quien escribe que está en peligro tiene ayuda a mano sin dejar de escribir, y quien lo lee también.
  const ayuda = (pagina: Page) => pagina.getByRole('button', { name: /^Necesito ayuda ahora/ })
  const campo = ana.getByPlaceholder('Escribe un mensaje…')
  await campo.pressSequentially('Ya no kiero vivir')
  await ayuda(ana).waitFor()
  expect(await campo.evaluate(suyo => suyo === document.activeElement)).toBe(true)
  await boton(ana, 'Enviar').click()
  await boton(samuel, 'Cómo acompañar a Ana').click()
  const acompanar = samuel.getByRole('dialog', { name: 'Cómo acompañar a Ana' })
  await acompanar.getByRole('link', { name: /^(Llamar al|Emergencias ·) \d+$/ }).waitFor()
  await boton(samuel, 'Volver a Chat').click()
  await samuel.getByRole('log').getByText('Ya no kiero vivir').first().waitFor()
})

test('en el chat de su comunidad se contestan y votan, y lo escrito sin red sale una vez y en su sitio', async () => {
  const [marta, samuel] = await Promise.all(
    ['Marta Rivas', 'Samuel Rojas'].map(quien => pradelo.entrar(quien)),
  )
  for (const pagina of [marta, samuel]) {
    await irAJuntos(pagina, 'Reuniones')
    await boton(pagina, /^Chat/).click()
  }
  const campo = (pagina: Page) => pagina.getByLabel('Escribe un mensaje')
  async function escribir(pagina: Page, texto: string) {
    await campo(pagina).fill(texto)
    await boton(pagina, 'Enviar').click()
  }
  const mensaje = (pagina: Page, texto: string) => pagina.locator('[data-mensaje]', { hasText: texto })

  await escribir(samuel, 'Así amaneció hoy')
  // A quien modera se le ofrece más, y el botón se llama de otra manera.
  const queHacer = { name: /^(Reaccionar|Opciones)/ }
  await mensaje(marta, 'Así amaneció hoy').getByRole('button', queHacer).press('Enter')
  await boton(marta, 'Responder').click()
  await escribir(marta, 'Gloria a Dios')
  await mensaje(samuel, 'Gloria a Dios').getByText('Así amaneció hoy').first().waitFor()

  await boton(samuel, 'Adjuntar').click()
  await boton(samuel, 'Encuesta').click()
  await samuel.getByLabel('Haz una pregunta').fill('¿Qué leemos?')
  await samuel.getByLabel('Opción 1').fill('Juan 2')
  await samuel.getByLabel('Opción 2').fill('Salmos 23')
  await boton(samuel, 'Enviar encuesta').click()
  await boton(marta, /Salmos 23/).click()
  await mensaje(samuel, '1 persona votó').waitFor()

  await samuel.context().setOffline(true)
  await escribir(samuel, 'Desde el monte')
  await mensaje(samuel, 'espera a que haya conexión').waitFor()
  await escribir(marta, 'Aquí te esperamos')
  await campo(samuel).fill('A medias')
  await samuel.context().setOffline(false)
  await mensaje(samuel, 'Aquí te esperamos').waitFor()
  for (const pagina of [marta, samuel]) {
    await mensaje(pagina, 'Desde el monte').waitFor()
    const textos = await pagina.locator('[data-mensaje]').allInnerTexts()
    const orden = ['Así amaneció hoy', 'Gloria a Dios', 'Salmos 23', 'Desde el monte', 'Aquí te esperamos']
    expect(textos).toEqual(orden.map(texto => expect.stringContaining(texto)))
  }
  await boton(samuel, 'Volver').click()
  await boton(samuel, /^Chat/).click()
  expect(await campo(samuel).inputValue()).toBe('A medias')
})

test('una alarma compartida suena a los dos a la vez, y quien la creó ve quién se levantó', async () => {
  const nombre = 'Orar juntos antes del trabajo'
  const [marta, samuel] = await Promise.all(
    ['Marta Rivas', 'Samuel Rojas'].map(quien => pradelo.entrar(quien, '2026-03-09T04:50')),
  )
  await boton(marta, 'Más').click()
  await boton(marta, /^Alarmas compartidas/).click()
  await boton(marta, 'Crear una alarma compartida').click()
  await marta.getByLabel('¿Para qué es?').selectOption('orar')
  await marta.getByLabel('Nombre', { exact: true }).fill(nombre)
  await boton(marta, 'Se repite').click()
  for (const hermano of ['Rosa Méndez', 'Samuel Rojas']) await marta.getByLabel(hermano).check()
  await boton(marta, 'Crear e invitar (2)').click()
  await marta.getByRole('heading', { name: nombre }).first().waitFor()

  await boton(samuel, 'Hoy').click()
  await boton(samuel, /^Marta te invita a una alarma/).click()
  // Marta puede llamarse cualquiera.
  await samuel.getByText('@marta.rivas').first().waitFor()
  await boton(samuel, 'Aceptar').click()
  await boton(samuel, new RegExp(`^05:00 ?${nombre}`)).waitFor()

  const contestar = async (pagina: Page, respuesta: string | RegExp) => {
    await pagina.clock.pauseAt('2026-03-09T05:00')
    await pagina
      .getByRole('alertdialog', { name: new RegExp(nombre) })
      .first()
      .waitFor()
    await pagina.clock.runFor(1000)
    await boton(pagina, respuesta).click()
    await pagina.clock.resume()
  }
  await contestar(samuel, /^\d+ minutos más/)
  await contestar(marta, /^Empiezo ahora/)
  await boton(marta, 'Más').click()
  await boton(marta, /^Alarmas compartidas/).click()
  await boton(marta, new RegExp(`^05:00 ?${nombre}`)).click()
  for (const dicho of ['1 de 2 ya se levantó', 'la pospuso a las 05:00', 'sin responder'])
    await marta.getByText(dicho).first().waitFor()
})
