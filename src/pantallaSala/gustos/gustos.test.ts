import { expect, test, vi } from 'vitest'
import { enSala } from '../../salas/enSala/estado.ts'
import type { Gusto } from '../../salas/gustos.ts'
import { persona, salaDePrueba } from '../../salas/pruebas/salaDePrueba.ts'
import { usarGustos } from './gustos.ts'
import { seguirGustos } from './seguirGustos.ts'

const base = vi.hoisted(() => ({ llegan: (_lista: Gusto[]) => {} }))
vi.mock('../../salas/gustos.ts', () => ({
  escucharGustos(_canal: string, _sesion: number, avisar: (lista: Gusto[]) => void) {
    base.llegan = avisar
    return () => {}
  },
}))

test('sólo se anuncian los que llegan estando aquí, y no los de quien bloqueé', () => {
  enSala.setState(salaDePrueba({ gente: [persona('ana'), persona('eva')] }), true)
  const dejar = seguirGustos('amanecer', 1, () => ['leo'])
  const lista: Gusto[] = []
  const llega = (de: string, a: string) => {
    lista.push({ de, a, cuando: 1 })
    base.llegan([...lista])
    return [usarGustos.getState().suben.length, enSala.getState().avisos.includes('gusto')]
  }
  expect(llega('luz', 'ana')).toEqual([0, false])
  expect(llega('leo', 'ana')).toEqual([0, false])
  expect(llega('ana', 'eva')).toEqual([1, false])
  expect(llega('eva', 'ana')).toEqual([2, true])
  expect(enSala.getState().leGusto).toBe('eva')
  expect(usarGustos.getState().lista).toHaveLength(4)
  dejar()
})
