/*
 * Nine requests, one of them neither at risk nor pending, go through lasQueEsperan and then
 * porTurno, and the ids that come out fix the order.
 */
import { expect, test } from 'vitest'
import { peticionDeDoc } from './peticion.ts'
import { lasQueEsperan, porTurno } from './usarPeticiones.ts'

const una = (id: string, cuando: number, mas = {}) => peticionDeDoc(id, { riesgo: true, cuando, ...mas })

test('se atiende antes a quien más lleva esperando, y nadie llena la lista', () => {
  const deTodos = [
    una('a3', 9, { anonima: true }),
    una('eva2', 8, { uid: 'eva' }),
    una('ana', 7, { uid: 'ana' }),
    una('a2', 6, { anonima: true }),
    una('visto-bueno', 5, { riesgo: false, anonima: true, estado: 'pendiente' }),
    una('eva1', 4, { uid: 'eva' }),
    una('a1', 3, { anonima: true }),
    una('cain', 2, { uid: 'cain' }),
    una('de-nadie', 1, { riesgo: false, estado: 'publicada' }),
  ]
  expect(lasQueEsperan({ modera: false, deTodos })).toEqual([])
  const { sitios, sobran } = porTurno(lasQueEsperan({ modera: true, deTodos }), ['a1', 'a3'], ['cain'])
  // The oldest, cain (2), is blocked and drops to the end. Eva's place comes from eva1 (4), ahead
  // of a2 (6), and eva2 (8) joins her there.
  expect(sitios.map(suyas => suyas.map(({ id }) => id).join(' '))).toEqual([
    'eva1 eva2',
    'a2',
    'ana',
    'visto-bueno',
    'cain',
  ])
  expect(sobran.map(({ id }) => id)).toEqual(['a1', 'a3'])
})
