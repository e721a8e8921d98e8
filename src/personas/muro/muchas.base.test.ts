/*
 * Checks that reading from many authors stays fair: the expected lists hold at most five entries
 * per person, however much each has published, and leave out whoever the reader blocked.
 */
import { expect, test } from 'vitest'
import { conBase } from '../../nube/pruebas/conBase.ts'
import { leerActividadDeVarios } from '../actividad/leer.ts'
import { leerMuro } from './notas.ts'

const AHORA = Date.now()
/** Lo que alguien publica seguido, acabando hace esas horas. */
function publica(uid: string, cuantas: number, hace: number) {
  // Entry n is n milliseconds older than the first, so each author's block stays in one piece when
  // sorted by time.
  const firma = { uid, nombre: uid, usuario: uid }
  return Object.fromEntries(
    Array.from({ length: cuantas }, (_, n) => AHORA - hace * 3_600_000 - n).flatMap((momento, n) => [
      [`notas/${uid}${n}`, { ...firma, texto: 'Hoy', momento }],
      [`actividad/${uid}_plan-${n}`, { ...firma, tipo: 'plan', cuando: momento, gustan: [] }],
    ]),
  )
}
const { como } = await conBase({
  ...publica('cain', 150, 1),
  ...publica('malo', 300, 2),
  ...publica('ana', 7, 3),
  ...publica('leo', 2, 4),
  'usuarios/eva/bloqueados/cain': { cuando: 1 },
})
const quienes = (lista: { uid: string }[]) => lista.map(({ uid }) => uid).join(' ')
/**
 * Malo has 300 notes and ana 7, yet both are cut to five; leo keeps his two.
 */
const DE_TODOS = 'malo malo malo malo malo ana ana ana ana ana leo leo'

test('quien publica sin parar no tapa a los demás en el muro, y en el sitio de a quien se bloqueó salen otros', async () => {
  expect(quienes(await como('eva', leerMuro))).toBe(DE_TODOS)
  expect(quienes(await como('', leerMuro))).toBe(`cain cain cain cain cain ${DE_TODOS}`)
})

test('lo de los hermanos no lo tapan ni desconocidos ni uno de ellos', async () => {
  // Forty people with nothing published sit between malo and leo, and cain is blocked by eva.
  const deMuchos = ['malo', ...Array.from({ length: 40 }, (_, n) => `callado${n}`), 'leo', 'cain']
  expect(quienes(await como('eva', () => leerActividadDeVarios('ana', 'leo')))).toBe(
    'ana ana ana ana ana leo leo',
  )
  expect(quienes(await como('eva', () => leerActividadDeVarios(...deMuchos)))).toBe(
    'malo malo malo malo malo leo leo',
  )
})
