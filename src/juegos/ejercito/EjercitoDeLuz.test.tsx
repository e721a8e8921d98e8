import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { type DetalleVictoria, VICTORIA } from '../nucleo/eventos.ts'
import type { Batalla } from './batalla.ts'
import { desafioDeEnlace } from './desafio.ts'
import { EjercitoDeLuz } from './EjercitoDeLuz.tsx'
import { leerBolsa } from './guardado.ts'

/** Cómo acaba el próximo nivel: aquí nadie corre. */
let acaba: Partial<Batalla>
const semillas: number[] = []

vi.mock('./estampas.ts', () => ({ prepararEjercito() {} }))
vi.mock('./nivel.ts', async original => {
  const nivel = await original<typeof import('./nivel.ts')>()
  return {
    ...nivel,
    generarNivel(...que: Parameters<typeof nivel.generarNivel>) {
      semillas.push(que[1])
      return nivel.generarNivel(...que)
    },
  }
})
vi.mock('./Campo.tsx', () => ({
  Campo: ({ empieza, alAcabar }: { empieza: Batalla; alAcabar: (batalla: Batalla) => void }) => (
    <button type="button" onClick={() => alAcabar({ ...empieza, ...acaba })}>
      Acabar
    </button>
  ),
}))

const victorias: DetalleVictoria['j'][] = []
addEventListener(VICTORIA, evento => victorias.push((evento as CustomEvent<DetalleVictoria>).detail.j))

beforeEach(() => {
  localStorage.clear()
  victorias.length = semillas.length = 0
})
afterEach(cleanup)

const GANADO = { fase: 'ganado', n: 12, vencidas: 30, luz: 3, maxN: 20 } as const
const perdido = (vencidas: number) => ({ fase: 'perdido', n: 0, vencidas, luz: 0 }) as const
const RETO = { semilla: 731, meta: 120, de: 'Ana' }

const tocar = (nombre: string | RegExp) => fireEvent.click(screen.getByRole('button', { name: nombre }))
function batalla(como: Partial<Batalla>, empieza: string | RegExp = '¡A la batalla!') {
  acaba = como
  tocar(empieza)
  tocar('Acabar')
}

test('un nivel pasado da gemas, que compran mejoras; salir entonces conserva lo hecho', () => {
  const onSalir = vi.fn()
  render(<EjercitoDeLuz yo={null} onSalir={onSalir} />)
  batalla(GANADO)
  screen.getByText('+104 puntos · Total 104 · 20 evangelistas')
  expect(leerBolsa().gemas).toBe(7)
  tocar(/^Escudo/)
  expect(leerBolsa()).toEqual({ gemas: 3, mejoras: { espada: 0, escudo: 1, evangelio: 0 } })
  tocar(/^Espada/)
  expect(leerBolsa().gemas).toBe(3)

  tocar('Salir')
  expect(onSalir).not.toHaveBeenCalled()
  expect(victorias).toMatchObject([{ juego: 'ejercito', puntos: 104, nivel: 1 }])
  screen.getByText('Llegaste al nivel 1 · juntaste 20 evangelistas · Tu récord: 104')
})

test.each([
  [16, 'Te faltó 1 punto para superar a Ana'],
  [15, 'Te faltaron 2 para superar a Ana'],
  [17, '🎉 ¡Superaste a Ana!'],
])('en el camino de otra persona, con %i puntos más que en el primer nivel', (vencidas, dice) => {
  render(<EjercitoDeLuz yo={null} reto={RETO} onSalir={() => {}} />)
  batalla(GANADO)
  batalla(perdido(vencidas), /^Nivel 2/)
  screen.getByText(dice)
  tocar('Otra vez')
  batalla(GANADO)
  expect(semillas).toEqual([731, 731, 731])
})

test('el reto lleva a otro teléfono el mismo camino y los puntos que hay que superar', () => {
  const share = vi.fn(async ({ text }: { text: string }) => void text)
  vi.stubGlobal('navigator', { share, vibrate() {} })
  render(<EjercitoDeLuz yo={{ uid: '', nombre: 'Ñandú Pérez' }} reto={RETO} onSalir={() => {}} />)
  batalla(perdido(61))
  tocar(/Retar a otros/)
  const [{ text }] = share.mock.calls[0]
  const enlace = new URL(/¿Me superas en el mismo camino\? (\S+)/.exec(text)![1])
  expect(desafioDeEnlace(enlace.search)).toEqual({ semilla: 731, meta: 61, de: 'Ñandú' })
})

test.each([
  ['?jugar=ejercito&reto=0&meta=9', undefined],
  ['?jugar=dia&reto=5', undefined],
  ['?jugar=ejercito&reto=5&meta=x', { semilla: 5, meta: 0, de: '' }],
])('un enlace %s', (enlace, desafio) => expect(desafioDeEnlace(enlace)).toEqual(desafio))

test('como prueba de otro juego, acaba con el nivel y sólo deja las gemas', () => {
  const onTerminar = vi.fn()
  render(<EjercitoDeLuz yo={null} nivelUnico onTerminar={onTerminar} onSalir={() => {}} />)
  screen.getByText('Apolión te cierra el paso')
  batalla({ ...perdido(30), luz: 2 })
  expect(onTerminar.mock.calls).toEqual([[false, 30]])
  expect([victorias, leerBolsa().gemas]).toEqual([[], 2])
})
