import { render, screen } from '@testing-library/preact'
import { test, vi } from 'vitest'
import { DeFuera } from './DeFuera.tsx'

vi.mock('../../salas/lectura/texto.ts', () => ({}))
vi.mock('../../comunidad/comunidades/usarMisSitios.ts', () => ({
  usarMisSitios: () => ({
    sitios: { voz: { es: 'por-admitir', solicitud: { estado: 'rechazada', motivo: 'Escríbeme primero' } } },
  }),
}))

test('a quien le dijeron que todavía no mientras escuchaba, se le dice ahí mismo', () => {
  render(<DeFuera />)
  screen.getByText(/no fue aprobada: «Escríbeme primero»/)
  screen.getByRole('button', { name: 'Pedir entrar en la comunidad' })
})
