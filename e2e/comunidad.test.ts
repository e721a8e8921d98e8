import { expect, test } from 'vitest'
import { semanaAnterior } from '../src/comunidad/celulas/reglas.ts'
import { diaDelPlan, PLAN } from '../src/devocional/plan.ts'
import { recargar } from './apoyo.ts'
import { abrirConGente, boton, irAJuntos } from './gente.ts'

const pradelo = abrirConGente()

test('en la comunidad de madrugada entra quien recibió el sí, y se entera ahí mismo', async () => {
  // Sin teléfonos de ayuda, a quien la lleva se le piden antes que nada.
  const guardia = { nombre: 'Marta', telefono: '+58 412 000 0000' }
  pradelo.base.escribir({ 'ayuda/contactos': { guardia, lineas: [], actualizado: 1 } })
  const duena = await pradelo.entrar('Marta Rivas')
  const eva = await pradelo.estrenarCuenta('Eva Luna', 'eva@correo.test')
  await irAJuntos(eva, 'Reuniones')
  await eva.getByText('Devocionales 5').first().click()
  await boton(eva, 'Pedir entrar a la sala').click()
  for (const respuesta of ['Sí, me comprometo', 'Acepto las reglas', 'No, entro por mi cuenta'])
    await boton(eva, respuesta).click()
  await boton(eva, 'Enviar mi solicitud').click()
  await eva.getByText('Solicitud enviada').first().waitFor()

  await irAJuntos(duena, 'Moderar')
  await duena.getByText('Eva Luna').first().waitFor()
  await boton(duena, 'Dejar entrar').click()
  await eva.getByText('¡Aprobaron tu entrada!').first().waitFor()
  const { uid } = pradelo.base.leer('handles/evaluna')!
  expect(pradelo.base.leer(`comunidad/voz/miembros/${uid}`)).toMatchObject({ llamada5: 'no' })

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
    .fill(`LEYENDO TODA LA BIBLIA EN UN AÑO: DÍA ${diaDelPlan()} DE 365\nEL TEMA: La luz\nJuan 1:1:\n1 Uno`)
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
  const marta = await pradelo.entrar('Marta Rivas')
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

  const samuel = await pradelo.entrar('Samuel Rojas')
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

test('quien se ofrece a guiar una célula no pierde lo que llevaba escrito, y al aprobarlo entra en la sala', async () => {
  const rosa = await pradelo.entrar('Rosa Méndez')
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

  const duena = await pradelo.entrar('Marta Rivas')
  await irAJuntos(duena, 'Moderar')
  await boton(duena, /^Registro de moderadores/)
    .first()
    .click()
  await duena.getByText('Conocí a Cristo en el colegio.').first().waitFor()
  await boton(duena, /entrevista hecha/).click()
  await boton(duena, '✓ Aprobar').click()
  await duena.getByText('Rosa ya está en la sala «Moderadores · reunión semanal».').first().waitFor()
  expect(pradelo.base.leer('celulas/moderadores')?.miembros).toContain('ejemplo-rosa')
})
