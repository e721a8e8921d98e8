import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { abrirPradelo, compilarBanco } from './apoyo.ts'

const pradelo = abrirPradelo(compilarBanco)

async function entrar(nombre: string) {
  const pagina = await (await pradelo.navegador.newContext()).newPage()
  await pagina.goto(pradelo.origen)
  await pagina.evaluate(nombre => window.banco.entrarComo(nombre), nombre)
  return pagina
}

test('lo que una persona escribe lo ve otra en su navegador, y nadie escribe por ella', async () => {
  const marta = await entrar('Marta Rivas')
  const samuel = await entrar('Samuel Rojas')

  for (const persona of [marta, samuel]) {
    await persona.evaluate(async () => {
      const { bd, doc, onSnapshot } = await window.banco.nube()
      const ciudades: string[] = []
      Object.assign(window, { ciudades })
      onSnapshot(doc(bd, 'usuarios/ejemplo-marta'), foto => ciudades.push(foto.data()?.ciudad))
    })
  }
  const vistasPor = (persona: Page) => () =>
    persona.evaluate(() => (window as unknown as { ciudades: string[] }).ciudades)
  await expect.poll(vistasPor(marta)).toEqual(['Mérida'])
  await expect.poll(vistasPor(samuel)).toEqual(['Mérida'])

  const mudarA = (ciudad: string) =>
    window.banco
      .nube()
      .then(({ bd, doc, updateDoc }) => updateDoc(doc(bd, 'usuarios/ejemplo-marta'), { ciudad }))
      .then(
        () => 'escrito',
        error => error.code,
      )
  expect(await marta.evaluate(mudarA, 'Caracas')).toBe('escrito')
  await expect.poll(vistasPor(samuel)).toEqual(['Mérida', 'Caracas'])

  expect(await samuel.evaluate(mudarA, 'Quito')).toBe('permission-denied')
  expect(pradelo.base.leer('usuarios/ejemplo-marta')).toMatchObject({ ciudad: 'Caracas' })
  // Lo propio se ve en el acto, y no otra vez cuando el servidor lo confirma.
  expect(await vistasPor(marta)()).toEqual(['Mérida', 'Caracas'])
})

test('una lista sólo está vacía cuando lo dice el servidor', async () => {
  const marta = await entrar('Marta Rivas')
  const leer = () =>
    marta.evaluate(async () => {
      const { bd, collection, getDocs } = await window.banco.nube()
      return getDocs(collection(bd, 'salas/nadie/dentro')).then(
        lista => lista.size,
        error => error.message,
      )
    })

  await marta.context().setOffline(true)
  await marta.evaluate(async () => {
    const { bd, collection, onSnapshot } = await window.banco.nube()
    const cuantos: number[] = []
    Object.assign(window, { cuantos })
    onSnapshot(collection(bd, 'salas/nadie/dentro'), lista => cuantos.push(lista.size))
  })
  const oidos = () => marta.evaluate(() => (window as unknown as { cuantos: number[] }).cuantos)
  expect(await leer()).toBe('sin-conexion')
  expect(await oidos()).toEqual([])

  await marta.context().setOffline(false)
  await expect.poll(oidos).toEqual([0])
  expect(await leer()).toBe(0)
})
