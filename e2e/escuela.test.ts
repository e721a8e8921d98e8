import { expect, test } from 'vitest'
import type { ModuloEscuela } from '../src/escuela/contenido/formas.ts'
import { abrirPradelo, yaInvitada } from './apoyo.ts'
import { boton } from './gente.ts'
import { TELEFONO_QUIETO } from './navegador.ts'

const pradelo = abrirPradelo()

test('la primera lección, del inicio al final: lo contestado sigue ahí al volver de leer el versículo en la Biblia', async () => {
  const telefono = await pradelo.navegador.newContext(TELEFONO_QUIETO)
  await telefono.addInitScript(yaInvitada)
  const pagina = await telefono.newPage()
  await pagina.goto(`${pradelo.origen}/app`)
  await boton(pagina, 'Más').click()
  await boton(pagina, /^Escuela de discipulado/).click()
  await boton(pagina, 'Empezar').click()
  await boton(pagina, 'Siguiente').click()
  await pagina.getByRole('region', { name: 'La Palabra' }).waitFor()
  await boton(pagina, 'Siguiente').click()
  await boton(pagina, 'Responder 3 minipreguntas').click()

  const modulo: ModuloEscuela = await (await fetch(`${pradelo.origen}/escuela/modulo-1.json`)).json()
  const [{ id, preguntas }] = modulo.lecciones
  for (const [i, { texto, opciones, correcta, cita }] of preguntas.entries()) {
    const respuestas = pagina.getByRole('radiogroup', { name: texto })
    await respuestas.getByRole('radio', { name: opciones[correcta] }).click()
    await pagina.getByText('¡Bien! ✨').waitFor()
    if (i === 1) {
      const antes = await respuestas.innerText()
      await boton(pagina, new RegExp(`${cita} ›$`)).click()
      await boton(pagina, 'Cerrar la lección').waitFor({ state: 'detached' })
      await pagina.locator('.verso.buscado').first().waitFor()
      await pagina.goBack()
      await pagina.getByRole('radio', { name: opciones[correcta], checked: true }).waitFor()
      expect(await respuestas.innerText()).toBe(antes)
    }
    await boton(pagina, i < 2 ? 'Siguiente' : 'Terminar la lección').click()
  }
  await pagina.getByRole('heading', { name: '¡Las tres a la primera!' }).waitFor()
  await pagina.getByText('3/3').waitFor()
  await boton(pagina, 'Volver a la Escuela').click()
  await pagina.getByText(`Lección ${id}`).waitFor({ state: 'detached' })
  await pagina.getByText('1/5 lecciones').waitFor()
})
