import { readFileSync } from 'node:fs'
import type { Firestore } from 'firebase/firestore'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { abrirBanco, type Banco, hasta } from './banco.ts'
import { firestore } from './sdk.ts'

const { collection, collectionGroup, deleteDoc, doc, getCountFromServer, getDoc, getDocs, increment } =
  firestore
const { limit, orderBy, query, runTransaction, serverTimestamp, setDoc, updateDoc, where, writeBatch } =
  firestore

const personas: Record<string, Firestore> = {}
let banco: Banco

beforeAll(async () => {
  banco = await abrirBanco(readFileSync(new URL('./derechos.rules', import.meta.url), 'utf8'))
  personas.ana = await banco.conectar('ana')
  personas.beto = await banco.conectar('beto')
  personas.nadie = await banco.conectar()

  const { ana } = personas
  await setDoc(doc(ana, 'perfiles/ana'), { nombre: 'Ana', creado: serverTimestamp() })
  await fundar(ana, 'alba', 'ana')
  await setDoc(doc(ana, 'grupos/alba/charla/una'), { autor: 'ana' })
  await setDoc(doc(ana, 'notas/publica'), { de: 'ana', publica: true, n: 0 })
  await setDoc(doc(ana, 'notas/propia'), { de: 'ana', publica: false, n: 0 })
})
afterAll(() => banco.cerrar())

function fundar(bd: Firestore, grupo: string, uid: string, gente = [uid]) {
  const lote = writeBatch(bd)
  lote.set(doc(bd, 'grupos', grupo), { dueno: uid, gente })
  lote.set(doc(bd, 'grupos', grupo, 'miembros', uid), {})
  return lote.commit()
}

test.each<[string, 'ana' | 'beto' | 'nadie', (bd: Firestore) => Promise<unknown>, boolean]>([
  ['lee un perfil', 'beto', bd => getDoc(doc(bd, 'perfiles/ana')), true],
  ['lee un perfil sin entrar', 'nadie', bd => getDoc(doc(bd, 'perfiles/ana')), false],
  ['lee lo que ninguna regla nombra', 'ana', bd => getDoc(doc(bd, 'otra/cosa')), false],
  ['escribe lo que ninguna regla nombra', 'ana', bd => setDoc(doc(bd, 'otra/cosa'), {}), false],
  ['escucha lo que no puede leer', 'nadie', bd => hasta(doc(bd, 'perfiles/ana'), () => true), false],
  ['lista lo que sólo se lee de uno en uno', 'ana', bd => getDocs(collection(bd, 'perfiles')), false],
  ['cuenta lo que no puede listar', 'ana', bd => getCountFromServer(collection(bd, 'perfiles')), false],
  [
    'crea su perfil con la hora del servidor',
    'beto',
    bd => setDoc(doc(bd, 'perfiles/beto'), { nombre: 'Beto', creado: serverTimestamp() }),
    true,
  ],
  [
    'crea su perfil con otra hora',
    'nadie',
    bd => setDoc(doc(bd, 'perfiles/x'), { creado: new Date() }),
    false,
  ],
  ['cambia su nombre', 'ana', bd => updateDoc(doc(bd, 'perfiles/ana'), { nombre: 'Anita' }), true],
  ['cambia lo que no debe', 'ana', bd => updateDoc(doc(bd, 'perfiles/ana'), { creado: 0 }), false],
  ['cambia el de otra persona', 'beto', bd => updateDoc(doc(bd, 'perfiles/ana'), { nombre: 'Yo' }), false],
  ['borra sin permiso de borrar', 'ana', bd => deleteDoc(doc(bd, 'perfiles/ana')), false],

  ['funda un grupo con su ficha en el mismo lote', 'beto', bd => fundar(bd, 'brisa', 'beto'), true],
  ['funda un grupo en el que no está', 'beto', bd => fundar(bd, 'cima', 'beto', ['ana']), false],
  ['funda un grupo sin su ficha', 'beto', bd => setDoc(doc(bd, 'grupos/duna'), { gente: ['beto'] }), false],
  ['habla en su grupo', 'ana', bd => setDoc(doc(bd, 'grupos/alba/charla/dos'), { autor: 'ana' }), true],
  ['habla en nombre de otra', 'ana', bd => setDoc(doc(bd, 'grupos/alba/charla/x'), { autor: 'beto' }), false],
  [
    'habla en un grupo ajeno',
    'beto',
    bd => setDoc(doc(bd, 'grupos/alba/charla/x'), { autor: 'beto' }),
    false,
  ],
  ['borra lo que dijo otra', 'beto', bd => deleteDoc(doc(bd, 'grupos/alba/charla/una')), false],
  ['lee la charla de su grupo', 'ana', bd => getDocs(collection(bd, 'grupos/alba/charla')), true],
  ['lee la charla de un grupo ajeno', 'beto', bd => getDocs(collection(bd, 'grupos/alba/charla')), false],
  [
    'cambia su grupo en una transacción',
    'ana',
    bd => runTransaction(bd, async t => void t.update(doc(bd, 'grupos/alba'), { n: 1 })),
    true,
  ],
  [
    'cambia un grupo ajeno en una transacción',
    'beto',
    bd => runTransaction(bd, async t => void t.update(doc(bd, 'grupos/alba'), { n: 1 })),
    false,
  ],
  [
    'lee en una transacción lo que no puede',
    'beto',
    bd => runTransaction(bd, t => t.get(doc(bd, 'grupos/alba'))),
    false,
  ],

  // Una lista se juzga por lo que pide, no por lo que encontraría.
  ['pide todas las notas', 'ana', bd => getDocs(collection(bd, 'notas')), false],
  ['pide las suyas', 'ana', bd => getDocs(query(collection(bd, 'notas'), where('de', '==', 'ana'))), true],
  [
    'pide las de otra',
    'beto',
    bd => getDocs(query(collection(bd, 'notas'), where('de', '==', 'ana'))),
    false,
  ],
  [
    'pide las públicas, en orden',
    'beto',
    bd => getDocs(query(collection(bd, 'notas'), where('publica', '==', true), orderBy('n'), limit(5))),
    true,
  ],
  [
    'cuenta las suyas',
    'beto',
    bd => getCountFromServer(query(collection(bd, 'notas'), where('de', '==', 'beto'))),
    true,
  ],
  [
    'pide los grupos en que está',
    'beto',
    bd => getDocs(query(collection(bd, 'grupos'), where('gente', 'array-contains', 'beto'))),
    true,
  ],
  [
    'pide los grupos de otra',
    'beto',
    bd => getDocs(query(collection(bd, 'grupos'), where('gente', 'array-contains', 'ana'))),
    false,
  ],
  [
    'reúne lo que dijo en todos los grupos',
    'beto',
    bd => getDocs(query(collectionGroup(bd, 'charla'), where('autor', '==', 'beto'))),
    true,
  ],
  ['reúne lo que dijeron todos', 'beto', bd => getDocs(collectionGroup(bd, 'charla')), false],
  ['escribe por su correo', 'ana', bd => setDoc(doc(bd, 'notas/otra'), { de: 'ana' }), true],
  ['escribe con otro correo', 'beto', bd => setDoc(doc(bd, 'notas/otra'), { de: 'beto' }), false],
])('%s: %s', async (_caso, quien, hacer, permitido) => {
  const resultado = await hacer(personas[quien]).then(
    () => 'permitido',
    error => error.code,
  )
  expect(resultado).toBe(permitido ? 'permitido' : 'permission-denied')
})

// El emulador aplica dos veces las que iban detrás.
test.skipIf(process.env.EMULADOR)('una escritura rechazada no estorba a las que iban detrás ni las repite', async () => {
  const { ana } = personas
  const nota = doc(ana, 'notas/propia')
  const sumar = () => updateDoc(nota, { n: increment(1) })
  const resultados = await Promise.allSettled([sumar(), setDoc(doc(ana, 'otra/cosa'), {}), sumar(), sumar()])
  expect(resultados.map(r => r.status === 'fulfilled')).toEqual([true, false, true, true])
  expect((await getDoc(nota)).get('n')).toBe(3)
})
