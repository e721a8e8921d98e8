/*
 * Checks that what is celebrated in the games gives way to an alarm, a call or the next match.
 * `alTerminar` reaches the mounted CapaJuegos through window events, while the alarm and call
 * stores are set directly to interrupt it. Those stores and localStorage outlive a render, so they
 * are emptied after each test.
 */
import { act, cleanup, render, screen } from '@testing-library/preact'
import { afterEach, expect, test } from 'vitest'
import { type LlamadaEntrante, usarLlamada } from '../../comunidad/llamada/entrante.ts'
import { EMPIEZA_OTRA } from '../../juegos/nucleo/eventos.ts'
import { alTerminar } from '../../juegos/nucleo/terminar.ts'
import { usarDisparos } from '../../rutina/alarmas/memoria.ts'
import { CapaJuegos } from './CapaJuegos.tsx'

const nadaUrgente = () => {
  usarDisparos.setState({ fila: [] })
  usarLlamada.setState({ llamada: undefined })
}

afterEach(() => {
  cleanup()
  nadaUrgente()
  localStorage.clear()
})

/**
 * CapaJuegos only looks at the length of `fila`, so a cast fragment is enough.
 */
const disparo = { clave: 'orar' } as ReturnType<typeof usarDisparos.getState>['fila'][number]
/**
 * `en` must be recent: `usarLlamadaALaVista` ignores a call that `esVieja` takes for old, and
 * nothing would be interrupted.
 */
const llamada = { llamada: 'una', canal: 'alba', en: Date.now() } as LlamadaEntrante

test.each([
  ['suena una alarma', () => usarDisparos.setState({ fila: [disparo] })],
  ['llaman', () => usarLlamada.setState({ llamada })],
])('lo que se gana cuando %s espera a que acabe', async (_, pasa) => {
  render(<CapaJuegos />)
  act(() => void alTerminar({ juego: 'conecta', gano: true }, null))
  await screen.findByRole('heading', { name: 'VICTORIA' })
  act(pasa)
  expect(screen.queryByRole('heading', { name: 'VICTORIA' })).toBeNull()
  expect(screen.queryByText('¡NUEVA INSIGNIA!')).toBeNull()
  // The victory was hidden, not dropped, so it returns as soon as nothing is urgent. The badge
  // comes only after CONTINUAR closes it, and is then interrupted in the same way.
  act(nadaUrgente)
  await act(async () => (await screen.findByRole('button', { name: 'CONTINUAR' })).click())
  await screen.findByText('¡NUEVA INSIGNIA!')
  act(pasa)
  expect(screen.queryByText('¡NUEVA INSIGNIA!')).toBeNull()
})

test('la victoria no tapa la partida siguiente', async () => {
  render(<CapaJuegos />)
  act(() => void alTerminar({ juego: 'frase', puntos: 2, grupo: true }, null))
  await screen.findByRole('heading', { name: 'VICTORIA' })
  act(() => void dispatchEvent(new Event(EMPIEZA_OTRA)))
  expect(screen.queryByRole('heading', { name: 'VICTORIA' })).toBeNull()
})
