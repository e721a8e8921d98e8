import { cleanup, fireEvent, render, screen, within } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { MuroDeNotas } from './MuroDeNotas.tsx'

const { cambiarNota, leerMuro, despublicarNota, bloquear, miUid, puedoModerar } = vi.hoisted(() => ({
  cambiarNota: vi.fn(),
  leerMuro: vi.fn(),
  despublicarNota: vi.fn(),
  bloquear: vi.fn(),
  miUid: vi.fn(),
  puedoModerar: vi.fn(),
}))
vi.mock('../../documento/notas.ts', () => ({ cambiarNota }))
vi.mock('./notas.ts', () => ({ leerMuro, despublicarNota }))
vi.mock('./convivencia.ts', () => ({ bloquear, leerBloqueados: async () => new Set(['eva']) }))
vi.mock('../../nube/sesion.ts', () => ({ miUid }))
vi.mock('../cuenta/moderar.ts', () => ({ puedoModerar }))
vi.mock('../cuenta/fotos.ts', () => ({ usarFoto: () => undefined }))

const nota = (uid: string, texto: string) => ({
  id: texto,
  uid,
  nombre: uid,
  usuario: uid,
  texto,
  momento: 0,
})
const notas = [
  nota('ana', 'Mía.'),
  nota('eva', 'De quien no quiero ver.'),
  ...['uno', 'dos', 'tres', 'cuatro'].map(texto => nota('leo', texto)),
]

beforeEach(() => {
  leerMuro.mockResolvedValue(notas)
  miUid.mockResolvedValue('ana')
  puedoModerar.mockResolvedValue(false)
  despublicarNota.mockResolvedValue(undefined)
  bloquear.mockResolvedValue(undefined)
})
afterEach(cleanup)

const vistas = () =>
  screen.getAllByRole('article').map(articulo => articulo.querySelector('.gente')?.textContent)
const en = (texto: string) => within(screen.getByText(texto).closest('article')!)
const opciones = (texto: string) => fireEvent.click(en(texto).getByLabelText('Opciones de esta nota'))

test('se ven tres, y las demás si se piden; las de quien se bloquea se van todas', async () => {
  render(<MuroDeNotas />)
  await screen.findByText('Mía.')
  expect(vistas()).toEqual(['Mía.', 'uno', 'dos'])
  fireEvent.click(screen.getByText(/^Ver 2 más/))
  expect(vistas()).toHaveLength(5)

  opciones('dos')
  fireEvent.click(screen.getByText('No ver nada de leo'))
  await vi.waitFor(() => expect(vistas()).toEqual(['Mía.']))
  expect(bloquear).toHaveBeenCalledWith('leo')
})

test('cada quien retira la suya, y quien modera las de los demás', async () => {
  puedoModerar.mockResolvedValue(true)
  render(<MuroDeNotas />)
  await screen.findByText('Mía.')
  expect(en('Mía.').queryByLabelText('Opciones de esta nota')).toBeNull()
  fireEvent.click(screen.getByText('retirar la mía'))
  await vi.waitFor(() => expect(vistas()).toEqual(['uno', 'dos', 'tres']))
  expect(cambiarNota).toHaveBeenCalledWith('Mía.', { publica: false })

  opciones('dos')
  fireEvent.click(screen.getByText('Retirar del muro (moderación)'))
  await vi.waitFor(() => expect(vistas()).toEqual(['uno', 'tres', 'cuatro']))
})

test('si no se puede abrir se dice, y «actualizar» vuelve a probar', async () => {
  leerMuro.mockRejectedValueOnce(new Error('sin-conexion'))
  render(<MuroDeNotas />)
  await screen.findByText(/^No se pudo abrir el muro/)
  fireEvent.click(screen.getByText('actualizar'))
  await screen.findByText('Mía.')
})
