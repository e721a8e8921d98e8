/*
 * Plays the doorkeeper by hand to check whom seguirALosDeLaSala reports and when it turns to the
 * database. The mocked enchufarse keeps its callbacks in portero.uso, and dice sends messages
 * through alOir. Fake time drives the 5-second waits, and each test gets its own subscription.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import type { UsoDelEnchufe } from './enchufe.ts'
import { verQuienEsta } from './gente.ts'
import { seguirALosDeLaSala } from './lista.ts'

/**
 * vi.mock is hoisted above ordinary constants, so what its factory uses has to come from
 * vi.hoisted.
 */
const portero = vi.hoisted(() => ({ uso: undefined as UsoDelEnchufe | undefined, decir: vi.fn() }))
vi.mock('./enchufe.ts', () => ({
  enchufarse(_canal: string, uso: UsoDelEnchufe) {
    portero.uso = uso
    return { decir: portero.decir, cerrar() {} }
  },
}))
const dejarLaBase = vi.hoisted(() => vi.fn())
vi.mock('./gente.ts', async original => ({
  ...(await original<object>()),
  verQuienEsta: vi.fn(() => dejarLaBase),
}))

const avisar = vi.fn()
const alNoSaber = vi.fn()
beforeEach(() => {
  vi.useFakeTimers()
  vi.clearAllMocks()
  const soltar = seguirALosDeLaSala('sala', { avisar, fallar() {}, alNoSaber })
  // soltar goes first because it clears a timer that belongs to the fake clock.
  onTestFinished(() => {
    soltar()
    vi.useRealTimers()
  })
})
const dice = (mensaje: object) => portero.uso!.alOir(mensaje as Record<string, unknown>)
/** Quiénes constan en la llamada, y quiénes mirando. */
const contados = () => {
  const [gente, miran] = avisar.mock.lastCall!
  return [gente, miran].map(lista => lista?.map(({ uid }: { uid: string }) => uid))
}

test('el portero dice quién hay y luego sólo lo que cambia, y la base no hace falta', () => {
  portero.uso!.alAbrir?.()
  expect(portero.decir).toHaveBeenCalledWith({ q: 1 })
  dice({
    todos: 1,
    g: [
      { uid: 'luz', nombre: 'Luz', entro: 2, mano: true, racha: 9 },
      { uid: 'ana', nombre: 'Ana', entro: 1 },
      { uid: 'eva', nombre: 'Eva' },
    ],
  })
  expect(contados()).toEqual([['ana', 'luz'], ['eva']])
  dice({ uid: 'luz', v: null })
  dice({ g: [{ uid: 'luz', mano: false, racha: null }], x: ['ana'] })
  expect(avisar).toHaveBeenCalledTimes(2)
  const [luz, ...nadieMas] = avisar.mock.lastCall![0]
  expect([luz.nombre, luz.entro, luz.mano, luz.racha, nadieMas]).toEqual(['Luz', 2, false, undefined, []])
  vi.advanceTimersByTime(60_000)
  expect(verQuienEsta).not.toHaveBeenCalled()
})

test('si el portero no lo dice, o se corta y no vuelve, se mira en la base hasta que lo diga', () => {
  vi.advanceTimersByTime(5000)
  expect(verQuienEsta).toHaveBeenCalledOnce()
  // The mocked database reports nobody, so the second 5-second wait runs out as well.
  vi.advanceTimersByTime(5000)
  expect(alNoSaber).toHaveBeenCalledOnce()
  dice({ todos: 1, g: [] })
  expect(dejarLaBase).toHaveBeenCalledOnce()

  portero.uso!.alCortarse?.()
  // The answer comes after 4 of the 5 seconds and cancels the wait.
  vi.advanceTimersByTime(4000)
  dice({ todos: 1, g: [] })
  vi.advanceTimersByTime(60_000)
  expect(verQuienEsta).toHaveBeenCalledOnce()

  portero.uso!.alCortarse?.()
  // The doorkeeper's answer had dropped the database subscription, so a full wait opens a second
  // one.
  vi.advanceTimersByTime(5000)
  expect(verQuienEsta).toHaveBeenCalledTimes(2)
})
