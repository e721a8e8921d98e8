import type { Page } from 'playwright-core'
import { expect, onTestFinished, test } from 'vitest'
import { semanaAnterior } from '../src/comunidad/celulas/reglas.ts'
import { diaDelPlan, PLAN } from '../src/devocional/plan.ts'
import { abrirPradelo, recargar, yaInvitada } from './apoyo.ts'
import { TELEFONO } from './navegador.ts'

const pradelo = abrirPradelo()

const boton = (pagina: Page, name: string | RegExp) => pagina.getByRole('button', { name, exact: true })

/** Un teléfono de alguien a quien ya se invitó a todo, en la pantalla de su cuenta. */
async function abrirCuenta(hora?: string): Promise<Page> {
  const telefono = await pradelo.navegador.newContext(TELEFONO)
  if (hora) await telefono.clock.install({ time: hora })
  await telefono.addInitScript(yaInvitada)
  const pagina = await telefono.newPage()
  await pagina.goto(pradelo.origen)
  await irAMiCuenta(pagina)
  await pagina.getByRole('checkbox', { name: 'Confirmo que tengo 18 años o más' }).check()
  await boton(pagina, 'Entrar con Google').click()
  return pagina
}

async function entrar(nombre: string, hora?: string): Promise<Page> {
  const pagina = await abrirCuenta(hora)
  await boton(pagina, new RegExp(`^${nombre}`)).click()
  await boton(pagina, 'Editar mi perfil').waitFor()
  return pagina
}

async function estrenarCuenta(nombre: string, correo: string): Promise<Page> {
  const pagina = await abrirCuenta()
  await boton(pagina, 'Otra cuenta').click()
  await pagina.getByLabel('Cómo te llamas').fill(nombre)
  await pagina.getByLabel('Tu correo').fill(correo)
  await boton(pagina, 'Entrar').click()
  await boton(pagina, 'Guardar').click()
  await boton(pagina, 'Editar mi perfil').waitFor()
  return pagina
}

async function irAMiCuenta(pagina: Page) {
  await boton(pagina, 'Más').click()
  await boton(pagina, /^Mi cuenta/).click()
}

async function irAJuntos(pagina: Page, seccion: string) {
  await boton(pagina, /^Juntos/).click()
  // Detrás puede ir cuántos esperan.
  await boton(pagina, new RegExp(`^${seccion}`))
    .first()
    .click()
}

/** Mientras dure la prueba. */
function dejanDeSerHermanos(uno: string, otro: string) {
  const rutas = [`usuarios/${uno}/amigos/${otro}`, `usuarios/${otro}/amigos/${uno}`]
  const antes = Object.fromEntries(rutas.map(ruta => [ruta, pradelo.base.leer(ruta)]))
  pradelo.base.escribir(Object.fromEntries(rutas.map(ruta => [ruta, undefined])))
  onTestFinished(() => pradelo.base.escribir(antes))
}

const uidDe = (usuario: string) => pradelo.base.leer(`handles/${usuario}`)?.uid as string

test('dos personas se hacen hermanas y se escriben, y cada una lo ve sin recargar', async () => {
  const ana = await estrenarCuenta('Ana Torres', 'ana@correo.test')
  const samuel = await entrar('Samuel Rojas')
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
  const [marta, samuel] = [await entrar('Marta Rivas'), await entrar('Samuel Rojas')]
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
    ['Marta Rivas', 'Samuel Rojas'].map(quien => entrar(quien, '2026-03-09T04:50')),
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

test('en la comunidad de madrugada entra quien recibió el sí, y se entera ahí mismo', async () => {
  const duena = await entrar('Marta Rivas')
  pradelo.base.escribir({ 'moderadores/ejemplo-marta': { dueno: true } })
  const eva = await estrenarCuenta('Eva Luna', 'eva@correo.test')
  await irAJuntos(eva, 'Reuniones')
  await eva.getByText('Devocionales 5').first().click()
  await boton(eva, 'Pedir entrar a la sala').click()
  for (const respuesta of ['Sí, me comprometo', 'Acepto las reglas', 'No, entro por mi cuenta'])
    await boton(eva, respuesta).click()
  await boton(eva, 'Enviar mi solicitud').click()
  await eva.getByText('Solicitud enviada').first().waitFor()

  await recargar(duena)
  await irAJuntos(duena, 'Moderar')
  await duena.getByText('Eva Luna').first().waitFor()
  await boton(duena, 'Dejar entrar').click()
  await eva.getByText('¡Aprobaron tu entrada!').first().waitFor()
  expect(pradelo.base.leer(`comunidad/voz/miembros/${uidDe('evaluna')}`)).toMatchObject({ llamada5: 'no' })

  // A quien se le da mando, pone el texto que se lee hoy, y la dueña no hace falta.
  await boton(duena, 'Miembros de las comunidades').click()
  await duena.getByRole('listitem').filter({ hasText: 'Eva Luna' }).getByText('Hacer moderador').click()
  await boton(duena, 'Líder de sala').click()
  await duena.getByText('ahora es «Líder de sala»').first().waitFor()
  const deHoy = `devocionales/${PLAN}/dias/${diaDelPlan()}`
  pradelo.base.escribir({ [deHoy]: undefined })
  await recargar(eva)
  await irAJuntos(eva, 'Moderar')
  // Según la hora se ofrece el de hoy o el de mañana, y vale el día que dice el texto.
  await boton(eva, /^El devocional de/).click()
  await eva
    .getByRole('textbox', { name: 'El devocional del día' })
    .fill(`DÍA ${diaDelPlan()} DE 365\nEL TEMA: La luz\nJuan 1:1:\n1 Uno`)
  await boton(eva, /^Guardar(lo como| el) día/).click()
  await eva.getByText('1 turno').first().waitFor()
  expect(pradelo.base.leer(deHoy)).toMatchObject({ tema: 'La luz' })

  // Fuera de la sala también se lee y, una vez visto, sin red.
  await irAJuntos(eva, 'Reuniones')
  await boton(eva, 'Iniciar lectura').click()
  await eva.getByRole('dialog').getByRole('heading', { name: 'La luz' }).waitFor()
  await boton(eva, 'Volver a Juntos').click()
  await eva.context().setOffline(true)
  await boton(eva, 'Iniciar lectura').click()
  await boton(eva, 'Juan 1').click()
  await boton(eva, '1 Uno').click()
  await boton(eva, 'Resaltar').click()
  await boton(eva, /^Subrayar en oro/).click()
  await eva.getByText('(subrayado en oro)').first().waitFor()
  await boton(eva, 'Terminar ✓').click()
  await boton(eva, 'Volver a Juntos').click()
  await eva.getByText('✓ leído').first().waitFor()
})

test('en la célula cada uno dice cómo está, y su líder sabe a quién llamar', async () => {
  pradelo.base.escribir({ 'moderadores/ejemplo-marta': { dueno: true } })
  const marta = await entrar('Marta Rivas')
  await irAJuntos(marta, 'Moderar')
  await boton(marta, 'Células').click()
  await boton(marta, '＋ Nueva célula').click()
  await marta.getByLabel('Nombre', { exact: true }).fill('Los del alba')
  // La primera que se añade la lidera.
  for (const hermano of ['marta', 'samuel']) {
    await marta.getByLabel('Buscar un hermano para añadirlo').fill(hermano)
    await boton(marta, 'Añadir').click()
  }
  await boton(marta, 'Guardar').click()
  await boton(marta, /^Los del alba/).waitFor()

  const samuel = await entrar('Samuel Rojas')
  await irAJuntos(samuel, 'Hermanos')
  await boton(samuel, /^Los del alba/).click()
  await boton(samuel, 'Difícil').click()
  await samuel.getByText('Gracias por decirlo').first().waitFor()
  await boton(samuel, 'Escribirle a Marta').click()
  await samuel.getByPlaceholder('Escribe un mensaje…').fill('¿Puedes hablar?')
  await boton(samuel, 'Enviar').click()
  await samuel.getByRole('log').getByText('¿Puedes hablar?').first().waitFor()
  await samuel.keyboard.press('Escape')

  // La semana pasada también lo fue.
  const ruta = `celulas/${pradelo.base.listar('celulas')[0].id}/animo/ejemplo-samuel`
  const dicho = pradelo.base.leer(ruta)
  const semana = `${dicho?.semana}`
  const dificiles = [semanaAnterior(semana), semana].map(s => ({ s, v: 1 }))
  pradelo.base.escribir({ [ruta]: { ...dicho, historial: dificiles } })
  await boton(marta, 'Volver a Juntos').click()
  await irAJuntos(marta, 'Hermanos')
  await boton(marta, /Un hermano necesita una llamada$/).click()
  await boton(marta, 'Escribir a Samuel Rojas').click()
  await marta.getByRole('log').getByText('¿Puedes hablar?').first().waitFor()
  await marta.keyboard.press('Escape')

  await boton(marta, 'Abrir la sala de la célula').click()
  await boton(samuel, /^Entrar a la sala de la célula/).click()
  await boton(samuel, 'Unirme a la llamada').waitFor()
})

test('quien está en peligro encuentra con quién hablar, y quien lleva la comunidad se entera', async () => {
  const pastora = { nombre: 'Pastora Gladys', telefono: '+58 412 000 0000' }
  pradelo.base.escribir({
    'moderadores/ejemplo-marta': { dueno: true },
    'ayuda/contactos': { guardia: pastora, lineas: [], actualizado: 1 },
  })
  dejanDeSerHermanos('ejemplo-marta', 'ejemplo-samuel')
  const samuel = await entrar('Samuel Rojas')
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

  const marta = await entrar('Marta Rivas')
  await boton(marta, /^Juntos/).click()
  const aviso = marta.getByRole('alertdialog', { name: 'Samuel Rojas necesita que le acompañes hoy' })
  await aviso.getByRole('button', { name: 'Escribir a Samuel' }).waitFor()
  await boton(marta, /^Entendido/).click()
  await boton(marta, /^Oración: 1/).click()
  await boton(marta, 'Hablar con quien la escribió').click()
  await marta.getByText('Solo lo leen ustedes dos').waitFor()
  await marta.getByPlaceholder('Escribe un mensaje…').fill('Estoy contigo. ¿Te llamo?')
  await boton(marta, 'Enviar').click()
  const ultimo = () => pradelo.base.leer('privados/ejemplo-marta_ejemplo-samuel')?.ultimo
  await expect.poll(ultimo).toMatchObject({ texto: 'Estoy contigo. ¿Te llamo?' })
  await marta.keyboard.press('Escape')

  await boton(marta, /^Avisos/).click()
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
    'moderadores/ejemplo-marta': { dueno: true },
    'ayuda/contactos': { guardia: {}, lineas: [], actualizado: 2 },
  })
  // Las dos lo tienen abierto, y ninguna toca nada para enterarse.
  const marta = await entrar('Marta Rivas')
  await boton(marta, 'Hoy').click()
  const rosa = await entrar('Rosa Méndez')
  await irAJuntos(rosa, 'Oración')
  await boton(rosa, /^Necesito ayuda ahora/).click()
  await rosa.getByRole('link', { name: /^Emergencias · \d+$/ }).waitFor()

  // Lo que no llega a ningún buzón no se da por dicho, y sale al volver la conexión.
  await rosa.route('**/pedir-ayuda', ruta => ruta.abort())
  await boton(rosa, 'Decírselo a Marta').click()
  await boton(rosa, 'Avisar otra vez').waitFor()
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

test('quien se ofrece a guiar una célula no pierde lo que llevaba escrito, y al aprobarlo entra en la sala', async () => {
  const rosa = await entrar('Rosa Méndez')
  await rosa.goto(`${pradelo.origen}/moderador`)
  const escribir = (campo: string, texto: string) => rosa.getByLabel(campo, { exact: true }).fill(texto)
  await escribir('Teléfono (WhatsApp)', '+51 999 888 777')
  await escribir('Sigo a Cristo desde', '2015')
  await escribir('Tu testimonio, en pocas líneas', 'Conocí a Cristo en el colegio.')
  await escribir('¿Por qué quieres guiar una célula?', 'Para acompañar.')
  await rosa.goto(`${pradelo.origen}/?postular`)
  await escribir('Nombre de la iglesia', 'Luz')
  await escribir('Dirección de la iglesia', 'Calle 1')
  await rosa.getByLabel('Yo soy el pastor de mi iglesia').check()
  for (const compromiso of await rosa.getByRole('checkbox').all()) await compromiso.check()
  await boton(rosa, 'Enviar mi postulación').click()
  await boton(rosa, 'Listo').click()

  const duena = await entrar('Marta Rivas')
  pradelo.base.escribir({ 'moderadores/ejemplo-marta': { dueno: true } })
  await recargar(duena)
  await irAJuntos(duena, 'Moderar')
  await boton(duena, /^Registro de moderadores/).click()
  await duena.getByText('Conocí a Cristo en el colegio.').first().waitFor()
  await boton(duena, /entrevista hecha/).click()
  await boton(duena, '✓ Aprobar').click()
  await duena.getByText('Rosa ya está en la sala «Moderadores · reunión semanal».').first().waitFor()
  expect(pradelo.base.leer('celulas/moderadores')?.miembros).toContain('ejemplo-rosa')
})

test('el diario vuelve en un teléfono nuevo con su palabra clave, y sin red no parece que no haya copia', async () => {
  const copia = () => pradelo.base.leer('usuarios/ejemplo-samuel/diarioCifrado/copia')
  const viejo = await entrar('Samuel Rojas')
  await boton(viejo, 'Diario').click()
  await viejo.getByLabel('Nota nueva').fill('Hoy costó, y aquí estoy.')
  await boton(viejo, 'Guardar').click()
  await boton(viejo, 'Activar la copia cifrada').click()
  await viejo.getByLabel(/^Elige tu palabra/).fill('alba de marzo')
  await viejo.getByLabel('Repítela').fill('alba de marzo')
  await boton(viejo, 'Activar').click()
  await viejo.getByText('tu diario ya tiene copia cifrada').first().waitFor()
  expect(JSON.stringify(copia())).not.toContain('costó')

  const nuevo = await entrar('Samuel Rojas')
  const antes = copia()
  // La respuesta de la base no llega.
  await nuevo.context().setOffline(true)
  await boton(nuevo, 'Diario').click()
  await nuevo.getByText('No se pudo traer ahora.').first().waitFor()
  expect(await boton(nuevo, 'Activar la copia cifrada').count()).toBe(0)
  await nuevo.context().setOffline(false)
  await boton(nuevo, 'Reintentar').click()

  const palabra = nuevo.getByLabel('Tu palabra clave del diario')
  await palabra.fill('alba de abril')
  await boton(nuevo, 'Traer mi diario').click()
  await nuevo.getByText('Esa no es la palabra clave.').first().waitFor()
  expect(copia()).toEqual(antes)
  await palabra.fill('alba de marzo')
  await boton(nuevo, 'Traer mi diario').click()
  await nuevo.getByText('¡Listo! Llegó 1 nota').first().waitFor()
  await boton(nuevo, 'Hoy costó, y aquí estoy.').waitFor()
})

test('quien borra su cuenta se va de verdad, también de las listas de sus hermanos', async () => {
  const rosa = await entrar('Rosa Méndez')
  const uid = 'ejemplo-rosa'
  const loSuyo = [
    `usuarios/${uid}`,
    'handles/rosa.mendez',
    `usuarios/${uid}/amigos/ejemplo-marta`,
    `usuarios/ejemplo-marta/amigos/${uid}`,
    `comunidad/voz/miembros/${uid}`,
    'notas/ejemplo-2',
  ]
  const quedan = () => loSuyo.filter(ruta => pradelo.base.leer(ruta))
  expect(quedan()).toEqual(loSuyo)
  await boton(rosa, /^cerrar/i).click()
  await boton(rosa, 'Borrar mi cuenta').click()
  await boton(rosa, 'Sí, bórrala').click()
  await boton(rosa, 'Entrar con Google').waitFor()
  expect(quedan()).toEqual([])
  expect(pradelo.base.listar('actividad').filter(({ datos }) => datos.uid === uid)).toEqual([])
  expect(pradelo.base.leer('usuarios/ejemplo-marta')).toBeDefined()
})

/** Todo lo que el navegador guarda de esta página, como texto. */
function loGuardado(pagina: Page): Promise<string> {
  return pagina.evaluate(async () => {
    const cumplir = <T>(pedido: IDBRequest<T>) =>
      new Promise<T>((bien, mal) => {
        pedido.onsuccess = () => bien(pedido.result)
        pedido.onerror = () => mal(pedido.error)
      })
    const partes: unknown[] = [{ ...localStorage }, { ...sessionStorage }]
    for (const { name } of await indexedDB.databases()) {
      const bd = await cumplir(indexedDB.open(name!))
      for (const almacen of bd.objectStoreNames) {
        const datos = bd.transaction(almacen).objectStore(almacen)
        partes.push(await cumplir(datos.getAllKeys()), await cumplir(datos.getAll()))
      }
      bd.close()
    }
    for (const nombre of await caches.keys()) {
      const cache = await caches.open(nombre)
      for (const pedido of await cache.keys()) {
        const respuesta = await cache.match(pedido)
        // El código y la Biblia son los mismos para todos.
        if (!/\/(assets|biblia)/.test(pedido.url)) partes.push(pedido.url, await respuesta?.text())
      }
    }
    return JSON.stringify(partes)
  })
}

test('quien sale de su cuenta no deja en el teléfono nada suyo, ni de los demás', async () => {
  const samuel = await entrar('Samuel Rojas')
  await irAJuntos(samuel, 'Hermanos')
  await samuel.getByText('Marta Rivas').first().waitFor()
  await irAJuntos(samuel, 'Reuniones')
  // A la hora de su reunión es lo primero, y a otras, una fila.
  await samuel.getByText('Devocionales 5').first().click()

  const gente = pradelo.base.listar('usuarios').flatMap(({ id, datos }) => [id, datos.nombre, datos.usuario])
  const dias = pradelo.base
    .listar('devocionales/caminemos-2026/dias')
    .map(({ datos }) => (datos.trozos as { texto: string }[])[0].texto.split('\n')[0])
  const buscar = async () => {
    const guardado = await loGuardado(samuel)
    return [...gente, ...dias].filter(palabra => guardado.includes(`${palabra}`))
  }
  await expect.poll(buscar).toEqual(expect.arrayContaining(['ejemplo-samuel', 'Marta Rivas', ...dias]))

  // El código que guardó lo de Juntos no está en la página que se abre ahora.
  await recargar(samuel)
  await irAMiCuenta(samuel)
  await boton(samuel, /^cerrar/i).click()
  await boton(samuel, 'Salir de la cuenta').click()
  await boton(samuel, 'Entrar con Google').waitFor()
  await expect.poll(buscar).toEqual([])
})
