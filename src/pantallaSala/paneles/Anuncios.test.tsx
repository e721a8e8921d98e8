import { act, cleanup, render } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { type EnSala, enSala } from '../../salas/enSala/estado.ts'
import { conLectura, FICHA, LECTURA } from '../../salas/pruebas/lecturaDePrueba.ts'
import { persona } from '../../salas/pruebas/salaDePrueba.ts'
import { Anuncios } from './Anuncios.tsx'

vi.mock('../../salas/motor/motorSala.ts', () => ({}))

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  cleanup()
  // Lo que se dijo se quita solo.
  vi.runAllTimers()
  vi.useRealTimers()
})

const pasan = (ms: number) => act(() => void vi.advanceTimersByTime(ms))

const LEE_BERTA = { ...FICHA, anfitrion: 'dora' }
const LEO_YO = { ...LEE_BERTA, lectura: { ...LECTURA, lectorUid: 'ana' } }
const SIN_LECTURA = { ...LEE_BERTA, lectura: undefined }
const pasaje = { ref: 'Juan 1:1-2', texto: '1 Uno.\n2 Otro.', quien: 'Dora', desde: 1 }
const LA_DE_AYER = { ...LEE_BERTA, abierta: false, lectura: { ...LECTURA, trozo: 3 }, pasaje }
const subgrupos = { desde: 1, hasta: 0, grupos: [], nombres: {} }

test.each<[string, Partial<EnSala>, Partial<EnSala>, string[]]>([
  [
    'que me dan la palabra',
    { ficha: SIN_LECTURA },
    { gente: [persona('ana', { palabra: true })] },
    ['Tienes la palabra: ya puedes abrir tu micrófono.'],
  ],
  ['que hay que pedirla', { ficha: SIN_LECTURA }, { habla: false }, ['Para hablar, pide la palabra.']],
  [
    'el pasaje que se enseña, sin sus números',
    { ficha: SIN_LECTURA },
    { ficha: { ...SIN_LECTURA, pasaje } },
    ['Se muestra Juan 1:1-2. Uno.\nOtro.'],
  ],
  ['a quien lee, nada que lo interrumpa', { ficha: LEO_YO }, { ficha: { ...LEO_YO, pasaje } }, []],
  [
    'a quien lee, que le cerraron el micrófono',
    { ficha: LEO_YO },
    { avisos: ['te-callaron', 'gusto'] },
    ['Quien dirige cerró tu micrófono. Puedes volver a abrirlo cuando te toque.'],
  ],
  [
    'que vuelven los grupos',
    { ficha: { ...SIN_LECTURA, subgrupos } },
    { ficha: SIN_LECTURA },
    ['Los grupos terminaron: están volviendo a la sala.'],
  ],
  [
    'que se acabó la reunión',
    { ficha: SIN_LECTURA },
    { fase: 'fuera', salida: 'termino' },
    ['La reunión terminó. Gracias por venir.'],
  ],
  [
    'que se acabó con la gente en grupos, y no que vuelvan',
    { ficha: { ...SIN_LECTURA, subgrupos } },
    { ficha: { ...SIN_LECTURA, abierta: false }, fase: 'fuera', salida: 'termino' },
    ['La reunión terminó. Gracias por venir.'],
  ],
  [
    'quién lee cuando ya se sabe su nombre',
    { ficha: SIN_LECTURA, gente: [], orden: undefined },
    { ficha: LEE_BERTA, fase: 'mirando' },
    [],
  ],
  [
    'que la abrieron, mientras esperaba',
    { fase: 'sin-abrir', ficha: LA_DE_AYER },
    { fase: 'mirando', ficha: { ...SIN_LECTURA, desde: Date.now() } },
    ['La reunión está abierta. No estás en la llamada.'],
  ],
  [
    'nada de la última reunión, mientras espera a que abran',
    { fase: 'entrando', seguida: false, ficha: null },
    { fase: 'sin-abrir', ficha: LA_DE_AYER },
    [],
  ],
])('quien no ve la sala oye %s', (_que, antes, cambios, dicho) => {
  enSala.setState(conLectura(antes), true)
  render(<Anuncios />)
  pasan(8000)
  act(() => enSala.setState(cambios))
  pasan(200)
  const frases = document.querySelectorAll('#anuncios p')
  expect([...frases].map(({ textContent }) => textContent)).toEqual(dicho)
})
