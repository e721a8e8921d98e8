import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { TrozoDevocional } from '../../devocional/TrozoDevocional.tsx'
import { cerrarUltimoAbierto } from '../../shell/capas/atras.ts'
import { DIA, LECTURA, ORDEN, salaDeAna } from '../pruebas/lecturaDePrueba.ts'
import type { LecturaViva, ModeloSala, SalaViva } from '../tipos.ts'
import { VistaSala } from './VistaSala.tsx'

vi.mock('../../salas/motor/motorSala.ts', () => ({}))
vi.mock('../../devocional/TrozoDevocional.tsx', () => ({ TrozoDevocional: vi.fn(() => null) }))

afterEach(() => {
  cleanup()
  vi.useRealTimers()
  vi.clearAllMocks()
})

const onCerrar = vi.fn()
const onMinimizar = vi.fn()
const quitar = vi.fn()
const versosDe = () => undefined

interface Cambios {
  sala?: Partial<SalaViva>
  lectura?: Partial<LecturaViva>
  hablan?: string[]
}

/** Soy Ana, que no dirige, y lee Berta. */
function modelo({ sala, lectura, hablan = [] }: Cambios): ModeloSala {
  return {
    sala: salaDeAna({ esAnfitrion: false, error: '', ...sala }),
    voz: { hablan },
    micro: { abierto: true, cerrado: false, aviso: '' },
    avisos: { textos: [] },
    lectura: {
      hay: true,
      lectura: LECTURA,
      enMarcha: true,
      total: 3,
      dia: DIA,
      orden: ORDEN,
      lector: { uid: 'berta', nombre: 'Berta' },
      falta: '',
      lectores: 3,
      puedeLeer: () => true,
      versosDe,
      quitar,
      ...lectura,
    },
  } as unknown as ModeloSala
}

const vista = (cambios: Cambios) => (
  <VistaSala modelo={modelo(cambios)} onCerrar={onCerrar} onMinimizar={onMinimizar} onIrA={vi.fn()} />
)
const ver = (cambios: Cambios = {}) => render(vista(cambios))
const boton = (name: string | RegExp) => screen.queryByRole('button', { name })
const tocar = (name: string | RegExp) => fireEvent.click(screen.getByRole('button', { name }))

test.each<[string, Cambios, string[]]>([
  ['quien escucha', {}, []],
  ['quien lee', { lectura: { soyLector: true } }, ['Terminé ✓']],
  ['quien iba a leer y salió de la llamada', { lectura: { soyLector: true }, sala: { fase: 'mirando' } }, []],
  ['quien dirige', { lectura: { puedeDirigir: true } }, ['Siguiente']],
  ['quien dirige, cuando lee', { lectura: { puedeDirigir: true, soyLector: true } }, ['Terminé ✓']],
])('el turno lo pasa o no %s', (_quien, cambios, pasan) => {
  ver(cambios)
  expect(['Terminé ✓', 'Siguiente'].filter(boton)).toEqual(pasan)
})

test.each<[string, Partial<LecturaViva>, boolean]>([
  ['con lectores, se empieza', {}, true],
  ['sin nadie que lea, no', { lectores: 0 }, false],
  ['mientras el texto puede ser viejo, tampoco', { deLaCopia: true }, false],
])('%s', (_caso, cambios, sePuede) => {
  ver({ lectura: { lectura: undefined, enMarcha: false, puedeEmpezar: true, ...cambios } })
  expect(boton('Empezar la lectura del día 68')?.getAttribute('aria-disabled')).toBe(sePuede ? null : 'true')
})

test('de la sala se sale al momento, salvo quien puede terminar algo para todos, que lo confirma con otro toque', () => {
  ver()
  tocar('Salir')
  expect(onCerrar).toHaveBeenCalledOnce()
  cleanup()

  ver({ lectura: { puedeQuitar: true } })
  tocar('Salir')
  expect(onCerrar).toHaveBeenCalledOnce()
  tocar('Terminar la lectura')
  fireEvent.click(document.body)
  tocar('Terminar la lectura')
  expect(quitar).not.toHaveBeenCalled()
  tocar('¿Terminar la lectura? Toca otra vez')
  expect(quitar).toHaveBeenCalledOnce()
})

test('«atrás» deja la llamada en marcha; desde fuera, cierra la sala', () => {
  const { rerender } = ver()
  cerrarUltimoAbierto()
  expect([onMinimizar, onCerrar].map(({ mock }) => mock.calls.length)).toEqual([1, 0])
  rerender(vista({ sala: { fase: 'fuera', siguiendo: false, error: 'Se perdió la conexión.' } }))
  cerrarUltimoAbierto()
  expect([onMinimizar, onCerrar].map(({ mock }) => mock.calls.length)).toEqual([1, 1])
})

test('mientras cambia quién habla, el texto no se vuelve a pintar', () => {
  const { rerender } = ver()
  const pintados = vi.mocked(TrozoDevocional).mock.calls.length
  rerender(vista({ hablan: ['berta'] }))
  expect(document.querySelector('.lee .habla')).not.toBeNull()
  expect(vi.mocked(TrozoDevocional).mock.calls.length).toBe(pintados)
})
