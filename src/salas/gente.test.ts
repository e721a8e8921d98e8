/*
 * Checks how the people in a room are listed, given the floor, muted and judged absent, against an
 * in-memory set of documents keyed by path. Reads and writes take different routes: the list tests
 * push snapshots by hand through escucha.contar, while the others call a function and then look at
 * what it left in documentos. The signed-in user is ana, whose entry is put back before each test.
 */
import type { DocumentData } from 'firebase/firestore'
import { beforeEach, expect, test, vi } from 'vitest'
import { documentos, enviar, ponerBase } from '../nube/pruebas/baseDePrueba.ts'
import { apuntarSenal, cerrarMicroA, darLaPalabra, silenciar, sinSenal, verQuienEsta } from './gente.ts'

/**
 * Holds the callback that verQuienEsta hands to onSnapshot, so it has to be called before contar
 * does anything. Hoisted because the vi.mock factories are lifted above the imports.
 */
const { escucha } = vi.hoisted(() => ({ escucha: { contar: (_foto: object) => {} } }))
vi.mock('../nube/sesion.ts', () => ({ miUid: async () => 'ana' }))
vi.mock('../nube/nube.ts', async () => ({
  nube: (await import('../nube/pruebas/baseDePrueba.ts')).nube,
  escuchar: (empezar: (nube: object) => () => void) =>
    empezar({
      collection: () => {},
      onSnapshot: (_lista: unknown, avisar: (foto: object) => void) => {
        escucha.contar = avisar
      },
    }),
}))

const ANA = 'salas/madrugada/dentro/ana'
beforeEach(() => ponerBase({ [ANA]: { nombre: 'Ana', mano: true, palabra: false, silenciado: true } }))

/**
 * Imitates a Firestore list snapshot; fromCache true means the device's own copy, not yet
 * confirmed by the server.
 */
const foto = (gente: Record<string, DocumentData>, fromCache = false) => ({
  docs: Object.entries(gente).map(([id, datos]) => ({ id, data: () => datos })),
  metadata: { fromCache },
})

test('la gente de otro día, que el aparato recuerda, no sale en la lista', () => {
  const avisar = vi.fn()
  verQuienEsta('madrugada', avisar)
  escucha.contar(foto({ luis: { nombre: 'luis' } }, true))
  expect(avisar).not.toHaveBeenCalled()

  escucha.contar(foto({ eva: { nombre: 'EVA' } }))
  // Sin red, lo último que se supo sigue valiendo.
  escucha.contar(foto({ eva: { nombre: 'EVA', mano: true } }, true))
  expect(avisar.mock.calls.map(([gente]) => gente)).toMatchObject([
    [{ uid: 'eva', nombre: 'Eva', mano: false }],
    [{ uid: 'eva', mano: true }],
  ])
})

test('lo que otro teléfono escribió mal es como si no estuviera', () => {
  const avisar = vi.fn()
  verQuienEsta('madrugada', avisar)
  // Each value has the wrong type or falls outside its allowed set: required fields drop to their
  // default, optional ones vanish. toEqual ignores keys that are undefined.
  escucha.contar(
    foto({ eva: { mano: 'true', modera: 'rey', racha: '9', silenciado: 1, micro: 'no', foto: '' } }),
  )
  expect(avisar.mock.lastCall).toEqual([
    [{ uid: 'eva', nombre: '', usuario: '', entro: 0, mano: false, palabra: false }],
  ])
})

test('dar la palabra baja la mano y abre el candado; quitarla no lo toca', async () => {
  await darLaPalabra('madrugada', 'ana', true)
  expect(documentos.get(ANA)).toMatchObject({ palabra: true, mano: false, silenciado: false })
  // Giving the floor opened the lock, so it is closed again to see that taking the floor away
  // leaves it alone.
  documentos.set(ANA, { ...documentos.get(ANA), silenciado: true })
  await darLaPalabra('madrugada', 'ana', false)
  expect(documentos.get(ANA)).toMatchObject({ palabra: false, silenciado: true })
})

test('a quien no se le puede pedir que cierre el micrófono se le cierra con candado', async () => {
  documentos.set(ANA, {})
  expect(await cerrarMicroA('madrugada', 'ana')).toBe('suave')
  expect(documentos.get(ANA)).toEqual({ callar: expect.any(Number) })

  const sinPermiso = Object.assign(new Error(), { code: 'permission-denied' })
  // Refused just once: the gentle request fails and the lock that follows goes through. Further
  // down every write is refused, and the caller gets that same error.
  enviar.mockRejectedValueOnce(sinPermiso)
  expect(await cerrarMicroA('madrugada', 'ana')).toBe('candado')
  expect(documentos.get(ANA)).toMatchObject({ silenciado: true })

  enviar.mockRejectedValue(sinPermiso)
  await expect(cerrarMicroA('madrugada', 'ana')).rejects.toBe(sinPermiso)
})

test('lo que se cierra sigue cerrado aunque esa persona salga y vuelva, y desde un grupo es lo mismo', async () => {
  // The person sits in the group, but the lasting record hangs from the parent room and carries
  // the parent's desde, 7 and not 8.
  const grupo = 'salas/madrugada~a1/dentro/ana'
  const CALLADA = 'salas/madrugada/callados/ana'
  documentos.set('salas/madrugada', { abierta: true, desde: 7 })
  documentos.set('salas/madrugada~a1', { abierta: true, desde: 8, padre: 'madrugada' })
  documentos.set(grupo, {})

  await cerrarMicroA('madrugada', 'ana', true)
  expect(documentos.get(CALLADA)).toEqual({ reunion: 7, hastaSuTurno: true })
  await darLaPalabra('madrugada', 'ana', true)
  expect(documentos.get(CALLADA)).toBeUndefined()
  // From a group, closing it only until their turn leaves no lasting record; silenciar just below
  // does leave one.
  await cerrarMicroA('madrugada~a1', 'ana', true)
  expect(documentos.get(CALLADA)).toBeUndefined()

  await silenciar('madrugada~a1', 'ana', true)
  // Stands for the person leaving: their entry goes, the record stays.
  documentos.delete(grupo)
  expect(documentos.get(CALLADA)).toEqual({ reunion: 7 })
  await silenciar('madrugada', 'ana', false)
  expect(documentos.get(CALLADA)).toBeUndefined()
})

// The level is kept between 0 and 8 and stored whole: 9.6 gives 8, -1 gives 0.
test.each([
  [9.6, 8],
  [-1, 0],
  [4.4, 4],
])('la señal %d se apunta como %d', async (nivel, senal) => {
  await apuntarSenal('madrugada', nivel)
  expect(documentos.get(ANA)).toMatchObject({ senal })
})

const MINUTO = 60_000
// The two times are ages, from the person's entry and from their presence. The newer counts, so 12
// and 10 minutes give 10, still present; absence starts one millisecond past eleven minutes.
test.each([
  ['vale la señal más nueva', 12 * MINUTO, 10 * MINUTO, false],
  ['a los once minutos justos aún está', 11 * MINUTO, undefined, false],
  ['pasados, ya no', 11 * MINUTO + 1, undefined, true],
  ['de quien nunca dio señales no se sabe', undefined, undefined, false],
])('%s', (_caso, haceSuFicha, haceSuPresencia, esperado) => {
  const ahora = 1_800_000_000_000
  const latido = haceSuFicha && ahora - haceSuFicha
  const latidos = new Map(haceSuPresencia ? [['ana', ahora - haceSuPresencia]] : [])
  expect(sinSenal({ uid: 'ana', latido }, ahora, latidos)).toBe(esperado)
})
