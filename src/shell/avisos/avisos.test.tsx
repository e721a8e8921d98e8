import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { cerrarUltimoAbierto } from '../capas/atras.ts'
import { abrirCapa, cerrarCapa } from '../estado/capas.ts'
import { irAPantalla } from '../estado/navegacion.ts'
import { Opciones } from '../kit/Opciones.tsx'
import { mostrarAviso, mostrarMensaje, pedirConfirmacion } from './avisos.ts'
import { CapaAvisos } from './CapaAvisos.tsx'
import { CapaConfirmacion } from './CapaConfirmacion.tsx'

beforeEach(() => {
  vi.useFakeTimers()
  render(
    <>
      <CapaAvisos />
      <CapaConfirmacion />
    </>,
  )
})
afterEach(() => {
  act(() => cerrarCapa('cerradura'))
  cleanup()
  vi.useRealTimers()
})

const pasan = (ms: number) => act(() => void vi.advanceTimersByTime(ms))
const aviso = () => screen.getByRole('status').textContent
const avisar = (...datos: Parameters<typeof mostrarAviso>) => act(() => mostrarAviso(...datos))

function preguntar(...datos: Parameters<typeof pedirConfirmacion>) {
  let respuesta: Promise<boolean> | undefined
  act(() => {
    respuesta = pedirConfirmacion(...datos)
  })
  return { hastaAhora: () => Promise.race([respuesta, Promise.resolve('sin respuesta')]) }
}

test('el aviso nuevo tapa al anterior y dura lo suyo', () => {
  avisar('Primero')
  pasan(1000)
  avisar('Segundo')
  pasan(3499)
  expect(aviso()).toBe('Segundo')
  pasan(1)
  expect(aviso()).toBe('')
})

test.each([
  ['un botón', () => void render(<button type="button" className="boton" />)],
  [
    'una opción',
    () =>
      void render(
        <Opciones nombre="" opciones={[{ valor: 1, texto: 'Sí' }]} valor={[]} alElegir={() => {}} />,
      ),
  ],
  ['una pregunta', () => void preguntar('¿Salirte también de su alarma?')],
])('el aviso que taparía %s sale arriba', (_caso, poner) => {
  poner()
  const medir = vi.spyOn(Element.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 9, 9))
  avisar('¡Ya eres parte!')
  expect(screen.getByRole('status').dataset.arriba).toBe('')
  medir.mockRestore()
})

test.each([
  ['pointermove', 'mouse', 'Nota borrada'],
  ['pointermove', 'touch', ''],
  // Sale debajo de un ratón que nadie mueve.
  ['pointerenter', 'mouse', ''],
])('con %s de %s encima, al acabar su tiempo queda «%s»', (que, pointerType, queda) => {
  avisar('Nota borrada')
  const caja = screen.getByText('Nota borrada').parentElement as Element
  fireEvent(caja, new PointerEvent(que, { pointerType, bubbles: true }))
  pasan(4000)
  expect(aviso()).toBe(queda)
  fireEvent(caja, new PointerEvent('pointerleave', { pointerType }))
  pasan(1000)
  expect(aviso()).toBe('')
})

test('el botón del aviso hace lo suyo una vez y lo quita; sin nada que hacer no hay botón', () => {
  const deshacer = vi.fn()
  avisar('Nota borrada', { accion: 'Deshacer', hacer: deshacer })
  pasan(5999)
  fireEvent.click(screen.getByRole('button', { name: 'Deshacer' }))
  expect(deshacer).toHaveBeenCalledOnce()
  expect(aviso()).toBe('')

  avisar('Hecho', { accion: 'Ver' })
  expect(aviso()).toBe('Hecho')
  pasan(5999)
  expect(aviso()).toBe('Hecho')
})

test.each([
  [
    'a los 5,2 s',
    () => {
      pasan(980)
      pasan(220)
    },
  ],
  [
    'al tocarlo',
    () => {
      fireEvent.click(screen.getByRole('status').querySelector('button') as Element)
      pasan(220)
    },
  ],
  ['al cambiar de pantalla', () => act(() => irAPantalla('diario'))],
  ['al abrir algo encima', () => void preguntar('¿Borrar la nota?')],
])('el mensaje se va %s', (_caso, irse) => {
  act(() => {
    irAPantalla('hoy')
    mostrarMensaje('Tarea guardada')
  })
  pasan(4000)
  expect(aviso()).toBe('Tarea guardada')
  irse()
  expect(aviso()).toBe('')
})

test('el aviso breve, en cambio, pasa a la pantalla siguiente', () => {
  avisar('Nota borrada')
  act(() => {
    irAPantalla('biblia')
    irAPantalla('hoy')
  })
  expect(aviso()).toBe('Nota borrada')
})

test.each([
  ['el botón que confirma', () => fireEvent.click(screen.getByText('Borrar')), true],
  ['«Cancelar»', () => fireEvent.click(screen.getByText('Cancelar')), false],
  ['el botón «atrás»', () => act(() => void cerrarUltimoAbierto()), false],
  ['la tecla Escape', () => fireEvent.keyDown(document.body, { key: 'Escape' }), false],
  [
    'tocar fuera',
    () => fireEvent.click(screen.getByRole('alertdialog').previousElementSibling as Element),
    false,
  ],
])('se responde con %s', async (_caso, contestar, esperada) => {
  const pregunta = preguntar('¿Borrar la nota?', { si: 'Borrar' })
  expect(screen.getByRole('alertdialog', { name: '¿Borrar la nota?' })).toBeTruthy()
  contestar()
  expect(screen.queryByRole('alertdialog')).toBeNull()
  expect(await pregunta.hastaAhora()).toBe(esperada)
  expect(cerrarUltimoAbierto()).toBe(false)
})

test('una pregunta nueva deja en «no» la que estaba abierta', async () => {
  const primera = preguntar('¿Borrar?')
  const segunda = preguntar('¿Traerla?', { si: 'Sí, traerla', peligro: false })
  expect(await primera.hastaAhora()).toBe(false)
  expect(await segunda.hastaAhora()).toBe('sin respuesta')
  fireEvent.click(screen.getByText('Sí, traerla'))
  expect(await segunda.hastaAhora()).toBe(true)
})

test('con la aplicación bloqueada nada asoma ni se contesta: espera, y luego dura lo suyo', async () => {
  act(() => abrirCapa('cerradura', true))
  avisar('Tu rutina ha vuelto')
  const pregunta = preguntar('¿Traer la copia?')
  pasan(60_000)
  expect(aviso()).toBe('')
  expect(screen.queryByRole('alertdialog')).toBeNull()
  expect(cerrarUltimoAbierto()).toBe(false)

  act(() => cerrarCapa('cerradura'))
  expect(screen.getByRole('alertdialog', { name: '¿Traer la copia?' })).toBeTruthy()
  expect(await pregunta.hastaAhora()).toBe('sin respuesta')
  pasan(3499)
  expect(aviso()).toBe('Tu rutina ha vuelto')
  pasan(1)
  expect(aviso()).toBe('')
})
