import type { Browser } from 'playwright-core'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { compilarBanco, encenderPrueba } from './apoyo.ts'
import { abrirNavegador } from './navegador.ts'

let pradelo: Awaited<ReturnType<typeof encenderPrueba>>
let navegador: Browser
beforeAll(async () => {
  pradelo = await encenderPrueba(await compilarBanco())
  navegador = await abrirNavegador()
})
afterAll(async () => {
  await navegador?.close()
  await pradelo?.apagar()
})

async function entrar(nombre: string) {
  const pagina = await (await navegador.newContext()).newPage()
  await pagina.goto(pradelo.origen)
  await pagina.evaluate(nombre => window.banco.entrarComo(nombre), nombre)
  return pagina
}

test('lo que una persona escribe lo ve otra en su navegador, y nadie escribe por ella', async () => {
  const marta = await entrar('Marta Rivas')
  const samuel = await entrar('Samuel Rojas')

  await samuel.evaluate(async () => {
    const { bd, doc, onSnapshot } = await window.banco.nube()
    const ciudades: string[] = []
    Object.assign(window, { ciudades })
    onSnapshot(doc(bd, 'usuarios/ejemplo-marta'), foto => ciudades.push(foto.data()?.ciudad))
  })
  const vistas = () => samuel.evaluate(() => (window as unknown as { ciudades: string[] }).ciudades)
  await expect.poll(vistas).toEqual(['Mérida'])

  const mudarA = (ciudad: string) =>
    window.banco
      .nube()
      .then(({ bd, doc, updateDoc }) => updateDoc(doc(bd, 'usuarios/ejemplo-marta'), { ciudad }))
      .then(
        () => 'escrito',
        error => error.code,
      )
  expect(await marta.evaluate(mudarA, 'Caracas')).toBe('escrito')
  await expect.poll(vistas).toEqual(['Mérida', 'Caracas'])

  expect(await samuel.evaluate(mudarA, 'Quito')).toBe('permission-denied')
  expect(pradelo.base.leer('usuarios/ejemplo-marta')).toMatchObject({ ciudad: 'Caracas' })
})
