import { expect, test, vi } from 'vitest'
import { usarCierres } from '../shell/estado/cierres.ts'
import { textoQueToca } from './textoQueToca.ts'

const { puestos } = vi.hoisted(() => ({ puestos: new Set<number>() }))
vi.mock('./dias.ts', () => ({ leerDia: async (dia: number) => (puestos.has(dia) ? { dia } : null) }))

// El 3 de febrero es el día 34.
test.each([
  ['antes de la reunión falta el de hoy', '04:30', [], 34, 'hoy', false],
  ['en ella también', '05:10', [34], 34, 'hoy', true],
  ['la de hoy ya se cerró', '05:30', [34], 35, 'mañana', false],
  ['por la mañana, si faltó, aún lo leerá alguien', '10:00', [], 34, 'hoy', false],
  ['si está, ya toca el de mañana', '10:00', [34], 35, 'mañana', false],
  ['por la noche sólo importa el de mañana', '21:00', [], 35, 'mañana', false],
  ['y si está, todo listo', '21:00', [34, 35], 35, 'mañana', true],
])('%s', async (_caso, hora, hay, dia, cuando, esta) => {
  vi.stubEnv('TZ', 'America/Caracas')
  puestos.clear()
  for (const uno of hay) puestos.add(uno)
  if (hora > '05:20') usarCierres.setState({ 'devocional-madrugada': Date.parse('2027-02-03T05:20-04:00') })
  const toca = await textoQueToca(new Date(`2027-02-03T${hora}:00-04:00`))
  expect([toca.dia, toca.cuando, toca.texto !== null]).toEqual([dia, cuando, esta])
  vi.unstubAllEnvs()
})
