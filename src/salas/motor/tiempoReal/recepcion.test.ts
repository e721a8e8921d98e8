/*
 * Drives recibirPor with a fake link, speaker and list of announcements, on fake timers. Each test
 * announces voices or narrows who is of interest, lets time pass, and then looks at what was asked
 * for, what was let go or which tracks are sounding. The session name serves as track id too, so
 * requests and sounding tracks compare directly.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { recibirPor } from './recepcion.ts'
import type { Anuncio } from './voces.ts'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/** Un enlace que apunta lo que se le pide y da cada voz por traída, salvo las sesiones que no conoce. */
function recibir() {
  const anuncios = new Map<string, Anuncio>()
  const perdidas = new Set<string>()
  const pedidas: string[] = []
  const soltadas: string[] = []
  let interesan: string[] | undefined
  const suenan = new Set<string>()
  const recepcion = recibirPor({
    enlace: {
      async traer({ s }) {
        pedidas.push(s)
        if (perdidas.has(s)) throw new Error('sin-pista')
        return { mid: `línea de ${s}`, pista: { id: s } as MediaStreamTrack }
      },
      soltar: mid => void soltadas.push(mid),
    },
    sonido: {
      sonar({ id }) {
        suenan.add(id)
        return { quitar: () => void suenan.delete(id) }
      },
    },
    voces: { de: uid => anuncios.get(uid), todas: () => [...anuncios.keys()] },
    interesa: uid => !interesan || interesan.includes(uid),
  })
  return {
    ...recepcion,
    pedidas,
    soltadas,
    perdidas,
    suenan,
    // The announcement is stored before atender, which reads it back through voces.de; advancing
    // by 0 lets the promises of traer settle without moving the clock.
    async anuncia(uid: string, s: string, t: string | null = 'micro') {
      anuncios.set(uid, { s, t })
      recepcion.atender(uid)
      await vi.advanceTimersByTimeAsync(0)
    },
    soloA(...uids: string[]) {
      interesan = uids
      recepcion.atenderATodos()
    },
  }
}

test('suena lo último que cada uno anuncia, y nada más', async () => {
  const sala = recibir()
  await sala.anuncia('ana', 'a1')
  await sala.anuncia('ana', 'a1')
  expect(sala.pedidas).toEqual(['a1'])
  await sala.anuncia('ana', 'a2')
  expect([...sala.suenan]).toEqual(['a2'])
  await sala.anuncia('ana', 'a2', null)
  expect([...sala.suenan]).toEqual([])
  expect(sala.soltadas).toEqual(['línea de a1', 'línea de a2'])
})

test('una voz que no se pudo traer se pide otra vez, cada vez más tarde, y deja paso a la nueva', async () => {
  const sala = recibir()
  sala.perdidas.add('a1')
  await sala.anuncia('ana', 'a1')
  // Asked for at 0, 1 and 3 seconds; the next try would come at 7.
  await vi.advanceTimersByTimeAsync(3000)
  expect(sala.pedidas).toEqual(['a1', 'a1', 'a1'])
  // Repetir el mismo anuncio no adelanta nada.
  await sala.anuncia('ana', 'a1')
  expect(sala.pedidas).toHaveLength(3)

  await sala.anuncia('ana', 'a2')
  // Long enough for the retry of a1 to show, had closing it not cleared its timer.
  await vi.advanceTimersByTimeAsync(120_000)
  expect(sala.pedidas.slice(3)).toEqual(['a2'])
  expect([...sala.suenan]).toEqual(['a2'])
})

test('a quien deja de interesar un momento no hay que traerlo otra vez', async () => {
  const sala = recibir()
  await sala.anuncia('ana', 'a1')
  sala.soloA('beto')
  // Still 10 seconds short of the three-minute close, which regaining interest cancels.
  await vi.advanceTimersByTimeAsync(170_000)
  sala.soloA('ana')
  await vi.advanceTimersByTimeAsync(600_000)
  expect([sala.pedidas, [...sala.suenan]]).toEqual([['a1'], ['a1']])

  sala.soloA('beto')
  await vi.advanceTimersByTimeAsync(100_000)
  // Repeating the announcement does not restart the close: 100 + 80 = 180 seconds from the loss of
  // interest.
  await sala.anuncia('ana', 'a1')
  await vi.advanceTimersByTimeAsync(80_000)
  expect([...sala.suenan]).toEqual([])
})
