/*
 * Drives usarAvisosDeSala on a fake clock and checks when its notices appear, change and go away.
 * The hook tests render through abrir, move time with pasan, swap room data with cambia and read
 * the latest result. The bell, the recorder and the time limit are mocked, so what varies is the
 * clock and the sala handed in. One test skips the hook and calls momentoDeCampana directly.
 */
import { act, cleanup, renderHook } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { grabarSala } from '../../salas/ficha.ts'
import { estoyGrabando } from '../../salas/motor/motorSala.ts'
import type { EntradaSala, FichaSala, PersonaEnSala } from '../../salas/tipos.ts'
import { sonarTimbre } from '../../shell/sonido/timbre.ts'
import type { SalaViva } from '../tipos.ts'
import { momentoDeCampana } from './campana.ts'
import { ACABO_EL_TIEMPO, SEGUIA_GRABANDO, SIN_MODERADOR } from './textosDeSala.ts'
import { usarAvisosDeSala } from './usarAvisosDeSala.ts'

const SEGUNDO = 1000
const MINUTO = 60 * SEGUNDO

vi.mock('../../shell/sonido/timbre.ts', () => ({
  hayTimbre: () => false,
  sonarTimbre: vi.fn(() => () => {}),
}))
vi.mock('../../salas/ficha.ts', () => ({ grabarSala: vi.fn(async () => ({})) }))
vi.mock('../../salas/motor/motorSala.ts', () => ({ ARRANQUE_DE_LA_APP: 1000, estoyGrabando: vi.fn() }))
// vi.mock is hoisted above the constants, so MINUTO may be read inside the returned function,
// which runs later, but not while the factory builds its result.
vi.mock('../../salas/limite.ts', () => ({
  limiteDelComentario: (inicio: number, _campana: unknown, prorroga?: { minutos: number }) => ({
    base: inicio,
    hasta: inicio + (prorroga?.minutos ?? 0) * MINUTO,
    porque: 'campana',
  }),
}))

beforeEach(() => {
  vi.useFakeTimers()
  vi.mocked(estoyGrabando).mockResolvedValue({ grabando: false })
})
// Unmounting comes before the real clock returns, so the effects clear their intervals on the same
// fake clock that created them.
afterEach(async () => {
  await act(cleanup)
  vi.clearAllMocks()
  vi.useRealTimers()
})

const persona = (uid: string, modera?: 'mod') => ({ uid, modera }) as PersonaEnSala

function abrir(cambios: Partial<SalaViva>, minimizada = false) {
  const quedarMirando = vi.fn()
  const sala = {
    canal: 'madrugada',
    fase: 'dentro',
    listaCargada: true,
    gente: [persona('luz'), persona('ana', 'mod')],
    puedeEmpezar: false,
    yo: { uid: 'luz' },
    quedarMirando,
    ...cambios,
  } as SalaViva
  const { result, rerender } = renderHook(props => usarAvisosDeSala({ ...sala, ...props }, minimizada), {
    initialProps: {} as Partial<SalaViva>,
  })
  return {
    quedarMirando,
    avisos: () => result.current,
    // Changes are laid over the sala given to abrir, not over the previous cambia: a second call
    // drops what the first one changed.
    cambia: (cambios: Partial<SalaViva>) => rerender(cambios),
    pasan: (ms: number) =>
      act(async () => {
        await vi.advanceTimersByTimeAsync(ms)
      }),
  }
}

test('sin moderador la llamada dura cinco minutos más, contados de nuevo si entra uno y se va', async () => {
  const gente = [persona('luz'), persona('eva')]
  const { avisos, cambia, pasan, quedarMirando } = abrir({ gente })
  expect(avisos().sinModerador).toBe(5)
  await pasan(4 * MINUTO + 45 * SEGUNDO)
  // 285 s have passed in ticks of 15 s, leaving 15 s of the 300: ceil(0.25) gives 1.
  expect(avisos().sinModerador).toBe(1)

  cambia({ gente: [...gente, persona('ana', 'mod')] })
  expect(avisos().sinModerador).toBeUndefined()
  cambia({ gente })
  // The moderator's visit reset the count, so another 4:45 still falls short.
  await pasan(4 * MINUTO + 45 * SEGUNDO)
  expect(quedarMirando).not.toHaveBeenCalled()
  await pasan(15 * SEGUNDO)
  expect(quedarMirando).toHaveBeenCalledExactlyOnceWith(SIN_MODERADOR)
})

test('a quien lleva tres minutos solo se le dice, salvo que prefiera esperar', async () => {
  const { avisos, pasan } = abrir({ gente: [persona('luz')], puedeEmpezar: true })
  // Ticks come every 20 s: at 179 s the last one read 160, and the one at 180 reaches the three
  // minutes.
  await pasan(3 * MINUTO - SEGUNDO)
  expect(avisos().solo).toBeUndefined()
  await pasan(SEGUNDO)
  expect(avisos().solo).toBe(3)
  act(() => avisos().seguirEsperando())
  expect(avisos().solo).toBeUndefined()
  // The wait ends exactly now, and the count kept running meanwhile: 3 + 15 = 18 minutes.
  await pasan(15 * MINUTO)
  expect(avisos().solo).toBe(18)
})

test.each([
  ['a su hora', 2 * MINUTO, 2 * MINUTO, true],
  ['al momento si acaba de pasar', -30 * SEGUNDO, 0, true],
  ['no, si pasó hace rato', -2 * MINUTO, 0, false],
])('la campana suena %s', async (_caso, dentroDe, espera, suena) => {
  const campana = { cuando: Date.now() + dentroDe, activa: true }
  const { avisos, cambia, pasan } = abrir({ ficha: { campana } as FichaSala })
  await pasan(espera)
  expect(avisos().textos).toEqual(suena ? [ACABO_EL_TIEMPO] : [])

  // Salir de la llamada y volver no la repite.
  cambia({ fase: 'mirando' })
  cambia({ fase: 'dentro' })
  await pasan(25 * SEGUNDO)
  expect(sonarTimbre).toHaveBeenCalledTimes(suena ? 1 : 0)
  expect(avisos().textos).toEqual([])
})

test('el tiempo de más para comentar retrasa la campana, si es de esta lectura', () => {
  const ficha = { campana: { cuando: 100, activa: true }, lectura: { desde: 50 } } as FichaSala
  // The extension counts when its lectura equals lectura.desde, 50 here: 100 + 300,000 ms. With 40
  // it belongs to another reading and the hour stays at 100.
  expect(momentoDeCampana({ ...ficha, prorroga: { lectura: 50, minutos: 5 } })).toBe(100 + 5 * MINUTO)
  expect(momentoDeCampana({ ...ficha, prorroga: { lectura: 40, minutos: 5 } })).toBe(100)
})

test.each([
  ['de antes de abrir la aplicación', 500, true],
  ['de ahora', 2000, false],
])('al entrar se para una grabación %s', async (_caso, desde, seParo) => {
  // The mocked app start is 1000: a recording begun at 500 predates it and is stopped, one from
  // 2000 is left alone.
  vi.mocked(estoyGrabando).mockResolvedValue({ grabando: true, desde })
  const { avisos, pasan } = abrir({ entrada: {} as EntradaSala })
  await pasan(0)
  expect(vi.mocked(grabarSala).mock.calls).toEqual(seParo ? [['madrugada', false]] : [])
  expect(avisos().textos).toEqual(seParo ? [SEGUIA_GRABANDO] : [])
})
