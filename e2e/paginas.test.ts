import { expect, test } from 'vitest'
import { abrirPradelo, quedaGuardada } from './apoyo.ts'
import { TELEFONO } from './navegador.ts'

const pradelo = abrirPradelo()

const PAGINAS = {
  descargar: 'Instala Pradelo',
  privacidad: 'Privacidad',
  'borrar-cuenta': 'Borrar tu cuenta',
  'inicio.html': 'Tu día con Dios, a su hora',
  'mundo/abrir?a=reunion': 'Mundo Pradelo',
}

test('las páginas sueltas se leen sin traer la aplicación y, guardada ella, también sin red', async () => {
  const telefono = await pradelo.navegador.newContext(TELEFONO)
  const pagina = await telefono.newPage()
  const pedidos: string[] = []
  pagina.on('request', peticion => pedidos.push(new URL(peticion.url()).pathname))
  async function leerTodas() {
    for (const [direccion, titulo] of Object.entries(PAGINAS)) {
      await pagina.goto(`${pradelo.origen}/${direccion}`)
      await pagina.getByRole('heading', { level: 1, name: titulo }).first().waitFor()
    }
  }
  await leerTodas()
  expect(pedidos.filter(pedido => /^\/assets\/.*\.(js|css)$/.test(pedido))).toEqual([])

  await pagina.goto(`${pradelo.origen}/app`)
  await quedaGuardada(pagina)
  await telefono.setOffline(true)
  await leerTodas()
})

test('quien se apunta a probar queda apuntado, y lo que falta se le dice', async () => {
  const pagina = await (await pradelo.navegador.newContext(TELEFONO)).newPage()
  await pagina.goto(`${pradelo.origen}/probar`)
  const enviar = pagina.getByRole('button', { name: 'Quiero ser parte' })
  await pagina.getByLabel('Nombre y apellido').fill(' Ana Ruiz ')
  await pagina.getByLabel('Tu WhatsApp').fill('+58 (412) 12')
  await enviar.click()
  await pagina.getByText('Escribe tu número de WhatsApp con el código del país.').first().waitFor()

  await pagina.getByLabel('Tu WhatsApp').fill('+58 (412) 123-4567')
  await pagina.getByLabel('Tu correo Gmail').fill('Ana@Gmail.com ')
  await pagina.getByLabel('Android').check()
  await pagina.getByLabel('La mayoría de los días').check()
  await pagina.getByLabel('Acepto').check()
  await enviar.click()
  await pagina.getByRole('heading', { name: '¡Gracias, Ana!' }).first().waitFor()
  const [{ datos }] = pradelo.base.listar('probadores')
  expect(datos).toMatchObject({
    nombre: 'Ana Ruiz',
    whatsapp: '+584121234567',
    correo: 'ana@gmail.com',
    telefono: 'android',
    disponible: 'casi',
    instalada: '',
  })
})
