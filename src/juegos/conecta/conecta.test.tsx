/*
 * Checks the four-groups game from the board of a given day up to the screen. Fixed day numbers
 * give fixed boards, so names, word order and emoji rows are written out literally, and a change
 * in the group data, the seed or the shuffling shows up here. The rules are tested on plain game
 * values folded from lists of attempts, while the last test plays through the rendered component.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { type DetalleVictoria, VICTORIA } from '../nucleo/eventos.ts'
import { ConectaDelDia } from './ConectaDelDia.tsx'
import { conIntento, type PartidaConecta, puntosConecta, textoResultadoConecta } from './partida.ts'
import { juzgarSeleccion, tableroConecta } from './tablero.ts'

beforeEach(() => localStorage.clear())
// Real timers come back here rather than in the test that fakes them, so they return even if it
// fails halfway.
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

test.each([
  [1, ['Ríos y mares', 'Libros de poesía', 'Montes de la Biblia', 'Instrumentos de música']],
  [2, ['Ríos y mares', 'Plagas de Egipto', 'Lugares de la vida de Jesús', 'En el tabernáculo']],
])('el tablero del día %i es el mismo en todos los teléfonos', (dia, nombres) => {
  const { grupos, orden } = tableroConecta(dia)
  expect(grupos.map(({ nombre }) => nombre)).toEqual(nombres)
  // A word drawn twice would make the set smaller than 16.
  expect(new Set(orden).size).toBe(16)
})

const TABLERO = tableroConecta(73)
const GRUPOS = TABLERO.grupos.map(({ palabras }) => palabras)
/**
 * The position is the group number used in verdicts and in resueltos: LUGARES is 2.
 */
const [FRUTOS, CARTAS, LUGARES, IGLESIAS] = GRUPOS
/**
 * These three misses share three words but differ in the fourth, so each costs an error instead of
 * counting as a repeat.
 */
const CASI = [...FRUTOS.slice(0, 3), CARTAS[0]]
const OTRA_CASI = [...FRUTOS.slice(0, 3), CARTAS[1]]
const Y_OTRA = [...FRUTOS.slice(0, 3), CARTAS[2]]
/**
 * A tie at two each. The judge changes group only for a strictly higher count, so the first one
 * met, 0, stays.
 */
const DOS_Y_DOS = [...FRUTOS.slice(0, 2), ...CARTAS.slice(0, 2)]

test('el tablero del día 73, palabra por palabra', () => {
  expect(TABLERO.orden.join(' ')).toBe(
    'Gálatas Fidelidad Pérgamo Humildad Paciencia Esmirna Gólgota Filadelfia Colosenses Laodicea Filipenses Nazaret Amor Tesalonicenses Belén Getsemaní',
  )
})

test.each([
  ['las cuatro', LUGARES, { r: 'bien', grupo: 2 }],
  ['tres y una', CASI, { r: 'casi', grupo: 0 }],
  ['una y tres', CASI.toReversed(), { r: 'casi', grupo: 0 }],
  ['dos y dos', DOS_Y_DOS, { r: 'no', grupo: 0 }],
])('%s', (_, cuatro, juicio) => expect(juzgarSeleccion(TABLERO, cuatro)).toEqual(juicio))

const jugar = (...intentos: string[][]) =>
  intentos.reduce<PartidaConecta>((partida, cuatro) => conIntento(TABLERO, partida, cuatro), {
    intentos: [],
    resueltos: [],
    fin: false,
  })
const resultado = (partida: ReturnType<typeof jugar>) => textoResultadoConecta(TABLERO, partida).split('\n')

// Three errors make 7 attempts: 10 - 2 * 3 = 4 points.
test.each([
  ['sin errores', jugar(...GRUPOS), 10],
  ['con 1 error', jugar(CASI, ...GRUPOS), 8],
  ['con 3 errores', jugar(CASI, OTRA_CASI, DOS_Y_DOS, ...GRUPOS), 4],
])('hallados los cuatro %s', (errores, partida, puntos) => {
  expect(partida).toMatchObject({ resueltos: [0, 1, 2, 3], fin: true })
  expect(puntosConecta(partida)).toBe(puntos)
  expect(resultado(partida).at(-3)).toBe(`✨ ¡Los 4 grupos ${errores}!`)
})

test('al cuarto error se enseñan los que faltaban, y se cuentan sólo los hallados', () => {
  const aMedias = jugar(IGLESIAS, CASI, OTRA_CASI, Y_OTRA)
  expect(aMedias).toMatchObject({ resueltos: [3], fin: false })
  const perdida = conIntento(TABLERO, aMedias, DOS_Y_DOS)
  // The group found comes first, then the missing ones in ascending order.
  expect(perdida).toMatchObject({ resueltos: [3, 0, 1, 2], fin: true })
  expect(resultado(perdida)).toEqual([
    '🧩 Conecta #73 · Pradelo',
    '🟪🟪🟪🟪',
    '🟨🟨🟨🟩',
    '🟨🟨🟨🟩',
    '🟨🟨🟨🟩',
    '🟨🟨🟩🟩',
    'Encontré 1 de 4 grupos',
    '',
    `¿Los encuentras tú? ${location.origin}/app?jugar=conecta`,
  ])
})

test('se juega tocando, se retoma donde se dejó y acaba en victoria', () => {
  // The instant must fall on day 73, because the test taps the words of TABLERO. The fake clock
  // also keeps the message from expiring before it is read.
  vi.useFakeTimers({ now: Date.parse('2027-01-01T17:00:00Z') })
  const victorias: DetalleVictoria['j'][] = []
  addEventListener(VICTORIA, evento => victorias.push((evento as CustomEvent<DetalleVictoria>).detail.j))
  const enviar = (cuatro: string[]) => {
    for (const palabra of cuatro) fireEvent.click(screen.getByRole('button', { name: palabra }))
    fireEvent.click(screen.getByRole('button', { name: 'Enviar' }))
  }
  const abrir = () => render(<ConectaDelDia yo={null} onSalir={() => {}} />)

  const { unmount } = abrir()
  enviar(CASI)
  expect(screen.getByRole('status').textContent).toBe('¡Casi! Te falta una.')
  // La quinta no entra: son las mismas cuatro, y no cuestan otro error.
  enviar([LUGARES[0]])
  expect(screen.getByRole('status').textContent).toBe('Esas cuatro ya las probaste. No cuenta.')
  expect(screen.getByRole('img', { name: 'Te quedan 3 errores' })).toBeTruthy()
  // The miss left four words selected. Without this, tapping FRUTOS would take three of them off
  // and add one, leaving two and "Enviar" disabled.
  fireEvent.click(screen.getByRole('button', { name: 'Quitar' }))
  enviar(FRUTOS)
  unmount()

  abrir()
  expect(screen.queryByRole('button', { name: FRUTOS[0] })).toBeNull()
  for (const cuatro of [CARTAS, LUGARES, IGLESIAS]) enviar(cuatro)
  expect(screen.getByRole('heading').textContent).toBe('🎉 ¡Los 4 grupos!')
  // Not perfect, because the miss before closing makes five attempts.
  expect(victorias).toEqual([{ juego: 'conecta', gano: true, perfecto: false }])
})
