/*
 * Exercises `usarOptimista` through a rendered hook whose saves stay pending until the test
 * settles them. `abrir` keeps the list of values sent to be saved and returns handles to touch,
 * answer, fail and close. The tests compare what is shown with what was sent. Changes live in a
 * store shared by `clave`, so tests that must not meet use different keys, and the one about two
 * screens repeats its key on purpose.
 */
import { act, cleanup, renderHook } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { usarOptimista } from './usarOptimista.ts'

afterEach(cleanup)

/** Un «me gusta» con una base que contesta cuando la prueba quiere. */
function abrir(clave: string, leido?: number, calma?: number) {
  const escritos: boolean[] = []
  // Replaced at each save, so `contestar` and `fallar` settle the latest one. Answering before
  // anything was sent would settle a promise nobody awaits.
  let pendiente = Promise.withResolvers<void>()
  const guardar = (valor: boolean) => {
    escritos.push(valor)
    pendiente = Promise.withResolvers()
    return pendiente.promise
  }
  const { result, unmount } = renderHook(() =>
    usarOptimista<boolean>(clave, false, guardar, { leido, calma }),
  )
  return {
    escritos,
    cerrar: unmount,
    seVe: () => result.current[0],
    tocar: () => act(() => result.current[1](!result.current[0])),
    contestar: () => act(async () => pendiente.resolve()),
    fallar: (mensaje: string) => act(async () => pendiente.reject(new Error(mensaje))),
  }
}

test.each([
  [1, [true], true],
  [2, [true, false], false],
  [3, [true], true],
  [4, [true, false], false],
])('con %i toques seguidos en una red lenta queda lo que dice el último', async (toques, escritos, final) => {
  const gusta = abrir(`toques ${toques}`, 0)
  for (let i = 0; i < toques; i++) gusta.tocar()
  // The first touch sends `true` and waits; later ones just note their value. With 2 touches the
  // answer finds `false` against a saved `true` and sends again. With 3 it finds `true`, already
  // saved, and sends nothing more.
  expect(gusta.seVe()).toBe(final)
  expect(gusta.escritos).toEqual([true])
  for (const _ of escritos) await gusta.contestar()
  expect([gusta.escritos, gusta.seVe()]).toEqual([escritos, final])
})

test.each([
  ['la base no quiere', 'permission-denied', [true]],
  ['no contesta, y detrás va lo que había por si al final llega', 'sin-conexion', [true, false]],
])('vuelve a lo que había si %s', async (_caso, mensaje, escritos) => {
  const gusta = abrir(mensaje, 0)
  gusta.tocar()
  await gusta.fallar(mensaje)
  expect([gusta.seVe(), gusta.escritos]).toEqual([false, escritos])
})

test('lo guardado se ve en las otras pantallas que lo leyeron antes, y no tapa lo que se lee después', async () => {
  const gusta = abrir('dos pantallas', 0)
  const otra = abrir('dos pantallas', 0)
  gusta.tocar()
  await gusta.contestar()
  expect(otra.seVe()).toBe(true)
  // A reading dated after the save wins over it, so the `false` passed as `actual` shows. Without
  // `leido` the date counts as `Infinity`, which no save time reaches, with the same outcome.
  expect(abrir('dos pantallas', Date.now() + 1000).seVe()).toBe(false)
  expect(abrir('dos pantallas').seVe()).toBe(false)
})

test('con calma, de los toques seguidos se guarda el último, aunque la pantalla se cierre antes', async () => {
  vi.useFakeTimers()
  const gusta = abrir('con calma', 0, 450)
  for (let i = 0; i < 3; i++) gusta.tocar()
  expect(gusta.escritos).toEqual([])
  // The wait listens to the store and not to the component, so unmounting does not cancel the
  // save.
  gusta.cerrar()
  await vi.advanceTimersByTimeAsync(450)
  expect(gusta.escritos).toEqual([true])

  const arrepentida = abrir('con calma y arrepentida', 0, 450)
  // Two touches end at `false`, where it began. After the calm the value equals what was saved,
  // and the loop leaves without writing.
  for (let i = 0; i < 2; i++) arrepentida.tocar()
  await vi.advanceTimersByTimeAsync(1000)
  expect(arrepentida.escritos).toEqual([])
  vi.useRealTimers()
})
