import { expect, test } from 'vitest'
import { pasaElTiempoHasta, recargar } from './apoyo.ts'
import { abrirConGente, boton, irAJuntos } from './gente.ts'

const pradelo = abrirConGente()

test('quien está en peligro encuentra con quién hablar, y quien lleva la comunidad se entera', async () => {
  const pastora = { nombre: 'Pastora Gladys', telefono: '+58 412 000 0000' }
  pradelo.base.escribir({
    'ayuda/contactos': { guardia: pastora, lineas: [], actualizado: 1 },
    // Marta y Samuel no son hermanos.
    'usuarios/ejemplo-marta/amigos/ejemplo-samuel': undefined,
    'usuarios/ejemplo-samuel/amigos/ejemplo-marta': undefined,
  })
  const samuel = await pradelo.entrar('Samuel Rojas')
  await irAJuntos(samuel, 'Oración')
  await boton(samuel, 'Pedir oración').click()
  await samuel.getByLabel('¿Por qué quieres que oremos?').fill('Ya no quiero \n vivir')
  await boton(samuel, 'Pedir oración').last().click()
  const ayuda = samuel.getByRole('dialog', { name: 'No estás solo' })
  const llamar = ayuda.getByRole('link', { name: 'Llamar' })
  await llamar.waitFor()
  await boton(samuel, 'Cerrar').last().click()
  await samuel.getByText('que ya recibió un aviso para acompañarte').first().waitFor()
  await boton(samuel, 'Cerrar').last().click()
  await samuel.context().setOffline(true)
  await boton(samuel, /^Necesito ayuda ahora/).click()
  expect(await llamar.getAttribute('href')).toBe('tel:+584120000000')

  const marta = await pradelo.entrar('Marta Rivas')
  const aviso = marta.getByRole('alertdialog', { name: 'Samuel Rojas necesita que le acompañes hoy' })
  await aviso.getByRole('button', { name: 'Escribir a Samuel' }).waitFor()
  await boton(marta, /^Entendido/).click()
  await boton(marta, /^Juntos/).click()
  await boton(marta, /^Oración: 1/).click()
  await boton(marta, 'Hablar con quien la escribió').click()
  await marta.getByText('Solo lo leen ustedes dos').waitFor()
  await marta.getByPlaceholder('Escribe un mensaje…').fill('Estoy contigo. ¿Te llamo?')
  await boton(marta, 'Enviar').click()
  const ultimo = () => pradelo.base.leer('privados/ejemplo-marta_ejemplo-samuel')?.ultimo
  await expect.poll(ultimo).toMatchObject({ texto: 'Estoy contigo. ¿Te llamo?' })
  await marta.keyboard.press('Escape')

  // Con el teclado: lo que avisa de que Samuel espera tapa un rato la campana.
  await boton(marta, /^Avisos/).press('Enter')
  const quedan = (riesgo: boolean) =>
    expect
      .poll(() => pradelo.base.listar('peticiones').map(({ datos }) => [datos.riesgo, datos.visible]))
      .toEqual([[riesgo, 'lideres']])
  await boton(marta, 'Ya hablamos').click()
  await marta.getByText('ya pueden leerlo los demás líderes').waitFor()
  await quedan(false)
  await boton(marta, 'Deshacer').click()
  await quedan(true)
  await boton(marta, 'Ya hablamos').click()
  await quedan(false)
})

test('sin teléfonos guardados también hay a quién decírselo, y quien lo recibe contesta desde su aviso', async () => {
  pradelo.base.escribir({
    'ayuda/contactos': { guardia: {}, lineas: [], actualizado: 2 },
  })
  // Las dos lo tienen abierto, y ninguna toca nada para enterarse.
  const marta = await pradelo.entrar('Marta Rivas')
  const rosa = await pradelo.entrar('Rosa Méndez', new Date())
  await irAJuntos(rosa, 'Oración')
  await boton(rosa, /^Necesito ayuda ahora/).click()
  await rosa.getByRole('link', { name: /^Emergencias · \d+$/ }).waitFor()

  // Lo que no llega a ningún buzón no se da por dicho, y sale al volver la conexión.
  await rosa.route('**/pedir-ayuda', ruta => ruta.abort())
  await boton(rosa, 'Decírselo a Marta').click()
  await pasaElTiempoHasta(boton(rosa, 'Avisar otra vez'))
  await rosa.getByRole('link', { name: /^Llamar al \d+$/ }).waitFor()
  await rosa.unroute('**/pedir-ayuda')
  await rosa.evaluate(() => dispatchEvent(new Event('online')))
  await rosa.getByRole('heading', { name: 'Marta ya tiene tu aviso' }).waitFor()

  const aviso = marta.getByRole('alertdialog', { name: 'Rosa Méndez necesita hablar contigo' })
  await aviso.getByRole('button', { name: 'Escribir a Rosa' }).click()
  await marta.getByPlaceholder('Escribe un mensaje…').fill('Aquí estoy. ¿Te llamo?')
  await boton(marta, 'Enviar').click()
  await rosa.getByRole('heading', { name: 'Marta te escribió' }).waitFor()
  await boton(rosa, 'Leer').click()
  await rosa.getByText('Aquí estoy. ¿Te llamo?').first().waitFor()
  await marta.keyboard.press('Escape')
  await boton(marta, 'Ya hablamos').click()
  await aviso.waitFor({ state: 'detached' })
})

test('quien pidió ayuda sigue delante aunque se toque «Entendido», hasta que alguien habla con ella', async () => {
  pradelo.base.escribir({
    'moderadores/ejemplo-samuel': { dueno: true, desde: 2 },
    'ayuda/contactos': { guardia: {}, lineas: [], actualizado: 3 },
  })
  // Nadie que lleve la aplicación la tiene abierta: a Rosa se le dice sólo en qué buzón está.
  const rosa = await pradelo.entrar('Rosa Méndez')
  await irAJuntos(rosa, 'Oración')
  await boton(rosa, /^Necesito ayuda ahora/).click()
  await boton(rosa, 'Decírselo a Marta').click()
  await rosa.getByRole('heading', { name: 'Marta ya tiene tu aviso' }).waitFor()
  await rosa.getByText('Te contesta en cuanto lo vea.').waitFor()

  const marta = await pradelo.entrar('Marta Rivas')
  await boton(marta, /^Entendido/).click()
  await recargar(marta)
  await boton(marta, 'Más').click()
  const tarjeta = boton(marta, /^Panel de control ?Rosa pidió ayuda a las \d\d:\d\d\. Llámale\./)
  await tarjeta.waitFor()
  await boton(marta, /^Avisos: 1 espera que le hables/).waitFor()
  await tarjeta.click()
  await marta.getByRole('heading', { name: /^Rosa pidió ayuda a las/ }).waitFor()
  await boton(marta, 'Hablar con Rosa').click()
  await boton(marta, 'Escribir a Rosa').waitFor()
  await boton(marta, /^Entendido/).click()
  await irAJuntos(marta, 'Moderar')
  await boton(marta, 'Hablar con Rosa').waitFor()

  const samuel = await pradelo.entrar('Samuel Rojas')
  await boton(samuel, 'Ya hablamos').click()
  await marta.getByText('Ya hablaron con Rosa Méndez.').waitFor()
  await boton(marta, 'Hablar con Rosa').waitFor({ state: 'detached' })
  // Lo que falta se dice también: no hay calma mientras algo espera.
  await boton(marta, 'Más').click()
  await boton(marta, /^Panel de control ?Faltan los teléfonos de ayuda/).waitFor()
})
