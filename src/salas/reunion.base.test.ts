/*
 * Exercises room code against the test database that `conBase` sets up, with the room
 * `oracion-ayuno` open under `eva`. `como` runs a body as one person, and `sembrar` changes the
 * stored data halfway through or before it. The room is seeded again after each test, because the
 * first one leaves it closed.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { guardarMotivos } from '../comunidad/motivos/motivos.ts'
import { conBase, conPerfil } from '../nube/pruebas/conBase.ts'
import { salasAbiertas } from './ficha.ts'
import { SALA } from './pruebas/salaDePrueba.ts'
import { canalReacciones } from './reacciones.ts'

vi.mock('./enchufe.ts', () => ({ enchufarse: () => ({ estaAbierto: () => false, cerrar() {} }) }))

const CANAL = 'oracion-ayuno'
const { canal: _, ...sala } = { ...SALA, anfitrion: 'eva', desde: Date.now() }
const { como, sembrar } = await conBase({ ...conPerfil('eva', 'ana'), [`salas/${CANAL}`]: sala })
afterEach(() => sembrar({ [`salas/${CANAL}`]: sala }))

test('quien abrió la reunión escribe sus motivos hasta que termina', () =>
  como('eva', async () => {
    const guardar = () => guardarMotivos('oracion', '2026-03-06', ['Por Ana'])
    await guardar()
    await sembrar({ [`salas/${CANAL}`]: { ...sala, abierta: false } })
    await expect(guardar()).rejects.toThrow()
  }))

test('por la base, una persona no manda reacciones sin parar', () =>
  como('ana', async () => {
    const { mandar } = canalReacciones({ canal: CANAL, uid: 'ana', alLlegar() {} })
    expect(await mandar('Ana', ['🙏'])).toBe(true)
    // The second send follows at once and is refused. The block below keeps trying every 300 ms,
    // for up to 5 s, until one is accepted again.
    expect(await mandar('Ana', ['🙏'])).toBe(false)
    await vi.waitFor(async () => expect(await mandar('Ana', ['🙏'])).toBe(true), {
      timeout: 5000,
      interval: 300,
    })
  }))

test('por muchos grupos que abra alguien, las salas abiertas se ven', async () => {
  // These fifty start at the same instant as the main room or up to 49 ms later, so a listing that
  // took the latest rooms before discarding subgroups could lose `oracion-ayuno`.
  const grupos = Array.from({ length: 50 }, (_, n) => [
    `salas/otra~a${100_000 + n}`,
    { ...sala, tipo: 'subgrupo', desde: Date.now() + n },
  ])
  await sembrar(Object.fromEntries(grupos))
  await como('ana', async () => {
    const avisar = vi.fn()
    const soltar = salasAbiertas(avisar, () => {})
    await vi.waitFor(() => expect(avisar).toHaveBeenCalled())
    soltar()
    expect(avisar.mock.lastCall?.[0]).toMatchObject([{ canal: CANAL }])
  })
})
