import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { abrirPradelo, yaInvitada } from './apoyo.ts'
import { TELEFONO } from './navegador.ts'

const pradelo = abrirPradelo()

const boton = (pagina: Page, name: string | RegExp) => pagina.getByRole('button', { name, exact: true })

/** Un teléfono de alguien a quien ya se invitó a todo, en la pantalla de su cuenta. */
async function abrirCuenta(): Promise<Page> {
  const telefono = await pradelo.navegador.newContext(TELEFONO)
  await telefono.addInitScript(yaInvitada)
  const pagina = await telefono.newPage()
  await pagina.goto(pradelo.origen)
  await boton(pagina, 'Más').click()
  await boton(pagina, /^Mi cuenta/).click()
  await pagina.getByRole('checkbox', { name: 'Confirmo que tengo 18 años o más' }).check()
  await boton(pagina, 'Entrar con Google').click()
  return pagina
}

async function entrar(nombre: string): Promise<Page> {
  const pagina = await abrirCuenta()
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

async function irAJuntos(pagina: Page, seccion: string) {
  await boton(pagina, /^Juntos/).click()
  await boton(pagina, seccion).click()
}

const uidDe = (usuario: string) => pradelo.base.leer(`handles/${usuario}`)?.uid as string

test('dos personas se hacen hermanas, y cada una lo ve sin recargar', async () => {
  const ana = await estrenarCuenta('Ana Torres', 'ana@correo.test')
  const samuel = await entrar('Samuel Rojas')
  await ana.getByPlaceholder('Su nombre o su usuario').fill('samuel')
  await boton(ana, 'Buscar').click()
  await boton(ana, /^Agregar/).click()

  await samuel.getByText('Te han pedido').waitFor()
  await boton(samuel, /^Aceptar/).click()
  await boton(ana, 'Ver el perfil de Samuel Rojas').waitFor()
  await ana.getByText('Hermanos · 1').waitFor()
  await boton(samuel, 'Ver el perfil de Ana Torres').waitFor()
})

test('en la comunidad de madrugada entra quien recibió el sí, y se entera ahí mismo', async () => {
  const duena = await entrar('Marta Rivas')
  pradelo.base.escribir({ 'moderadores/ejemplo-marta': { dueno: true } })
  const eva = await estrenarCuenta('Eva Luna', 'eva@correo.test')
  await irAJuntos(eva, 'Reuniones')
  await eva.getByText('Devocionales 5').click()
  await boton(eva, 'Pedir entrar a la sala').click()
  for (const respuesta of ['Sí, me comprometo', 'Acepto las reglas', 'No, entro por mi cuenta'])
    await boton(eva, respuesta).click()
  await boton(eva, 'Enviar mi solicitud').click()
  await eva.getByText('Solicitud enviada').first().waitFor()

  await duena.reload()
  await irAJuntos(duena, 'Moderar')
  await duena.getByText('Eva Luna').waitFor()
  await boton(duena, /Aprobar/).click()
  await eva.getByText('¡Aprobaron tu entrada!').waitFor()
  expect(pradelo.base.leer(`comunidad/voz/miembros/${uidDe('evaluna')}`)).toMatchObject({ llamada5: 'no' })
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
  await viejo.getByText('tu diario ya tiene copia cifrada').waitFor()
  expect(JSON.stringify(copia())).not.toContain('costó')

  const nuevo = await entrar('Samuel Rojas')
  const antes = copia()
  // La respuesta de la base no llega.
  await nuevo.context().setOffline(true)
  await boton(nuevo, 'Diario').click()
  await nuevo.getByText('No se pudo traer ahora.').waitFor()
  expect(await boton(nuevo, 'Activar la copia cifrada').count()).toBe(0)
  await nuevo.context().setOffline(false)
  await boton(nuevo, 'Reintentar').click()

  const palabra = nuevo.getByLabel('Tu palabra clave del diario')
  await palabra.fill('alba de abril')
  await boton(nuevo, 'Traer mi diario').click()
  await nuevo.getByText('Esa no es la palabra clave.').waitFor()
  expect(copia()).toEqual(antes)
  await palabra.fill('alba de marzo')
  await boton(nuevo, 'Traer mi diario').click()
  await nuevo.getByText('¡Listo! Llegó 1 nota').waitFor()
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
  await boton(rosa, 'Borrar mi cuenta').click()
  await boton(rosa, 'Sí, bórrala').click()
  await boton(rosa, 'Entrar con Google').waitFor()
  expect(quedan()).toEqual([])
  expect(pradelo.base.listar('actividad').filter(({ datos }) => datos.uid === uid)).toEqual([])
  expect(pradelo.base.leer('usuarios/ejemplo-marta')).toBeDefined()
})
