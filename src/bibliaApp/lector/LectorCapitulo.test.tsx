/*
 * Exercises the chapter reader from outside, with clicks, touches and keys, against a faked fetch.
 * The abrir helper renders it and waits for the text; the tests then look at the page, the notices
 * sent as window events, the callbacks and what is stored. Session, fetch and the rendered page
 * are shared ground, so the hooks prepare or undo them around each test.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { abrirCapa, cerrarCapa } from '../../shell/estado/capas.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { cambiarBiblia, leerBiblia } from '../cambiarBiblia.ts'
import { parar, pausar } from '../voz/lector.ts'
import { ponerVozDePrueba } from '../voz/pruebas/vozDePrueba.ts'
import { LectorCapitulo, type PropsLector } from './LectorCapitulo.tsx'
import { TextoCapitulo } from './TextoCapitulo.tsx'

/**
 * The brackets in the fourth verse are there to see that copying drops them.
 */
const VERSOS = ['Uno.', 'Dos.', 'Tres.', 'Cuatro [y medio].', 'Cinco.']
const pedir = vi.fn<(ruta: string) => Promise<Response>>()
const avisos = vi.fn<(texto: string) => void>()
const avisar = ({ detail }: WindowEventMap['pradelo:aviso']) => avisos(detail.texto)

beforeEach(() => {
  // Three equal chapters, so chapters 1 to 3 exist whatever book is asked for.
  vi.stubGlobal(
    'fetch',
    pedir.mockImplementation(async () => Response.json({ c: [VERSOS, VERSOS, VERSOS] })),
  )
  addEventListener('pradelo:aviso', avisar)
})
afterEach(() => {
  cleanup()
  removeEventListener('pradelo:aviso', avisar)
  usarSesion.setState({ yo: null })
  vi.clearAllMocks()
  vi.unstubAllGlobals()
})

/**
 * Opens John 3 unless cambios says otherwise, and returns the props so that a test can inspect the
 * callbacks.
 */
async function abrir(cambios: Partial<PropsLector> = {}) {
  const props: PropsLector = {
    cod: 'JOH',
    cap: 3,
    datos: { marcas: [], leidos: [] },
    hoy: '2026-03-09',
    onNota: vi.fn(),
    alOcuparse: vi.fn(),
    conmigo: false,
    // Plays the parent, which owns conmigo: the reader only asks for the change. rerender is
    // declared further down, which works because this runs after render has returned.
    alLeerConmigo: conmigo => rerender(<LectorCapitulo {...props} conmigo={conmigo} />),
    alIr: vi.fn(),
    alLibro: vi.fn(),
    alBuscar: vi.fn(),
    alInicio: vi.fn(),
    alPlan: vi.fn(),
    ...cambios,
  }
  const { rerender } = render(<LectorCapitulo {...props} />)
  await screen.findByText('Dos.')
  return props
}
const verso = (v: number) => document.getElementById(`v-${v}`)!
const boton = (name: string) => screen.findByRole('button', { name })
const tocar = async (name: string) => fireEvent.click(await boton(name))

test('lo elegido se copia en orden, con su cita, y deja de estar elegido', async () => {
  const writeText = vi.fn(async (_texto: string) => {})
  vi.stubGlobal('navigator', { ...navigator, clipboard: { writeText } })
  const { alOcuparse } = await abrir()
  // Chosen out of order on purpose: the copied text and the reference must follow the chapter,
  // 3-5.
  for (const v of [5, 3, 4]) fireEvent.click(verso(v))
  expect(verso(4).getAttribute('aria-pressed')).toBe('true')
  expect(await screen.findByText('Juan 3:3-5')).toBeTruthy()
  expect(alOcuparse).toHaveBeenLastCalledWith(true)

  await tocar('Copiar')
  await vi.waitFor(() => expect(avisos).toHaveBeenCalledWith('Copiado.'))
  expect(writeText.mock.calls[0][0]).toMatch(
    /^«Tres\. Cuatro y medio\. Cinco\.»\n— Juan 3:3-5 \(Reina-Valera 1909\)\n/,
  )
  await vi.waitFor(() => expect(alOcuparse).toHaveBeenLastCalledWith(false))
  expect(document.querySelector('.elegido')).toBeNull()
})

test('lo que no se pudo copiar sigue elegido', async () => {
  const writeText = () => Promise.reject(new Error('sin permiso'))
  vi.stubGlobal('navigator', { ...navigator, clipboard: { writeText } })
  // The older way of copying is refused too, so it cannot stand in for the clipboard.
  document.execCommand = () => false
  await abrir()
  fireEvent.click(verso(2))
  await tocar('Copiar')
  await vi.waitFor(() => expect(avisos).toHaveBeenCalledWith('No se pudo copiar.'))
  expect(verso(2).className).toContain('elegido')
})

test('la nota lleva el versículo y lo escrito debajo, aunque se cerrara sin querer', async () => {
  const { onNota } = await abrir()
  fireEvent.click(verso(1))
  await tocar('Nota')
  const campo = await screen.findByRole('textbox')
  expect(document.activeElement).toBe(campo)
  fireEvent.input(campo, { target: { value: ' Amén. ' } })
  // Escape closes the sheet without passing through Guardar or Cancelar, so the draft must still
  // be there on reopening. The saved note then carries it without its outer spaces.
  fireEvent.keyDown(campo, { key: 'Escape' })
  expect(screen.queryByRole('textbox')).toBeNull()
  await tocar('Nota')
  await tocar('Guardar en el diario')
  expect(onNota).toHaveBeenCalledWith('«Uno.»\n— Juan 3:1 (Reina-Valera 1909)\n\nAmén.')
})

test('subrayar cambia lo que haya en ese momento, no lo que había al abrir', async () => {
  await abrir()
  fireEvent.click(verso(2))
  await tocar('Subrayar')
  const otra = { cod: 'GEN', cap: 1, v: 1, momento: 1, color: 'oro' }
  // Another change arrives while the colour panel is already open. If the reader wrote from a copy
  // taken earlier, this mark and the reading day would be lost.
  act(() => cambiarBiblia(() => ({ marcas: [otra], leidos: ['2026-03-09'] })))
  await tocar('Subrayar en cielo: quién es Dios')
  expect(leerBiblia()).toMatchObject({
    marcas: [otra, { cod: 'JOH', cap: 3, v: 2, color: 'cielo' }],
    leidos: ['2026-03-09'],
  })
})

test.each([
  ['sin cuenta, nadie más lo verá', null, '♥ Te gustó.'],
  ['sin perfil, tampoco', { uid: 'ana', nombre: 'Hermano' }, '♥ Te gustó.'],
  [
    'con perfil',
    { uid: 'ana', nombre: 'Ana', usuario: 'ana' },
    '♥ Te gustó. Tus hermanos lo verán en tu perfil.',
  ],
])('me gusta: %s', async (_caso, yo, esperado) => {
  usarSesion.setState({ yo })
  await abrir()
  fireEvent.click(verso(1))
  await tocar('Me gusta')
  expect(avisos).toHaveBeenCalledWith(esperado)
  // The first action released the verse, so it is chosen again to find the button pressed;
  // touching it then undoes the like.
  fireEvent.click(verso(1))
  expect((await boton('Me gusta')).getAttribute('aria-pressed')).toBe('true')
  expect(localStorage.getItem('pradelo.biblia.gustan')).toBe('["JOH-3-1"]')
  await tocar('Me gusta')
  expect(localStorage.getItem('pradelo.biblia.gustan')).toBe('[]')
})

test('el que se vino a ver no se enciende otra vez al dejar de elegirlo', async () => {
  await abrir({ verso: 2 })
  fireEvent.click(verso(2))
  expect(verso(2).classList).toContain('elegido')
  expect(verso(2).classList).toContain('buscado')
})

test('el dedo pasa la página, salvo con versículos elegidos', async () => {
  const { alIr } = await abrir({ cod: 'GEN', cap: 2 })
  const arrastrar = () => {
    fireEvent.touchStart(verso(1), { touches: [{ clientX: 300, clientY: 500 }] })
    // The finger goes 120 pixels to the left and only 10 down, which counts as passing to the next
    // chapter.
    fireEvent.touchEnd(verso(1), { changedTouches: [{ clientX: 180, clientY: 510 }] })
  }
  fireEvent.click(verso(1))
  arrastrar()
  expect(alIr).not.toHaveBeenCalled()
  fireEvent.click(verso(1))
  arrastrar()
  expect(alIr).toHaveBeenCalledWith('GEN', 3)
})

test('con el teclado se recorren y se eligen, y el tabulador va a lo que se puede hacer', async () => {
  await abrir()
  act(() => verso(1).focus())
  fireEvent.keyDown(verso(1), { key: 'ArrowDown' })
  expect(document.activeElement).toBe(verso(2))
  fireEvent.keyDown(verso(2), { key: ' ' })
  await boton('Copiar')
  fireEvent.keyDown(verso(2), { key: 'Tab' })
  // No test voice is set here, so Oír is not offered and Me gusta is the first button after the
  // header.
  expect(document.activeElement).toBe(await boton('Me gusta'))
})

test('un libro que no llegó se puede pedir otra vez', async () => {
  pedir.mockRejectedValueOnce(new Error('sin red'))
  // Not awaited yet: abrir waits for a verse that appears only after Reintentar is touched.
  const abierto = abrir({ cod: 'MAR' })
  await tocar('Reintentar')
  await abierto
  expect(pedir).toHaveBeenCalledTimes(2)
})

test('los versículos que la traducción une se leen y se numeran juntos', () => {
  render(
    <TextoCapitulo
      cod="JUD"
      cap={1}
      capitulo={{ versos: ['Uno.', 'Dos y tres.', ''], unidos: [[1, 2, 3]] }}
      version="nbv"
      formato="versos"
      conCapital={false}
      verso={3}
      elegidos={[]}
      marcas={new Map()}
      alTocar={() => {}}
      alParar={() => {}}
    />,
  )
  expect(document.querySelectorAll('.verso')).toHaveLength(2)
  // Verse 3 has no element of its own: the group carries the id of its first verse, and coming to
  // see 3 marks that one.
  expect(verso(2).textContent).toBe('2-3\u00a0Dos y tres.')
  expect(verso(2).className).toContain('buscado')
})

test('oír lo elegido suena también en pausa, y «Leer conmigo» no deja nada elegido que retenga la página', async () => {
  const voz = ponerVozDePrueba()
  const { alOcuparse } = await abrir()
  await tocar('Escuchar')
  await act(pausar)
  fireEvent.click(verso(3))
  await tocar('Oír')
  // Although paused, the voice has to start again, and from the chosen verse.
  await vi.waitFor(() => expect(voz.ahora()).toBe('Tres.'))

  fireEvent.click(verso(2))
  await boton('Oír')
  await tocar('Leer conmigo')
  await screen.findByRole('dialog', { name: 'Leer conmigo' })
  // Opening the joint reading drops the chosen verse; otherwise the reader would still report
  // itself busy.
  expect(alOcuparse).toHaveBeenLastCalledWith(false)
  await act(parar)
})

test('durante una reunión no se ofrece oír: lo oirían los demás', async () => {
  ponerVozDePrueba()
  abrirCapa('sala', {
    canal: 'madrugada',
    quien: { uid: 'ana', nombre: 'Ana', usuario: 'ana' },
    minimizada: true,
  })
  await abrir()
  fireEvent.click(verso(1))
  // Waits for the bar to be drawn; without it, the absence checked next would prove nothing.
  await boton('Copiar')
  expect(screen.queryByRole('button', { name: /Oír|Leer conmigo|Escuchar/ })).toBeNull()
  // Leaving the meeting is enough for the buttons to come back, with the verse still chosen.
  act(() => cerrarCapa('sala'))
  await boton('Oír')
  await boton('Leer conmigo')
})
