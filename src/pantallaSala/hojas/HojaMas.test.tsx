/*
 * Checks which buttons the «Más» sheet offers to each kind of person, and that ending the room
 * takes two taps. Each case replaces the room store, renders the sheet and looks its buttons up by
 * accessible name. Only the listed names are compared, so an extra button outside both lists does
 * not fail a case.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { type EnSala, enSala, SIN_DERECHOS } from '../../salas/enSala/estado.ts'
import { conLectura, FICHA } from '../../salas/pruebas/lecturaDePrueba.ts'
import { HojaMas } from './HojaMas.tsx'
import { usarHoja } from './hojas.ts'

vi.mock('../../nube/nube.ts', async original => ({
  ...(await original<object>()),
  // Never settles, so code awaiting the cloud stays waiting and cannot change the state halfway
  // through a test.
  nube: () => new Promise(() => {}),
  // Returns a function because a subscriber expects something to call when it unsubscribes.
  escuchar: () => () => {},
}))
afterEach(cleanup)

const ver = (cambios: Partial<EnSala>) => {
  // The true replaces the state instead of merging it, so nothing set by an earlier case remains.
  enSala.setState(conLectura({ hablan: ['berta', 'celia'], ...cambios }), true)
  render(<HojaMas />)
}
/**
 * Gives null when absent, which lets filter use it as a test. Strings must match the full name;
 * regular expressions leave room for text added to it.
 */
const boton = (name: string | RegExp) => screen.queryByRole('button', { name })
const DE_QUIEN_DIRIGE = [
  'Silenciar a todos (menos quien lee)',
  'Micrófonos',
  'Llamar a la comunidad',
  /^Campana/,
  'Proyectar un versículo a todos',
  'Ver un vídeo juntos',
  'Armar subgrupos',
  'Corregir el devocional de hoy',
  'Avanzado',
  'Terminar para todos',
]
const DE_CADA_UNO = [
  ...['Hermanos', /^Chat/, 'Reaccionar', 'Volumen'],
  ...['Toda la lectura', 'Orden de lectura', 'Mis versículos de hoy', 'Palabra de hoy'],
]

const TODOS: EnSala['derechos'] = {
  ...SIN_DERECHOS,
  ...{ dueno: true, modera: true, sala: true, terminar: true, llamar: true },
}
test.each<[string, Partial<EnSala>, (string | RegExp)[]]>([
  ['quien lleva la aplicación y la reunión, todo', { derechos: TODOS }, DE_QUIEN_DIRIGE],
  [
    'su anfitrión, poner orden en ella',
    {},
    [DE_QUIEN_DIRIGE[0], 'Micrófonos', /^Campana/, 'Armar subgrupos', 'Avanzado'],
  ],
  [
    'quien modera con un solo permiso, eso',
    { ficha: { ...FICHA, anfitrion: 'dora' }, derechos: { ...SIN_DERECHOS, modera: true, terminar: true } },
    ['Terminar para todos'],
  ],
  ['los demás, nada de los otros', { ficha: { ...FICHA, anfitrion: 'dora' } }, []],
])('en «Más» tiene %s', (_quien, cambios, suyas) => {
  ver(cambios)
  // Filtering keeps the order of the list, so suyas has to follow that order and not the one on
  // screen.
  expect(DE_QUIEN_DIRIGE.filter(boton)).toEqual(suyas)
  expect(DE_CADA_UNO.filter(boton)).toEqual(DE_CADA_UNO)
})

test('terminar para todos pide dos toques seguidos, y lo poco usado está un toque más allá', () => {
  ver({ derechos: TODOS })
  const tocar = (name: string | RegExp) => fireEvent.click(boton(name)!)
  tocar('Terminar para todos')
  tocar('Avanzado')
  expect(usarHoja.getState().hoja).toBe('avanzado')
  // Finding the plain name again already proves that touching «Avanzado» disarmed the button; an
  // armed one has another name and the lookup would give null.
  tocar('Terminar para todos')
  expect(enSala.getState().terminando).toBe(false)
  tocar(/Toca otra vez/)
  expect(enSala.getState().terminando).toBe(true)
})
