/*
 * Checks on a fake clock that simultaneous calls share one load, that a load out of time rejects,
 * and that the next call tries again.
 */
import { expect, test, vi } from 'vitest'
import { cargarYoutube } from './cargarYoutube.ts'

const pagina = window as unknown as { YT?: object; onYouTubeIframeAPIReady?: () => void }

test('YouTube se trae una vez para todos; si no llega se dice, y la siguiente empieza de nuevo', async () => {
  vi.useFakeTimers()
  // The script is never really added, so only the timeout can end the first attempt.
  const traer = vi.spyOn(document.head, 'append').mockReturnValue()
  const primera = cargarYoutube()
  expect(cargarYoutube()).toBe(primera)
  const fallo = expect(primera).rejects.toThrow('sin-youtube')
  await vi.advanceTimersByTimeAsync(20_000)
  await fallo

  const segunda = cargarYoutube()
  expect(traer).toHaveBeenCalledTimes(2)
  pagina.YT = { Player: class {} }
  pagina.onYouTubeIframeAPIReady!()
  expect(await segunda).toBe(pagina.YT)
  expect(await cargarYoutube()).toBe(pagina.YT)
  vi.useRealTimers()
})
