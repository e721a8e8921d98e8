import { expect, test, vi } from 'vitest'
import { leerDocumento } from '../../documento/usarDocumento.ts'
import { recogerBandeja } from './bandeja.ts'

const nube = vi.hoisted(() => ({ tareas: [] as unknown[], seVacia: true }))
vi.mock('../../nube/nube.ts', () => {
  const leer = async () => ({ metadata: { fromCache: false }, data: () => ({ tareas: nube.tareas }) })
  const set = (_sitio: unknown, { tareas }: { tareas: unknown[] }) => (nube.tareas = tareas)
  return {
    nube: async () => ({
      doc: () => '',
      getDoc: leer,
      async runTransaction(_bd: unknown, cambiar: (transaccion: object) => unknown) {
        if (!nube.seVacia) throw new Error('sin-conexion')
        return cambiar({ get: leer, set })
      },
    }),
  }
})

test('lo que llega a la bandeja pasa al día una sola vez, aunque la red falle al vaciarla', async () => {
  const rota = { id: '../otra', nombre: 'No', fecha: '2026-03-09' }
  nube.tareas = [{ id: 'a1', nombre: ' Llamar a Ana ', fecha: '2026-03-09', categoria: 'otra' }, rota]
  const llegadas = () => leerDocumento().tareas.filter(({ id }) => id.startsWith('llega-'))

  nube.seVacia = false
  await expect(recogerBandeja('marta')).rejects.toThrow('sin-conexion')
  nube.seVacia = true
  await recogerBandeja('marta')
  expect(llegadas()).toEqual([
    {
      id: 'llega-a1',
      fecha: '2026-03-09',
      nombre: 'Llamar a Ana',
      hora: null,
      duracionMin: 15,
      categoria: 'familia',
      timbre: 'ninguno',
    },
  ])
  expect(nube.tareas).toEqual([rota])
})
