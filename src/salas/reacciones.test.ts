/*
 * Tests how reactions and positions travel by the socket or the database, with both replaced by
 * fakes. The socket fake keeps the callbacks it receives, and the database fake keeps its snapshot
 * callback, so a test can deliver messages and snapshots by hand. `vias` records each change of
 * route.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { UsoDelEnchufe } from './enchufe.ts'
import { canalReacciones, escucharReacciones, esperaAntesDeMandar } from './reacciones.ts'

/**
 * Vitest lifts `vi.mock` above the imports, so what its factories use must be lifted too.
 */
const { guardar, base } = vi.hoisted(() => ({
  guardar: vi.fn(async () => {}),
  base: { llega: (_foto: object) => {} },
}))
vi.mock('../nube/nube.ts', () => {
  const operaciones = {
    // Turns the document reference into a readable path that can be compared.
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

/** El enchufe de la sala, que la prueba abre y corta. */
const enchufe = vi.hoisted(() => ({
  uso: undefined as UsoDelEnchufe | undefined,
  abierto: false,
  decir: vi.fn(),
  llego: vi.fn(async () => true),
  cerrar: vi.fn(),
}))
vi.mock('./enchufe.ts', () => ({
  enchufarse(_canal: string, uso: UsoDelEnchufe) {
    enchufe.uso = uso
    // The spread copies the flag's present value, so `estaAbierto` reads it from the shared object
    // on each call.
    return { ...enchufe, estaAbierto: () => enchufe.abierto }
  },
}))

const alLlegar = vi.fn()
const alPosicion = vi.fn()
const vias: string[] = []
let canal: ReturnType<typeof canalReacciones>

beforeEach(() => {
  vi.clearAllMocks()
  enchufe.abierto = false
  vias.length = 0
  canal = canalReacciones({
    canal: 'vigilia~a',
    uid: 'ana',
    alLlegar,
    alPosicion,
    alCambiarVia: via => vias.push(via),
  })
})

test('con el enchufe abierto las reacciones van por él, y sin él por la base', async () => {
  const muchas = ['Hola', ...Array(7).fill('🙏')]
  // From eight labels, `Hola` is dropped and six of the seven others remain; the name is cut to 24
  // characters.
  const mensaje = { l: Array(6).fill('🙏'), n: 'Ana de la Santísima Trin' }
  // Positions go to the socket even while it is closed and never to the database. This is the
  // first `decir` call, which the later `slice(1)` skips.
  canal.posicion(1, 1, 1, true)
  canal.mandar('Ana de la Santísima Trinidad', muchas)
  await vi.waitFor(() => expect(guardar).toHaveBeenCalled())
  expect(guardar.mock.calls).toEqual([['salas/vigilia~a/reacciones/ana', { ...mensaje, t: 'ahora' }]])

  enchufe.abierto = true
  enchufe.uso?.alAbrir?.()
  canal.mandar('Ana de la Santísima Trinidad', muchas)
  // Nothing is left after filtering, so nothing is sent.
  canal.mandar('Ana', ['Hola'])
  canal.posicion(1.234, -2, 0.567, true)
  expect(enchufe.decir.mock.calls.slice(1)).toEqual([[mensaje], [{ p: [1.23, -2, 0.57], a: 1 }]])
  enchufe.uso?.alCortarse?.()
  expect(vias).toEqual(['portero', 'firestore'])
  expect(guardar).toHaveBeenCalledOnce()
})

test('de lo que llega sólo pasa lo que es de otro y tiene su forma', () => {
  // Only the first and fourth get through. The others have no valid label, come from oneself,
  // carry a position that isn't three finite numbers, or are not reactions at all.
  for (const mensaje of [
    { uid: 'eva', l: ['Amén', 'Cómprame', 7], n: 'Eva' },
    { uid: 'eva', l: ['Cómprame'], n: 'Eva' },
    { uid: 'ana', l: ['Amén'], n: 'Ana' },
    { uid: 'eva', p: [1, 2, 3], a: 1 },
    { uid: 'eva', p: [1, 2], a: 1 },
    { uid: 'eva', p: [1, null, 3], a: 1 },
    { uid: 'eva', v: { s: 's', t: null } },
    {},
  ])
    enchufe.uso?.alOir(mensaje)
  expect(alLlegar.mock.calls).toEqual([[{ uid: 'eva', l: ['Amén'], n: 'Eva' }]])
  expect(alPosicion.mock.calls).toEqual([['eva', 1, 2, 3, true]])
})

test('por la base llegan las nuevas, y sólo si son reacciones', () => {
  escucharReacciones('vigilia', alLlegar)
  const cambio = (id: string, datos: object, type = 'modified', hasPendingWrites = false) => ({
    type,
    doc: { id, data: () => datos, metadata: { hasPendingWrites } },
  })
  const amen = { l: ['Amén', 'Cómprame'], n: 'Eva' }
  // The first snapshot holds what was already there, so it is discarded even with a valid
  // reaction.
  base.llega({ docChanges: () => [cambio('antes', amen, 'added')] })
  // Only eva passes: luz's labels are not a list, leo's change is a removal, and ana's is a local
  // write still pending.
  const cambios = [
    cambio('eva', amen),
    cambio('luz', { l: 'Amén' }),
    cambio('leo', amen, 'removed'),
    cambio('ana', amen, 'added', true),
  ]
  base.llega({ docChanges: () => cambios })
  expect(alLlegar.mock.calls).toEqual([[{ uid: 'eva', l: ['Amén'], n: 'Eva' }]])
})

// By the socket the wait is fixed. By the database it is 100 ms per person between two limits: 10
// people give 1000, raised to 3000, and 300 give 30,000, lowered to 20,000.
test.each([
  [true, 300, 1200],
  [false, 10, 3000],
  [false, 150, 15_000],
  [false, 300, 20_000],
])('por el portero: %s, con %i personas, se juntan %i ms', (porPortero, personas, ms) =>
  expect(esperaAntesDeMandar(porPortero, personas)).toBe(ms),
)
