/*
 * Checks what the inbox and the list of anonymous petitions show when one account, or hundreds,
 * send a lot. Each test gets a fresh portero with duena as owner and iris as a moderator with
 * permission for petitions. The helpers ask for help or write petitions straight into the base,
 * and the inbox is read back as duena.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { servirPortero } from '../porteroDePrueba.ts'
import type { Aviso } from './cuaderno.ts'

let portero: Awaited<ReturnType<typeof servirPortero>>
beforeEach(async () => {
  portero = await servirPortero({
    'moderadores/duena': { dueno: true },
    'moderadores/iris': { permisos: { peticiones: true } },
    'usuarios/lucia': { nombre: 'Lucía Rojas' },
  })
})
afterEach(() => {
  vi.useRealTimers()
  return portero.cerrar()
})

const pideAyuda = (token: string) => portero.pedir('/pedir-ayuda', { token })
/**
 * The author goes in a document of its own because an anonymous petition carries no `uid`, and
 * `autorDe` then looks there.
 */
const pideOracion = (id: string, uid: string, mas: object) =>
  portero.escribir({
    [`peticionesDuenos/${id}`]: { uid },
    [`peticiones/${id}`]: { com: 'voz', texto: 'Ora', cuando: 1, visible: 'lideres', oraron: {}, ...mas },
  })
const buzon = async (): Promise<Aviso[]> => (await portero.pedir('/buzon/leer', { token: 'duena' })).mensajes
/** Cuentas de mentira: su uid sólo lleva letras. */
const cuentas = (cuantas: number, letra: string) =>
  Array.from({ length: cuantas }, (_, n) => letra + [...`${n}`].map(cifra => 'abcdefghij'[+cifra]).join(''))

test('a quien pide ayuda se le ve delante de quienes ya se bloqueó, pidan lo que pidan', async () => {
  for (const malo of cuentas(30, 'm')) {
    portero.escribir({ [`usuarios/duena/bloqueados/${malo}`]: { cuando: 1 } })
    pideOracion(`f${malo}`, malo, { uid: malo, riesgo: true })
    pideOracion(`a${malo}`, malo, { anonima: true, estado: 'pendiente', riesgo: true })
    await pideAyuda(malo)
  }
  await pideAyuda('lucia')
  const [primero, ...otros] = await buzon()
  expect(primero).toMatchObject({ tipo: 'importante', persona: { uid: 'lucia' } })
  expect(new Set(otros.map(({ tipo }) => tipo))).toEqual(new Set(['aviso']))
})

test('ni quinientas cuentas antes y otras tantas después esconden a nadie', async () => {
  for (const malo of cuentas(500, 'm')) await pideAyuda(malo)
  await pideAyuda('lucia')
  expect((await buzon()).some(({ persona }) => persona?.uid === 'lucia')).toBe(true)
  for (const malo of cuentas(500, 'n')) await pideAyuda(malo)
  const avisos = await buzon()
  expect(avisos).toHaveLength(21)
  expect(avisos.at(-1)?.texto).toContain('Lucía Rojas')
})

test('quien insiste no vuelve a ponerse delante de todo, aunque borre lo que lo apunta; si pide hablar ya, sí', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: Date.UTC(2027, 0, 4, 10) })
  const vistos = new Set<string>()
  const mirar = async () => {
    const avisos = (await buzon()).filter(({ tipo }) => tipo === 'importante')
    expect(avisos).toHaveLength(1)
    // Title and id are kept together, so a repeat that left a notice with a new id would add an
    // entry. Two entries at the end mean that five petitions shared one id, and five calls for
    // help another.
    vistos.add(avisos[0].titulo + avisos[0].id)
  }
  for (let vez = 0; vez < 5; vez++) {
    pideOracion(`l${vez}`, 'lucia', { uid: 'lucia', riesgo: true })
    await mirar()
  }
  for (let vez = 0; vez < 5; vez++) {
    await pideAyuda('lucia')
    await mirar()
    portero.escribir({ 'usuarios/lucia/privado/ayuda': undefined })
    await buzon()
  }
  expect([...vistos]).toEqual([
    expect.stringMatching(/^Lucía Rojas necesita que le acompañes hoy/),
    expect.stringMatching(/^Lucía Rojas necesita hablar contigo/),
  ])
})

test('una cuenta no llena la lista de anónimas, y no se dice cuáles son suyas', async () => {
  const anonima = { anonima: true, estado: 'pendiente', riesgo: true }
  const detras = async (token = 'duena') => (await portero.pedir('/anonimas-detras', { token })).ids
  // Thirteen digits of time and then a suffix, which is what `porSuAzar` compares. 37 and 70 share
  // no factor, so each suffix from 0 to 69 comes out once, out of order: n = 0 ends in 5 and n =
  // 15 ends in 0. The one that stays in front is therefore number 15, not the first sent.
  const deEva = Array.from({ length: 70 }, (_, n) => `${1_000_000_000_000 + n}${(n * 37 + 5) % 70}`)
  // Nine of eva's and one of lucia's make ten, which still fits in `CABEN_ANONIMAS`.
  for (const id of deEva.slice(0, 9)) pideOracion(id, 'eva', anonima)
  pideOracion('deLucia', 'lucia', anonima)
  expect(await detras()).toEqual([])

  // Now there are 71. One of eva's 70 stays in front, and so does lucia's only one, which leaves
  // 69 behind.
  for (const id of deEva) pideOracion(id, 'eva', anonima)
  const sobran = await detras()
  expect(sobran).toHaveLength(69)
  expect(sobran).not.toContain('deLucia')
  // La que queda no es la primera que mandó.
  expect(sobran).toContain(deEva[0])
  // iris does not attend petitions with `riesgo`, which are for the owner, and eva is not a
  // moderator.
  for (const otra of ['iris', 'eva']) expect(await detras(otra)).toEqual([])

  // Nothing of a blocked author stays in front, so the one that was spared goes behind too: 70.
  portero.escribir({ 'usuarios/duena/bloqueados/eva': { cuando: 1 } })
  expect(await detras()).toHaveLength(70)
  // With eva as the only author left, the answer is empty even though there are 70 and she is
  // blocked.
  portero.escribir({ 'peticiones/deLucia': undefined })
  expect(await detras()).toEqual([])
})
