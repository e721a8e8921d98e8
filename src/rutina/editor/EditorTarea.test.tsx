import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { AvisoBreve } from '../../shell/avisos/avisos.ts'
import { sonarTimbre } from '../../shell/sonido/timbre.ts'
import { EditorTarea } from './EditorTarea.tsx'

const parar = vi.hoisted(() => vi.fn())
vi.mock('../../shell/sonido/timbre.ts', () => ({ sonarTimbre: vi.fn(() => parar) }))

beforeEach(() => void vi.useFakeTimers({ now: new Date(2026, 2, 9, 7) }))
afterEach(() => {
  cleanup()
  vi.clearAllMocks()
  vi.useRealTimers()
})

function abrir() {
  const alGuardar = vi.fn()
  render(<EditorTarea fecha="2026-03-09" volumen={0.5} onGuardar={alGuardar} onCerrar={() => {}} />)
  return alGuardar
}

const escribir = (campo: string, ...textos: string[]) => {
  for (const value of textos) fireEvent.change(screen.getByLabelText(campo), { target: { value } })
}

test('se empieza por el nombre; sin él no se guarda', () => {
  const alGuardar = abrir()
  expect(document.activeElement).toBe(screen.getByLabelText('Qué hay que hacer'))
  const boton = screen.getByRole<HTMLButtonElement>('button', { name: 'Añadir al día' })
  expect(boton.getAttribute('aria-disabled')).toBe('true')
  escribir('Qué hay que hacer', ' Orar ')
  const intro = fireEvent.keyDown(screen.getByLabelText('Qué hay que hacer'), { key: 'Enter' })
  expect(intro, 'la tecla que esconde el teclado no guarda').toBe(false)
  fireEvent.click(boton)
  expect(alGuardar).toHaveBeenCalledWith(expect.objectContaining({ nombre: 'Orar', hora: '07:30' }))
})

test('a medio escribir no se pierde lo escrito, y vale lo último que tuvo sentido', () => {
  const alGuardar = abrir()
  escribir('Qué hay que hacer', 'Orar')
  escribir('Hora', '', '0', '06', '061')
  escribir('Duración (min)', '', '4', '45')
  expect(screen.getByLabelText<HTMLInputElement>('Duración (min)').value).toBe('45')
  fireEvent.focusOut(screen.getByLabelText('Hora'))
  expect(screen.getByLabelText<HTMLInputElement>('Hora').value).toBe('06:00')
  escribir('Elegir la fecha', '0002-03-12', '')
  fireEvent.submit(screen.getByLabelText('Hora'))
  expect(alGuardar).toHaveBeenCalledWith(
    expect.objectContaining({ fecha: '2026-03-10', hora: '06:00', duracionMin: 45 }),
  )
})

test('el timbre elegido se prueba un momento', () => {
  abrir()
  fireEvent.click(screen.getByRole('button', { name: 'Diana' }))
  expect(sonarTimbre).toHaveBeenCalledWith('diana', 0.5)
  expect(parar).not.toHaveBeenCalled()
  act(() => void vi.advanceTimersByTime(2600))
  expect(parar).toHaveBeenCalledTimes(1)
})

test('lo que se cierra sin guardar se puede recuperar; sin tocar nada no hay qué', () => {
  const ofrecidos: AvisoBreve[] = []
  const anotar = ({ detail }: CustomEvent<AvisoBreve>) => ofrecidos.push(detail)
  addEventListener('pradelo:aviso', anotar)
  const alRecuperar = vi.fn()
  const nada = () => {}
  render(
    <EditorTarea
      fecha="2026-03-09"
      volumen={0.5}
      onGuardar={nada}
      onCerrar={nada}
      onRecuperar={alRecuperar}
    />,
  )
  const cerrar = () => fireEvent.click(screen.getByRole('button', { name: 'Cerrar' }))
  cerrar()
  expect(ofrecidos).toEqual([])
  escribir('Qué hay que hacer', 'Orar')
  cerrar()
  ofrecidos[0].hacer?.()
  expect(alRecuperar).toHaveBeenCalledWith(expect.objectContaining({ nombre: 'Orar' }))
  removeEventListener('pradelo:aviso', anotar)
})
