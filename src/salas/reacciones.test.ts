import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { canalReacciones, escucharReacciones, esperaAntesDeMandar } from './reacciones.ts'

const { token, guardar, base } = vi.hoisted(() => ({
  token: vi.fn(async () => 'token'),
  guardar: vi.fn(async () => {}),
  base: { llega: (_foto: object) => {} },
}))
vi.mock('../nube/sesion.ts', () => ({ tokenDeSesion: token }))
vi.mock('../nube/nube.ts', () => {
  const operaciones = {
    doc: (_bd: object, ...ruta: string[]) => ruta.join('/'),
    serverTimestamp: () => 'ahora',
    setDoc: guardar,
    collection() {},
    query() {},
    where() {},
    onSnapshot: (_consulta: object, avisar: () => void) => {
      base.llega = avisar
    },
  }
  return {
    nube: async () => operaciones,
    escuchar: (empezar: (nube: object) => void) => empezar(operaciones),
  }
})

class Enchufe {
  static OPEN = 1
  static abiertos: Enchufe[] = []
  readyState = 0
  enviado: unknown[] = []
  onopen = () => {}
  onclose = () => {}
  onmessage = (_mensaje: { data: string }) => {}
  readonly direccion: string
  readonly protocolos: string[]
  constructor(direccion: string, protocolos: string[]) {
    this.direccion = direccion
    this.protocolos = protocolos
    Enchufe.abiertos.push(this)
  }
  abrir() {
    this.readyState = 1
    this.onopen()
  }
  send(texto: string) {
    this.enviado.push(texto === 'ping' ? texto : JSON.parse(texto))
  }
  close() {
    this.readyState = 3
    this.onclose()
  }
  static get ultimo() {
    return Enchufe.abiertos.at(-1)!
  }
}

const alLlegar = vi.fn()
const alPosicion = vi.fn()
const vias: string[] = []
let canal: ReturnType<typeof canalReacciones>

beforeEach(async () => {
  vi.useFakeTimers()
  vi.stubGlobal('WebSocket', Enchufe)
  vi.clearAllMocks()
  Enchufe.abiertos = []
  vias.length = 0
  canal = canalReacciones({
    canal: 'vigilia~a',
    uid: 'ana',
    alLlegar,
    alPosicion,
    alCambiarVia: via => vias.push(via),
  })
  await vi.advanceTimersByTimeAsync(0)
})
afterEach(() => {
  canal.cerrar()
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

test('con el enchufe abierto las reacciones van por él, y sin él por la base', async () => {
  const { direccion, protocolos, enviado } = Enchufe.ultimo
  expect(direccion).toMatch(/^ws.*\/sala\/reacciones\?canal=vigilia~a$/)
  expect(protocolos).toEqual(['pradelo-reacciones', 'token'])

  const muchas = ['Hola', ...Array(7).fill('🙏')]
  const mensaje = { l: Array(6).fill('🙏'), n: 'Ana de la Santísima Trin' }
  canal.posicion(1, 1, 1, true)
  canal.mandar('Ana de la Santísima Trinidad', muchas)
  await vi.advanceTimersByTimeAsync(0)
  expect(guardar.mock.calls).toEqual([['salas/vigilia~a/reacciones/ana', { ...mensaje, t: 'ahora' }]])

  Enchufe.ultimo.abrir()
  canal.mandar('Ana de la Santísima Trinidad', muchas)
  canal.mandar('Ana', ['Hola'])
  canal.posicion(1.234, -2, 0.567, true)
  expect(enviado).toEqual([mensaje, { p: [1.23, -2, 0.57], a: 1 }])
  expect(guardar).toHaveBeenCalledOnce()
})

test('de lo que llega sólo pasa lo que es de otro y tiene su forma', () => {
  for (const mensaje of [
    { uid: 'eva', l: ['Amén', 'Cómprame', 7], n: 'Eva' },
    { uid: 'eva', l: ['Cómprame'], n: 'Eva' },
    { uid: 'ana', l: ['Amén'], n: 'Ana' },
    { uid: 'eva', p: [1, 2, 3], a: 1 },
    { uid: 'eva', p: [1, 2], a: 1 },
    { uid: 'eva', p: [1, null, 3], a: 1 },
    { uid: 'eva', v: { s: 's', t: null } },
    null,
  ])
    Enchufe.ultimo.onmessage({ data: JSON.stringify(mensaje) })
  Enchufe.ultimo.onmessage({ data: 'pong' })
  expect(alLlegar.mock.calls).toEqual([[{ uid: 'eva', l: ['Amén'], n: 'Eva' }]])
  expect(alPosicion.mock.calls).toEqual([['eva', 1, 2, 3, true]])
})

test('si no se abre lo intenta cada vez más despacio, hasta que desiste', async () => {
  const esperas = []
  for (let intento = 1; intento < 7; intento++) {
    await vi.advanceTimersByTimeAsync(8000)
    const desde = Date.now()
    while (Enchufe.abiertos.length === intento) await vi.advanceTimersByTimeAsync(1000)
    esperas.push((Date.now() - desde) / 1000)
  }
  expect(esperas).toEqual([2, 5, 10, 30, 30, 30])
  expect(vias.slice(0, 3)).toEqual(['conectando', 'firestore', 'conectando'])
  await vi.advanceTimersByTimeAsync(600_000)
  expect(Enchufe.abiertos).toHaveLength(7)
})

test('el que se corta vuelve a los dos segundos, aunque el primer token falle', async () => {
  Enchufe.ultimo.abrir()
  token.mockRejectedValueOnce(new Error('sin-conexion'))
  Enchufe.ultimo.close()
  await vi.advanceTimersByTimeAsync(2000 + 5000)
  expect(Enchufe.abiertos).toHaveLength(2)
  Enchufe.ultimo.abrir()
  expect(vias).toEqual(['conectando', 'portero', 'firestore', 'firestore', 'conectando', 'portero'])
})

test('cerrado, ni vuelve ni dice nada más', async () => {
  canal.cerrar()
  await vi.advanceTimersByTimeAsync(60_000)
  expect(Enchufe.abiertos).toHaveLength(1)
  expect(vias).toEqual(['conectando'])
})

test('por la base llegan las nuevas, y sólo si son reacciones', () => {
  escucharReacciones('vigilia', alLlegar)
  const cambio = (id: string, datos: object, type = 'modified', hasPendingWrites = false) => ({
    type,
    doc: { id, data: () => datos, metadata: { hasPendingWrites } },
  })
  const amen = { l: ['Amén', 'Cómprame'], n: 'Eva' }
  base.llega({ docChanges: () => [cambio('antes', amen, 'added')] })
  const cambios = [
    cambio('eva', amen),
    cambio('luz', { l: 'Amén' }),
    cambio('leo', amen, 'removed'),
    cambio('ana', amen, 'added', true),
  ]
  base.llega({ docChanges: () => cambios })
  expect(alLlegar.mock.calls).toEqual([[{ uid: 'eva', l: ['Amén'], n: 'Eva' }]])
})

test.each([
  [true, 300, 1200],
  [false, 10, 3000],
  [false, 150, 15_000],
  [false, 300, 20_000],
])('por el portero: %s, con %i personas, se juntan %i ms', (porPortero, personas, ms) =>
  expect(esperaAntesDeMandar(porPortero, personas)).toBe(ms),
)
