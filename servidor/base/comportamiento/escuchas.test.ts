/*
 * Checks what a live listener sees while someone else changes the data. Ana writes and Beto
 * listens; sembrar gives a test its own collection, and seguir turns each snapshot into a short
 * text such as 'a1 b2', so a whole result can be compared at once. A test makes one change, waits
 * with diga until the latest snapshot reads as expected, and goes on to the next. Waiting between
 * steps matters, because changes made in a row could arrive merged into one snapshot.
 */
import type { Firestore } from 'firebase/firestore'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { ABIERTO, abrirBanco, type Banco, hasta } from './banco.ts'
import { firestore } from './sdk.ts'

const { collection, deleteDoc, disableNetwork, doc, enableNetwork, getDoc, increment, limit, limitToLast } =
  firestore
const { onSnapshot, orderBy, query, serverTimestamp, setDoc, updateDoc, where, writeBatch } = firestore

let banco: Banco
let ana: Firestore
let beto: Firestore

beforeAll(async () => {
  banco = await abrirBanco(ABIERTO)
  ana = await banco.conectar('ana')
  beto = await banco.conectar('beto')
})
afterAll(() => banco.cerrar())

/** Una colección con un documento por número, y cómo la ve Beto. */
async function sembrar(numeros: Record<string, number>) {
  // Only the path of a random document is used. The document itself is never written, since a
  // subcollection needs no existing parent.
  const { path } = doc(collection(ana, 'pruebas'))
  const lote = writeBatch(ana)
  for (const [id, n] of Object.entries(numeros)) lote.set(doc(ana, path, 'cosas', id), { n })
  await lote.commit()
  return { de: (id: string) => doc(ana, path, 'cosas', id), vistas: collection(beto, path, 'cosas') }
}

/** Apunta cada foto que llega ya confirmada, y espera a que una diga lo que se pide. */
function seguir(consulta: ReturnType<typeof query>) {
  const fotos: string[] = []
  let avisar = () => {}
  const soltar = onSnapshot(consulta, foto => {
    fotos.push(foto.docs.map(d => `${d.id}${d.get('n')}`).join(' '))
    avisar()
  })
  const diga = (texto: string) =>
    new Promise<void>(cumplir => {
      // There is one avisar, so each diga replaces the previous wait: on the same listener, wait
      // for one text before asking for the next.
      avisar = () => fotos.at(-1) === texto && cumplir()
      // Checks at once as well, as the expected snapshot may have arrived before anyone asked.
      avisar()
    })
  return { fotos, soltar, diga }
}

test('un documento nace, cambia y muere a la vista de otra persona', async () => {
  const ref = doc(collection(ana, 'sueltos'))
  const visto = doc(beto, ref.path)
  await hasta(visto, foto => !foto.exists() && !foto.metadata.fromCache)
  // The wait starts before the write, so the change is met by a listener already in place.
  const nace = hasta(visto, foto => foto.get('n') === 1)
  await setDoc(ref, { n: 1 })
  await nace
  const cambia = hasta(visto, foto => foto.get('n') === 2)
  await updateDoc(ref, { n: increment(1) })
  await cambia
  const muere = hasta(visto, foto => !foto.exists())
  await deleteDoc(ref)
  await muere
})

test('los documentos entran en una consulta viva, cambian dentro y salen', async () => {
  const { de, vistas } = await sembrar({ a: 1, b: 2, c: 30 })
  const pocos = seguir(query(vistas, where('n', '<', 10), orderBy('n')))
  await pocos.diga('a1 b2')
  await updateDoc(de('c'), { n: 0 })
  await pocos.diga('c0 a1 b2')
  await updateDoc(de('a'), { n: 5 })
  await pocos.diga('c0 b2 a5')
  await updateDoc(de('b'), { n: 20 })
  await pocos.diga('c0 a5')
  await deleteDoc(de('c'))
  await pocos.diga('a5')
  // Without n, b cannot match the query, so this write must produce no snapshot.
  await setDoc(de('b'), { otro: true })
  await setDoc(de('d'), { n: 3 })
  await pocos.diga('d3 a5')
  pocos.soltar()
  // One snapshot for each of the six texts awaited; a seventh would mean an intermediate or
  // repeated one.
  expect(pocos.fotos).toHaveLength(6)
})

test('una ventana con límite se rellena por el lado que toca', async () => {
  const { de, vistas } = await sembrar({ a: 1, b: 2, c: 3, d: 4, e: 5 })
  const primeras = seguir(query(vistas, orderBy('n'), limit(3)))
  const ultimas = seguir(query(vistas, orderBy('n'), limitToLast(2)))
  await Promise.all([primeras.diga('a1 b2 c3'), ultimas.diga('d4 e5')])
  await deleteDoc(de('a'))
  await primeras.diga('b2 c3 d4')
  // Moving c to 50 takes it out of the first three, where e5 fills the gap, and into the last two,
  // where it pushes d4 out.
  await updateDoc(de('c'), { n: 50 })
  await Promise.all([primeras.diga('b2 d4 e5'), ultimas.diga('e5 c50')])
  await setDoc(de('f'), { n: 0 })
  await primeras.diga('f0 b2 d4')
  await deleteDoc(de('c'))
  await ultimas.diga('d4 e5')
  primeras.soltar()
  ultimas.soltar()
})

test('un lote llega de una vez a quien escucha', async () => {
  const { de, vistas } = await sembrar({ a: 1, b: 2 })
  const todas = seguir(vistas)
  await todas.diga('a1 b2')
  const lote = writeBatch(ana)
  lote.update(de('b'), { n: 3 })
  lote.set(de('c'), { n: 4 })
  await lote.commit()
  await todas.diga('a1 b3 c4')
  todas.soltar()
  // The exact list rules out a halfway 'a1 b3'.
  expect(todas.fotos).toEqual(['a1 b2', 'a1 b3 c4'])
})

test('quien deja de escuchar no vuelve a oír nada', async () => {
  const { de, vistas } = await sembrar({ a: 1 })
  const una = seguir(vistas)
  // The second listener is the witness: once it shows a2, the change has reached beto's connection
  // and the released one had its chance to hear it.
  const otra = seguir(query(vistas, orderBy('n')))
  await Promise.all([una.diga('a1'), otra.diga('a1')])
  una.soltar()
  await updateDoc(de('a'), { n: 2 })
  await otra.diga('a2')
  otra.soltar()
  expect(una.fotos).toEqual(['a1'])
})

test('la hora del servidor se estima hasta que llega la verdadera', async () => {
  const ref = doc(collection(ana, 'sueltos'))
  // An idle listener keeps the document observed between the separate waits.
  const soltar = onSnapshot(ref, () => {})
  await hasta(ref, foto => !foto.metadata.fromCache)
  const estimada = hasta(ref, foto => foto.exists() && foto.metadata.hasPendingWrites)
  const cierta = hasta(ref, foto => foto.exists() && !foto.metadata.hasPendingWrites)
  await setDoc(ref, { creado: serverTimestamp() })
  // A pending server time reads as null unless an estimate is requested.
  expect((await estimada).get('creado')).toBeNull()
  expect((await estimada).get('creado', { serverTimestamps: 'estimate' }).toMillis()).toBeGreaterThan(0)
  expect((await cierta).get('creado')).toEqual((await getDoc(doc(beto, ref.path))).get('creado'))
  soltar()
})

test('al volver de estar sin red se ve todo lo que pasó y se envía todo lo escrito, una vez', async () => {
  const { de, vistas } = await sembrar({ a: 1, b: 2, c: 3 })
  const todas = seguir(query(vistas, where('n', '<', 100)))
  await todas.diga('a1 b2 c3')
  await disableNetwork(beto)
  // Not awaited here: offline, the promise stays pending until the server confirms the write.
  const pendiente = updateDoc(doc(vistas, 'a'), { n: increment(10) })
  await deleteDoc(de('b'))
  await updateDoc(de('c'), { n: 300 })
  await updateDoc(de('a'), { n: increment(5) })
  await setDoc(de('d'), { n: 4 })
  await enableNetwork(beto)
  await pendiente
  // 1 + 10 + 5 is 16, and sending beto's increment twice would give 26. b was deleted and c, at
  // 300, no longer matches.
  await todas.diga('d4 a16')
  todas.soltar()
  expect((await getDoc(de('a'))).get('n')).toBe(16)
})
