import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { conLectura, FICHA, LECTURA } from '../pruebas/lecturaDePrueba.ts'
import { enLaSala, pasan, persona, SALA } from '../pruebas/salaDePrueba.ts'
import { meLaDan, quienMeLaDa, saberQueMeLaDan } from './meLaDan.ts'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('a quien pidió la palabra se le dice cuando se la dan, y cada vez', async () => {
  const sala = enLaSala(saberQueMeLaDan)
  const seLaDan = async () => {
    await pasan(500)
    return sala.ver().meDanLaPalabra
  }
  sala.cambiarme({ mano: true })
  expect(await seLaDan()).toBeUndefined()
  sala.cambiarme({ mano: false, palabra: true })
  expect(await seLaDan()).toBe(true)

  // La vez siguiente aún la tiene, y una lista atrasada no se la da otra vez.
  sala.cambiarme({ mano: true })
  sala.cambiarme({ mano: false })
  await pasan(100)
  sala.cambiarme({ mano: true })
  expect(await seLaDan()).toBeUndefined()
  sala.cambiarme({ mano: false })
  expect(await seLaDan()).toBe(true)

  // Si en vez de eso se lo cierran, no se le da otra vez al permitírselo.
  sala.cambiarme({ silenciado: true })
  sala.cambiarme({ silenciado: undefined })
  expect(await seLaDan()).toBeUndefined()
  sala.cambiarme({ mano: true })
  sala.cambiarme({ mano: false })
  expect(await seLaDan()).toBe(true)

  // Al empezar la lectura, el sitio es del texto.
  sala.cambiarFicha({ lectura: LECTURA })
  expect(await seLaDan()).toBeUndefined()
})

test.each([
  ['quien la abrió', [persona('ana'), persona('eva'), persona('luz')], 'eva'],
  ['alguno de los que dirigen', [persona('eva'), persona('luz', { modera: 'mod' })], undefined],
  ['quien modera, si quien la abrió no está', [persona('luz', { modera: 'mod' })], 'luz'],
])('me la da %s', (_caso, gente, quien) => {
  expect(quienMeLaDa(conLectura({ ficha: { ...FICHA, anfitrion: SALA.anfitrion }, gente }))).toBe(quien)
})

test('mientras suena un vídeo espera: no hay micrófono que abrir', () => {
  const ficha = { ...FICHA, anfitrion: SALA.anfitrion, lectura: undefined }
  const espera = (suenaVideo: boolean) => !meLaDan(conLectura({ ficha, meDanLaPalabra: true, suenaVideo }))
  expect([espera(true), espera(false)]).toEqual([true, false])
})
