import { act, cleanup, render, screen } from '@testing-library/preact'
import { afterEach, test, vi } from 'vitest'
import { usarMisAlarmas } from './misAlarmas.ts'
import { alarmaDeDoc } from './registros.ts'
import { TeInvitan } from './TeInvitan.tsx'

vi.mock('../cuenta/perfil.ts', () => ({ leerPerfil: async () => ({ nombre: 'luis gil' }) }))
afterEach(cleanup)

test('invita quien dice su perfil, y no quien él dice que es', async () => {
  const alarmas = [alarmaDeDoc('a', { creador: 'luis', nombre: 'Pastor Samuel', invitados: ['ana'] })]
  act(() => usarMisAlarmas.setState({ uid: 'ana', alarmas, respuestas: { a: null } }))
  render(<TeInvitan />)
  await screen.findByText('Luis te invita a una alarma')
})
