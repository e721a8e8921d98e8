import { act, cleanup, renderHook } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { leerDocumento } from '../../documento/usarDocumento.ts'
import { usarCuenta } from '../../nube/sesion.ts'
import { escucharMisAlarmas, misRespuestas } from './alarmas.ts'
import { type AlarmaCompartida, alarmaDeDoc, personaDeDoc } from './registros.ts'
import { usarCompartidas } from './usarCompartidas.ts'

vi.mock('./alarmas.ts', () => ({
  escucharMisAlarmas: vi.fn(() => () => {}),
  misRespuestas: vi.fn(() => () => {}),
}))
vi.mock('../muro/convivencia.ts', () => ({ usarBloqueados: () => NADIE }))
vi.mock('./marcas.ts', () => ({ leerApuntado: () => [], decirMiZona: () => {} }))
const NADIE = vi.hoisted((): string[] => [])
afterEach(cleanup)

test('quien invita mil veces no deja sin saber de las que ya suenan', () => {
  const una = (id: string, creador: string) =>
    alarmaDeDoc(id, { creador, invitados: ['samuel'], fecha: '2027-01-01' })
  act(() => usarCuenta.setState({ uid: 'samuel' }, true))
  renderHook(usarCompartidas)
  const llega = (alarmas: AlarmaCompartida[]) =>
    act(() => vi.mocked(escucharMisAlarmas).mock.lastCall![1](alarmas, true))
  llega([una('buena', 'marta')])
  act(() =>
    vi.mocked(misRespuestas).mock.lastCall![2]('buena', personaDeDoc('samuel', { estado: 'aceptada' })),
  )
  llega([...Array.from({ length: 1000 }, (_, n) => una(`m${n}`, 'malo')), una('buena', 'marta')])
  const seguidas = vi.mocked(misRespuestas).mock.lastCall![1]
  expect([seguidas.length, seguidas.includes('buena')]).toEqual([200, true])
  act(() => vi.mocked(escucharMisAlarmas).mock.lastCall![1]([], true))
})

const suenan = () => leerDocumento().tareas.filter(({ id }) => id.startsWith('compartida-')).length

test('la que se aceptó suena hasta que el servidor dice que ya no: ni sin red, ni mientras responde, ni al salir', async () => {
  const alarmas = [alarmaDeDoc('a', { creador: 'marta', invitados: ['samuel'], fecha: '2027-01-01' })]
  const abrir = () => {
    act(() => usarCuenta.setState({ uid: 'samuel' }, true))
    renderHook(usarCompartidas)
    const [, llega, falla] = vi.mocked(escucharMisAlarmas).mock.lastCall!
    return { llega: (...lista: Parameters<typeof llega>) => act(() => llega(...lista)), falla }
  }
  const contestado = (estado: string) =>
    act(() => vi.mocked(misRespuestas).mock.lastCall![2]('a', personaDeDoc('samuel', { estado })))

  let { llega, falla } = abrir()
  llega(alarmas, true)
  expect(suenan()).toBe(0)
  contestado('aceptada')
  expect(suenan()).toBe(1)

  act(() => usarCuenta.setState(null, true))
  cleanup()
  expect(suenan()).toBe(1)
  ;({ llega, falla } = abrir())
  act(() => falla?.(new Error('sin-conexion')))
  llega([], false)
  llega(alarmas, true)
  expect(suenan()).toBe(1)

  contestado('salio')
  expect(suenan()).toBe(0)
  contestado('aceptada')
  llega([], true)
  expect(suenan()).toBe(0)
})
