/*
 * Checks three things that happen on a person's own phone around a reading: remembering that
 * today's was finished, asking whether they will read, and sounding the bell when it is rung for
 * them. Each test runs one of the three functions inside a room with enLaSala, changes the state
 * or the room's ficha, and looks at the outcome. Leaving with irse and entering again shows what
 * outlasts a visit, and moving the fake clock shows what ends with the day.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { soyMiembroDe } from '../../comunidad/comunidades/membresia.ts'
import { sonarLogroSiempre } from '../../shell/sonido/efectos.ts'
import { FICHA, LECTURA } from '../pruebas/lecturaDePrueba.ts'
import { enLaSala, pasan } from '../pruebas/salaDePrueba.ts'
import type { FichaSala } from '../tipos.ts'
import { oirLaCampanita } from './campanita.ts'
import { recordarLoLeido } from './cerrada.ts'
import { preguntarSiLee } from './hoyLees.ts'

vi.mock('../../comunidad/comunidades/membresia.ts', () => ({ soyMiembroDe: vi.fn(async () => true) }))
vi.mock('../../shell/sonido/efectos.ts', () => ({ sonarLogroSiempre: vi.fn() }))

/**
 * Months count from zero, so this is 9 March: 31 + 28 + 9 makes it day 68, the one expected in
 * diaLeido.
 */
const HOY = new Date(2026, 2, 9, 5, 30)
beforeEach(() => void vi.useFakeTimers({ now: HOY }))
// Clearing the mocks forgets their calls but keeps soyMiembroDe answering true. The storage goes
// too, because a question noted in one test would silence it in the next.
afterEach(() => {
  vi.useRealTimers()
  vi.clearAllMocks()
  localStorage.clear()
})

const { canal } = FICHA
const sinLectura: FichaSala = { ...FICHA, lectura: undefined }
const acabada = { ...LECTURA, trozo: 3, lector: '', lectorUid: '' }

test('se recuerda hasta la noche la lectura que terminó, y no la que se quitó a medias', () => {
  const sala = enLaSala(recordarLoLeido, { canal, ficha: { ...FICHA, lectura: acabada } })
  sala.cambiarFicha({ lectura: undefined })
  expect(sala.ver().diaLeido).toBe(68)
  sala.irse()

  const alVolver = () => enLaSala(recordarLoLeido, { canal, ficha: sinLectura })
  const otra = alVolver()
  expect(otra.ver().diaLeido).toBe(68)
  otra.irse()
  vi.setSystemTime(new Date(2026, 2, 10, 5))
  expect(alVolver().ver().diaLeido).toBeUndefined()

  // Back on the first day, a reading still under way is removed, and that must not count as read.
  vi.setSystemTime(HOY)
  const nueva = alVolver()
  nueva.cambiarFicha({ lectura: LECTURA })
  nueva.cambiarFicha({ lectura: undefined })
  expect(nueva.ver().diaLeido).toBeUndefined()
})

test('a cada miembro se le pregunta si lee cuando empieza la lectura, una vez al día y sin un vídeo', async () => {
  const entrar = (ficha = FICHA) => enLaSala(preguntarSiLee, { canal, ficha })
  const sala = entrar(sinLectura)
  await pasan(0)
  expect(sala.ver().preguntaSiLee).toBeUndefined()
  sala.cambiar({ suenaVideo: true })
  sala.cambiarFicha({ lectura: LECTURA })
  await pasan(0)
  expect(sala.ver().preguntaSiLee).toBeUndefined()
  sala.cambiar({ suenaVideo: false })
  await pasan(0)
  expect(sala.ver().preguntaSiLee).toBe(true)
  sala.irse()

  const otraVez = entrar()
  await pasan(0)
  expect(otraVez.ver().preguntaSiLee).toBeUndefined()
  otraVez.irse()

  vi.setSystemTime(new Date(2026, 2, 10, 5))
  // A no for this one call, over the default yes. The visitor is not asked, and no key for 10
  // March appears in the storage below.
  vi.mocked(soyMiembroDe).mockResolvedValueOnce(false)
  const deVisita = entrar()
  await pasan(0)
  expect(deVisita.ver().preguntaSiLee).toBeUndefined()
  // Sólo queda apuntado el último día que se preguntó.
  expect(Object.keys(localStorage)).toEqual([`pradelo.leer.${canal}.Mon Mar 09 2026`])
})

// The number is seconds from HOY, when the person enters. The ring arrives 5 seconds later: 5 puts
// it right then, and -5 puts it before they came in, so it stays silent.
test.each([
  ['a mí, y no me oyen', 'ana', 5, false, 1],
  ['a mí, pero ya leo', 'ana', 5, true, 0],
  ['a otro', 'berta', 5, false, 0],
  ['a mí, antes de entrar', 'ana', -5, false, 0],
])('la campanita suena si la tocan %s', async (_caso, para, tras, quiereMicro, suena) => {
  const sala = enLaSala(oirLaCampanita, { canal, ficha: FICHA, quiereMicro })
  await pasan(5000)
  sala.cambiarFicha({ toque: { para, en: HOY.getTime() + tras * 1000 } })
  expect(sonarLogroSiempre).toHaveBeenCalledTimes(suena)
})
