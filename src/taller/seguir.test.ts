import { beforeEach, expect, test, vi } from 'vitest'
import { enSala } from '../salas/enSala/estado.ts'
import { SALA, salaDePrueba } from '../salas/pruebas/salaDePrueba.ts'
import { sonarEfecto } from '../shell/sonido/efectos.ts'
import type { TallerSala } from './documento.ts'
import { usarTaller } from './estado.ts'
import { seguirTaller } from './seguir.ts'

let llega: (taller: TallerSala | null) => void
const escuchar = vi.hoisted(() => vi.fn())
vi.mock('./documento.ts', () => ({ escucharTaller: escuchar }))
vi.mock('../shell/sonido/efectos.ts')

const CUARTA: TallerSala = { actividad: 4, desde: 1000, quien: 'eva', reloj: null }
const plegado = () => usarTaller.getState().plegado
const plegar = () => usarTaller.setState({ plegado: true })

beforeEach(() => {
  vi.clearAllMocks()
  escuchar.mockImplementation((_canal, avisar) => {
    llega = avisar
    return () => {}
  })
  enSala.setState(salaDePrueba(), true)
  seguirTaller()
  return () => enSala.setState(salaDePrueba({ fase: 'fuera', seguida: false }), true)
})

test('quien lo minimizó lo recupera al pasar de actividad, y no al ponerse el reloj', () => {
  llega(CUARTA)
  expect([usarTaller.getState().taller, plegado()]).toEqual([CUARTA, false])
  expect(sonarEfecto).toHaveBeenCalledTimes(1)

  plegar()
  llega({ ...CUARTA, reloj: { hasta: 1, seg: 300, cambio: false } })
  expect(plegado()).toBe(true)
  llega({ ...CUARTA, actividad: 5, desde: 2000 })
  expect(plegado()).toBe(false)
  plegar()
  // Otra vez a la misma: quien dirige la trae de nuevo.
  llega({ ...CUARTA, actividad: 5, desde: 3000 })
  expect(plegado()).toBe(false)
  expect(sonarEfecto).toHaveBeenCalledTimes(3)
})

test('lo último que se enseña a todos es lo que se ve', () => {
  const ensenar = (desde?: number) =>
    enSala.setState({
      ficha: { ...SALA, pasaje: desde ? { ref: 'Juan 3:16', texto: '', quien: '', desde } : undefined },
    })
  ensenar(500)
  llega(CUARTA)
  expect(plegado()).toBe(false)
  ensenar(1500)
  expect(plegado()).toBe(true)
  ensenar()
  expect(plegado()).toBe(false)
})

test('en un grupo de la sala sigue el mismo taller; al salir, ninguno', () => {
  enSala.setState(salaDePrueba({ canal: 'amanecer~abcdef1', padre: 'amanecer', ficha: null }), true)
  expect(escuchar.mock.calls.map(([canal]) => canal)).toEqual(['amanecer'])
  llega(CUARTA)
  enSala.setState({ fase: 'fuera', seguida: false })
  expect(usarTaller.getState().taller).toBeNull()
})
