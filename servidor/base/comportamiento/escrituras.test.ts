/*
 * Checks what each kind of write leaves stored, with a bank opened under ABIERTO. Ana writes and
 * Beto reads back through his own connection, so an expected value has to have travelled through
 * the server and cannot come from the writer's cache. Each test takes fresh document references,
 * which keeps the tests independent although they share the bank and both connections. Single
 * writes come first, then batches, then transactions in which two people compete for one document.
 */
import type { DocumentReference, Firestore } from 'firebase/firestore'
import { afterAll, beforeAll, describe, expect, test } from 'vitest'
import { ABIERTO, abrirBanco, type Banco } from './banco.ts'
import { firestore } from './sdk.ts'

const { addDoc, arrayRemove, arrayUnion, Bytes, collection, deleteDoc, deleteField, doc, FieldPath } =
  firestore
const { GeoPoint, getDoc, increment, runTransaction, serverTimestamp, setDoc, Timestamp } = firestore
const { updateDoc, writeBatch } = firestore

let banco: Banco
let ana: Firestore
let beto: Firestore

beforeAll(async () => {
  banco = await abrirBanco(ABIERTO)
  ana = await banco.conectar('ana')
  beto = await banco.conectar('beto')
})
afterAll(() => banco.cerrar())

/**
 * Asking for a document without giving an id generates a random one locally; nothing is written
 * yet.
 */
const nuevo = () => doc(collection(ana, 'cosas'))
const leer = async (ref: DocumentReference) => (await getDoc(doc(beto, ref.path))).data()

test('cada clase de valor llega igual a otra persona', async () => {
  // The values sit at the edges of their types. For instance, antiguo is -1 s plus 999,000,000 ns,
  // one millisecond before the epoch, and momento uses whole microseconds, the finest step
  // Firestore keeps.
  const valores = {
    nulo: null,
    logico: false,
    entero: Number.MAX_SAFE_INTEGER,
    decimal: -1.5e-7,
    raros: [Number.NaN, Number.POSITIVE_INFINITY],
    texto: 'Año ñandú 👩‍🌾 "€"\n\\\u0000',
    momento: new Timestamp(1_700_000_000, 123_456_000),
    antiguo: new Timestamp(-1, 999_000_000),
    octetos: Bytes.fromUint8Array(new Uint8Array([0, 255, 10])),
    lugar: new GeoPoint(10.48, -66.9),
    otro: doc(ana, 'cosas/otra'),
    lista: [1, 'dos', { tres: [] }],
    mapa: { vacio: {}, 'con.punto y `tilde`': { hondo: true } },
  }
  const ref = nuevo()
  await setDoc(ref, valores)
  // The reference read back belongs to beto's connection and not to ana's, so it is compared by
  // path alone.
  expect(await leer(ref)).toEqual({ ...valores, otro: expect.objectContaining({ path: 'cosas/otra' }) })
})

/**
 * The list repeats 'a' so that the array cases can tell removing one occurrence from removing them
 * all.
 */
const inicial = { n: 1, nombre: 'Ana', votos: { ana: 1, beto: 2 }, lista: ['a', 'b', 'a'] }

describe('un documento que cambia', () => {
  // Each row gives the title, the change and the whole document expected afterwards, undefined if
  // it is gone. With mergeFields, n: 5 is ignored because just votos is named. arrayUnion('b',
  // 'c') adds only 'c' and leaves the older duplicate 'a' alone, while arrayRemove('a', 'z') takes
  // out both 'a' and leaves ['b']. increment(-3) turns 1 into -2, and increment(2) on the text
  // 'Ana' starts from zero and stores 2.
  test.each<[string, (ref: DocumentReference) => Promise<void>, object | undefined]>([
    ['entero', ref => setDoc(ref, { otro: 1 }), { otro: 1 }],
    [
      'mezclando, también dentro de los mapas',
      ref => setDoc(ref, { otro: 1, votos: { beto: deleteField(), caro: 3 } }, { merge: true }),
      { ...inicial, otro: 1, votos: { ana: 1, caro: 3 } },
    ],
    [
      'sólo en los campos nombrados',
      ref => setDoc(ref, { n: 5, votos: { caro: 3 } }, { mergeFields: ['votos'] }),
      { ...inicial, votos: { caro: 3 } },
    ],
    [
      'por la ruta de un campo, exista o no su mapa',
      ref => updateDoc(ref, { 'votos.9f': 3, 'leido.ana': true, 'votos.beto': deleteField() }),
      { ...inicial, votos: { ana: 1, '9f': 3 }, leido: { ana: true } },
    ],
    [
      'en un campo cuyo nombre lleva puntos',
      ref => updateDoc(ref, new FieldPath('votos', 'a.b`c'), 1),
      { ...inicial, votos: { ...inicial.votos, 'a.b`c': 1 } },
    ],
    [
      'con un mapa entero, que sustituye al anterior',
      ref => updateDoc(ref, { votos: { caro: 3 } }),
      { ...inicial, votos: { caro: 3 } },
    ],
    [
      'añadiendo a listas lo que no está',
      ref => updateDoc(ref, { lista: arrayUnion('b', 'c'), nueva: arrayUnion({ x: 1 }, { x: 1 }) }),
      { ...inicial, lista: ['a', 'b', 'a', 'c'], nueva: [{ x: 1 }] },
    ],
    [
      'quitando de listas cada repetición',
      ref => updateDoc(ref, { lista: arrayRemove('a', 'z'), nueva: arrayRemove('a') }),
      { ...inicial, lista: ['b'], nueva: [] },
    ],
    [
      'sumando, también a lo que no era un número',
      ref => updateDoc(ref, { n: increment(-3), nombre: increment(2), 'votos.ana': increment(0.5) }),
      { ...inicial, n: -2, nombre: 2, votos: { ana: 1.5, beto: 2 } },
    ],
    ['borrándose', ref => deleteDoc(ref), undefined],
  ])('%s', async (_caso, cambiar, esperado) => {
    const ref = nuevo()
    await setDoc(ref, inicial)
    await cambiar(ref)
    expect(await leer(ref)).toEqual(esperado)
  })
})

test('la hora del servidor es una sola en toda la escritura', async () => {
  const uno = nuevo()
  const otro = nuevo()
  const lote = writeBatch(ana)
  // Three server times, two in one document and one in another, must all resolve to the same
  // instant because they belong to one commit.
  lote.set(uno, { creado: serverTimestamp(), dentro: { creado: serverTimestamp() } })
  lote.set(otro, { creado: serverTimestamp() })
  await lote.commit()
  const { creado, dentro } = (await leer(uno)) ?? {}
  // Ten seconds leave room for delay and for a difference between the two clocks.
  expect(Math.abs(creado.toMillis() - Date.now())).toBeLessThan(10_000)
  expect(dentro.creado).toEqual(creado)
  expect(await leer(otro)).toEqual({ creado })
})

test('un documento añadido recibe su id', async () => {
  const ref = await addDoc(collection(ana, 'cosas'), inicial)
  expect(ref.id).toMatch(/^\w{20}$/)
  expect(await leer(ref)).toEqual(inicial)
})

test('borrar lo que no existe no es un fallo; cambiarlo, sí', async () => {
  await deleteDoc(nuevo())
  // updateDoc requires an existing document, whereas deleteDoc just ensures that it is absent.
  await expect(updateDoc(nuevo(), { n: 1 })).rejects.toMatchObject({ code: 'not-found' })
})

test('un lote se escribe entero o nada, y en su orden', async () => {
  const ref = nuevo()
  const lote = writeBatch(ana)
  lote.set(ref, { n: 1 })
  // The update relies on the set before it: the document does not exist yet, so in reverse order
  // it would fail. Applied in sequence, n goes from 1 to 2.
  lote.update(ref, { n: increment(1), m: 0 })
  await lote.commit()
  expect(await leer(ref)).toEqual({ n: 2, m: 0 })

  const malo = writeBatch(ana)
  malo.update(ref, { n: 100 })
  // The first update is valid by itself. The missing target of the second must drag it down, so n
  // stays at 2 and never becomes 100.
  malo.update(nuevo(), { n: 1 })
  await expect(malo.commit()).rejects.toMatchObject({ code: 'not-found' })
  expect(await leer(ref)).toEqual({ n: 2, m: 0 })
})

// Quien pierde una carrera espera un rato para repetirla: que esperen todas a la vez.
describe.concurrent('transacciones', () => {
  test('dos personas que suman a la vez no se pisan', async () => {
    const ref = nuevo()
    await setDoc(ref, { n: 0 })
    const sumar = (bd: Firestore) =>
      runTransaction(bd, async t => {
        const suya = doc(bd, ref.path)
        // If both read 0, one commit loses; its function runs again, reads 1 and writes 2.
        t.update(suya, { n: (await t.get(suya)).get('n') + 1 })
      })
    await Promise.all([ana, beto].map(sumar))
    expect(await leer(ref)).toEqual({ n: 2 })
  })

  test('de dos que piden el mismo nombre libre lo consigue una', async () => {
    const ref = nuevo()
    const pedir = (bd: Firestore, dueno: string) =>
      runTransaction(bd, async t => {
        const suya = doc(bd, ref.path)
        // The loser's rerun finds the document and throws. An error thrown by the function itself
        // ends the transaction without another attempt.
        if ((await t.get(suya)).exists()) throw new Error('nombre-ocupado')
        t.set(suya, { dueno })
        return dueno
      })
    const resultados = await Promise.allSettled([pedir(ana, 'ana'), pedir(beto, 'beto')])
    const logrados = resultados.filter(r => r.status === 'fulfilled').map(r => r.value)
    expect(logrados).toHaveLength(1)
    expect(await leer(ref)).toEqual({ dueno: logrados[0] })
  })

  test('lo que falla dentro no escribe nada', async () => {
    const ref = nuevo()
    const fallida = runTransaction(ana, async t => {
      // Writes in a transaction are held until the function finishes, so the throw discards this
      // one.
      t.set(ref, { n: 1 })
      throw new Error('mejor-no')
    })
    await expect(fallida).rejects.toThrow('mejor-no')
    expect(await leer(ref)).toBeUndefined()
  })
})
