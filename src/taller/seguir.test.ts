import { beforeEach, expect, test, vi } from 'vitest'
import { ajustarReloj } from '../nube/reloj.ts'
import { enSala } from '../salas/enSala/estado.ts'
import { salaDePrueba } from '../salas/pruebas/salaDePrueba.ts'
import { sonarEfecto } from '../shell/sonido/efectos.ts'
import type { TallerSala } from './documento.ts'
import { usarTaller } from './estado.ts'
import { seguirTaller } from './seguir.ts'

let llega: (taller: TallerSala | null) => void
const escuchar = vi.hoisted(() => vi.fn())
vi.mock('../nube/coleccion.ts', () => ({ coleccion: () => ({ seguir: escuchar }) }))
vi.mock('../shell/sonido/efectos.ts')

const CUARTA: TallerSala = { actividad: 4, desde: 1000, quien: 'eva', reloj: null }

beforeEach(() => {
  ajustarReloj(1, 1, 1)
  vi.clearAllMocks()
  escuchar.mockImplementation((_canal, avisar) => {
    llega = avisar
    return () => {}
  })
  enSala.setState(salaDePrueba(), true)
  seguirTaller()
  return () => enSala.setState(salaDePrueba({ fase: 'fuera', seguida: false }), true)
})

test('suena al pasar de actividad, también otra vez a la misma, y no al ponerse el reloj', () => {
  llega(CUARTA)
  llega({ ...CUARTA, reloj: { hasta: 1, seg: 300, cambio: false } })
  expect(sonarEfecto).toHaveBeenCalledTimes(1)
  llega({ ...CUARTA, actividad: 5, desde: 2000 })
  llega({ ...CUARTA, actividad: 5, desde: 3000 })
  expect(sonarEfecto).toHaveBeenCalledTimes(3)
})

test('en un grupo de la sala sigue el mismo taller; al salir, ninguno', () => {
  enSala.setState(salaDePrueba({ canal: 'amanecer~abcdef1', padre: 'amanecer', ficha: null }), true)
  expect(escuchar.mock.calls.map(([canal]) => canal)).toEqual(['amanecer'])
  llega(CUARTA)
  enSala.setState({ fase: 'fuera', seguida: false })
  expect(usarTaller.getState().hay).toBeNull()
})
