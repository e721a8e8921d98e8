/*
 * Checks what llegarA puts on the list for someone arriving, and whether and under what name
 * attendance is recorded. Attendance, membership and moderation are mocked, with defaults set
 * before each test that single cases override. Fake time lets the 8-second limit run out at once.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { llegarA } from './llegada.ts'
import type { FichaSala } from './tipos.ts'

const { leerMiAsistencia, marcarAsistencia, soyMiembroDe, soyDueno, puedoModerar } = vi.hoisted(() => ({
  leerMiAsistencia: vi.fn(),
  marcarAsistencia: vi.fn(),
  soyMiembroDe: vi.fn(),
  soyDueno: vi.fn(),
  puedoModerar: vi.fn(),
}))
vi.mock('../personas/asistencia/asistencia.ts', () => ({ leerMiAsistencia, marcarAsistencia }))
vi.mock('../comunidad/comunidades/membresia.ts', () => ({ soyMiembroDe }))
vi.mock('../personas/cuenta/moderar.ts', () => ({ soyDueno, puedoModerar }))

const ana = { uid: 'ana', nombre: 'Ana', usuario: 'ana', foto: '' }
const sala = (canal: string, mas: Partial<FichaSala> = {}) =>
  ({ canal, tipo: 'devocional', anfitrion: 'luis', ...mas }) as FichaSala

beforeEach(() => {
  vi.useFakeTimers()
  // mockReset also forgets earlier calls, and the later check that nothing was marked depends on
  // that.
  marcarAsistencia.mockReset().mockResolvedValue({
    racha: 7,
    faltas: 1,
    mejor: 9,
    usados: 0,
    ganado: true,
    escudos: 1,
  })
  leerMiAsistencia.mockResolvedValue({ racha: 3, faltas: 0, mejor: 4, escudos: 2, dias: [] })
  soyMiembroDe.mockResolvedValue(true)
  soyDueno.mockResolvedValue(false)
  puedoModerar.mockResolvedValue(false)
})
afterEach(() => void vi.useRealTimers())

// It takes a definite false to be a listener: null, for not known, is still recorded under
// 'asistencia'. For the host, membership is not even asked, so the false in that row has no
// effect.
test.each([
  ['quien es de la comunidad', 'oracion-ayuno', {}, true, ['oracion', 'asistencia'], undefined],
  ['quien no lo es, de oyente', 'devocional-madrugada', {}, false, ['voz', 'oyentes'], true],
  ['si no se sabe, es uno más', 'devocional-madrugada', {}, null, ['voz', 'asistencia'], undefined],
  ['el anfitrión nunca es oyente', 'otra', { anfitrion: 'ana' }, false, ['voz', 'asistencia'], undefined],
] as const)('%s', async (_caso, canal, mas, miembro, anotado, oyente) => {
  soyMiembroDe.mockResolvedValue(miembro)
  const { ficha, escudo } = await llegarA(sala(canal, mas), ana)
  expect(marcarAsistencia.mock.lastCall).toEqual([ana, ...anotado])
  // toEqual passes over undefined keys, so foto, turned from '' into undefined, and modera can be
  // left out here.
  expect(ficha).toEqual({
    nombre: 'Ana',
    usuario: 'ana',
    mano: false,
    palabra: false,
    racha: 7,
    faltas: 1,
    mejor: 9,
    oyente,
  })
  expect(escudo).toEqual({ usados: 0, ganado: true, escudos: 1, racha: 7 })
})

test('sólo cuenta como asistencia entrar en la reunión: ni en un grupo de ella, ni en una llamada', async () => {
  // A group takes its community from padre and reads the streak without marking it again, so there
  // is no escudo to return.
  const deGrupo = await llegarA(
    sala('oracion-ayuno~a123456', { tipo: 'subgrupo', padre: 'oracion-ayuno' }),
    ana,
  )
  expect(leerMiAsistencia).toHaveBeenCalledExactlyOnceWith('oracion')
  expect(deGrupo).toMatchObject({ ficha: { racha: 3, mejor: 4 }, escudo: undefined })

  for (const otra of [sala('celula', { tipo: 'llamada' }), null]) {
    expect((await llegarA(otra, ana)).ficha.racha).toBeUndefined()
  }
  expect(marcarAsistencia).not.toHaveBeenCalled()
})

test('una base que no contesta no deja a nadie esperando', async () => {
  marcarAsistencia.mockReturnValue(new Promise(() => {}))
  soyDueno.mockRejectedValue(new Error('sin-conexion'))
  // It is not awaited here because it cannot settle until the fake clock moves. The unanswered
  // attendance and the rejected soyDueno both end as undefined, and the name still arrives.
  const llegada = llegarA(sala('devocional-madrugada'), ana)
  // The async form lets pending promises run: marcarAsistencia is called, and its limit set, after
  // soyMiembroDe has resolved.
  await vi.advanceTimersByTimeAsync(8000)
  expect(await llegada).toMatchObject({ ficha: { nombre: 'Ana', modera: undefined }, escudo: undefined })
})

// Ownership is asked first, so true for both gives 'admin'. With null as the room, asistirA
// returns at once and attendance plays no part.
test.each([
  [true, true, 'admin'],
  [false, true, 'mod'],
  [false, false, undefined],
])('dueño %s, moderador %s: %s', async (dueno, modera, marca) => {
  soyDueno.mockResolvedValue(dueno)
  puedoModerar.mockResolvedValue(modera)
  expect((await llegarA(null, ana)).ficha.modera).toBe(marca)
})
