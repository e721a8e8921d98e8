/*
 * Exercises the group screens against a room state written straight into the store: preparing and
 * sending groups, naming people already in one, and being carried to one's own group after a
 * countdown. Each test sets enSala before rendering, then reads the screen, the mocked send or the
 * stores that hold the current room and the groups turned down. Time is faked, so countdowns
 * advance only when a test says so.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { leerPerfil, PERFIL } from '../../personas/cuenta/perfil.ts'
import { enSala } from '../../salas/enSala/estado.ts'
import { persona, SALA, salaDePrueba } from '../../salas/pruebas/salaDePrueba.ts'
import { abrirSubgrupos } from '../../salas/subgrupos/abrir.ts'
import { usarDejados } from '../../salas/subgrupos/ir.ts'
import { abrirCapa, usarCapas } from '../../shell/estado/capas.ts'
import { abrirHoja, usarHoja } from '../hojas/hojas.ts'
import { EnMarcha } from './EnMarcha.tsx'
import { HojaSubgrupos } from './HojaSubgrupos.tsx'
import { MiGrupo } from './MiGrupo.tsx'

// The send is replaced by a mock that resolves at once, so the test can read the arguments it was
// called with.
vi.mock('../../salas/subgrupos/abrir.ts', () => ({ abrirSubgrupos: vi.fn(async () => {}) }))

const FICHA = { ...SALA, anfitrion: 'ana' }
const otros = (cuantos: number) => Array.from({ length: cuantos }, (_, i) => persona(`h${i}`))

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  // Unmounting comes first, so timers cleared on unmount are still the fake ones that created
  // them.
  cleanup()
  vi.useRealTimers()
})

const boton = (name: string | RegExp) => screen.getByRole('button', { name })
const tocar = (name: string | RegExp) => fireEvent.click(boton(name))

// The count in the texts leaves ana out: with her and 11 others present, the sheet speaks of 11
// people.
test.each([
  [3, 'Hacen falta al menos 4 personas'],
  [11, 'Con 11 personas, lo parejo son 3 grupos.'],
  [26, 'Con más de 25 personas, cinco grupos no bastan para que ninguno pase de 5.'],
])('con otros %i: %s', (cuantos, dice) => {
  enSala.setState(salaDePrueba({ ficha: FICHA, gente: [persona('ana'), ...otros(cuantos)] }), true)
  render(<HojaSubgrupos />)
  expect(screen.queryByText(dice)).not.toBeNull()
})

test('se manda a los que se pusieron en cada letra, por su orden y por los minutos escritos', async () => {
  enSala.setState(salaDePrueba({ ficha: FICHA, gente: [persona('ana'), ...otros(6)] }), true)
  render(<HojaSubgrupos />)
  // Ya van mezclados: se pueden mandar sin tocar nada.
  expect(screen.queryByText('A: 3 · B: 3')).not.toBeNull()
  tocar('3')
  expect(screen.queryByText('A: 2 · B: 2 · C: 2')).not.toBeNull()
  tocar('Vaciar')
  // Each string splits into two characters, so '2C' puts h2 in C. h2 is placed before h1 on
  // purpose: the sent group must still follow the room's list, h1 then h2.
  for (const [quien, letra] of ['2C', '0A', '1C', '3A']) tocar(`h${quien} al grupo ${letra}`)
  // Tocada otra vez, se queda en la sala.
  tocar('h3 al grupo A')
  // h3 was taken out again and h4 and h5 were never placed, which makes the three who stay.
  expect(screen.queryByText(/A: 1 · B: 0 · C: 2 · se quedan aquí: 3/)).not.toBeNull()
  fireEvent.input(screen.getByLabelText('Minutos a medida'), { target: { value: '12' } })
  await act(async () => void tocar('Enviar a los grupos · 12 min'))
  // Group B is empty and must not be sent.
  expect(vi.mocked(abrirSubgrupos).mock.lastCall?.slice(1, 3)).toEqual([
    [
      { letra: 'A', miembros: ['h0'] },
      { letra: 'C', miembros: ['h1', 'h2'] },
    ],
    12,
  ])
})

test('a quien ya se fue a su grupo se le nombra, lo diga la sala o haya que preguntarlo', () => {
  const grupo = { letra: 'A', canal: 'amanecer~a1', miembros: ['eva', 'leo', 'ana'] }
  // Eva is missing from the people present, so her name can only come from this map; Leo is
  // present but not in the map.
  const subgrupos = { desde: 1, hasta: 0, grupos: [grupo], nombres: { eva: 'Eva Luna' } }
  leerPerfil.poner({ ...PERFIL.leer({ nombre: 'Leo Paz' }), uid: 'leo' }, 'leo')
  const gente = [persona('ana'), persona('leo', { nombre: 'Leo Paz' })]
  enSala.setState(salaDePrueba({ ficha: { ...FICHA, subgrupos }, gente }), true)
  render(<EnMarcha />)
  expect(boton(/Grupo A/).textContent).toContain('Eva, Leo, tú')
  expect(screen.queryByText('Siguen en esta sala: Leo')).not.toBeNull()
})

test('a cada uno se le lleva a su grupo sólo si ha visto la cuenta, y quien la cierra se queda', () => {
  // Both groups share the letter A and differ only in channel, so the second must count as a new
  // destination.
  const grupos = ['amanecer~a1', 'amanecer~a2'].map(canal => ({ letra: 'A', canal, miembros: ['ana', 'h0'] }))
  const verGrupo = (cual: number) => {
    const subgrupos = { desde: Date.now(), hasta: Date.now() + 600_000, grupos: [grupos[cual]], nombres: {} }
    act(() => enSala.setState(salaDePrueba({ ficha: { ...SALA, subgrupos } }), true))
  }
  const pasan = (ms: number) => act(() => void vi.advanceTimersByTime(ms))
  const dondeEstoy = () => usarCapas.getState().sala?.canal
  abrirCapa('sala', { canal: SALA.canal, quien: { uid: 'ana', nombre: 'Ana', usuario: 'ana' } })
  verGrupo(0)
  // La llamada no queda debajo de lo que estuviera mirando.
  abrirHoja('ensenanzas')
  render(<MiGrupo />)
  expect(usarHoja.getState().hoja).toBeUndefined()
  let delante: Element | null = boton(/^Ir ahora/)
  // The test decides which element is reported on top: the button itself, or the body to act as
  // something covering it.
  document.elementFromPoint = () => delante

  expect(boton(/^Ir ahora/).textContent).toBe('Ir ahora')
  pasan(12_000)
  expect(boton(/^Ir ahora/).textContent).toBe('Ir ahora · 3')
  // Suena una alarma delante.
  delante = document.body
  pasan(60_000)
  // A full minute covered does not use up the 3 seconds left; they run once the button is on top
  // again.
  expect(dondeEstoy()).toBe(SALA.canal)
  delante = boton(/^Ir ahora/)
  pasan(3000)
  expect(dondeEstoy()).toBe('amanecer~a1')

  verGrupo(1)
  tocar('Cerrar')
  pasan(60_000)
  // Closing leaves the person where they were and records the refused channel.
  expect([dondeEstoy(), usarDejados.getState()]).toEqual(['amanecer~a1', ['amanecer~a2']])
})
