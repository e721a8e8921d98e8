/*
 * Runs videoConAviso against a seeded database as two users, one a member of the community and one
 * not, to pin down when a projected video is announced.
 */
import { expect, test } from 'vitest'
import { conBase, conPerfil } from '../nube/pruebas/conBase.ts'
import { videoConAviso } from './avisoDeVideo.ts'

const MINUTO = 60_000
const { como, sembrar } = await conBase({
  ...conPerfil('ana', 'eva'),
  'comunidad/voz/miembros/ana': { nombre: 'ana', usuario: 'ana', desde: 1 },
})

// `hace` and the number after it are minutes since the video changed and since the room opened. A
// pause counts for 20 minutes, hence 19 and 21; a room lasts 240, hence 250.
test.each([
  ['se está viendo', 'ana', { estado: 'play', hace: 90 }, 100, 'devocional-madrugada'],
  ['está en pausa hace un momento', 'ana', { estado: 'pausa', hace: 19 }, 100, 'devocional-madrugada'],
  ['se quedó en pausa', 'ana', { estado: 'pausa', hace: 21 }, 100, undefined],
  ['se quedó puesto en una sala que nadie cerró', 'ana', { estado: 'play', hace: 250 }, 250, undefined],
  ['es para los que están dentro', 'ana', { estado: 'play', hace: 1, aviso: false }, 100, undefined],
  ['es de una comunidad que no es la suya', 'eva', { estado: 'play', hace: 1 }, 100, undefined],
])('un vídeo que %s', async (_caso, quien, { hace, ...video }, abierta, canal) => {
  const hacia = (minutos: number) => Date.now() - minutos * MINUTO
  // The case's own fields are spread last, so `aviso: false` replaces the default.
  await sembrar({
    'salas/devocional-madrugada': {
      nombre: 'Devocional',
      anfitrion: 'ana',
      abierta: true,
      desde: hacia(abierta),
      tipo: 'devocional',
      micLibre: true,
      video: { id: 'aaaaaaaaaaa', pos: 0, en: hacia(hace), aviso: true, ...video },
    },
  })
  expect((await como(quien, videoConAviso))?.canal).toBe(canal)
})
