/*
 * Checks who may read, list, count and write under the rules in derechos.rules, by running real
 * operations as different people. The setup opens one bank with those rules, gives each person a
 * connection in personas, and seeds a profile, a group and a note. The table then runs one
 * operation per row and compares its outcome with the expected verdict. The tests share that data,
 * so a row that changes a document changes it for those that follow.
 */
import { readFileSync } from 'node:fs'
import type { Firestore } from 'firebase/firestore'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { abrirBanco, type Banco, hasta } from './banco.ts'
import { firestore } from './sdk.ts'

const { collection, deleteDoc, doc, getCountFromServer, getDoc, getDocs, increment } = firestore
const { onSnapshot, query, runTransaction, serverTimestamp, setDoc, updateDoc, where, writeBatch } = firestore

const personas: Record<string, Firestore> = {}
let banco: Banco

beforeAll(async () => {
  banco = await abrirBanco(readFileSync(new URL('./derechos.rules', import.meta.url), 'utf8'))
  personas.ana = await banco.conectar('ana')
  personas.beto = await banco.conectar('beto')
  // Connecting without a uid gives the connection whose profile read and profile listener the
  // table expects to be refused.
  personas.nadie = await banco.conectar()

  const { ana } = personas
  // The seeds go through ana's own connection, so the rules judge them too: a rule that refused
  // one would fail the setup and not a single row.
  await setDoc(doc(ana, 'perfiles/ana'), { nombre: 'Ana', creado: serverTimestamp() })
  await fundar(ana, 'alba', ['ana'])
  await setDoc(doc(ana, 'notas/propia'), { de: 'ana', publica: false, n: 0 })
})
afterAll(() => banco.cerrar())

/** Un grupo y la ficha de cada miembro, que las reglas sólo admiten juntos. */
function fundar(bd: Firestore, grupo: string, gente: string[]) {
  // A batch commits as a unit. With an empty gente the loop adds nothing and just the group is
  // sent, the shape the 'cima' row expects to be refused.
  const lote = writeBatch(bd)
  lote.set(doc(bd, 'grupos', grupo), { gente })
  for (const uid of gente) lote.set(doc(bd, 'grupos', grupo, 'miembros', uid), {})
  return lote.commit()
}

const retocarGrupo = (bd: Firestore) =>
  runTransaction(bd, async t => void t.update(doc(bd, 'grupos/alba'), { n: 1 }))
const notasDe = (bd: Firestore, uid: string) => query(collection(bd, 'notas'), where('de', '==', uid))

// Each row holds the person, the wording for the title, the operation and whether it should be
// allowed. Operations take the connection as a parameter because the table is built before
// beforeAll has filled personas.
test.each<[string, string, (bd: Firestore) => Promise<unknown>, boolean]>([
  ['beto', 'lee un perfil', bd => getDoc(doc(bd, 'perfiles/ana')), true],
  ['nadie', 'lee un perfil', bd => getDoc(doc(bd, 'perfiles/ana')), false],
  ['nadie', 'escucha un perfil', bd => hasta(doc(bd, 'perfiles/ana'), () => true), false],
  ['ana', 'lista los perfiles', bd => getDocs(collection(bd, 'perfiles')), false],
  ['ana', 'cuenta los perfiles', bd => getCountFromServer(collection(bd, 'perfiles')), false],
  ['ana', 'borra su perfil', bd => deleteDoc(doc(bd, 'perfiles/ana')), false],
  ['ana', 'cambia su perfil', bd => updateDoc(doc(bd, 'perfiles/ana'), { nombre: 'Anita' }), true],
  ['ana', 'lee lo que ninguna regla nombra', bd => getDoc(doc(bd, 'otra/cosa')), false],
  ['ana', 'escribe lo que ninguna regla nombra', bd => setDoc(doc(bd, 'otra/cosa'), {}), false],
  [
    'beto',
    'crea su perfil con otra hora',
    bd => setDoc(doc(bd, 'perfiles/beto'), { creado: new Date() }),
    false,
  ],
  [
    'beto',
    'crea su perfil con la hora del servidor',
    bd => setDoc(doc(bd, 'perfiles/beto'), { creado: serverTimestamp() }),
    true,
  ],

  ['beto', 'funda un grupo con sus fichas', bd => fundar(bd, 'brisa', ['beto', 'caro']), true],
  ['beto', 'funda un grupo sin su ficha', bd => fundar(bd, 'cima', []), false],
  ['ana', 'cambia su grupo en una transacción', retocarGrupo, true],
  ['beto', 'cambia un grupo ajeno en una transacción', retocarGrupo, false],
  [
    'beto',
    'lee un grupo ajeno en una transacción',
    bd => runTransaction(bd, t => t.get(doc(bd, 'grupos/alba'))),
    false,
  ],

  // Una lista se juzga por lo que pide, no por lo que encontraría.
  ['ana', 'pide todas las notas', bd => getDocs(collection(bd, 'notas')), false],
  ['ana', 'pide sus notas', bd => getDocs(notasDe(bd, 'ana')), true],
  ['beto', 'cuenta sus notas, que no hay', bd => getCountFromServer(notasDe(bd, 'beto')), true],
  ['beto', 'pide las notas de otra', bd => getDocs(notasDe(bd, 'ana')), false],
  ['ana', 'escribe por su correo', bd => setDoc(doc(bd, 'notas/otra'), { de: 'ana' }), true],
  ['beto', 'escribe con otro correo', bd => setDoc(doc(bd, 'notas/otra'), { de: 'beto' }), false],
])('%s %s', async (quien, _que, hacer, permitido) => {
  // Both outcomes become a string, so a failure for another reason, such as a missing document,
  // shows its own code and cannot pass for a refusal.
  const resultado = await hacer(personas[quien]).then(
    () => 'permitido',
    error => error.code,
  )
  expect(resultado).toBe(permitido ? 'permitido' : 'permission-denied')
})

test('quien pierde el derecho a leer deja de recibir, y lo sabe', async () => {
  const { ana, beto } = personas
  await fundar(ana, 'eco', ['ana', 'beto'])
  const tamanos: number[] = []
  // The listener's error callback resolves the promise, so fin yields the error that ended the
  // listening.
  const fin = new Promise(cumplir => {
    onSnapshot(collection(beto, 'grupos/eco/charla'), foto => tamanos.push(foto.size), cumplir)
  })
  // Waiting for this read shows that beto still had access before it is withdrawn.
  await getDocs(collection(beto, 'grupos/eco/charla'))
  // The group's gente still names beto; losing the member document alone has to end his listener.
  await deleteDoc(doc(ana, 'grupos/eco/miembros/beto'))
  await setDoc(doc(ana, 'grupos/eco/charla/una'), {})
  expect(await fin).toMatchObject({ code: 'permission-denied' })
  // The message written after the removal must not arrive, so the one snapshot is the empty one.
  expect(tamanos).toEqual([0])
})

// El emulador no pasa ésta: aplica dos veces las que iban detrás.
test.skipIf(process.env.EMULADOR)(
  'una escritura rechazada no estorba a las que iban detrás ni las repite',
  async () => {
    const { ana } = personas
    const nota = doc(ana, 'notas/propia')
    const sumar = () => updateDoc(nota, { n: increment(1) })
    // The four writes start without waiting for each other, so the refused one sits between
    // increments already queued.
    const resultados = await Promise.allSettled([
      sumar(),
      setDoc(doc(ana, 'otra/cosa'), {}),
      sumar(),
      sumar(),
    ])
    expect(resultados.map(r => r.status === 'fulfilled')).toEqual([true, false, true, true])
    // The seed left n at 0 and three increments were accepted: a repeated one would give more than
    // 3, a lost one less.
    expect((await getDoc(nota)).get('n')).toBe(3)
  },
)
