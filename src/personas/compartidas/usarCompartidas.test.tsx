import { act, cleanup, renderHook } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { leerDocumento } from '../../documento/usarDocumento.ts'
import { usarCuenta } from '../../nube/sesion.ts'
import { paraElTelefono } from '../../rutina/telefono/entregar.ts'
import type { AvisoBreve } from '../../shell/avisos/avisos.ts'
import { escucharMisAlarmas, misRespuestas } from './alarmas.ts'
import { type AlarmaCompartida, alarmaDeDoc, personaDeDoc } from './registros.ts'
import { usarCompartidas } from './usarCompartidas.ts'

vi.mock('./alarmas.ts', () => ({
  escucharMisAlarmas: vi.fn(() => () => {}),
  misRespuestas: vi.fn(() => () => {}),
}))
vi.mock('../muro/convivencia.ts', () => ({ usarBloqueadosSiSeSabe: () => bloqueo.a }))
vi.mock('./marcas.ts', () => ({ leerApuntado: () => [], decirMiZona: () => {} }))
const bloqueo = vi.hoisted((): { a?: string[] } => ({ a: [] }))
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

test('la de quien se bloquea calla también en el despertador, y al soltarlo vuelve diciéndolo', () => {
  const avisos: AvisoBreve[] = []
  addEventListener('pradelo:aviso', ({ detail }) => avisos.push(detail))
  act(() => usarCuenta.setState({ uid: 'samuel' }, true))
  const { rerender } = renderHook(usarCompartidas)
  const llega = (hora: string) =>
    act(() =>
      vi.mocked(escucharMisAlarmas).mock.lastCall![1](
        ['marta', 'luis'].map(creador =>
          alarmaDeDoc(creador, { creador, hora, invitados: ['samuel'], fecha: '2027-01-01', dias: [5] }),
        ),
        true,
      ),
    )
  llega('05:00')
  for (const id of ['marta', 'luis'])
    act(() => vi.mocked(misRespuestas).mock.lastCall![2](id, personaDeDoc('samuel', { estado: 'aceptada' })))
  const despertador = () => {
    const sonaran = paraElTelefono(leerDocumento(), [], new Date('2027-01-03T12:00'))
    return [...new Set(sonaran.map(({ suceso }) => `${suceso.id} ${suceso.hora}`))].sort()
  }
  const bloqueando = (...a: string[]) => {
    bloqueo.a = a
    act(() => rerender())
  }
  expect(despertador()).toEqual(['compartida-luis 05:00', 'compartida-marta 05:00'])

  bloqueando('luis')
  expect(despertador()).toEqual(['compartida-marta 05:00'])
  expect(avisos.pop()?.texto).toContain('las 05:00 ya no te suena')
  // Él la cambia de hora.
  llega('03:00')
  expect(despertador()).toEqual(['compartida-marta 03:00'])
  expect(avisos).toEqual([])

  // Al abrir de nuevo, mientras no se sabe a quién se bloqueó no se pone ninguna.
  bloqueo.a = undefined
  act(() => rerender())
  llega('04:00')
  expect(despertador()).toEqual(['compartida-marta 03:00'])

  bloqueando('luis')
  bloqueando()
  expect(despertador()).toEqual(['compartida-luis 04:00', 'compartida-marta 04:00'])
  expect(avisos.pop()).toMatchObject({ texto: expect.stringContaining('las 04:00'), accion: 'Que no suene' })
})
