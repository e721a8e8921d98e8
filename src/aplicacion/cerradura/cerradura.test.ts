import { createHash } from 'node:crypto'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { abrirCapa, cerrarCapa, usarCapas } from '../../shell/estado/capas.ts'
import { comprobarCodigo, ponerCerradura, quitarCerradura, segundosDeEspera } from './codigo.ts'
import { leerCerradura, tocaCerradura } from './llave.ts'
import { abrirPuerta } from './puerta.ts'
import { sha256 } from './sha256.ts'
import { vigilarPuerta } from './vigilarPuerta.ts'

let soltar = () => {}
beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2026-03-09T06:00') })
  localStorage.clear()
  sessionStorage.clear()
  usarCapas.setState({}, true)
  soltar = vigilarPuerta()
})
afterEach(() => {
  soltar()
  verse(true)
  vi.useRealTimers()
})

function verse(seVe: boolean) {
  Object.defineProperty(document, 'hidden', { configurable: true, value: !seVe })
  document.dispatchEvent(new Event('visibilitychange'))
}
const cerrada = () => usarCapas.getState().cerradura === true

test('el código abre con sus ceros, y la sal no se repite', async () => {
  await ponerCerradura('0412')
  const primera = leerCerradura()
  await ponerCerradura('0412')
  expect(leerCerradura()?.huella).not.toBe(primera?.huella)
  expect(await comprobarCodigo('412')).toBe(false)
  expect(await quitarCerradura('1111')).toBe(false)
  expect(await comprobarCodigo('0412')).toBe(true)
  expect(await quitarCerradura('0412')).toBe(true)
  expect(leerCerradura()).toBeNull()
})

test('sin el SHA-256 del navegador sale lo mismo, y lo que se guardó sin él sigue abriendo', async () => {
  for (const largo of [0, 55, 56, 64, 200]) {
    const octetos = new Uint8Array(largo).fill(97)
    expect(Buffer.from(sha256(octetos))).toEqual(createHash('sha256').update(octetos).digest())
  }
  await ponerCerradura('0412')
  vi.stubGlobal('crypto', { getRandomValues: crypto.getRandomValues.bind(crypto) })
  expect(await comprobarCodigo('0412')).toBe(true)
  vi.unstubAllGlobals()

  // «abc·pradelo·0412», sumado a mano con la regla del 31.
  const suma = [...'abc·pradelo·0412'].reduce(
    (h, letra) => (h * 31n + BigInt(letra.charCodeAt(0))) % 2n ** 32n,
    0n,
  )
  localStorage.setItem(
    'brisel.cerradura',
    JSON.stringify({ huella: `debil:${suma.toString(16)}`, sal: 'abc' }),
  )
  expect(await comprobarCodigo('0413')).toBe(false)
  expect(await comprobarCodigo('0412')).toBe(true)
})

test('al quinto código equivocado hay que esperar, cada vez más, y el bueno tampoco vale', async () => {
  await ponerCerradura('0412')
  for (const espera of [0, 0, 0, 0, 30, 60, 120]) {
    expect(await comprobarCodigo('1111')).toBe(false)
    expect(segundosDeEspera()).toBe(espera)
    if (espera) expect(await comprobarCodigo('0412')).toBe(false)
    vi.advanceTimersByTime(espera * 1000)
  }
  expect(await comprobarCodigo('0412')).toBe(true)
  expect(await comprobarCodigo('1111')).toBe(false)
  expect(segundosDeEspera()).toBe(0)
})

test.each([
  ['a los dos minutos justos se entra', 120_000, 2, false],
  ['un instante después lo pide', 120_001, 2, true],
  ['sin gracia lo pide siempre', 1, 0, true],
])('%s', async (_caso, fuera, gracia, pide) => {
  await ponerCerradura('0412', gracia)
  verse(false)
  vi.advanceTimersByTime(fuera)
  verse(true)
  expect(cerrada()).toBe(pide)
})

test('recargar con el código a la vista no lo salta', async () => {
  await ponerCerradura('0412')
  verse(false)
  vi.advanceTimersByTime(200_000)
  verse(true)
  verse(false)
  expect(tocaCerradura()).toBe(true)
  abrirPuerta()
  expect([cerrada(), tocaCerradura()]).toEqual([false, false])
})

test('a quien está en una sala se le pide al salir de ella, o al minimizarla', async () => {
  await ponerCerradura('0412')
  const sala = { canal: 'madrugada', quien: { uid: 'a', nombre: 'Ana', usuario: 'ana' } }
  abrirCapa('sala', sala)
  verse(false)
  vi.advanceTimersByTime(200_000)
  verse(true)
  expect(cerrada()).toBe(false)
  abrirCapa('sala', { ...sala, minimizada: true })
  expect(cerrada()).toBe(true)
  cerrarCapa('sala')
})
