/*
 * Follows a shared video through its life and checks through callaElVideo when it silences me,
 * since llevarVideo only keeps suenaVideo up to date. Time is simulated from 1000000, the same
 * instant at which the video starts.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { enLaSala, pasan, SALA } from '../pruebas/salaDePrueba.ts'
import type { FichaSala } from '../tipos.ts'
import { callaElVideo } from '../voz/reglasMicro.ts'
import { llevarVideo } from './video.ts'

beforeEach(() => void vi.useFakeTimers({ now: 1_000_000 }))
afterEach(() => void vi.useRealTimers())

test('mientras se ve un vídeo habla sólo quien dirige, y al acabar cualquiera', async () => {
  const video = { id: 'aaaaaaaaaaa', estado: 'play', pos: 0, en: 1_000_000 } as const
  const sala = enLaSala(llevarVideo, { ficha: { ...SALA, video } })
  const callo = () => callaElVideo(sala.ver())
  // Nadie sabe aún lo que dura: quizá no lo puso en marcha nadie.
  expect(callo()).toBe(false)
  sala.cambiar({ duraVideo: 60 })
  expect(callo()).toBe(true)
  sala.cambiarFicha({ anfitrion: 'ana' })
  expect(callo()).toBe(false)
  sala.cambiarFicha({ anfitrion: 'eva' })

  await pasan(50_000)
  // Now at second 10 of 60, it has 60 - 0.5 - 10 = 49.5 s left: 49 s later it still silences, and
  // 600 ms after that it no longer does.
  sala.cambiarFicha({ video: { ...video, dur: 60, pos: 10, en: 1_050_000 } })
  await pasan(49_000)
  expect(callo()).toBe(true)
  await pasan(600)
  expect(callo()).toBe(false)

  sala.cambiarFicha({ video: { ...video, dur: 60, en: Date.now() } })
  const cambios: Partial<FichaSala>[] = [{ tipo: 'llamada' }, { tipo: 'devocional' }, { video: undefined }]
  expect(cambios.map(cambio => sala.cambiarFicha(cambio) ?? callo())).toEqual([false, true, false])
})
