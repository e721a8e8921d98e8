/*
 * Checks the order of raised hands and the silencing of a whole room: who is chosen, who is spared
 * and what is left in the state to be told. The call that closes a microphone is replaced, so the
 * tests look at which uids reach it. callarATodos reads the shared store when called, so each test
 * fills it first.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { enSala } from '../enSala/estado.ts'
import * as gente from '../gente.ts'
import { conLectura, FICHA } from '../pruebas/lecturaDePrueba.ts'
import { persona, SALA } from '../pruebas/salaDePrueba.ts'
import { callarATodos } from './decidir.ts'
import { losQueCallarian, manosEnOrden, meLaPiden, microsAbiertos } from './quien.ts'

// The rest of the module stays real. The answer 'suave' means no lock was used, so the result is
// not 'con-candado'.
vi.mock('../gente.ts', async original => ({
  ...(await original<object>()),
  cerrarMicroA: vi.fn(async () => 'suave'),
}))
// Clears the recorded calls but keeps the replacement's behaviour.
beforeEach(() => vi.clearAllMocks())

const uids = (personas: { uid: string }[]) => personas.map(({ uid }) => uid)

test('la palabra se pide por orden: el de levantar la mano, y no el de llegar', () => {
  const sala = conLectura({
    ficha: { ...FICHA, lectura: undefined },
    gente: [
      persona('samuel', { entro: 10, mano: true, manoEn: 300 }),
      persona('rosa', { entro: 20, mano: true, manoEn: 200 }),
      // Su teléfono, sin actualizar, no dice cuándo.
      persona('luis', { entro: 250, mano: true }),
      persona('ana', { mano: true }),
      persona('eva'),
    ],
  })
  // Without `manoEn` the arrival time counts: luis, at 250, falls between rosa at 200 and samuel
  // at 300.
  expect(uids(manosEnOrden(sala))).toEqual(['ana', 'rosa', 'luis', 'samuel'])
  expect(uids(meLaPiden(sala))).toEqual(['rosa', 'luis', 'samuel'])
  expect(meLaPiden({ ...sala, ficha: SALA })).toEqual([])
})

/** Ana dirige, Berta lee, Celia y Dora se oyen, Eva lo tiene cerrado y a Luz se lo cerraron. */
const conRuido = () =>
  conLectura({
    gente: [
      persona('ana', { micro: true }),
      persona('berta', { micro: true }),
      persona('celia', { micro: true }),
      persona('dora', { micro: false }),
      persona('eva', { micro: false }),
      persona('luz', { micro: true, silenciado: true }),
    ],
    hablan: ['dora'],
  })

test('al silenciar a todos siguen oyéndose quien lee y quien dirige', async () => {
  // dora counts despite `micro: false` because she is in `hablan`; luz does not, being silenced.
  expect(uids(microsAbiertos(conRuido()))).toEqual(['berta', 'celia', 'dora'])
  // La misma sala, para quien modera los micrófonos sin haberla abierto.
  const deOtra = { ...conRuido(), ficha: { ...FICHA, anfitrion: 'celia' } }
  // celia is now spared as host and berta as reader, which leaves dora.
  expect(uids(losQueCallarian(deOtra))).toEqual(['dora'])

  // `true` replaces the whole state, so no notice from another test remains.
  enSala.setState(conRuido(), true)
  await callarATodos()
  expect(vi.mocked(gente.cerrarMicroA).mock.calls.map(([, uid]) => uid)).toEqual(['celia', 'dora'])
  expect(enSala.getState().decidido).toEqual({ que: 'callados', como: 'menos-quien-lee' })
})

test('de los que no se pudo silenciar se dice cuántos', async () => {
  // Only the first of the two calls fails; the other still completes, giving one failure out of
  // two.
  vi.mocked(gente.cerrarMicroA).mockRejectedValueOnce(new Error('sin red'))
  enSala.setState(conRuido(), true)
  await callarATodos()
  expect(enSala.getState()).toMatchObject({
    avisos: ['decidido'],
    decidido: { que: 'a-medias', fallaron: 1, eran: 2 },
  })
})
