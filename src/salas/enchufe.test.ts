import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { enchufarse } from './enchufe.ts'

const sesion = vi.hoisted(() => ({ token: '' }))
vi.mock('../nube/sesion.ts', () => ({ tokenDeSesion: async () => sesion.token }))

class Enchufe {
  static readonly OPEN = 1
  static todos: Enchufe[] = []
  readyState = 0
  enviado: string[] = []
  onopen?: (() => void) | null
  onclose?: (() => void) | null
  onmessage?: ((suceso: { data: string }) => void) | null
  direccion: string
  protocolos: string[]
  constructor(direccion: string, protocolos: string[]) {
    this.direccion = direccion
    this.protocolos = protocolos
    Enchufe.todos.push(this)
  }
  send(texto: string) {
    this.enviado.push(texto)
  }
  /**
   * Doesn't fire onclose: soltar has already set the handlers to null when it closes.
   */
  close() {
    this.readyState = 3
  }
  abrir() {
    this.readyState = 1
    this.onopen?.()
  }
}

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('WebSocket', Enchufe)
  Enchufe.todos = []
  sesion.token = 'abc'
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})
/**
 * The async variant also lets promises settle, so pasar(0) is enough for the token to arrive and
 * the socket to be created.
 */
const pasar = (segundos: number) => vi.advanceTimersByTimeAsync(segundos * 1000)

test('sin token, o si se cierra, lo vuelve a intentar con las mismas esperas', async () => {
  sesion.token = ''
  const alAbrir = vi.fn()
  const alCortarse = vi.fn()
  const { cerrar } = enchufarse('la sala', { alAbrir, alOir() {}, alCortarse })
  // Without a token the tries fall at 0, 1 and 3 s, so a token set at 2.9 s serves the third.
  await pasar(2.9)
  sesion.token = 'abc'
  await pasar(0.1)
  expect(Enchufe.todos.map(({ direccion, protocolos }) => [direccion, protocolos])).toEqual([
    [expect.stringMatching(/^ws.*\/sala\/reacciones\?canal=la%20sala$/), ['pradelo-reacciones', 'abc']],
  ])
  Enchufe.todos[0].abrir()
  expect(alAbrir).toHaveBeenCalledOnce()

  // Opening reset the failures, so the waits start again at 1 s; the replacements never open, so
  // they grow to 2, 3 and 3 s. Counting 0.1 s early proves no retry comes too soon.
  const cuantos: number[] = []
  for (const segundos of [1, 2, 3, 3]) {
    Enchufe.todos.at(-1)?.onclose?.()
    await pasar(segundos - 0.1)
    cuantos.push(Enchufe.todos.length)
    await pasar(0.1)
  }
  expect(cuantos).toEqual([1, 2, 3, 4])
  expect(alCortarse).toHaveBeenCalledOnce()
  cerrar()
  await pasar(60)
  expect(Enchufe.todos).toHaveLength(5)
})

test('uno que no responde se cambia por otro', async () => {
  const { cerrar } = enchufarse('sala', { alOir() {} })
  await pasar(0)
  const [primero] = Enchufe.todos
  primero.abrir()
  await pasar(10)
  primero.onmessage?.({ data: 'pong' })
  // Unanswered since the ping at 20 s: at 40 s the silence is exactly 20 s, not over the limit,
  // and the beat at 50 s replaces the socket.
  await pasar(30)
  expect(Enchufe.todos).toHaveLength(1)
  await pasar(10)
  expect([primero.readyState, Enchufe.todos.length]).toEqual([3, 2])
  // Ni el segundo, que no termina de abrirse, se espera para siempre.
  await pasar(8)
  expect(Enchufe.todos).toHaveLength(3)
  cerrar()
})

test('lo comparten todos los que lo usan: quien llega después se entera de las voces, y lo cierra el último', async () => {
  const oido: unknown[] = []
  const uno = enchufarse('sala', { alOir() {} })
  await pasar(0)
  const [enchufe] = Enchufe.todos
  enchufe.abrir()
  const anuncia = (mensaje: object) => enchufe.onmessage?.({ data: JSON.stringify(mensaje) })
  anuncia({
    vs: [
      { uid: 'ana', v: 'voz-a' },
      { uid: 'eva', v: 'voz-e' },
    ],
  })
  // A null voice removes eva, so whoever joins later hears only of ana and luz.
  anuncia({ uid: 'eva', v: null })
  anuncia({ uid: 'luz', v: 'voz-l' })

  const alAbrir = vi.fn()
  const otro = enchufarse('sala', { alAbrir, alOir: mensaje => oido.push(mensaje) })
  await pasar(0)
  expect(alAbrir).toHaveBeenCalledOnce()
  expect(oido).toEqual([
    {
      vs: [
        { uid: 'ana', v: 'voz-a' },
        { uid: 'luz', v: 'voz-l' },
      ],
    },
  ])

  uno.cerrar()
  otro.decir({ l: ['Amén'] })
  expect(enchufe.enviado).toEqual(['{"l":["Amén"]}'])
  otro.cerrar()
  expect([enchufe.readyState, Enchufe.todos.length]).toEqual([3, 1])
})
