import type { Firestore, QueryCompositeFilterConstraint, QueryConstraint } from 'firebase/firestore'
import { afterAll, beforeAll, describe, expect, test } from 'vitest'
import { ABIERTO, abrirBanco, type Banco } from './banco.ts'
import { firestore } from './sdk.ts'

const { and, collection, doc, documentId, endAt, endBefore, getCountFromServer } = firestore
const { getDoc, getDocs, limit, limitToLast, or, orderBy, query, startAfter, startAt, Timestamp } = firestore
const { where, writeBatch } = firestore

const DIA = (n: number) => Timestamp.fromDate(new Date(Date.UTC(2026, 0, n)))

const SALAS = {
  alba: { orden: 1, tipo: 'voz', gente: ['ana', 'beto'], abre: DIA(1), lugar: { pais: 'VE' } },
  brisa: { orden: 2, tipo: 'voz', gente: ['ana'], abre: DIA(2), lugar: { pais: 'ES' } },
  cima: { orden: 2.5, tipo: 'oracion', gente: [], abre: DIA(3), lugar: {} },
  duna: { orden: 10, tipo: 'oracion', gente: ['beto', 'caro'], abre: null },
  Eco: { orden: -1, tipo: null, gente: 'ana', abre: DIA(2) },
  ñame: { orden: 'último', tipo: 'semanal' },
  zarza: { tipo: 'voz' },
}

let banco: Banco
let bd: Firestore

beforeAll(async () => {
  banco = await abrirBanco(ABIERTO)
  bd = await banco.conectar('ana')
  const lote = writeBatch(bd)
  for (const [id, sala] of Object.entries(SALAS)) lote.set(doc(bd, 'salas', id), sala)
  lote.set(doc(bd, 'salas/alba/salas/dentro'), { orden: 1 })
  await lote.commit()
})
afterAll(() => banco.cerrar())

describe('salas', () => {
  test.each<[string, (QueryConstraint | QueryCompositeFilterConstraint)[], string]>([
    ['todas, por su id', [], 'Eco alba brisa cima duna zarza ñame'],
    ['igual a un texto', [where('tipo', '==', 'voz')], 'alba brisa zarza'],
    ['igual a nada', [where('tipo', '==', null)], 'Eco'],
    ['igual a un número, entero o no', [where('orden', '==', 2.0)], 'brisa'],
    ['distinto, si el campo está', [where('tipo', '!=', 'voz')], 'cima duna ñame'],
    ['dentro de un mapa', [where('lugar.pais', '==', 'ES')], 'brisa'],
    ['un mapa entero', [where('lugar', '==', {})], 'cima'],
    [
      'entre dos números; los textos no cuentan',
      [where('orden', '>', 1), where('orden', '<=', 10)],
      'brisa cima duna',
    ],
    ['desde una fecha', [where('abre', '>=', DIA(2))], 'Eco brisa cima'],
    ['igualdad y rango', [where('tipo', '==', 'voz'), where('orden', '<', 2)], 'alba'],
    ['uno de varios', [where('tipo', 'in', ['semanal', 'oracion', 'otro'])], 'cima duna ñame'],
    ['uno de varios ids', [where(documentId(), 'in', ['duna', 'alba', 'nada'])], 'alba duna'],
    ['ninguno de varios', [where('tipo', 'not-in', ['semanal', 'oracion'])], 'alba brisa zarza'],
    ['una lista que contiene', [where('gente', 'array-contains', 'ana')], 'alba brisa'],
    [
      'una lista que contiene alguno',
      [where('gente', 'array-contains-any', ['ana', 'caro'])],
      'alba brisa duna',
    ],
    [
      'en orden: números antes que textos, y sin quien no tiene el campo',
      [orderBy('orden')],
      'Eco alba brisa cima duna ñame',
    ],
    ['al revés', [orderBy('orden', 'desc')], 'ñame duna cima brisa alba Eco'],
    ['con empates por el id', [orderBy('abre'), limit(4)], 'duna alba Eco brisa'],
    ['con empates al revés', [orderBy('abre', 'desc'), limit(3)], 'cima brisa Eco'],
    ['en dos órdenes', [orderBy('tipo', 'desc'), orderBy('orden')], 'alba brisa ñame cima duna Eco'],
    ['las primeras', [where('tipo', '==', 'voz'), limit(2)], 'alba brisa'],
    ['las últimas, en su orden', [orderBy('orden'), limitToLast(2)], 'duna ñame'],
    ['después de una', [orderBy('orden'), startAfter(2)], 'cima duna ñame'],
    ['desde una hasta antes de otra', [orderBy('orden'), startAt(1), endBefore(10)], 'alba brisa cima'],
    ['al revés desde una', [orderBy('orden', 'desc'), startAt(2), endAt(-1)], 'brisa alba Eco'],
    ['las dos de antes de otra', [orderBy('orden'), endBefore(10), limitToLast(2)], 'brisa cima'],
    ['una cosa u otra', [or(where('orden', '==', 10), where('tipo', '==', 'semanal'))], 'duna ñame'],
    [
      'una cosa, y otra o la de más allá',
      [and(where('tipo', '==', 'voz'), or(where('orden', '>', 1), where('gente', 'array-contains', 'beto')))],
      'alba brisa',
    ],
  ])('%s', async (_caso, condiciones, esperadas) => {
    const consulta = query(collection(bd, 'salas'), ...(condiciones as QueryConstraint[]))
    const ids = esperadas.split(' ')
    expect((await getDocs(consulta)).docs.map(sala => sala.id)).toEqual(ids)
    expect((await getCountFromServer(consulta)).data().count).toBe(ids.length)
  })

  test('sigue a partir de un documento aunque su orden esté empatado', async () => {
    const brisa = await getDoc(doc(bd, 'salas/brisa'))
    const { docs } = await getDocs(query(collection(bd, 'salas'), orderBy('tipo'), startAfter(brisa)))
    expect(docs.map(sala => sala.id)).toEqual(['zarza'])
  })
})
