/*
 * Tests the inbox module against a fake fetch and a fake session, with read and understood marks
 * kept in localStorage. They cover the reuse of a recent read, which notices stay pending, the
 * limit on stored marks, and how server refusals reach the caller.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import {
  type AvisoBuzon,
  entendido,
  escribirATodos,
  importantesPendientes,
  leerBuzon,
  marcarLeidos,
  quePide,
  quienesEsperan,
  recordarActualizar,
  sinLeer,
} from './buzon.ts'

// Replaces the session: a fixed token, and saving that goes straight to localStorage, where
// beforeEach can wipe it.
vi.mock('../../nube/sesion.ts', () => ({
  tokenDeSesion: async () => 'token',
  guardarHastaSalir: (clave: string, texto: string) => localStorage.setItem(clave, texto),
}))
/**
 * Nothing here resets its call count, so the 1 and 2 expected below are running totals: a test
 * that fetches must not be placed before that one.
 */
const portero = vi.fn<() => Promise<Response>>()
vi.stubGlobal('fetch', portero)
const responde = (status: number, cuerpo: object = {}) =>
  portero.mockImplementation(async () => Response.json(cuerpo, { status }))

const DIA_MS = 86_400_000
const aviso = (id: string, mas?: Partial<AvisoBuzon>): AvisoBuzon => ({
  ...{ id, tipo: 'importante', titulo: id, texto: id, en: Date.now() },
  ...mas,
})

beforeEach(() => localStorage.clear())

test('lo que se acaba de leer no se pide otra vez, salvo que se quiera', async () => {
  responde(200, { mensajes: [aviso('a')], push: false })
  await leerBuzon()
  expect(await leerBuzon()).toMatchObject({ mensajes: [{ id: 'a' }], push: false })
  expect(portero).toHaveBeenCalledTimes(1)
  // A validity of 0 makes even the copy just read too old, hence the second request.
  await leerBuzon.conVigencia(0)()
  expect(portero).toHaveBeenCalledTimes(2)
})

test('un aviso importante espera dos semanas a que se entienda; los demás, nada', () => {
  // Each of the last three drops out for its own reason: otro is understood below, viejo has
  // reached 14 days, corriente is not importante.
  const avisos = [
    aviso('hoy'),
    aviso('otro'),
    aviso('viejo', { en: Date.now() - 14 * DIA_MS }),
    aviso('corriente', { tipo: 'aviso' }),
  ]
  entendido(avisos[1])
  expect(importantesPendientes(avisos).map(({ id }) => id)).toEqual(['hoy'])
})

test('quien pide ayuda espera aunque se entienda su aviso y pasen semanas', () => {
  const persona = { uid: 'rosa', nombre: 'Rosa Méndez' }
  const pidio = new Date(2027, 0, 2, 16, 5).getTime()
  // Fifteen days old, understood and read: past each limit that would retire an ordinary notice,
  // yet it must still be waiting.
  const suyo = aviso('delicada-ayuda/rosa/1-yo', { persona, pidio, en: Date.now() - 15 * DIA_MS })
  entendido(suyo)
  marcarLeidos([suyo])
  expect(quienesEsperan([aviso('otro'), suyo])).toEqual([suyo])
  // Asked on day 2 at 16:05 and looked at on days 2, 3 and 9 at 18:00: same day, yesterday, and 9
  // − 2 = 7 days.
  const dicho = [2, 3, 9].map(dia => quePide(suyo, new Date(2027, 0, dia, 18)))
  expect(dicho).toEqual([
    'Rosa pidió ayuda a las 16:05',
    'Rosa pidió ayuda ayer a las 16:05',
    'Rosa pidió ayuda hace 7 días',
  ])
})

test('de las marcas de leído se olvidan las más viejas', () => {
  // One more than the 300 marks kept, so marking them in order pushes out the first, id 0.
  const muchos = Array.from({ length: 301 }, (_, i) => aviso(`${i}`))
  for (const uno of muchos) marcarLeidos([uno])
  expect(sinLeer(muchos).map(({ id }) => id)).toEqual(['0'])
})

test('quien no lleva la aplicación no escribe a todos, y a quien recuerda demasiado se le dice cuánto falta', async () => {
  // The 403 rejects with the error code alone, without porque; the 501 becomes portero-501 instead
  // of its own code; the 429 does not reject, so the caller can read esperaMin.
  responde(403, { error: 'solo-dueno', porque: 'Sólo puede hacerlo quien lleva la aplicación.' })
  await expect(escribirATodos('Hola', 'A todos')).rejects.toThrow(/^solo-dueno$/)
  responde(501, { error: 'sin-servicio' })
  await expect(recordarActualizar(true)).rejects.toThrow(/^portero-501$/)
  responde(429, { error: 'pronto', esperaMin: 12 })
  expect(await recordarActualizar(true)).toEqual({ error: 'pronto', esperaMin: 12 })
})
